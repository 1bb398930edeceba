// What else the local save keeps of a player. It is the block "other" of the save.
#pragma once
#include "engine/formats/datablock/data_block.h"

namespace orvane {

class OtherDataInfo : public DataBlock {
public:
  OtherDataInfo(std::string name, int32_t type, DataBlockFactoryManager* factory)
      : DataBlock(std::move(name), type, factory) {
    UpdateVerion();
  }

  OrderedMap<int32_t, bool> m_dictTaskIDTrack; // quests that the player chose to follow, or not to
  std::string m_strAccountName;
  OrderedMap<int32_t, std::string> m_dictDiscountTime; // when an offer ends, in seconds of the server

  bool ReadBlockData(StreamWrapper& stream) override;
  bool WriteBlockData(StreamWrapper& stream) override;
  void Clear(); // all but the offers
  void UpdateVerion() { m_uVersion = 2; }
};

} // namespace orvane
