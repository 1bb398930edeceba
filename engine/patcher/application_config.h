// The client's own version, which every login request carries as text and as four numbers.
#pragma once
#include <cstdint>
#include <string>

namespace orvane {

class ApplicationConfig {
public:
  static const ApplicationConfig& Instance() {
    static const ApplicationConfig config;
    return config;
  }

  const std::string& GetFullVersion() const { return version_; }
  uint32_t GetMajorVersion() const { return versionMajor_; }
  uint32_t GetMinorVersion() const { return versionMinor_; }
  uint32_t GetBuildVersion() const { return versionBuild_; }
  uint32_t GetRevisionVersion() const { return versionRevision_; }

private:
  uint32_t versionMajor_ = 2;
  uint32_t versionMinor_ = 0;
  uint32_t versionBuild_ = 41;
  uint32_t versionRevision_ = 117;
  // The server knows this text without dots.
  std::string version_ = std::to_string(versionMajor_) + std::to_string(versionMinor_) + std::to_string(versionBuild_) +
                         std::to_string(versionRevision_);
};

} // namespace orvane
