// Makes the scenery from its recipes: a mesh and a model for each thing and for the ground of each map, and the
// pictures that the drawing of the world takes from.
//
//   make_scenery FOLDER RECIPES...
//
//   pine tall height=6.6 lean=.12 seed=3      the model mdl_pine_tall
//   ground village from=-24,-20 to=24,44      the terrain te_village, with these lines below it; scenes=1,3 says on
//                                             whose small maps it is
//   path village 0,-60 2,-20 0,30
//   river village -60,14 60,10
//   layers stone ground=b9ae98 …              the pictures ltm_layer_stone that the ground of a generated map is
//   painted with
#include "tools/make/figures/recipe.h"
#include "tools/make/scenery/cards.h"
#include "tools/make/scenery/ground.h"
#include "tools/make/scenery/shapes.h"

#include <algorithm>
#include <cstdio>
#include <fstream>
#include <map>

using namespace orvane;

namespace {

using Build = void (*)(Solid& solid, const Recipe& row);

const std::map<std::string_view, Build> kShapes = {
    {"pine", [](Solid& s, const Recipe& r) { Pine(s, r.Number("height", 6), r.Number("lean", 0.1f)); }},
    {"tree", [](Solid& s, const Recipe& r) { LeafTree(s, r.Number("height", 5), r.Color("color", 0x9AA58C)); }},
    {"willow", [](Solid& s, const Recipe& r) { Willow(s, r.Number("height", 5)); }},
    {"bamboo",
     [](Solid& s, const Recipe& r) { Bamboo(s, static_cast<int>(r.Number("stems", 6)), r.Number("spread", 1)); }},
    {"grass",
     [](Solid& s, const Recipe& r) { Grass(s, static_cast<int>(r.Number("tufts", 5)), r.Number("spread", 1)); }},
    {"reeds",
     [](Solid& s, const Recipe& r) { Reeds(s, static_cast<int>(r.Number("tufts", 5)), r.Number("spread", 1)); }},
    {"pebbles",
     [](Solid& s, const Recipe& r) { Pebbles(s, static_cast<int>(r.Number("count", 3)), r.Number("spread", 1)); }},
    {"rock", [](Solid& s, const Recipe& r) { Rock(s, ToVector(r, r.Text("size", "1,.8,.8"))); }},
    {"mist", [](Solid& s, const Recipe& r) { MistBank(s, r.Number("width", 8)); }},
    {"house",
     [](Solid& s, const Recipe& r) {
       const HouseSize plain;
       House(s, {r.Number("width", plain.width), r.Number("depth", plain.depth), r.Number("wall", plain.wall),
                 r.Number("roof", plain.roof), r.Color("tiles", plain.tiles), static_cast<int>(r.Number("floors", 1))});
     }},
    {"pavilion", [](Solid& s, const Recipe& r) { Pavilion(s, r.Number("radius", 1.8f)); }},
    {"gate", [](Solid& s, const Recipe& r) { Gate(s, r.Number("width", 4)); }},
    {"bridge", [](Solid& s, const Recipe& r) { Bridge(s, r.Number("length", 8.6f), r.Number("width", 2.1f)); }},
    {"fence", [](Solid& s, const Recipe& r) { Fence(s, r.Number("length", 4)); }},
    {"boat", [](Solid& s, const Recipe&) { Boat(s); }},
    {"lantern", [](Solid& s, const Recipe& r) { Lantern(s, r.Text("of") == "stone"); }},
    {"banner", [](Solid& s, const Recipe& r) { Banner(s, r.Color("color", 0x4A5A66)); }},
    {"chest", [](Solid& s, const Recipe&) { Chest(s); }},
    {"jars", [](Solid& s, const Recipe&) { Jars(s); }},
    {"herb", [](Solid& s, const Recipe& r) { Herb(s, r.Color("flower", 0xC9707A)); }},
    {"ore", [](Solid& s, const Recipe& r) { Ore(s, r.Color("vein", 0xB8935A)); }},
    {"well", [](Solid& s, const Recipe&) { Well(s); }},
    {"boulder",
     [](Solid& s, const Recipe& r) {
       Boulder(s, ToVector(r, r.Text("size", ".6,.5,.5")), r.Color("color", 0x95918A));
     }},
    {"stalagmites",
     [](Solid& s, const Recipe& r) { Stalagmites(s, r.Number("height", 1.4f), r.Color("color", 0x95918A)); }},
    {"roots", [](Solid& s, const Recipe& r) { WallRoots(s, r.Number("height", 2.6f)); }},
    {"mushrooms", [](Solid& s, const Recipe& r) { Mushrooms(s, r.Number("size", 0.6f), r.Color("color", 0xD08F58)); }},
    {"crystals", [](Solid& s, const Recipe& r) { Crystals(s, r.Number("size", 1), r.Color("color", 0x9CCDE0)); }},
    {"stakes", [](Solid& s, const Recipe& r) { Stakes(s, r.Number("height", 2.1f)); }},
    {"deadtree", [](Solid& s, const Recipe& r) { DeadTree(s, r.Number("height", 2.6f)); }},
    {"bones", [](Solid& s, const Recipe&) { Bones(s); }},
    {"campfire", [](Solid& s, const Recipe&) { Campfire(s); }},
    {"tent", [](Solid& s, const Recipe& r) { Tent(s, r.Color("cloth", 0xD9C7A0)); }},
    {"pillar", [](Solid& s, const Recipe& r) { Pillar(s, r.Number("height", 2.4f), r.Text("broken") == "yes"); }},
    {"coffin", [](Solid& s, const Recipe&) { Coffin(s); }},
    {"firebowl", [](Solid& s, const Recipe&) { FireBowl(s); }},
    {"wall",
     [](Solid& s, const Recipe& r) {
       WallPiece(s, {r.Number("north", 0), r.Number("east", 0), r.Number("south", 0), r.Number("west", 0),
                     r.Text("posts") == "yes"});
     }},
    {"walllamp", [](Solid& s, const Recipe&) { WallLamp(s); }},
    {"stall", [](Solid& s, const Recipe& r) { Stall(s, r.Color("cloth", 0x7F919A)); }},
};

} // namespace

