#include "tests/support/ogg_tone.h"

#include <cmath>
#include <vorbis/vorbisenc.h>

namespace orvane {

static void TakePages(ogg_stream_state& stream, std::string& file, bool flush) {
  ogg_page page;
  while (flush ? ogg_stream_flush(&stream, &page) : ogg_stream_pageout(&stream, &page)) {
    file.append(reinterpret_cast<char*>(page.header), static_cast<size_t>(page.header_len));
    file.append(reinterpret_cast<char*>(page.body), static_cast<size_t>(page.body_len));
  }
}

static void TakeBlocks(vorbis_dsp_state& state, vorbis_block& block, ogg_stream_state& stream, std::string& file) {
  ogg_packet packet;
  while (vorbis_analysis_blockout(&state, &block) == 1) {
    vorbis_analysis(&block, nullptr);
    vorbis_bitrate_addblock(&block);
    while (vorbis_bitrate_flushpacket(&state, &packet)) ogg_stream_packetin(&stream, &packet);
    TakePages(stream, file, false);
  }
}

std::string OggTone(float seconds, int channels) {
  vorbis_info info;
  vorbis_comment comment;
  vorbis_dsp_state state;
  vorbis_block block;
  ogg_stream_state stream;
  vorbis_info_init(&info);
  vorbis_encode_init_vbr(&info, channels, 44100, 0.3f);
  vorbis_comment_init(&comment);
  vorbis_analysis_init(&state, &info);
  vorbis_block_init(&state, &block);
  ogg_stream_init(&stream, 1);

  std::string file;
  ogg_packet header[3];
  vorbis_analysis_headerout(&state, &comment, &header[0], &header[1], &header[2]);
  for (ogg_packet& packet : header) ogg_stream_packetin(&stream, &packet);
  TakePages(stream, file, true);
  const int frames = static_cast<int>(seconds * 44100);
  for (int done = 0; done < frames;) {
    const int part = std::min(1024, frames - done);
    float** samples = vorbis_analysis_buffer(&state, part);
    for (int i = 0; i < part; i++)
      for (int channel = 0; channel < channels; channel++)
        samples[channel][i] = 0.5f * std::sin(static_cast<float>(done + i) * 440 * 6.2831853f / 44100);
    vorbis_analysis_wrote(&state, part);
    TakeBlocks(state, block, stream, file);
    done += part;
  }
  vorbis_analysis_wrote(&state, 0);
  TakeBlocks(state, block, stream, file);
  TakePages(stream, file, true);
  ogg_stream_clear(&stream);
  vorbis_block_clear(&block);
  vorbis_dsp_clear(&state);
  vorbis_comment_clear(&comment);
  vorbis_info_clear(&info);
  return file;
}

} // namespace orvane
