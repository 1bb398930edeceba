// The catalogue, and the bundles that others need.
#include "engine/config/globle_config.h"
#include "engine/resources/asset_dependence.h"
#include "engine/resources/download_file_list.h"
#include "engine/resources/res_infos_resource.h"
#include "platform/files.h"
#include "tests/support/content_test.h"

using namespace orvane;
using testing::ElementsAre;

namespace {

class CatalogueTest : public ContentTest {
protected:
  // A catalogue entry for a bundle that is there.
  static ResInfo Entry(ResType type, const std::string& name, uint32_t id) {
    PutBundle("content/" + name + ".vxpak", {{name + ".object", "<object name=\"x\"/>"}});
    ResInfo info;
    info.iType = type;
    info.nResID = id;
    info.strName = name;
    info.strUrl = "Content\\" + name + ".vxpak";
    return info;
  }
  static Resource* LoadCatalogue(const std::string& bytes) {
    PutBundle("res.vxpak", {{"res.bytes", bytes}});
    return LoadNow(Describe(eRT_ResInfos, "res"));
  }
  ResourceLoadedCallBack Note() {
    return [this](Resource* resource) { m_calls.push_back(resource->GetResInfo()->strName); };
  }

  std::vector<std::string> m_calls;
};

// What each bundle needs.
std::string Needs(const std::vector<std::pair<std::string, std::vector<std::string>>>& bundles) {
  std::string text = "<ResDependence>";
  for (const auto& [bundle, needed] : bundles) {
    text += "<Bundle Path=\"Assets/Content/" + bundle + ".vxpak\">";
    for (const std::string& name : needed)
      text += "<Depend Path=\"Assets/Content/" + name + ".vxpak\" FakePath=\"\" Name=\"" + name + "\" Size=\"1\"/>";
    text += "</Bundle>";
  }
  return text + "</ResDependence>";
}

} // namespace

TEST_F(CatalogueTest, EntriesAreFoundByNameAndById) {
  std::vector<ResInfo> infos = {Entry(eRT_UI, "ui_Login", 7), Entry(eRT_Effect, "vfx_a", 8), Entry(eRT_UI, "ui_b", 7)};
  infos[0].iVersion = 3;
  infos[0].iSize = 100;
  infos[0].nCacheflags = 0;
  infos[0].nResExr = 5;
  infos[0].strFakeUrl = "Fake\\Login.vxpak";
  infos.push_back(infos[1]);
  infos[3].nResID = 9;
  ASSERT_TRUE(LoadCatalogue(ResInfosResource::Write(infos)));

  const ResInfo::Ptr login = ResInfosResource::GetResInfo("UI_LOGIN");
  ASSERT_TRUE(login);
  EXPECT_EQ(login, ResInfosResource::GetResInfo(7));
  EXPECT_EQ(login->iType, eRT_UI);
  EXPECT_EQ(login->strUrl, "content/ui_login.vxpak");
  EXPECT_EQ(login->strFakeUrl, "fake/login.vxpak");
  EXPECT_EQ(login->iVersion, 3);
  EXPECT_EQ(login->iSize, 100);
  EXPECT_EQ(login->nResExr, 5u);

  EXPECT_TRUE(ResInfosResource::GetResInfo("ui_b")); // known by its name, though the id was taken
  EXPECT_TRUE(ResInfosResource::GetResInfo(9));      // and the other way round
  EXPECT_TRUE(m_log.Has("same res id---7"));
  EXPECT_TRUE(m_log.Has("same res name---vfx_a"));
  EXPECT_FALSE(ResInfosResource::GetResInfo("ui_none", true));
  EXPECT_FALSE(m_log.Has("not found"));
  EXPECT_FALSE(ResInfosResource::GetResInfo(99));
  EXPECT_TRUE(m_log.Has("not found in res ID : 99"));
}

TEST_F(CatalogueTest, ADamagedCatalogueLeavesNothingBehind) {
  const std::string whole = ResInfosResource::Write({Entry(eRT_UI, "ui_a", 1), Entry(eRT_UI, "ui_b", 2)});
  for (const std::string& bytes : {whole.substr(0, whole.size() - 1), std::string("\xFF\xFF\xFF\x7F") + whole.substr(4),
                                   std::string(4, '\0'), std::string()})
    EXPECT_FALSE(LoadCatalogue(bytes));
  EXPECT_FALSE(ResInfosResource::GetResInfo(1));

  std::string oneBroken = whole;
  oneBroken[8] = '!'; // in the first record's type
  EXPECT_TRUE(LoadCatalogue(oneBroken));
  EXPECT_FALSE(ResInfosResource::GetResInfo(1));
  EXPECT_TRUE(ResInfosResource::GetResInfo(2));
}

