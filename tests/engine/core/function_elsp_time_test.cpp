// Timing nested sections of code.
#include "engine/core/function_elsp_time.h"
#include "platform/files.h"

#include <gtest/gtest.h>

using namespace orvane;

// The names in a report, whose times are skipped.
static std::vector<std::string> NamesIn(const std::string& report) {
  std::vector<std::string> names;
  StreamWrapper stream(report);
  while (stream.GetOffset() < stream.Length()) {
    // emplace_back returns the new, empty string, and ReadString fills it in place.
    stream.ReadString(names.emplace_back());
    int64_t time;
    // The time has to be read even though it is dropped, because that moves the stream on to the
    // next name.
    stream.ReadLong(time);
  }
  return names;
}

TEST(FunctionElspTime, ReportsNestedSectionsInOrder) {
  // Room for 5 holds four sections, and a manager with room for 1 holds none. Start then returns
  // -1, and Stop ignores that as well as a number that was never given out.
  FunctionElspTimeManager manager(5);
  const int32_t frame = manager.Start("frame"), move = manager.Start("move");
  manager.Stop(move);
  const int32_t draw = manager.Start("draw");
  manager.Stop(draw);
  manager.Stop(frame);
  manager.Stop(manager.Start("after"));
  EXPECT_EQ(manager.Start("no room"), -1);
  manager.Stop(-1);
  manager.Stop(77);

  std::string report;
  StreamWrapper stream(report);
  manager.GenWatchInfo(stream);
  EXPECT_EQ(NamesIn(report), std::vector<std::string>({"frame", "move", "draw", "after"}));
  EXPECT_EQ(FunctionElspTimeManager(1).Start("any"), -1);
}

TEST(FunctionElspTime, WritesAsManyReportsAsAskedFor) {
  const std::string before = TemporaryFolder().Root();
  // The temporary folder is shared by the whole program, so its root is moved for this test and
  // put back at the end.
  TemporaryFolder().SetRoot(testing::TempDir() + "/function_elsp_time_test");
  FunctionElspTimeManager manager(5);
  // The number in front of the file name counts down, from 2 to 1, and the third Reset writes
  // nothing. As Reset also clears the sections, a report holds only the name started since the one
  // before.
  manager.SetWatchNums(2, "times.bin");
  for (const char* name : {"first", "second", "third"}) {
    manager.Stop(manager.Start(name));
    manager.Reset(true);
  }
  EXPECT_EQ(NamesIn(*TemporaryFolder().Read("2times.bin")), std::vector<std::string>({"first"}));
  EXPECT_EQ(NamesIn(*TemporaryFolder().Read("1times.bin")), std::vector<std::string>({"second"}));
  EXPECT_FALSE(TemporaryFolder().Exists("0times.bin"));
  for (const char* name : {"2times.bin", "1times.bin"}) TemporaryFolder().Delete(name);
  TemporaryFolder().SetRoot(before);
}
