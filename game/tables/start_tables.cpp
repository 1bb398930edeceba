// Keeping resources loaded, and the tips of the loading window.
#include "game/tables/start_tables.h"

#include "engine/resources/res_infos_resource.h"
#include "platform/single_instance.h"

#include <optional>

namespace orvane {

// None for resources that no entity can stand for.
static std::optional<PreloadEntity> EntityFor(int32_t resourceType, uint32_t id) {
  switch (resourceType) {
  case eRT_Model:
    return PreloadEntity{PreloadEntity::Static, eRT_Bone, 0, id}; // its instances come like those of bones
  case eRT_Bone: return PreloadEntity{PreloadEntity::Bone, eRT_Bone, 0, id};
  case eRT_Effect: return PreloadEntity{PreloadEntity::Effect, eRT_Effect, 9, id};
  default: return std::nullopt;
  }
}

CPreloadResourceTable::EntitySlots& CPreloadResourceTable::Entities() { return SingleInstance<EntitySlots>(); }

void CPreloadResourceTable::ParseData() {
  CPreloadResourceTable* table = Instance();
  for (const CPreloadResourcePair& row : Rows()) {
    const ResInfo::Ptr info = ResInfosResource::GetResInfo(row.m_strResName);
    if (!info) continue;
    table->m_preloadTable[info->iType].push_back(info->nResID);
    const auto entity = EntityFor(info->iType, info->nResID);
    info->BuildCacheInfo(Entities().persistentParent(entity ? entity->kind : PreloadEntity::Effect), nullptr, nullptr);
  }
  table->m_lst.clear();
  table->PreLoadResource();
}

void CPreloadResourceTable::PreLoadResource() const {
  for (const auto& [type, resources] : m_preloadTable) {
    for (uint32_t resource : resources) {
      const auto entity = EntityFor(type, resource);
      const uint32_t handle = entity ? Entities().createHidden(*entity) : EntitySlots::kFailed;
      if (handle != EntitySlots::kFailed) Entities().keepForTheRun(handle);
    }
  }
}

std::vector<std::string> CLoadingTipsTable::GetTips() {
  std::vector<std::string> tips;
  for (int32_t id = 0; id < static_cast<int32_t>(Rows().size()); id++)
    if (const CLoadingTipsPair* row = GetLoadingTipsPair(id)) tips.push_back(row->m_strinfo);
  return tips;
}

} // namespace orvane
