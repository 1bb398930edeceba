/*
 * Encodes sound into an Ogg Vorbis file held in memory. PackOgg asks its callback for samples part
 * by part and writes them straight into the encoder's buffer; the encoder cuts them into blocks,
 * blocks become packets, packets fill pages, and the pages gather in one string. The headers go in
 * first, when the packer is made. Finishing ends the stream and hands the string over, so a packer
 * serves for one file.
 */
#include "tools/make/music/ogg.h"

#include <algorithm>
#include <vorbis/vorbisenc.h>

namespace orvane {

namespace {

class OggPacker {
public:
  OggPacker(int channels, float quality);
  ~OggPacker();
  // The Vorbis structs hold pointers to one another, which in a copy would still point into the
  // old packer.
  OggPacker(const OggPacker&) = delete;
  OggPacker& operator=(const OggPacker&) = delete;

  float** Room(int samples) { return vorbis_analysis_buffer(&m_state, samples); }
  void Take(int samples); // 0 ends it
  std::string Finish();

private:
  void TakePages(bool all);

  vorbis_info m_info;
  vorbis_comment m_comment;
  vorbis_dsp_state m_state;
  vorbis_block m_block;
  ogg_stream_state m_stream;
  std::string m_file;
};

} // namespace

OggPacker::OggPacker(int channels, float quality) {
  vorbis_info_init(&m_info);
  vorbis_comment_init(&m_comment);
  vorbis_encode_init_vbr(&m_info, channels, 44100, quality);
  vorbis_analysis_init(&m_state, &m_info);
  vorbis_block_init(&m_state, &m_block);
  ogg_stream_init(&m_stream, 1);
  ogg_packet headers[3];
  vorbis_analysis_headerout(&m_state, &m_comment, &headers[0], &headers[1], &headers[2]);
  for (ogg_packet& header : headers) ogg_stream_packetin(&m_stream, &header);
  // Vorbis in Ogg wants the sound to begin on a fresh page, so the headers are flushed out now.
  TakePages(true);
}

// Undone in the reverse order of setting up; libvorbis wants its info cleared last.
OggPacker::~OggPacker() {
  ogg_stream_clear(&m_stream);
  vorbis_block_clear(&m_block);
  vorbis_dsp_clear(&m_state);
  vorbis_comment_clear(&m_comment);
  vorbis_info_clear(&m_info);
}

// Flushing also gives out a page that is only partly full; otherwise a page waits until enough has
// gathered.
void OggPacker::TakePages(bool all) {
  ogg_page page;
  while (all ? ogg_stream_flush(&m_stream, &page) : ogg_stream_pageout(&m_stream, &page)) {
    m_file.append(reinterpret_cast<char*>(page.header), static_cast<size_t>(page.header_len));
    m_file.append(reinterpret_cast<char*>(page.body), static_cast<size_t>(page.body_len));
  }
}

void OggPacker::Take(int samples) {
  vorbis_analysis_wrote(&m_state, samples);
  ogg_packet packet;
  while (vorbis_analysis_blockout(&m_state, &m_block) == 1) {
    vorbis_analysis(&m_block, nullptr);
    vorbis_bitrate_addblock(&m_block);
    while (vorbis_bitrate_flushpacket(&m_state, &packet)) ogg_stream_packetin(&m_stream, &packet);
    TakePages(false);
  }
}

std::string OggPacker::Finish() {
  Take(0);
  TakePages(true);
  return std::move(m_file);
}

std::string PackOgg(int channels, size_t length, float quality,
                    const std::function<float(int channel, size_t at)>& sample) {
  constexpr size_t kPart = 1024;
  OggPacker packer(channels, quality);
  for (size_t done = 0; done < length; done += kPart) {
    // 2500 samples go in as 1024, 1024 and 452.
    const int part = static_cast<int>(std::min(kPart, length - done));
    float** to = packer.Room(part);
    for (int i = 0; i < part; i++)
      for (int channel = 0; channel < channels; channel++)
        to[channel][i] = sample(channel, done + static_cast<size_t>(i));
    packer.Take(part);
  }
  return packer.Finish();
}

} // namespace orvane
