// The sample content as the build packed it, in a client that registered everything that reads it.
#pragma once
#include "game/data/game_xml_mgr.h"
#include "tests/support/content_test.h"

#include <string>

namespace orvane {

class PackedContentTest : public ContentTest {
protected:
  explicit PackedContentTest(bool loose = false); // reads the loose files instead
  ~PackedContentTest() override;

  // Loads a config file as the start does, and says whether it arrived and was read.
  static bool LoadConfig(ResType type, std::string_view file);
  std::string Complaints() const; // the errors and warnings in the log
};

} // namespace orvane
