// The blocks of a data file, and the registry that makes them.
#include "engine/formats/datablock/data_block.h"

#include "platform/single_instance.h"

namespace orvane {

void DataBlock::CloneTo(const DataBlock* other) {
  if (other) DataBlock::operator=(*other);
}

bool DataBlock::ReadBlockHeader(StreamWrapper& stream, DataBlock& header) {
  stream.ReadString(header.m_strBlockType);
  if (header.m_strBlockType.empty() || header.m_strBlockType == "end") return false;
  header.m_eBlockType = header.m_pCreate ? header.m_pCreate->GetTrueEnum(header.m_strBlockType) : int32_t{eDB_Error};
  stream.ReadUInt(header.m_uVersion);
  return header.m_eBlockType != eDB_Error;
}

bool DataBlock::WriteBlockHeader(StreamWrapper& stream) const {
  stream.WriteString(m_strBlockType);
  stream.WriteUInt(m_uVersion);
  return true;
}

DataBlockFactoryManager& DataBlockFactoryManager::GetInstance() { return SingleInstance<DataBlockFactoryManager>(); }

void DataBlockFactoryManager::RegEntityFactory(const std::string& name, int32_t kind, CreateBlock factory) {
  if (m_mapFactory.Add(name, factory)) m_mapString2Enum.Add(name, kind);
  m_mapIType.Add(kind, factory);
}

void DataBlockFactoryManager::UnRegEntityFactory(const std::string& name, int32_t kind) {
  if (!m_mapFactory.Remove(name)) return;
  m_mapString2Enum.Remove(name);
  m_mapIType.Remove(kind);
}

void DataBlockFactoryManager::UnRegAllEntityFactory() {
  m_mapFactory.clear();
  m_mapIType.clear();
  m_mapString2Enum.clear();
}

CreateBlock DataBlockFactoryManager::GetFactory(const std::string& name) const {
  const CreateBlock* factory = m_mapFactory.Find(name);
  return factory ? *factory : nullptr;
}

CreateBlock DataBlockFactoryManager::GetFactoryByType(int32_t kind) const {
  const CreateBlock* factory = m_mapIType.Find(kind);
  return factory ? *factory : nullptr;
}

int32_t DataBlockFactoryManager::GetTrueEnum(const std::string& name) const {
  const int32_t* kind = m_mapString2Enum.Find(name);
  return kind ? *kind : int32_t{eDB_Error};
}

} // namespace orvane
