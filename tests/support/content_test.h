// A client that loads content: empty folders, all resource managers, and frames that the test steps.
#pragma once
#include "engine/resources/resource_manager_factory.h"
#include "tests/support/log_capture.h"
#include "tests/support/temp_folders.h"

#include <gmock/gmock.h>

namespace orvane {

class ContentTest : public testing::Test {
protected:
  using Files = std::vector<std::pair<std::string, std::string>>;

  ContentTest();
  ~ContentTest() override;

  // The end of the client and a new one; files stay, and so do the settings of content.
  static void Restart();

  static void Frame(double seconds = 0.02);
  // False when it has not come true after some thousand frames.
  static bool FramesUntil(const std::function<bool()>& condition);

  // Puts a bundle into the application's own files.
  static void PutBundle(const std::string& path, const Files& files);
  // A new descriptor with an id of its own; it lies at "<name>.vxpak".
  static ResInfo::Ptr Describe(ResType type, std::string_view name);
  // Loads it and answers once its callback came; null when none came.
  static Resource* LoadNow(const ResInfo::Ptr& info);

private:
  static void Start();

protected:
  TempFolders m_folders;
  LogCapture m_log;
};

} // namespace orvane
