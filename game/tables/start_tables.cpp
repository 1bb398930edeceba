// Keeping resources loaded, and the tips of the loading window.
#include "game/tables/start_tables.h"

#include "engine/resources/res_infos_resource.h"
#include "platform/single_instance.h"

namespace orvane {

// Models go with the skeletons here.
static constexpr PreloadEntity s_entities[] = {{PreloadEntity::Static, eRT_Bone, 0},
                                               {PreloadEntity::Bone, eRT_Bone, 0},
                                               {PreloadEntity::Effect, eRT_Effect, 9}};

// Null for resources that no entity can stand for.
static const PreloadEntity* EntityFor(int32_t resourceType) {
  switch (resourceType) {
  case eRT_Model: return &s_entities[0];
  case eRT_Bone: return &s_entities[1];
  case eRT_Effect: return &s_entities[2];
  default: return nullptr;
  }
}

CPreloadResourceTable::EntitySlots& CPreloadResourceTable::Entities() { return SingleInstance<EntitySlots>(); }

void CPreloadResourceTable::ParseData() {
  CPreloadResourceTable* table = Instance();
  if (!table) return;
  for (const CPreloadResourcePair& row : Rows()) {
    const ResInfo::Ptr info = ResInfosResource::GetResInfo(row.m_strResName);
    if (!info) continue;
    table->m_preloadTable[info->iType].push_back(info->nResID);
    const PreloadEntity* entity = EntityFor(info->iType);
    info->BuildCacheInfo(Entities().persistentParent(entity ? entity->kind : PreloadEntity::Effect), nullptr, nullptr);
  }
  table->m_lst.clear();
  table->PreLoadResource();
}

void CPreloadResourceTable::PreLoadResource() const {
  for (const auto& [type, resources] : m_preloadTable) {
    const PreloadEntity* known = EntityFor(type);
    if (!known) continue;
    for (uint32_t resource : resources) {
      PreloadEntity entity = *known;
      entity.m_nResID = resource;
      const uint32_t handle = Entities().createHidden(entity);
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
