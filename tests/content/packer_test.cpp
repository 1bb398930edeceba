// What the packer says about sources with mistakes in them.
#include "engine/core/text.h"
#include "platform/animation/motion.h"
#include "platform/archive.h"
#include "platform/drawing/mesh.h"
#include "platform/files.h"
#include "platform/object_template.h"
#include "tests/support/places.h"
#include "tests/support/temp_folders.h"

#include <cstdlib>
#include <filesystem>
#include <gtest/gtest.h>

using namespace orvane;

// What the build has kept saves each test the light maps of all scenes.
static Folder CopyContent() {
  const Folder content = TemporaryFolder().Below("sources");
  std::filesystem::copy(InSource("content"), content.Root(), std::filesystem::copy_options::recursive);
  std::filesystem::create_directories(TemporaryFolder().Path("packed"));
  std::filesystem::copy(InBuild("kept"), TemporaryFolder().Path("packed/kept"));
  return content;
}

// Whether all is well, and what the packer said.
static std::pair<bool, std::string> Pack(const Folder& content, const Folder& output) {
  const std::string log = output.Root() + ".log";
  const int result = std::system((InBuild("pack_content") + " '" + content.Root() + "' '" + InSource("build/made") +
                                  "' '" + output.Root() + "' 2>'" + log + "'")
                                     .c_str());
  return std::pair(result == 0, TemporaryFolder().Read("packed.log").value_or(""));
}

// All at once, since it goes on after each.
TEST(PackerTest, NamesEachMistakeWithItsPlace) {
  const TempFolders folders;
  const Folder content = CopyContent(), output = TemporaryFolder().Below("packed");
  ASSERT_EQ(Pack(content, output), std::pair(true, std::string()));

  struct Mistake {
    const char *file, *right, *wrong, *complaint;
  };
  const Mistake mistakes[] = {
      {"csv/AddBagSize.csv", "145,50,5751,1", "145,50,5751", "csv/AddBagSize.csv:4: has 3 cells, not 4"},
      {"csv/LoadingTips.csv", "\n2,", "\n1,", "csv/LoadingTips.csv:6: csv: CLoadingTipsTable has the key 1 twice"},
      {"csv/Weapon.csv", ",skn_frost_sword,", ",nothing,", "csv/Weapon.csv:4: \"nothing\" is neither a number nor"},
      {"csv/Weapon.csv", "1*剑过生寒", "{tex_nothing}", "csv/Weapon.csv:4: there is no resource tex_nothing"},
      {"csv/Monster.csv", ",skn_wolf,", ",skn_wolf_king,",
       "csv/Monster.csv:5: skn_wolf_king is not made yet, skn_wolf "},
      {"csv/Effect.csv", ",vfx_goal,", ",vfx_boss_slash,",
       "csv/Effect.csv:4: vfx_boss_slash is not made yet, vfx_slash "},
      {"xml/map.xml", "vfx_ui_quality_6", "vfx_ui_quality_7", "vfx_ui_quality_7 is not made yet, vfx_ui_quality_5 "},
      {"csv/Npc.csv", "NpcName", "Name", "csv/Npc.csv:2: CNpcTable: column 1 is Name, not NpcName"},
      {"xml/FightCfg.xml", "</fight>", "", "xml/FightCfg.xml:7: Start-end tags mismatch"},
      {"xml/QiangHu.xml", "value=\"10\"", "value=\"ten\"",
       "xml/QiangHu.xml:5: QiangHu.xml: SysOpenLevel has a bad value"},
      {"xml/map.xml", "<Arena ", "<Areena ", "nothing reads Areena in"},
      {"ui/ui_MessageTips.object", "<Widget ", "<Widgit ", "ui/ui_MessageTips.object:4: <Widgit> is no component"},
      {"ui/ui_Select.object", "</object>", "", "ui/ui_Select.object:"},
      {"films/canal_arrival.flight", "\n3 ", "\n0 ",
       "films/canal_arrival.flight:3: is no moment behind the one before"},
      {"first_scene.object", "|title", "|titel", "first_scene.object: Texture2DHolder names titel, which is not there"},
      {"patches.xml", "ui_messagetips", "ui_tips", "patches.xml:5: there is no bundle ui/ui_tips.vxpak"},
  };
  for (const Mistake& mistake : mistakes) {
    std::string text = content.Read(mistake.file).value_or("");
    const size_t at = text.find(mistake.right);
    ASSERT_NE(at, text.npos) << mistake.complaint;
    ASSERT_TRUE(
        content.WriteDurable(mistake.file, text.replace(at, std::string_view(mistake.right).size(), mistake.wrong)));
  }
  content.WriteDurable("other/ui_login.object", "<object name=\"again\"/>");
  content.WriteDurable("other/tex_sky.png", "no picture");
  content.WriteDurable("csv/Unknown.csv", "a\na\nint\n");

  const auto [good, said] = Pack(content, output);
  EXPECT_FALSE(good);
  for (const Mistake& mistake : mistakes) EXPECT_NE(said.find(mistake.complaint), said.npos) << mistake.complaint;
  for (const char* complaint : {"ui_Login.object: there is another resource of this name",
                                "other/tex_sky.png: is no picture", "csv/Unknown.csv: the client has no such table"})
    EXPECT_NE(said.find(complaint), said.npos) << complaint;
  if (HasFailure()) std::fputs(said.c_str(), stderr);
}

