// Content that hands out something else than an object, and the catalogues that start-up fills from packages.
#include "engine/config/globle_config.h"
#include "engine/core/text.h"
#include "engine/core/xml.h"
#include "engine/resources/all_resource_kinds.h"
#include "engine/resources/content_catalogues.h"
#include "engine/resources/content_resources.h"
#include "engine/resources/shader_manager.h"
#include "engine/world/animator_controller_helper.h"
#include "platform/animation/motion.h"
#include "platform/drawing/mesh.h"
#include "platform/files.h"
#include "platform/object_template.h"
#include "platform/scene_object.h"
#include "platform/texture.h"
#include "platform/ui/sprite.h"
#include "tests/support/content_test.h"

using namespace orvane;
using testing::ElementsAre;

namespace {

// Builds bundles whose first object carries a component that lists other assets of the same bundle
// by name, and loads them as the wanted type.
class ContentKindsTest : public ContentTest {
protected:
  // An object with a holder, and what it holds. "a/x.txt" and "b/x.txt" are two assets named "x".
  template <class T = Resource>
  static T* LoadHolder(ResType type, const std::string& holder, const std::string& field, const Files& held) {
    // Each name gets a "|" in front, the first one too: "|c.png|a.png|b.png".
    std::string names;
    for (const auto& [name, data] : held) names += "|" + name;
    Files files = {{"package.object", "<object name=\"p\"><" + holder + " " + field + "=\"" + names + "\"/></object>"}};
    files.insert(files.end(), held.begin(), held.end());
    PutBundle("package.vxpak", files);
    // Null if the load failed and also if the resource is of another type than T, so a test can
    // check both with one look.
    return dynamic_cast<T*>(LoadNow(Describe(type, "package")));
  }
};

} // namespace

TEST_F(ContentKindsTest, LightMapsComeInOrderAndGoWithTheirResource) {
  auto* maps = LoadHolder<LightMapResource>(eRT_LightMap, "Texture2DHolder", "texs",
                                            {{"c.png", "C"}, {"a.png", "A"}, {"b.png", "B"}});
  ASSERT_TRUE(maps);
  ASSERT_EQ(maps->GetTex().size(), 3u);
  // Held on its own, so that the asset can still be looked at when its resource is gone.
  const AssetPtr first = maps->GetTex()[0];
  // Names come without their endings and in the order of the holder's list; sorted ones would give
  // "abc".
  EXPECT_EQ(first->name + maps->GetTex()[1]->name + maps->GetTex()[2]->name, "cab");
  // In the instance the names carry the bundle in front. Widgets look textures up by this longer
  // name, so equal names in two bundles do not collide.
  EXPECT_THAT(maps->Instantiate()->GetComponent<Texture2DHolder>()->texs,
              ElementsAre("package/c", "package/a", "package/b"));
  ASSERT_TRUE(FindTexture("package/c")); // for widgets
  EXPECT_EQ(*FindTexture("package/c"), "C");
  maps->DestroyResource();
  // The content is dropped even though the test still holds the asset.
  EXPECT_EQ(first->data, "");
  EXPECT_FALSE(FindTexture("package/c"));

  EXPECT_FALSE(LoadHolder(eRT_LightMap, "OtherHolder", "texs", {{"a.png", "A"}}));
}

TEST_F(ContentKindsTest, MeshesAndMotionsAreThereAsLongAsAModelThatHasThem) {
  // One triangle, with one part that covers its three indices.
  Mesh mesh;
  mesh.vertices.resize(3);
  mesh.indices = {0, 1, 2};
  mesh.parts = {{0, 3}};
  // Both bundles carry the same "body" and "moves", so the second load meets names that are
  // already known.
  const Files parts = {{"body.mesh", WriteMesh(mesh)}, {"moves.motions", WriteMotions({{"stand", 1, true, {}, {}}})}};
  const auto load = [&](ResType type, const std::string& name) {
    Files files = {{name + ".object", R"(<object><A mesh="body"/><object><B motions="moves"/></object></object>)"}};
    files.insert(files.end(), parts.begin(), parts.end());
    PutBundle(name + ".vxpak", files);
    const ResInfo::Ptr info = Describe(type, name);
    // The bone takes the way with the later asset, the model the direct one; the parts have to be
    // entered and counted on both.
    info->m_bAsyncLoadAsset = type == eRT_Bone;
    return LoadNow(info);
  };
  SceneObject::Create("first scene object")->AddComponent<ResourceAsync>(); // reports the figures
  Resource *one = load(eRT_Bone, "skn_one"), *two = load(eRT_Model, "mdl_two");
  ASSERT_TRUE(one && two);
  // The motions hang on a nested object, so the search for parts has to go below the root.
  EXPECT_THAT(ModelParts(*one->GetTemplate()), ElementsAre("body", "moves"));
  ASSERT_TRUE(FindMesh("body") && FindMotions("moves"));
  one->DestroyResource();
  // The other model still needs the parts. Dropping them with the first release would leave it
  // without its mesh.
  EXPECT_TRUE(FindMesh("body") && FindMotions("moves"));
  two->DestroyResource();
  EXPECT_FALSE(FindMesh("body") || FindMotions("moves"));
}

