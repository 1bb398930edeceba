// The people of the world, and the friendly fights that some of them offer.
#pragma once
#include "game/tables/csv_table.h"
#include "game/tables/enum_texts.h"

namespace orvane {

enum eNpc_NpcType : int32_t {
  eNpcType_None,
  eNpcType_Normal,
  eNpcType_Restore,
  eNpcType_Weapon,
  eNpcType_Shield,
  eNpcType_Dress,
  eNpcType_Material,
  eNpcType_Transport,
  eNpcType_Record,
  eNpcType_Storage,
  eNpcType_Guidepost,
  eNpcType_MakeItemNpc,
  eNpcType_Other,
  eNpcType_JiaRen,
  eNpcType_Max,
};

// An NPC whose m_nbCityStatue is above 0 is a statue and does not talk.
CSV_COLUMNS(CNpcPair, INT(m_nNpcID), LINES(m_strNpcName), INT(m_nLevel), INT(m_nModelId), INT(m_nLandId),
            FLOAT(m_fMapX), FLOAT(m_fMapY), FLOAT(m_fDir), UINT(m_uChangeDir), UINT(m_uShadow), WORD(m_strNpcType),
            TEXT(m_strImgPath), TEXT(m_strWalkPath), UINT(m_ubShow), UINT(m_uMask), INT(m_nAttributeMap),
            TEXT(m_strNpcTitle), INT(m_nbCityStatue), LINES(m_strDesc), FLOAT(m_fBodyModify), UINT(m_ubTask))

class CNpcTable : public CsvTable {
  CSV_TABLE_BODY(Npc)
public:
  static std::string GetNpcName(int32_t nNpcID); // empty for an unknown one
  ENUM_TEXTS(NpcType, eNpc_NpcType)

private:
  void LoadEnumType() override;
};

CSV_COLUMNS(CNpcQieCuoColumns, INT(m_nID), INT(m_nNpcID), TEXT(m_strNpcName), TEXT(m_strChatTest), TEXT(m_strShowIDs))

struct CNpcQieCuoPair : CNpcQieCuoColumns {
  std::vector<uint16_t> m_lstShowItemIDs; // what the winner can draw
  void Init();
};
CSV_TABLE(NpcQieCuo)

} // namespace orvane