TEST(PackerTest, WhatIsMadeOfASceneFollowsIt) {
  const TempFolders folders;
  const Folder content = CopyContent(), output = TemporaryFolder().Below("packed"),
               anew = TemporaryFolder().Below("anew");
  const char* const scene = "scenes/cfg_village.object";
  const std::string text = content.Read(scene).value_or("");
  const size_t house = text.find("\"mdl_house");
  ASSERT_NE(house, text.npos);
  ASSERT_TRUE(content.WriteDurable(scene, std::string(text).insert(text.rfind('<', house) + 7, " scale=\"1 3 1\"")));
  ASSERT_EQ(Pack(content, output), std::pair(true, std::string()));
  ASSERT_EQ(Pack(content, anew), std::pair(true, std::string()));
  const Folder before(InBuild("content"));
  int changed = 0;
  for (const char* made : {"cfg_village", "ltm_light_village", "nav_village", "ltm_light_temple", "nav_temple"}) {
    const std::string bundle = "content/scenes/" + std::string(made) + ".vxpak";
    EXPECT_EQ(output.Read(bundle), anew.Read(bundle)) << made;
    changed += before.Read(bundle.substr(8)) != output.Read(bundle);
  }
  EXPECT_GE(changed, 2);
}

// A red sail on a mast: one triangle that turns, as a modelling program writes it, x to the left.
static const char kSail[] =
    R"({"asset":{"version":"2.0"},"scenes":[{"nodes":[0]}],"nodes":[{"name":"Sail","mesh":0,"translation":[0,1,0]}],)"
    R"("materials":[{"name":"cloth_red","pbrMetallicRoughness":{"baseColorFactor":[1,0,0,1]}}],"meshes":[{)"
    R"("primitives":[{"attributes":{"POSITION":0},"indices":1,"material":0}]}],"animations":[{"name":"turn_loop",)"
    R"("extras":{"events":".5 HitPoint"},"samplers":[{"input":2,"output":3}],"channels":[{"sampler":0,"target":{)"
    R"("node":0,"path":"rotation"}}]}],"accessors":[{"bufferView":0,"componentType":5126,"count":3,"type":"VEC3"},{)"
    R"("bufferView":1,"componentType":5123,"count":3,"type":"SCALAR"},{"bufferView":2,"componentType":5126,"count":2,)"
    R"("type":"SCALAR"},{"bufferView":3,"componentType":5126,"count":2,"type":"VEC4"}],"bufferViews":[{"buffer":0,)"
    R"("byteOffset":0,"byteLength":36},{"buffer":0,"byteOffset":36,"byteLength":6},{"buffer":0,"byteOffset":44,)"
    R"("byteLength":8},{"buffer":0,"byteOffset":52,"byteLength":32}],"buffers":[{"byteLength":84,"uri":"data:)"
    R"(application/octet-stream;base64,AACAPwAAAAAAAAAAAABAQAAAAAAAAAAAAACAPwAAAEAAAAAAAAABAAIAAAAAAAAAAACAPwAAAAAAAA)"
    R"(AAAAAAAAAAgD8AAAAA8wQ1PwAAAADzBDU/"}]})";

TEST(PackerTest, TakesModelsFromModellingPrograms) {
  const TempFolders folders;
  const Folder content = CopyContent(), output = TemporaryFolder().Below("packed");
  ASSERT_TRUE(content.WriteDurable("other/mdl_sail.gltf", kSail));
  ASSERT_EQ(Pack(content, output), std::pair(true, std::string()));

  const Archive::Ptr bundle = Archive::OpenFile(output.Path("content/other/mdl_sail.vxpak"));
  ASSERT_TRUE(bundle);
  const auto bytes = [&](const char* file) { return bundle->Load(file) ? bundle->Load(file)->data : ""; };
  const std::optional<ObjectTemplate> object = ParseTemplate(bytes("mdl_sail.object"));
  const std::optional<Mesh> mesh = ReadMesh(bytes("mdl_sail.mesh"));
  const std::optional<MotionSet> motions = ReadMotions(bytes("mdl_sail.motions"));
  ASSERT_TRUE(object && mesh && motions && motions->size() == 1);
  EXPECT_EQ(object->children.at(0).Field("name"), "Sail");
  EXPECT_EQ(mesh->vertices.at(mesh->indices.at(1)).position, (Vector3{-1, 3, 0}));
  EXPECT_EQ(mesh->vertices[1].color, (std::array<uint8_t, 4>{255, 0, 0, 128}));
  EXPECT_EQ(mesh->vertices[1].surface, Surface::Cloth);
  EXPECT_EQ(mesh->bones.at(0).position, (Vector3{0, 1, 0}));
  const Motion& turn = motions->front();
  EXPECT_TRUE(turn.name == "turn" && turn.loops && turn.length == 1);
  EXPECT_EQ(turn.events.at(0).operation, "HitPoint");
  EXPECT_NEAR(turn.tracks.at(0).rotations.back().Euler().y, 270, 0.1f);
}
