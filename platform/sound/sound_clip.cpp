/*
 * Unpacks Ogg Vorbis that lies in memory and looks sounds up by name. ReadSound opens a
 * SoundStream to learn the rate, channels and length, then either unpacks everything through it or
 * keeps the packed bytes for a stream that the player opens later. The Vorbis library reaches the
 * bytes through the callbacks in File.
 */
#include "platform/sound/sound_clip.h"

#include "platform/named_files.h"
#include "platform/single_instance.h"

#include <algorithm>
#include <cstdio>
#include <cstring>
#include <vorbis/vorbisfile.h>

namespace orvane {

static const float kStreamedFrom = 10; // seconds
// Half an hour at 44100 frames a second. Frames are what counts, so a sound at 22050 may last an
// hour.
static const size_t kMostFrames = 44100 * 60 * 30;

// --- Unpacking ---

struct SoundStream::File {
  std::string_view bytes;
  size_t at = 0;
  OggVorbis_File vorbis{};
  bool open = false;

  ~File() {
    // Only a file that was opened successfully may be cleared.
    if (open) ov_clear(&vorbis);
  }
  static size_t Read(void* to, size_t size, size_t count, void* source) {
    File& file = *static_cast<File*>(source);
    // Near the end fewer bytes are handed over than were asked for, and 0 at the end itself, as
    // fread would do.
    const size_t taken = std::min(size * count, file.bytes.size() - file.at);
    std::memcpy(to, file.bytes.data() + file.at, taken);
    file.at += taken;
    return taken / size;
  }
  static int Seek(void* source, ogg_int64_t offset, int from) {
    File& file = *static_cast<File*>(source);
    const auto base = static_cast<ogg_int64_t>(from == SEEK_SET ? 0 : from == SEEK_CUR ? file.at : file.bytes.size());
    const ogg_int64_t to = base + offset;
    // A place outside the bytes is refused and the position stays, which keeps the subtraction in
    // Read from wrapping round.
    if (to < 0 || to > static_cast<ogg_int64_t>(file.bytes.size())) return -1;
    file.at = static_cast<size_t>(to);
    return 0;
  }
  static long Tell(void* source) { return static_cast<long>(static_cast<File*>(source)->at); }
};

SoundStream::SoundStream(std::string_view ogg) : m_file(std::make_unique<File>()) {
  m_file->bytes = ogg;
  // The library keeps the pointer to File, which is why File lies on the heap and never moves.
  // There is no close callback, as the bytes belong to the caller.
  m_file->open =
      ov_open_callbacks(m_file.get(), &m_file->vorbis, nullptr, 0, {File::Read, File::Seek, nullptr, File::Tell}) == 0;
  // The order matters: nothing may be asked of a file that did not open. Only mono and stereo are
  // accepted.
  const bool usable =
      m_file->open && ov_pcm_total(&m_file->vorbis, -1) > 0 && Rate() > 0 && Channels() > 0 && Channels() < 3;
  if (!usable) m_file = nullptr;
}

SoundStream::~SoundStream() = default;

// This and the methods below use m_file unchecked, so Good() must be true first.
int32_t SoundStream::Rate() const { return static_cast<int32_t>(ov_info(&m_file->vorbis, -1)->rate); }
int32_t SoundStream::Channels() const { return ov_info(&m_file->vorbis, -1)->channels; }
size_t SoundStream::Frames() const { return static_cast<size_t>(ov_pcm_total(&m_file->vorbis, -1)); }
void SoundStream::Rewind() { ov_pcm_seek(&m_file->vorbis, 0); }

size_t SoundStream::Read(int16_t* samples, size_t frames) {
  const size_t frameSize = static_cast<size_t>(Channels()) * sizeof(int16_t);
  size_t read = 0;
  while (read < frames) {
    int section = 0;
    char* to = reinterpret_cast<char*>(samples) + read * frameSize;
    // One call may unpack less than was asked for, hence the loop. The samples come as signed
    // 16-bit numbers, low byte first, and the result counts bytes.
    const long got = ov_read(&m_file->vorbis, to, static_cast<int>((frames - read) * frameSize), 0, 2, 1, &section);
    if (got == OV_HOLE) continue; // a damaged spot; it goes on behind it
    if (got <= 0) break;
    read += static_cast<size_t>(got) / frameSize;
  }
  return read;
}

// --- By name ---

std::optional<SoundClip> ReadSound(std::string_view ogg) {
  SoundStream stream(ogg);
  if (!stream.Good() || stream.Frames() > kMostFrames) return std::nullopt;
  SoundClip clip{.rate = stream.Rate(), .channels = stream.Channels(), .frames = stream.Frames()};
  // Exactly 10 seconds, 441000 frames at 44100, is already streamed.
  if (clip.Length() >= kStreamedFrom) {
    clip.file = ogg;
    return clip;
  }
  clip.samples.resize(clip.frames * static_cast<size_t>(clip.channels));
  // Damaged bytes can yield fewer frames than the file promised. The count and the samples shrink
  // to what was really read, and a sound with nothing left is none.
  clip.frames = stream.Read(clip.samples.data(), clip.frames);
  clip.samples.resize(clip.frames * static_cast<size_t>(clip.channels));
  return clip.frames ? std::optional(std::move(clip)) : std::nullopt;
}

using AllSounds = NamedFiles<SoundClip, ReadSound>;

void SetSound(const std::string& name, std::string ogg) { SingleInstance<AllSounds>().Set(name, std::move(ogg)); }
void ForgetSound(const std::string& name) { SingleInstance<AllSounds>().Forget(name); }
std::shared_ptr<const SoundClip> FindSound(const std::string& name) { return SingleInstance<AllSounds>().Find(name); }

} // namespace orvane
