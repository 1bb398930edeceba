// Packed archives.
#include "platform/archive.h"

#include "platform/files.h"
#include "tests/support/log_capture.h"
#include "tests/support/temp_folders.h"

#include <gmock/gmock.h>

using namespace orvane;
using testing::ElementsAre;

TEST(Archive, AssetsAreFoundInAnyCaseAndKeepTheirSpelling) {
  const std::string bytes =
      PackArchive({{"z/ui_Login.object", "<object/>"}, {"csv.bytes", std::string(1000, '\0')}, {"a", ""}});
  EXPECT_LT(bytes.size(), 800u);
  const Archive::Ptr archive = Archive::OpenBytes("pack", bytes);
  ASSERT_TRUE(archive);
  EXPECT_THAT(archive->FileNames(), ElementsAre("z/ui_Login.object", "csv.bytes", "a"));
  const auto login = archive->Load("UI_login");
  ASSERT_TRUE(login);
  EXPECT_EQ(login->name, "ui_Login");
  EXPECT_EQ(login->kind, AssetKind::Template);
  EXPECT_EQ(login->data, "<object/>");
  EXPECT_EQ(archive->Load(archive->FileNames()[0]), login);
  EXPECT_EQ(archive->Load("csv")->kind, AssetKind::Text);
  EXPECT_EQ(archive->Load("csv")->data.size(), 1000u);
  EXPECT_EQ(archive->Load("a")->data, "");
  EXPECT_FALSE(archive->Load("ui_Logi") || archive->Has("login"));
}

TEST(Archive, ClosingKeepsOrEmptiesWhatWasTakenOut) {
  const TempFolders folders;
  ASSERT_TRUE(PersistentFolder().WriteDurable("ui.vxpak", PackArchive({{"a.txt", "one"}})));
  const std::string path = PersistentFolder().Path("ui.vxpak");
  Archive::Ptr archive = Archive::OpenFile(path);
  ASSERT_TRUE(archive);
  EXPECT_EQ(Archive::OpenFile(path), archive);
  const auto kept = archive->Load("a");
  archive->Close(true);
  EXPECT_EQ(kept->data, "one");
  EXPECT_FALSE(archive->Load("a"));

  const Archive::Ptr again = Archive::OpenFile(path);
  ASSERT_NE(again, archive);
  const auto destroyed = again->Load("a");
  archive.reset(); // the closed one no longer counts as open
  EXPECT_EQ(Archive::OpenFile(path), again);
  again->Close(false);
  EXPECT_EQ(destroyed->data, "");
  EXPECT_EQ(kept->data, "one");
}

TEST(Archive, BadArchivesAreRefused) {
  LogCapture log;
  const std::string good = PackArchive({{"a.txt", std::string(64, 'x')}});
  EXPECT_FALSE(Archive::OpenFile("/nowhere/at.all"));
  EXPECT_FALSE(Archive::OpenBytes("empty", ""));
  EXPECT_FALSE(Archive::OpenBytes("cut", good.substr(0, good.size() / 2)));

  std::string damaged = good;
  damaged[36] ^= 1; // within the packed bytes
  const Archive::Ptr archive = Archive::OpenBytes("damaged", damaged);
  ASSERT_TRUE(archive);
  EXPECT_FALSE(archive->Load("a"));
  EXPECT_EQ(log.Count(LogLevel::Error), 4);

  // An entry that says it unpacks to 4 GB is refused before a byte of it is read; one that says too little is cut.
  const size_t entry = good.find("PK\x01\x02");
  std::string bomb = good, liar = good;
  bomb.replace(entry + 24, 4, "\xf0\xff\xff\xff");
  liar.replace(entry + 24, 4, std::string("\x08\0\0\0", 4));
  EXPECT_FALSE(Archive::OpenBytes("bomb", bomb));
  EXPECT_TRUE(log.Has("too much"));
  const Archive::Ptr lying = Archive::OpenBytes("liar", liar);
  EXPECT_FALSE(lying && lying->Load("a"));
}
