// A data file: a small header, named blocks with versions, an end mark. Scene configurations and the local save are
// such files; each accepts its own file type.
#pragma once
#include "engine/formats/datablock/data_block.h"

namespace orvane {

class DataBlockFile {
public:
  DataBlockFile(std::string name, int32_t fileType, int32_t maxIndex, DataBlockFactoryManager* manager)
      : m_iType(fileType), m_strName(std::move(name)), m_nMaxIndex(maxIndex), m_pCreate(manager) {}
  virtual ~DataBlockFile() = default;

  // Reads into the blocks that the file holds already; answers whether it is a file of this type. At the first block
  // that cannot be read the rest is left out, and the log says so.
  bool Initialize(StreamWrapper& stream);
  bool IsGood() const { return m_bGood; }        // read, and no block was damaged
  bool IsComplete() const { return m_complete; } // and read up to its end mark

  // False when a block refused to be written. Then the stream holds those before it, and a file on disk stays as it
  // was.
  bool WriteFile(StreamWrapper& stream);
  bool WriteFile(const std::string& path);

  DataBlock* GetDataBlock(int32_t kind) const;                        // null when the file holds none
  void CreateDataBlock(int32_t kind, int32_t extra1, int32_t extra2); // unless it holds one
  void CreateDataBlock(std::unique_ptr<DataBlock> block);             // in place of the one it holds
  void DeleteDataBlock(int32_t kind);

  const std::string& GetName() const { return m_strName; }
  int32_t GetDBType() const { return m_iType; }
  void SetVersion(int32_t version) { m_iFileVersion = version; }
  int32_t GetVersion() const { return m_iFileVersion; }
  void SetRecoverFromOptimizeScence(bool flag) { m_bRecoverFromOptimizedScene = flag; }
  bool IsRecoverFromOptiomizeScene() const { return m_bRecoverFromOptimizedScene; }

protected:
  virtual bool CheckType(int32_t /*fileType*/) const { return false; }

private:
  bool ReadFileHeader(StreamWrapper& stream);
  void WriteFileHeader(StreamWrapper& stream) const;
  bool ReadDataBlocks(StreamWrapper& stream);
  bool WriteDataBlocks(StreamWrapper& stream);

  OrderedMap<int32_t, std::unique_ptr<DataBlock>> m_mapBlockData;
  int32_t m_iType;
  std::string m_strName;
  bool m_bGood = false;
  bool m_complete = false;
  int32_t m_iFileVersion = 1;
  int32_t m_nMaxIndex; // kinds from here on are never written
  DataBlockFactoryManager* m_pCreate;
  bool m_bRecoverFromOptimizedScene = false; // stored since version 2
};

} // namespace orvane