TEST_F(ContentKindsTest, EachWindowShowsThePictureOfItsOwnBundle) {
  RegisterComponent<TextureWidget>("TextureWidget");
  // Loads a window with one widget and returns the name the widget shows after instantiation,
  // which need not be the one in the layout.
  const auto pictureOf = [](const std::string& window, const std::string& texture) {
    const std::string layout =
        FormatText(R"(<object><Texture2DHolder texs="bg"/><TextureWidget texture="{0}"/></object>)", {texture});
    // The content of the picture is the name of its window, so a look at the texture tells whose
    // picture it is.
    PutBundle(window + ".vxpak", {{window + ".object", layout}, {"bg.png", window}});
    return LoadNow(Describe(eRT_UI, window))->Instantiate()->GetComponent<TextureWidget>()->Texture();
  };
  const std::string one = pictureOf("ui_one", "bg"), two = pictureOf("ui_two", "bg");
  EXPECT_EQ(*FindTexture(one), "ui_one");
  EXPECT_EQ(*FindTexture(two), "ui_two");
  // The holder lists "bg" alone. A name it does not list is left as it is, without the bundle in
  // front.
  EXPECT_EQ(pictureOf("ui_three", "morning"), "morning"); // of the first scene

  PutBundle("tex_map.vxpak", {{"tex_map.png", "M"}});
  Resource* map = LoadNow(Describe(eRT_Tex, "tex_map"));
  // A texture with a resource of its own is entered under its plain name, not as
  // "tex_map/tex_map".
  ASSERT_TRUE(FindTexture("tex_map"));
  map->DestroyResource();
  EXPECT_FALSE(FindTexture("tex_map"));
}

TEST_F(ContentKindsTest, LooseContentIsReadAsItLies) {
  GlobleConfig::SetLoadRawResource(true);
  ApplicationFolder().WriteDurable("nav_1.object",
                                   R"(<object name="n"><NavMeshDataHolder navMeshData="Mesh_1"/></object>)");
  ApplicationFolder().WriteDurable("Mesh_1.mesh", "data");
  // The file is written as "Tex_1" and requested as "tex_1"; the case of the letters must not
  // matter.
  ApplicationFolder().WriteDurable("Tex_1.png", "pixels");
  auto* mesh = dynamic_cast<NavMeshResource*>(LoadNow(Describe(eRT_NavMeshData, "nav_1")));
  auto* texture = dynamic_cast<TextureResource*>(LoadNow(Describe(eRT_Tex, "tex_1")));
  ASSERT_TRUE(mesh && texture);
  const AssetPtr data = mesh->GetNavMeshData();
  mesh->DestroyResource();
  // Unlike a light map, the navigation data keeps its content for those who still hold it after
  // the resource is destroyed.
  EXPECT_EQ(data->data, "data");
  EXPECT_EQ(texture->GetTexture()->data, "pixels");
}

TEST_F(ContentKindsTest, APartOfABodyHasOneMesh) {
  const std::string mesh = R"(<object name="m"><SkinnedRenderer/></object>)", bone = R"(<object name="b"/>)";
  // One renderer in the bundle is the mesh, wherever it lies. With several the choice would be
  // open, and without one there is nothing to choose; both give null.
  const std::pair<Files, bool> cases[] = {{{{"sm_1.object", bone}, {"a.object", mesh}}, true},
                                          {{{"sm_1.object", mesh}, {"a.object", mesh}, {"b.object", mesh}}, false},
                                          {{{"sm_1.object", bone}}, false}};
  for (const auto& [files, found] : cases) {
    PutBundle("sm_1.vxpak", files);
    auto* part = dynamic_cast<SkinnedCompenontResource*>(LoadNow(Describe(eRT_SkinnedCompenont, "sm_1")));
    // The resource itself loads in all three cases, so a user has to check the renderer and not
    // just the resource.
    ASSERT_TRUE(part);
    EXPECT_EQ(part->GetMeshRenderer() != nullptr, found);
  }
}

TEST_F(ContentKindsTest, ATextureMustBeOne) {
  PutBundle("tex_1.vxpak", {{"tex_1.txt", "text"}});
  auto* texture = dynamic_cast<TextureResource*>(LoadNow(Describe(eRT_Tex, "tex_1")));
  // The load yields a resource nevertheless. The wrong type shows in the empty texture and in the
  // log, where the message follows the name without a blank.
  EXPECT_FALSE(texture->GetTexture());
  EXPECT_TRUE(m_log.Has("tex_1error type can't load"));
}

