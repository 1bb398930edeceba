// Reading and writing of data files.
#include "engine/formats/datablock/data_block_file.h"

#include "engine/config/globle_config.h"
#include "engine/core/debug_custom.h"
#include "platform/files.h"

namespace orvane {

// What the server keeps of a character. It stands in a save only when that came from the server.
static bool BelongsToServer(int32_t kind) {
  return kind == eDB_Item || kind == eDB_Hero || kind == eDB_FightLV1 || kind == eDB_FightLV2 || kind == eDB_CharItem;
}

DataBlock* DataBlockFile::GetDataBlock(int32_t kind) const {
  const std::unique_ptr<DataBlock>* block = m_mapBlockData.Find(kind);
  return block ? block->get() : nullptr;
}

void DataBlockFile::CreateDataBlock(int32_t kind, int32_t extra1, int32_t extra2) {
  if (GetDataBlock(kind)) return;
  const CreateBlock factory = m_pCreate ? m_pCreate->GetFactoryByType(kind) : nullptr;
  if (!factory) {
    DebugCustom::LogError(std::to_string(kind) + "miss datablock");
    return;
  }
  if (std::unique_ptr<DataBlock> block = factory(extra1, extra2)) m_mapBlockData[kind] = std::move(block);
}

void DataBlockFile::CreateDataBlock(std::unique_ptr<DataBlock> block) {
  if (block) m_mapBlockData[block->GetBlockType()] = std::move(block);
}

void DataBlockFile::DeleteDataBlock(int32_t kind) { m_mapBlockData.Remove(kind); }

bool DataBlockFile::Initialize(StreamWrapper& stream) {
  m_complete = false;
  if (!ReadFileHeader(stream)) return false;
  m_bGood = ReadDataBlocks(stream);
  return true;
}

bool DataBlockFile::ReadFileHeader(StreamWrapper& stream) {
  int32_t fileType;
  stream.ReadInt(fileType);
  if (!CheckType(fileType)) return false;
  stream.ReadString(m_strName);
  stream.ReadInt(m_iFileVersion);
  if (m_iFileVersion == 2) stream.ReadBool(m_bRecoverFromOptimizedScene);
  return !stream.Failed();
}

// Reads a body that an older client may have written, and leaves the block at its own version.
static bool ReadBody(DataBlock& block, uint32_t storedVersion, StreamWrapper& stream) {
  const uint32_t ownVersion = block.m_uVersion;
  block.m_uVersion = storedVersion;
  const bool sound = block.ReadBlockData(stream);
  block.m_uVersion = ownVersion;
  return sound && !stream.Failed();
}

bool DataBlockFile::ReadDataBlocks(StreamWrapper& stream) {
  DataBlock header("", eDB_Error, m_pCreate);
  const auto stop = [&](const char* why) {
    DebugCustom::LogError("data file \"" + m_strName + "\" is read up to block \"" + header.m_strBlockType +
                          "\": " + why);
  };
  while (DataBlock::ReadBlockHeader(stream, header)) {
    if (stream.GetOffset() + int64_t{4} >= stream.Length()) {
      stop("the file ends there");
      return true;
    }
    DataBlock* block = GetDataBlock(header.m_eBlockType);
    if (!block) {
      stop("the file has no place for it");
      return true;
    }
    if (!ReadBody(*block, header.m_uVersion, stream)) {
      stop("it is damaged");
      return false;
    }
  }
  m_complete = !stream.Failed() && header.m_strBlockType == "end";
  if (stream.Failed())
    stop("the file ends there");
  else if (!header.m_strBlockType.empty() && !m_complete)
    stop("its kind is unknown");
  return true;
}

bool DataBlockFile::WriteFile(StreamWrapper& stream) {
  WriteFileHeader(stream);
  const bool complete = WriteDataBlocks(stream);
  stream.WriteString("end");
  stream.WriteInt(0);
  return complete && !stream.Failed();
}

bool DataBlockFile::WriteFile(const std::string& path) {
  std::string bytes;
  StreamWrapper stream(bytes);
  if (!WriteFile(stream)) return false;
  const std::string error = WriteFileDurably(path, bytes);
  if (!error.empty()) DebugCustom::LogError(error);
  return error.empty();
}

void DataBlockFile::WriteFileHeader(StreamWrapper& stream) const {
  stream.WriteInt(m_iType);
  stream.WriteString(m_strName);
  stream.WriteInt(m_iFileVersion);
  if (m_iFileVersion == 2) stream.WriteBool(m_bRecoverFromOptimizedScene);
}

bool DataBlockFile::WriteDataBlocks(StreamWrapper& stream) {
  for (int32_t kind = 0; kind < m_nMaxIndex; kind++) {
    DataBlock* block = GetDataBlock(kind);
    if (!block || (BelongsToServer(kind) && !GlobleConfig::m_bLoadServerData)) continue;
    // Half a block would hide everything behind it from a reader, so it is written whole or not at all.
    std::string bytes;
    StreamWrapper whole(bytes);
    if (!block->WriteBlockHeader(whole) || !block->WriteBlockData(whole) || whole.Failed()) return false;
    stream.Write(bytes);
  }
  return true;
}

} // namespace orvane
