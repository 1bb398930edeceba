// What the packer says about sources with mistakes in them.
#include "engine/core/text.h"
#include "platform/files.h"
#include "tests/support/temp_folders.h"

#include <cstdlib>
#include <filesystem>
#include <gtest/gtest.h>

using namespace orvane;

// All at once, since it goes on after each.
TEST(PackerTest, NamesEachMistakeWithItsPlace) {
  const TempFolders folders;
  const Folder content = TemporaryFolder().Below("sources"), output = TemporaryFolder().Below("packed");
  std::filesystem::copy(ORVANE_SOURCE_DIR "/content", content.Root(), std::filesystem::copy_options::recursive);
  const auto complaints = [&] {
    const std::string log = output.Root() + ".log";
    const int result = std::system((ORVANE_BUILD_DIR "/pack_content '" + content.Root() +
                                    "' " ORVANE_SOURCE_DIR "/build/made '" + output.Root() + "' 2>'" + log + "'")
                                       .c_str());
    return std::pair(result == 0, TemporaryFolder().Read("packed.log").value_or(""));
  };
  ASSERT_EQ(complaints(), std::pair(true, std::string()));

  struct Mistake {
    const char *file, *right, *wrong, *complaint;
  };
  const Mistake mistakes[] = {
      {"csv/AddBagSize.csv", "41,100,5751,1", "41,100,5751", "csv/AddBagSize.csv:4: has 3 cells, not 4"},
      {"csv/LoadingTips.csv", "\n2,", "\n1,", "csv/LoadingTips.csv:6: csv: CLoadingTipsTable has the key 1 twice"},
      {"csv/Weapon.csv", ",13001,", ",mdl_nothing,", "csv/Weapon.csv:4: \"mdl_nothing\" is neither a number nor"},
      {"csv/Weapon.csv", "1*青霜剑", "{mdl_nothing}", "csv/Weapon.csv:4: there is no resource mdl_nothing"},
      {"csv/Npc.csv", "NpcName", "Name", "csv/Npc.csv:2: CNpcTable: column 1 is Name, not NpcName"},
      {"xml/FightCfg.xml", "</fight>", "", "xml/FightCfg.xml:7: Start-end tags mismatch"},
      {"xml/QiangHu.xml", "value=\"10\"", "value=\"ten\"",
       "xml/QiangHu.xml:5: QiangHu.xml: SysOpenLevel has a bad value"},
      {"xml/map.xml", "<Arena ", "<Areena ", "nothing reads Areena in"},
      {"ui/ui_MessageTips.object", "<Widget ", "<Widgit ", "ui/ui_MessageTips.object:4: <Widgit> is no component"},
      {"ui/ui_Select.object", "</object>", "", "ui/ui_Select.object:"},
      {"first_scene.object", "|title", "|titel", "first_scene.object: Texture2DHolder names titel, which is not there"},
      {"patches.xml", "ui_messagetips", "ui_tips", "patches.xml:5: there is no bundle ui/ui_tips.vxpak"},
  };
  for (const Mistake& mistake : mistakes) {
    std::string text = content.Read(mistake.file).value_or("");
    const size_t at = text.find(mistake.right);
    ASSERT_NE(at, text.npos) << mistake.complaint;
    ASSERT_TRUE(
        content.WriteDurable(mistake.file, text.replace(at, std::string_view(mistake.right).size(), mistake.wrong)));
  }
  content.WriteDurable("other/ui_login.object", "<object name=\"again\"/>");
  content.WriteDurable("other/tex_sky.png", "no picture");
  content.WriteDurable("csv/Unknown.csv", "a\na\nint\n");

  const auto [good, said] = complaints();
  EXPECT_FALSE(good);
  for (const Mistake& mistake : mistakes) EXPECT_NE(said.find(mistake.complaint), said.npos) << mistake.complaint;
  for (const char* complaint : {"ui_Login.object: there is another resource of this name",
                                "other/tex_sky.png: is no picture", "csv/Unknown.csv: the client has no such table"})
    EXPECT_NE(said.find(complaint), said.npos) << complaint;
  if (HasFailure()) std::fputs(said.c_str(), stderr);
}