static void Write(const std::string& path, const std::string& bytes) {
  if (std::ofstream(path, std::ios::binary) << bytes) return;
  std::fprintf(stderr, "%s cannot be written\n", path.c_str());
  std::exit(1);
}

static std::string Text(Vector3 v) {
  char text[64];
  std::snprintf(text, sizeof text, "%.3g %.3g %.3g", static_cast<double>(v.x), static_cast<double>(v.y),
                static_cast<double>(v.z));
  return text;
}

static std::string ColliderOf(const Solid::Obstacle& obstacle) {
  const std::string center = " center=\"" + Text(obstacle.center) + "\"";
  if (!obstacle.round) return "  <WorldBoxCollider" + center + " size=\"" + Text(obstacle.size) + "\"/>\n";
  return "  <CapsuleCollider" + center + " radius=\"" + std::to_string(obstacle.size.x / 2) + "\" height=\"" +
         std::to_string(obstacle.size.y) + "\"/>\n";
}

static void MakeThing(const std::string& folder, const Recipe& row, Build build) {
  const std::string name = std::string(row.Word(0)) + "_" + std::string(row.Word(1));
  Solid solid(static_cast<unsigned>(row.Number("seed", 1)));
  solid.place = Matrix::Of({0, 0, -row.Number("before", 0)}, {}, {1, 1, 1});
  build(solid, row);
  std::string object = "<object name=\"mdl_" + name + "\" layer=\"8\">\n  <MeshRenderer mesh=\"" + name + "\"/>\n";
  for (const Solid::Obstacle& obstacle : solid.obstacles) object += ColliderOf(obstacle);
  if (const std::string* reach = row.Find("lamp")) object += "  <MapLamp reach=\"" + *reach + "\"/>\n";
  if (const std::string* reach = row.Find("glimmer"))
    object += "  <MapLamp reach=\"" + *reach + "\" glimmers=\"true\"/>\n";
  if (row.Word(0) == "bridge") {
    const std::string way = name + "_way";
    Write(folder + "/" + way + ".mesh", WriteMesh(BridgeWay(row.Number("length", 8.6f), row.Number("width", 2.1f))));
    object += "  <object name=\"way\" layer=\"30\"> <MeshCollider mesh=\"" + way + "\"/> </object>\n";
  }
  Write(folder + "/" + name + ".mesh", WriteMesh(solid.Take()));
  Write(folder + "/mdl_" + name + ".object", object + "</object>\n");
}

// --- Grounds ---

static Vector2 ToPoint(const Recipe& row, std::string_view text) {
  const Vector3 point = ToVector(row, std::string(text) + ",0");
  return {point.x, point.y};
}

