// Recorded sounds: short ones lie unpacked in memory, music is unpacked while it plays.
#pragma once
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace orvane {

struct SoundClip {
  int32_t rate = 44100, channels = 1;
  size_t frames = 0;
  std::vector<int16_t> samples; // empty for what is streamed
  std::string file;             // Ogg Vorbis, of what is streamed

  float Length() const { return static_cast<float>(frames) / static_cast<float>(rate); } // seconds
};

std::optional<SoundClip> ReadSound(std::string_view ogg); // none for damaged bytes

// Whoever loads a bundle registers its sounds by their names; they are read when they are first asked for.
void SetSound(const std::string& name, std::string ogg);
void ForgetSound(const std::string& name); // it goes with the last one who registered it
std::shared_ptr<const SoundClip> FindSound(const std::string& name);

// Unpacks a sound from its start on, as often as it is asked to begin again.
class SoundStream {
public:
  explicit SoundStream(std::string_view ogg); // the bytes must outlive it
  ~SoundStream();

  bool Good() const { return m_file != nullptr; }
  int32_t Rate() const;
  int32_t Channels() const;
  size_t Frames() const;
  size_t Read(int16_t* samples, size_t frames); // 0 at the end
  void Rewind();

private:
  struct File;
  std::unique_ptr<File> m_file;
};

} // namespace orvane
