// Data files: their bytes, older blocks, and what is left of damaged ones.
#include "engine/config/globle_config.h"
#include "engine/formats/datablock/data_block_file.h"
#include "tests/support/log_capture.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <iterator>

using namespace orvane;
using namespace std::string_view_literals;

namespace {

struct NumberBlock : DataBlock {
  NumberBlock(int32_t kind, int32_t number) : DataBlock(strDBType::ms_AllType[kind], kind), m_number(number) {
    m_uVersion = 2;
  }
  bool ReadBlockData(StreamWrapper& stream) override {
    m_readVersion = m_uVersion;
    stream.ReadInt(m_number);
    return m_number >= 0;
  }
  bool WriteBlockData(StreamWrapper& stream) override {
    stream.WriteInt(m_number);
    return m_number >= 0;
  }
  int32_t m_number;
  uint32_t m_readVersion = 0;
};

template <int32_t kind> std::unique_ptr<DataBlock> MakeNumber(int32_t a, int32_t b) {
  return std::make_unique<NumberBlock>(kind, a + b);
}

class DataBlockFileTest : public testing::Test {
protected:
  struct File : DataBlockFile {
    explicit File(DataBlockFactoryManager& manager) : DataBlockFile("test", 7, eDB_MaxData, &manager) {}
    bool CheckType(int32_t fileType) const override { return fileType == 7; }
    int32_t Number(int32_t kind) const { return static_cast<NumberBlock*>(GetDataBlock(kind))->m_number; }
  };
  DataBlockFileTest() {
    m_manager.RegEntityFactory("lights", eDB_Lights, MakeNumber<eDB_Lights>);
    m_manager.RegEntityFactory("shadow", eDB_Shadow, MakeNumber<eDB_Shadow>);
    m_manager.RegEntityFactory("item", eDB_Item, MakeNumber<eDB_Item>);
    m_manager.RegEntityFactory("lights", eDB_Hero, MakeNumber<eDB_Shadow>); // known by name, new by kind
  }
  static std::string Written(DataBlockFile& file) {
    std::string bytes;
    StreamWrapper stream(bytes);
    EXPECT_TRUE(file.WriteFile(stream));
    return bytes;
  }
  static bool Read(DataBlockFile& file, std::string_view bytes) {
    StreamWrapper stream(bytes);
    return file.Initialize(stream);
  }
  DataBlockFactoryManager m_manager;
  LogCapture m_log;
};

const std::string_view kHeader = "\7\0\0\0\4\0\0\0test\1\0\0\0"sv, kEnd = "\3\0\0\0end\0\0\0\0"sv;
const std::string_view kShadow = "\6\0\0\0shadow\2\0\0\0\x15\0\0\0"sv, kLights = "\6\0\0\0lights\2\0\0\0\x16\0\0\0"sv;

std::string Join(std::initializer_list<std::string_view> parts) {
  std::string all;
  for (std::string_view part : parts) all += part;
  return all;
}

} // namespace

TEST_F(DataBlockFileTest, WritesBlocksInOrderOfKind) {
  File file(m_manager);
  file.CreateDataBlock(eDB_Shadow, 20, 1);
  file.CreateDataBlock(eDB_Lights, 20, 2);
  file.CreateDataBlock(eDB_Lights, 0, 0); // is there already
  EXPECT_EQ(Written(file), Join({kHeader, kLights, kShadow, kEnd}));

  file.SetVersion(2);
  file.SetRecoverFromOptimizeScence(true);
  file.DeleteDataBlock(eDB_Lights);
  const std::string bytes = Written(file);
  EXPECT_EQ(bytes, Join({"\7\0\0\0\4\0\0\0test\2\0\0\0\1"sv, kShadow, kEnd}));

  File copy(m_manager);
  copy.CreateDataBlock(eDB_Shadow, 0, 0);
  EXPECT_TRUE(Read(copy, bytes));
  EXPECT_TRUE(copy.IsGood());
  EXPECT_TRUE(copy.IsRecoverFromOptiomizeScene());
  EXPECT_EQ(copy.Number(eDB_Shadow), 21);
}

TEST_F(DataBlockFileTest, LeavesOutWhatTheServerKeeps) {
  File file(m_manager);
  file.CreateDataBlock(eDB_Item, 1, 1);
  EXPECT_EQ(Written(file), Join({kHeader, kEnd}));
  GlobleConfig::m_bLoadServerData = true;
  EXPECT_EQ(Written(file), Join({kHeader, "\4\0\0\0item\2\0\0\0\2\0\0\0"sv, kEnd}));
  GlobleConfig::m_bLoadServerData = false;
}