static std::vector<std::vector<Vector2>> LinesOf(const std::vector<Recipe>& rows, std::string_view kind,
                                                 std::string_view ground) {
  std::vector<std::vector<Vector2>> lines;
  for (const Recipe& row : rows) {
    if (row.Word(0) != kind || row.Word(1) != ground) continue;
    lines.emplace_back();
    for (size_t i = 2; i < row.words.size(); i++) lines.back().push_back(ToPoint(row, row.Word(i)));
  }
  return lines;
}

static void MakeGround(const std::string& folder, const Recipe& row, const std::vector<Recipe>& rows) {
  GroundPlan plan;
  plan.from = ToPoint(row, row.Text("from", "-30,-30"));
  plan.to = ToPoint(row, row.Text("to", "30,30"));
  plan.paths = LinesOf(rows, "path", row.Word(1));
  plan.rivers = LinesOf(rows, "river", row.Word(1));
  plan.pathWidth = row.Number("path", plan.pathWidth);
  plan.riverWidth = row.Number("river", plan.riverWidth);
  plan.hills = row.Number("hills", plan.hills);
  plan.slopes = row.Number("slopes", plan.slopes);
  plan.color = row.Color("color", plan.color);
  plan.seed = row.Number("seed", plan.seed);
  const Ground ground(std::move(plan));
  const std::string name = "te_" + std::string(row.Word(1));
  std::string object = "<object name=\"" + name + "\" layer=\"30\">\n";
  const std::string place = std::string(row.Text("place", "0,0,0"));
  int number = 0;
  for (const Mesh& mesh : ground.Pieces()) {
    const std::string piece = name + "_" + std::to_string(number++);
    Write(folder + "/" + piece + ".mesh", WriteMesh(mesh));
    object += "  <object name=\"" + piece + "\" layer=\"30\" position=\"" + place + "\"> <MeshRenderer mesh=\"" +
              piece + "\"/> <MeshCollider mesh=\"" + piece + "\"/> </object>\n";
  }
  Write(folder + "/" + name + ".object", object + "</object>\n");

  const std::string scenes(row.Text("scenes", ""));
  if (scenes.empty()) return;
  const Picture map = PaintMap(ground, 2 * ToVector(row, place).x);
  for (size_t at = 0; at <= scenes.size();) {
    const size_t end = std::min(scenes.find(',', at), scenes.size());
    if (!SavePng(map, folder + "/" + scenes.substr(at, end - at) + ".png")) std::exit(1);
    at = end + 1;
  }
}

// --- Layers ---

static void MakeLayers(const std::string& folder, const Recipe& row) {
  constexpr int kSide = 4;
  const std::string name = "layer_" + std::string(row.Word(1));
  std::string names;
  for (const char* layer : {"ground", "band", "patch", "trail", "rock", "top"}) {
    const std::string picture = name + "_" + layer;
    const Picture wash{kSide, kSide, std::vector<uint32_t>(kSide * kSide, 0xFF000000 | row.Color(layer, 0x8C8880))};
    if (!SavePng(wash, folder + "/" + picture + ".png")) std::exit(1);
    names += (names.empty() ? "" : "|") + picture;
  }
  Write(folder + "/ltm_" + name + ".object",
        "<object name=\"ltm_" + name + "\"> <Texture2DHolder texs=\"" + names + "\"/> </object>\n");
}

int main(int argc, char** argv) {
  if (argc < 3) {
    std::fprintf(stderr, "Usage: %s FOLDER RECIPES...\n", argv[0]);
    return 2;
  }
  const std::string folder = argv[1];
  std::vector<Recipe> rows;
  for (int i = 2; i < argc; i++) std::ranges::move(ReadRecipes(argv[i]), std::back_inserter(rows));
  for (const Recipe& row : rows) {
    const auto shape = kShapes.find(row.Word(0));
    if (row.Word(0) == "ground")
      MakeGround(folder, row, rows);
    else if (row.Word(0) == "layers")
      MakeLayers(folder, row);
    else if (shape != kShapes.end())
      MakeThing(folder, row, shape->second);
    else if (row.Word(0) != "path" && row.Word(0) != "river")
      row.Fail("there is no shape " + std::string(row.Word(0)));
  }
  return SavePng(PaintCards(), folder + "/ink_cards.png") && SavePng(PaintMountains(), folder + "/ink_mountains.png")
             ? 0
             : 1;
}
