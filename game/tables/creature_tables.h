// Monsters, the bodies of players, and what creatures sound like.
#pragma once
#include "game/tables/csv_table.h"
#include "game/tables/enum_texts.h"
#include "platform/math.h"

namespace orvane {

// Declares what is known of monsters, player bodies and creature sounds, and the static look-ups
// that reach it. Column lists hold the cells as read; the derived rows add arrays, lists and
// elements that Init fills from packed text while the table loads. A monster's kind is a word in
// the file, which a dictionary turns into a number of this enum, so the values registered in
// LoadEnumType must agree with the order here. An unknown word gives 0, which is the kind None.
enum class eMonster_MonsterType : int32_t {
  eMonsterType_None,
  eMonsterType_Normal,
  eMonsterType_Boss,
  eMonsterType_Max,
};

CSV_COLUMNS(CMonsterColumns, INT(m_nMonsterID), LINES(m_strMonsterName), INT(m_nResID), INT(m_nLevel),
            TEXT(m_strSkillID), TEXT(m_strIconId), INT(m_nInitialPower), INT(m_nHp), LINES(m_strDesc),
            FLOAT(m_fBodyModify), INT(m_nFaceDir), WORD(m_strMonsterType), INT(m_nNameHight), INT(m_nShadowResId))

struct CMonsterPair : CMonsterColumns {
  // Its skills. It picks one by chance: the rates are per cent.
  int32_t iSkillID[3] = {};
  int16_t stSkillLevel[3] = {};
  int16_t stSkillRate[3] = {};
  const std::string& GetName() const { return m_strMonsterName; }
  // Drops the first line of the name: "Title\nName" gives "Name". Without a line break find
  // answers npos, and npos + 1 wraps to 0, so the whole name is kept.
  std::string NameWithoutTitle() const { return m_strMonsterName.substr(m_strMonsterName.find('\n') + 1); }
  void Init();
};

class CMonsterTable : public CsvTable {
  CSV_TABLE_BODY(Monster)
public:
  static const CMonsterPair* GetMonsterByIndex(int32_t nIndex) { return GetMonsterPair(nIndex); } // by its id, too
  // A place counts from 0 and answers null outside the rows. It changes when rows are moved in the
  // file, while the id does not.
  static const CMonsterPair* GetMonster(int32_t nIndex) { return Rows().At(nIndex); } // by its place in the file
  static const CMonsterPair* RandomGetMonsterPair();
  ENUM_TEXTS(MonsterType, eMonster_MonsterType)

private:
  // LoadRows calls this before it reads the rows, so that Init and LoadPair can already look up
  // words.
  void LoadEnumType() override;
};

CSV_COLUMNS(CPlayerConfigColumns, UINT(m_uPlayID), UINT(m_uhead), UINT(m_ubody), UINT(m_uhandl), UINT(m_uhandr),
            UINT(m_uarmor), UINT(m_uBone), FLOAT(m_fnameheight), TEXT(m_strshows), TEXT(m_strSex),
            TEXT(m_strProfessionName), TEXT(m_strProfessionNameES), TEXT(m_strProfessionIcon),
            TEXT(m_strNormalAttackSkill), TEXT(m_strDefaultSkill), UINT(m_uWarninngRange), TEXT(m_strProfessionSkill),
            TEXT(m_strGodPos), FLOAT(m_fPhotoScale), UINT(m_uUltraSkill), UINT(m_uShadowResId), TEXT(m_strActorIcon),
            UINT(m_udodgeSkill), FLOAT(m_fdodgeDistance), TEXT(m_strequipEffect), UINT(m_ubaseSpeed),
            INT(m_nreviveTime), TEXT(m_strCreateRole_Born), TEXT(m_strCreateRole_Attack), UINT(m_uDirResId),
            UINT(m_uAssaultSkillID), UINT(m_uAssaulteMoveSpeed))

// An action with an effect, played where characters are made. Times are seconds.
struct CCreateRole_Element {
  std::string strActionName;
  float fBeginTime = 0, fHoldTime = 0;
  int32_t nEffectResID = 0;
  float fBeginTime2 = 0, fHoldTime2 = 0; // of the effect
};

struct CPlayerConfigPair : CPlayerConfigColumns {
  std::vector<uint32_t> lstNormalAttackSkills, lstDefaultSkills, lstProfessionSkills;
  Vector3 vGodPos; // of the figure beside the player
  CCreateRole_Element bornElement, attackElement;
  void Init();
};

class CPlayerConfigTable : public CsvTable {
  CSV_TABLE_BODY(PlayerConfig)
public:
  // Keys are indexed as int32_t, also those of an unsigned column. The cast gives an id above
  // 2147483647 the same negative number as its key, so it still finds its row.
  static const CPlayerConfigPair* GetPlayerCSV(uint32_t id) { return GetPlayerConfigPair(static_cast<int32_t>(id)); }
};

CSV_COLUMNS(CcreaturesoundPair, INT(m_nid), INT(m_ntype), INT(m_nResourceID), TEXT(m_strdescribe), INT(m_nskinResID))

class CcreaturesoundTable : public CsvTable {
  CSV_TABLE_BODY(creaturesound)
public:
  static constexpr std::string_view m_szCreatureSounds[] = {"idle", "attack", "behit", "dead"};
};

CSV_PLAIN_TABLE(Expression, INT(m_nID), WORD(m_strType), TEXT(m_strFile), INT(m_nShowType))

} // namespace orvane
