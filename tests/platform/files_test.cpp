// What the client keeps on the disk: files, settings, credentials.
#include "platform/credentials.h"
#include "platform/files.h"
#include "platform/settings.h"
#include "platform/single_instance.h"
#include "tests/support/log_capture.h"
#include "tests/support/temp_folders.h"

#include <filesystem>
#include <gmock/gmock.h>
#include <sys/stat.h>

using namespace orvane;
using testing::ElementsAre;
using testing::Optional;

namespace {

class FilesTest : public testing::Test {
protected:
  TempFolders m_folders;
  LogCapture m_log;
  const Folder& m_home = PersistentFolder();
};

} // namespace

TEST_F(FilesTest, WrittenFilesAreFoundReadMovedAndDeleted) {
  EXPECT_FALSE(m_home.Read("save/a.bytes"));
  EXPECT_EQ(m_log.m_lines.size(), 0u); // a file may be missing
  const std::string data("a\0b", 3);
  for (const char* name : {"save/old_2", "/save/old_10", "save/new", "old_3"})
    EXPECT_TRUE(m_home.WriteDurable(name, data));
  EXPECT_THAT(m_home.List("save/old_"), ElementsAre("save/old_10", "save/old_2"));
  EXPECT_THAT(m_home.List("save/"), ElementsAre("save/new", "save/old_10", "save/old_2"));
  EXPECT_THAT(m_home.List(""), ElementsAre("old_3"));
  EXPECT_THAT(m_home.List("nowhere/x"), ElementsAre());

  EXPECT_TRUE(m_home.RenameReplace("save/old_2", "save/new"));
  EXPECT_FALSE(m_home.Exists("save/old_2"));
  EXPECT_TRUE(m_home.Copy("save/new", "archive/copy"));
  EXPECT_THAT(m_home.Read("archive/copy"), Optional(data));
  EXPECT_TRUE(m_home.Append("list.txt", "one\n") && m_home.Append("list.txt", "two\n"));
  EXPECT_THAT(m_home.Read("list.txt"), Optional(std::string("one\ntwo\n")));
  EXPECT_TRUE(m_home.Delete("list.txt") && m_home.Delete("list.txt"));
  EXPECT_EQ(m_log.m_lines.size(), 0u);

  EXPECT_FALSE(m_home.Read("save/new", 2));
  EXPECT_FALSE(m_home.Copy("save/missing", "archive/copy"));
  EXPECT_THAT(m_home.Read("archive/copy"), Optional(data));
  EXPECT_EQ(m_log.Count(LogLevel::Error), 2);
}

TEST_F(FilesTest, NoNameLeavesTheFolder) {
  const Folder inner = m_home.Below("inner");
  EXPECT_TRUE(m_home.WriteDurable("secret", "x"));
  for (const char* name : {"../secret", "a/../../secret", "/../secret", ".."}) {
    EXPECT_EQ(inner.Path(name), "") << name;
    EXPECT_FALSE(inner.Read(name) || inner.WriteDurable(name, "y") || inner.Append(name, "y") || inner.Delete(name));
    EXPECT_FALSE(inner.RenameReplace(name, "mine") || inner.Copy(name, "mine") || m_home.RenameReplace("secret", name));
  }
  EXPECT_EQ(inner.Below("..").Path("secret"), "");
  EXPECT_EQ(inner.Path("./a//b"), inner.Root() + "/a/b");
  EXPECT_FALSE(inner.WriteDurable("", "y"));
  EXPECT_THAT(m_home.Read("secret"), Optional(std::string("x")));
}

TEST_F(FilesTest, AFailedWriteLeavesTheOldFile) {
  EXPECT_TRUE(m_home.WriteDurable("save", "old"));
  std::filesystem::create_directory(m_home.Path(".save.new")); // in the way of the file beside
  EXPECT_FALSE(m_home.WriteDurable("save", "new"));
  EXPECT_THAT(m_home.Read("save"), Optional(std::string("old")));
  EXPECT_EQ(m_log.Count(LogLevel::Error), 1);

  std::filesystem::remove(m_home.Path(".save.new"));
  EXPECT_TRUE(m_home.Append(".save.new", "longer than what comes now")); // left behind by a crash
  EXPECT_TRUE(m_home.WriteDurable("save", "new"));
  EXPECT_THAT(m_home.Read("save"), Optional(std::string("new")));
}

TEST_F(FilesTest, ANameWithoutAFolderIsWrittenInTheCurrentOne) {
  const std::filesystem::path before = std::filesystem::current_path();
  std::filesystem::current_path(m_home.Root());
  EXPECT_EQ(WriteFileDurably("table.csv", "x"), "");
  std::filesystem::current_path(before);
  EXPECT_THAT(m_home.Read("table.csv"), Optional(std::string("x")));
}

TEST_F(FilesTest, SettingsOutliveTheClient) {
  const std::string text = "两行\n\"<&>' and\ttabs ";
  Settings::GetInstance().SetInt("UseJoy", -7);
  Settings::GetInstance().SetFloat("camerazoom", 16.6f);
  Settings::GetInstance().SetText("_batch key", text);
  DestroySingleInstances();

  const Settings& settings = Settings::GetInstance();
  EXPECT_EQ(settings.GetInt("UseJoy"), -7);
  EXPECT_EQ(settings.GetFloat("camerazoom"), 16.6f);
  EXPECT_EQ(settings.GetText("_batch key"), text);
  EXPECT_FALSE(settings.HasKey("gone"));
  EXPECT_EQ(settings.GetInt("gone", 3), 3);
  EXPECT_EQ(settings.GetInt("camerazoom", 3), 3);
  EXPECT_EQ(settings.GetText("UseJoy", "x"), "x");
}

