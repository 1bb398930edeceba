// The local save in memory, and its bytes on the disk.
#pragma once
#include "engine/formats/datablock/data_block_file.h"
#include "game/data/auto_scene_data.h"
#include "game/data/other_data_info.h"

namespace orvane {

class CharInfo : public DataBlockFile {
public:
  CharInfo();
  static std::unique_ptr<DataBlock> CreateDataBlock_AutoScene(int32_t, int32_t);
  static std::unique_ptr<DataBlock> CreateDataBlock_Other(int32_t, int32_t);

  AutoSceneDataInfo& m_autoSceneinfo;
  OtherDataInfo& m_otherinfo;

  void Clear();                     // the maps and the offers stay
  void TakeContent(CharInfo& read); // in place of this one's, and of the maps of the process

protected:
  bool CheckType(int32_t fileType) const override { return fileType == 0; }
};

constexpr int32_t c_charInfoVersion = 2; // of the file that is written

// The file as it is written today. Only the maps come from the process, all else from the object. Empty when a block
// cannot be written.
std::string EncodeCharInfo(CharInfo& charInfo, uint8_t key);

struct DecodedCharInfo {
  int32_t version = -1;              // of the file; -1 when it is too short to have one
  bool isIntact = true;              // its digest fits, or it has none
  std::unique_ptr<CharInfo> content; // null unless all of it could be read, but for the maps of another client
};
DecodedCharInfo DecodeCharInfo(std::string_view file);

} // namespace orvane
