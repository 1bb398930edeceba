// The blocks of a data file, and the registry that makes them by name.
//
// A file names its blocks but does not say how long they are. So only a block's own class can find its end, and what
// no class reads ends the reading of the file.
#pragma once
#include "engine/core/ordered_map.h"
#include "engine/core/singleton.h"
#include "engine/core/stream_wrapper.h"

#include <cstdint>
#include <memory>
#include <string>

namespace orvane {

enum eDBType : int32_t {
  eDB_Error = -1,
  eDB_Lights,
  eDB_Shadow,
  eDB_CameraData,
  eDB_EntityList,
  eDB_RenderSetting,
  eDB_Heights,
  eDB_Block,
  eDB_PhysicsData,
  eDB_MapPoint,
  eDB_Base,
  eDB_Item,
  eDB_Hero,
  eDB_Other,
  eDB_FogOfWar,
  eDB_FightLV1,
  eDB_FightLV2,
  eDB_CharItem,
  eDB_AutoScene,
  eDB_MaxData
};

// The names under which files store them.
struct strDBType {
  static constexpr const char* ms_AllType[eDB_MaxData] = {
      "lights", "shadow",     "cameradata", "entityList", "rendersetting", "heights",
      "block",  "heightmesh", "mapPoint",   "base",       "item",          "hero",
      "other",  "waroffog",   "fightlv1",   "fightlv2",   "charitem",      "autoscene"};
};

class DataBlockFactoryManager;

class DataBlock {
public:
  explicit DataBlock(std::string name = "", int32_t kind = eDB_Error, DataBlockFactoryManager* manager = nullptr)
      : m_strBlockType(std::move(name)), m_eBlockType(kind), m_pCreate(manager) {}
  virtual ~DataBlock() = default;

  // A reader finds the version of the stored body in m_uVersion. It answers false for a body that makes no sense; one
  // that is too short is noticed without that.
  virtual bool ReadBlockData(StreamWrapper&) { return true; }
  virtual bool WriteBlockData(StreamWrapper&) { return true; }
  virtual void CloneTo(const DataBlock* other); // from the other one into this

  // False at the end of the blocks, and for a name that the header's manager does not know.
  static bool ReadBlockHeader(StreamWrapper& stream, DataBlock& header);
  bool WriteBlockHeader(StreamWrapper& stream) const;
  int32_t GetBlockType() const { return m_eBlockType; }

  std::string m_strBlockType;
  int32_t m_eBlockType;
  uint32_t m_uVersion = 1;
  DataBlockFactoryManager* m_pCreate;
};

// Makes a block; what the two numbers mean is up to its kind, a map's size for instance.
using CreateBlock = std::unique_ptr<DataBlock> (*)(int32_t extra1, int32_t extra2);

class DataBlockFactoryManager : public Singleton {
public:
  DataBlockFactoryManager() : Singleton(false) {}
  static DataBlockFactoryManager& GetInstance();

  void RegEntityFactory(const std::string& name, int32_t kind, CreateBlock factory); // the first one stays
  void UnRegEntityFactory(const std::string& name, int32_t kind);
  void UnRegAllEntityFactory();
  CreateBlock GetFactory(const std::string& name) const; // null when unknown
  CreateBlock GetFactoryByType(int32_t kind) const;
  int32_t GetTrueEnum(const std::string& name) const; // eDB_Error when unknown
  const OrderedMap<std::string, CreateBlock>& GetAllFactory() const { return m_mapFactory; }
  const OrderedMap<int32_t, CreateBlock>& GetAllIFactory() const { return m_mapIType; }

private:
  OrderedMap<std::string, CreateBlock> m_mapFactory;
  OrderedMap<int32_t, CreateBlock> m_mapIType;
  OrderedMap<std::string, int32_t> m_mapString2Enum;
};

} // namespace orvane