TEST_F(FilesTest, SettingsWriteOnlyWhatChanged) {
  Settings& settings = Settings::GetInstance();
  settings.SetInt("a", 1);
  settings.Save();
  settings.Finish();
  EXPECT_TRUE(m_home.Delete("settings.xml"));
  settings.SetInt("a", 1);
  settings.Save();
  settings.Finish();
  EXPECT_FALSE(m_home.Exists("settings.xml"));
  settings.SetInt("a", 2);
  settings.Save();
  settings.SetInt("a", 3); // while the file is being written
  settings.Save();
  settings.Finish();
  EXPECT_EQ(Settings().GetInt("a"), 3);

  EXPECT_TRUE(m_home.WriteDurable("settings.xml", "<settings><int key='a' value='5'/><int ke"));
  EXPECT_EQ(Settings().GetInt("a"), 5);
  EXPECT_EQ(m_log.Count(LogLevel::Error), 1);
}

TEST_F(FilesTest, CredentialsAreReadableOnlyHere) {
  EXPECT_TRUE(Credentials::GetInstance().Set("AccountName", "lin"));
  EXPECT_TRUE(Credentials::GetInstance().Set("AccountPassWord", "rose-water"));
  EXPECT_TRUE(Credentials::GetInstance().Set("AccountName", {}));
  DestroySingleInstances();
  EXPECT_THAT(Credentials::GetInstance().Get("AccountPassWord"), Optional(std::string("rose-water")));
  EXPECT_FALSE(Credentials::GetInstance().Get("AccountName"));
  EXPECT_EQ(m_log.m_lines.size(), 0u);

  for (const std::string& name : m_home.List("")) {
    struct stat info;
    ASSERT_EQ(stat(m_home.Path(name).c_str(), &info), 0);
    EXPECT_EQ(info.st_mode & 0777, 0600u) << name;
    EXPECT_EQ(m_home.Read(name)->find("rose"), std::string::npos) << name;
  }
}

TEST_F(FilesTest, AnAccountOutlivesADamagedStore) {
  Credentials().Set("AccountName", "guest7");
  Credentials().Set("SaveOwner", "x");
  m_home.WriteDurable("credentials.bin", "half of it is go");
  EXPECT_THAT(Credentials().Get("AccountName"), Optional(std::string("guest7")));
  EXPECT_TRUE(m_home.Exists("credentials.bin.damaged"));

  // Whatever cannot be opened is kept.
  m_home.Delete("credentials.bin");
  std::filesystem::create_directory(m_home.Path("credentials.bin"));
  EXPECT_FALSE(Credentials().Set("AccountName", "guest8"));
  EXPECT_TRUE(std::filesystem::is_directory(m_home.Path("credentials.bin")));
}

TEST_F(FilesTest, AnAccountOutlivesALostKey) {
  Credentials().Set("AccountName", "guest7");
  const std::string key = *m_home.Read("credentials.key");
  for (const char* file : {"credentials.key", "credentials.key.copy"})
    for (const std::string& damaged : {std::string(), std::string("short"), std::string(key.size(), 'x')}) {
      damaged.empty() ? m_home.Delete(file) : m_home.WriteDurable(file, damaged);
      EXPECT_THAT(Credentials().Get("AccountName"), Optional(std::string("guest7")));
      EXPECT_EQ(m_home.Read(file), key); // whole again for the next time
    }
}

TEST_F(FilesTest, NameAndPasswordAreWrittenTogether) {
  Credentials& store = Credentials::GetInstance();
  store.Remember("AccountName", "lin");
  EXPECT_FALSE(m_home.Exists("credentials.bin"));
  store.Remember("AccountPassWord", "rose-water");
  store.Save();
  m_home.Delete("credentials.old"); // there was one write
  EXPECT_THAT(Credentials().Get("AccountName"), Optional(std::string("lin")));
  EXPECT_THAT(Credentials().Get("AccountPassWord"), Optional(std::string("rose-water")));
}

TEST_F(FilesTest, ABrokenCredentialStoreStartsEmpty) {
  Credentials().Set("AccountPassWord", "rose-water");
  const std::string store = *m_home.Read("credentials.bin"), key = *m_home.Read("credentials.key");
  std::string flipped = store, otherKey = key;
  flipped[20] ^= 1;
  otherKey[0] ^= 1;
  const struct {
    std::string store, key;
  } cases[] = {{flipped, key}, {store.substr(0, 30), key}, {"OVC1", key},
               {"x", key},     {store, otherKey},          {store, "short"}};
  for (const auto& broken : cases) {
    m_home.WriteDurable("credentials.bin", broken.store);
    for (const char* name : {"credentials.key", "credentials.key.copy"}) m_home.WriteDurable(name, broken.key);
    EXPECT_FALSE(Credentials().Get("AccountPassWord"));
    EXPECT_TRUE(Credentials().Set("AccountPassWord", "new"));
    EXPECT_THAT(Credentials().Get("AccountPassWord"), Optional(std::string("new")));
  }
  EXPECT_FALSE(m_log.Has("rose"));
}