TEST_F(DataBlockFileTest, OlderBodiesAreReadAsSuch) {
  File file(m_manager);
  file.CreateDataBlock(eDB_Shadow, 0, 0);
  auto& block = static_cast<NumberBlock&>(*file.GetDataBlock(eDB_Shadow));
  for (std::string_view number : {"\5\0\0\0"sv, "\xFF\xFF\xFF\xFF"sv}) { // the second one is refused
    Read(file, Join({kHeader, "\6\0\0\0shadow\1\0\0\0"sv, number, kEnd}));
    EXPECT_EQ(block.m_readVersion, 1u);
    EXPECT_EQ(block.m_uVersion, 2u);
  }
}

TEST_F(DataBlockFileTest, StopsAtTheFirstBlockItCannotRead) {
  const struct {
    const char* name;
    std::string bytes;
    bool accepted, good, logged, complete = false;
  } cases[] = {
      {"no blocks", Join({kHeader, kEnd}), true, true, false, true},
      {"no name", Join({kHeader, "\0\0\0\0"sv, kEnd}), true, true, false},
      {"other type", "\1" + Join({kHeader, kEnd}).substr(1), false, false, false},
      {"half a header", std::string(kHeader.substr(0, 10)), false, false, false},
      {"unknown name", Join({kHeader, "\3\0\0\0abc\1\0\0\0"sv, kShadow, kEnd}), true, true, true},
      {"not held", Join({kHeader, "\4\0\0\0item\1\0\0\0\1\0\0\0"sv, kShadow, kEnd}), true, true, true},
      {"ends behind a block's header", Join({kHeader, kLights.substr(0, 17)}), true, true, true},
      {"ends in a name", Join({kHeader, kShadow.substr(0, 6)}), true, true, true},
      {"refused body", Join({kHeader, kLights.substr(0, 14), "\xFF\xFF\xFF\xFF"sv, kShadow, kEnd}), true, false, true},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    m_log.m_lines.clear();
    File file(m_manager);
    file.CreateDataBlock(eDB_Lights, 0, 0);
    file.CreateDataBlock(eDB_Shadow, 1, 0);
    EXPECT_EQ(Read(file, c.bytes), c.accepted);
    EXPECT_EQ(file.IsGood(), c.good);
    EXPECT_EQ(file.IsComplete(), c.complete);
    EXPECT_EQ(file.Number(eDB_Shadow), 1);
    EXPECT_EQ(m_log.Count(LogLevel::Error), c.logged ? 1 : 0);
  }
}

TEST_F(DataBlockFileTest, AFailedWriteKeepsTheOldFile) {
  const std::string path = testing::TempDir() + "/data_block_file_test.bytes";
  const auto content = [&] {
    std::ifstream in(path);
    return std::string(std::istreambuf_iterator<char>(in), {});
  };
  File file(m_manager);
  file.CreateDataBlock(eDB_Lights, 20, 2);
  EXPECT_TRUE(file.WriteFile(path));
  EXPECT_EQ(content(), Join({kHeader, kLights, kEnd}));

  file.CreateDataBlock(std::make_unique<NumberBlock>(eDB_Lights, 3));
  file.CreateDataBlock(eDB_Shadow, -1, 0); // refuses to be written
  EXPECT_FALSE(file.WriteFile(path));
  EXPECT_EQ(content(), Join({kHeader, kLights, kEnd}));

  std::string bytes;
  StreamWrapper stream(bytes);
  EXPECT_FALSE(file.WriteFile(stream));
  EXPECT_EQ(bytes, Join({kHeader, kLights.substr(0, 14), "\3\0\0\0"sv, kEnd}));
  std::filesystem::remove(path);
}

TEST_F(DataBlockFileTest, FactoriesAreKnownByNameAndKind) {
  EXPECT_EQ(m_manager.GetTrueEnum("lights"), eDB_Lights);
  EXPECT_EQ(m_manager.GetTrueEnum("Lights"), eDB_Error);
  EXPECT_TRUE(m_manager.GetFactoryByType(eDB_Hero));
  File file(m_manager);
  file.CreateDataBlock(eDB_Block, 0, 0);
  EXPECT_TRUE(m_log.Has("6miss datablock"));
  EXPECT_EQ(file.GetDataBlock(eDB_Block), nullptr);

  m_manager.UnRegEntityFactory("shadow", eDB_Shadow);
  EXPECT_EQ(m_manager.GetTrueEnum("shadow"), eDB_Error);
  EXPECT_FALSE(m_manager.GetFactory("shadow"));
  EXPECT_FALSE(m_manager.GetFactoryByType(eDB_Shadow));
}