TEST_F(ContentKindsTest, CataloguesKeepTheFirstOfAName) {
  auto& machines = StateMachinesResouceManager::GetInstance();
  // Asking before the catalogue is filled gives null and a log entry, not a crash.
  EXPECT_FALSE(machines.GetStateMachineByName("x"));
  EXPECT_TRUE(m_log.Has("StateMachines.object not loaded yet,Please Check necessary table "));
  // Folder and ending are dropped, so both assets are called "x", and the later one must not
  // replace the earlier.
  machines.OnStateMachinesResLoaded(LoadHolder(eRT_StateMachineRes, "StateMachinesHolder", "m_stateMachines",
                                               {{"a/x.txt", "first"}, {"b/x.txt", "second"}}));
  EXPECT_EQ(machines.GetStateMachineByName("x")->data, "first");
  EXPECT_FALSE(machines.GetStateMachineByName("y"));

  // Stands in for the parser: the tag of the root becomes a clip of length 1. The length found for
  // "hero" below thus proves that hero.xml was parsed.
  AnimatorControllerHelperManager::m_parse = [](const XMLElement& root) {
    auto description = std::make_shared<AnimatorControllerHelper>();
    description->m_DicClips[root.Tag] = 1;
    return description;
  };
  auto& animators = AnimatorControllerHelperManager::GetInstance();
  // A Ref goes empty when its resource is destroyed, which is how the test sees below that the
  // catalogue has given the package up.
  const Ref<Resource> package = LoadHolder(eRT_AnimatorControlHelper, "AnimatorControllerHolder", "m_animatorCtrls",
                                           {{"hero.xml", "<hero/>"}, {"bad.xml", "<bad"}, {"empty.xml", ""}});
  animators.OnAnimatorCtrlCfgResLoaded(package.Get());
  EXPECT_EQ(animators.GetAnimatorCtrlCfgByName("hero")->GetStateActionLength("hero"), 1);
  EXPECT_EQ(animators.GetAnimatorCtrlCfgByName("hero"), animators.GetAnimatorCtrlCfgByName("hero"));
  EXPECT_FALSE(animators.GetAnimatorCtrlCfgByName("bad"));
  EXPECT_TRUE(m_log.Has("emptyfailed to parse animator control cfg"));
  EXPECT_FALSE(package); // it was read to its end
  // The hook is static and would otherwise reach into later tests.
  AnimatorControllerHelperManager::m_parse = nullptr;
}

TEST_F(ContentKindsTest, MaterialsTakeWhatTheirShaderNeeds) {
  ShaderManager& shaders = ShaderManager::GetInstance();
  EXPECT_FALSE(shaders.GetMaterial(ST_XRAY));
  shaders.OnMaterialsLoaded(
      LoadHolder(eRT_Material, "MaterialHolder", "arrMaterials", {{"XRay", ""}, {"xray", ""}, {"Dissolve", ""}}));
  EXPECT_FALSE(shaders.GetMaterial(ST_ORIGIN));
  ASSERT_TRUE(shaders.GetMaterial(ST_XRAY) && shaders.GetMaterial(ST_DISSOLVE));

  // A reference to the catalogue's own material, so the changes below are made to the one that
  // others get as well.
  Material& dissolve = *shaders.GetMaterial(ST_DISSOLVE);
  const int32_t before = dissolve.renderQueue;
  const Color red{1, 0, 0, 1}, green{0, 1, 0, 1};
  shaders.UpdateMaterial(dissolve, ST_DISSOLVE, red, 2);
  EXPECT_TRUE(dissolve.colors.empty() && dissolve.renderQueue == before); // there is no scene

  // The values differ from the arguments below, so each result shows its source: green and 0.25
  // come from the scene, red and 2 from the call.
  SceneShading shading{green, green, green, green, 0.5f, 0.25f};
  // The hook refers to the local shading and is static, so it has to be cleared before this test
  // returns.
  ShaderManager::m_currentScene = [&](const SceneShading*& current) {
    current = &shading;
    return true;
  };
  shaders.UpdateMaterial(dissolve, ST_DISSOLVE, red, 2);
  EXPECT_EQ(dissolve.colors["_Color"], green);
  EXPECT_EQ(dissolve.colors["_DissColor"], red);
  EXPECT_EQ(dissolve.floats["_Speed"], 2);
  EXPECT_EQ(dissolve.floats["_Cutoff"], 0.25f);
  EXPECT_EQ(dissolve.renderQueue, 2310);

  Material clear;
  shaders.UpdateMaterial(clear, ST_TRANSPARENT, red, 2);
  // For this shader the scene and the given colour leave no trace; the place in the drawing order
  // is set all the same.
  EXPECT_TRUE(clear.colors.empty() && clear.renderQueue == 3000);
  ShaderManager::m_currentScene = nullptr;
}
