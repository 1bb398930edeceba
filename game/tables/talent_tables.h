// The talents of heroes, and which of them each hero is born with.
#pragma once
#include "game/tables/csv_table.h"
#include "game/tables/enum_texts.h"

namespace orvane {

// How a hero comes by a talent. Those that are inborn stay; only the main ones can be exchanged.
enum Tesk_TianFuType : int32_t { emTF_None, emTF_MainXianTian, emTF_XianTian, emTF_ChengZhang, emTF_Max };

CSV_COLUMNS(CTianFu_wzColumns, INT(m_nID), INT(m_nRandType), TEXT(m_strItemName), INT(m_nTianFuType), TEXT(m_strDesc),
            TEXT(m_strFightAttribute), TEXT(m_strColor), INT(m_nQuality))

struct CTianFu_wzPair : CTianFu_wzColumns {
  FlatMap<int32_t, int32_t> arrFightAttribute; // what it adds to fight attributes, in per cent
  uint16_t GetTFID() const { return static_cast<uint16_t>(m_nID); }
  int32_t GetTianFuType() const { return m_nTianFuType; }
  uint16_t GetTianFuRandType() const { return static_cast<uint16_t>(m_nRandType); }
  bool IsMainXianTian() const { return m_nTianFuType == emTF_MainXianTian; }
  bool IsXianTian() const { return IsMainXianTian() || m_nTianFuType == emTF_XianTian; }
  const std::string& GetTianFuTypeStr() const;
  void Init();
};

class CTianFu_wzTable : public CsvTable {
  CSV_TABLE_BODY(TianFu_wz)
public:
  static std::vector<uint16_t> GetTianFuListByTianFuType(int32_t emType); // ids in the order of the file

  ENUM_TEXTS(RandType, int32_t)
  ENUM_TEXTS(TianFuType, int32_t)

private:
  void LoadEnumType() override;
};

CSV_COLUMNS(CHeroTianFu_wzColumns, INT(m_nID), TEXT(m_strName), INT(m_nzizhi), INT(m_nzizhiMax), TEXT(m_strXainTian),
            TEXT(m_strTFType), TEXT(m_strMainTFID))

// By the hero's id: his aptitude, its limit, and his inborn talents. Nothing reads the types yet.
struct CHeroTianFu_wzPair : CHeroTianFu_wzColumns {
  std::vector<int32_t> m_lstXianTian, m_lstMainTF;
  int32_t GetXianTianCount() const { return static_cast<int32_t>(m_lstXianTian.size()); }
  int32_t GetFirstTianFuId() const { return m_lstXianTian.empty() ? 0 : m_lstXianTian[0]; }
  bool IsMainTFByID(uint16_t id) const;
  void Init();
};

class CHeroTianFu_wzTable : public CsvTable {
  CSV_TABLE_BODY(HeroTianFu_wz)
public:
  ENUM_TEXTS(TFType, int32_t) // finds nothing: the types have no words
};

} // namespace orvane