TEST_F(CatalogueTest, FetchedFilesComeFromTheServerFromThenOn) {
  PersistentFolder().WriteDurable("downloadfilelist.txt", "ui_a\r\n\nui_b"); // the last line was cut short
  DownLoadFileList& fetched = DownLoadFileList::Instance();
  ASSERT_TRUE(fetched.ReadFileList());
  EXPECT_FALSE(fetched.AddFile("ui_a"));
  EXPECT_TRUE(fetched.AddFile("ui_c"));
  EXPECT_EQ(PersistentFolder().Read("downloadfilelist.txt"), "ui_a\r\n\nui_b\nui_c\n");

  ASSERT_TRUE(LoadCatalogue(ResInfosResource::Write({Entry(eRT_UI, "ui_c", 1)})));
  EXPECT_TRUE(ResInfosResource::GetResInfo(1)->IsLoadFromLocal()); // content comes from the package
  GlobleConfig::SetLoadResourceFromLocalBundle(false);
  EXPECT_FALSE(ResInfosResource::GetResInfo(1)->IsLoadFromLocal());
  EXPECT_EQ(ResInfosResource::GetResInfo(1)->nCacheflags, 2u);

  fetched.ClearFileList();
  EXPECT_FALSE(fetched.HasFile("ui_a"));
  EXPECT_FALSE(fetched.ReadFileList());
}

TEST_F(CatalogueTest, ABundleWaitsForThoseItNeeds) {
  ASSERT_TRUE(LoadCatalogue(
      ResInfosResource::Write({Entry(eRT_UI, "ui_a", 1), Entry(eRT_UI, "ui_b", 2), Entry(eRT_Tex, "tex_shared", 3)})));
  for (const char* name : {"dep_one", "dep_two"}) Entry(eRT_Dependence, name, 0);
  AssetDependenceResource::LoadResDepend(
      Needs({{"ui_a", {"dep_one", "dep_two", "tex_shared"}}, {"dep_two", {"dep_one"}}}));
  const ResInfo::Ptr one = ResInfosResource::GetResInfo("dep_one"), two = ResInfosResource::GetResInfo("dep_two");
  EXPECT_EQ(one->nResID, 3003u); // 2 * 3 - 3 + 3000
  EXPECT_EQ(one->iType, eRT_Dependence);

  const Ref<Resource> a = ResourceManagerFactory::LoadResource("ui_a", Note());
  ResourceManagerFactory::LoadResource("ui_a", Note());
  ResourceManagerFactory::LoadResource("ui_b", Note()); // behind one that waits
  EXPECT_TRUE(a->m_bWaitingDependResource);
  ASSERT_TRUE(FramesUntil([&] { return m_calls.size() == 3; }));
  EXPECT_THAT(m_calls, ElementsAre("ui_a", "ui_a", "ui_b"));
  EXPECT_TRUE(ResourceManagerFactory::IsLoaded(one));

  // One hold for each request, and one for the other bundle that needs it.
  ResourceManager* needed = ResourceManagerFactory::GetManager(eRT_Dependence);
  EXPECT_EQ(needed->GetRef(two->nResID), 2);
  EXPECT_EQ(needed->GetRef(one->nResID), 4);
  needed->DestroyResource(*two);
  a->DestroyResource();
  EXPECT_EQ(needed->GetRef(two->nResID), 0);
  EXPECT_EQ(needed->GetRef(one->nResID), 2);
}

// After the start it would hold up all of its type that come behind it.
TEST_F(CatalogueTest, ABundleComesWithoutOneThatIsLost) {
  ASSERT_TRUE(LoadCatalogue(ResInfosResource::Write({Entry(eRT_UI, "ui_a", 1), Entry(eRT_UI, "ui_b", 2)})));
  AssetDependenceResource::LoadResDepend(Needs({{"ui_a", {"dep_lost"}}}));
  ResourceManagerFactory::LoadResource("ui_a", Note());
  ResourceManagerFactory::LoadResource("ui_b", Note());
  EXPECT_TRUE(FramesUntil([&] { return m_calls.size() == 2; }));
}

TEST_F(CatalogueTest, ACircleOfBundlesIsOpened) {
  for (const char* name : {"a", "b", "c"}) Entry(eRT_Dependence, name, 0);
  AssetDependenceResource::LoadResDepend(Needs({{"a", {"b"}}, {"b", {"c", "b"}}, {"c", {"a"}}, {"a", {"none"}}}));
  EXPECT_TRUE(m_log.Has("listed twice: content/a.vxpak"));
  EXPECT_TRUE(m_log.Has("in a circle"));
  for (const char* name : {"a", "b", "c"}) ResourceManagerFactory::LoadResource(name, Note());
  EXPECT_TRUE(FramesUntil([&] { return m_calls.size() == 3; }));
}
