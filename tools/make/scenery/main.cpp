// Makes the scenery from its recipes: a mesh and a model for each thing and for the ground of each map, and the
// pictures that the drawing of the world takes from.
//
//   make_scenery FOLDER RECIPES...
//
//   pine tall height=6.6 lean=.12 seed=3      the model mdl_pine_tall; snow=1 covers it, thick=.4 lets nobody
//                                             through its trunk, sound=fire lets it be heard near by, lamp=5 lights
//                                             the ground so far around it
//   ground village from=-24,-20 to=24,44      the terrain te_village, with these lines below it; scenes=1,3 says on
//                                             whose small maps it is
//   path village 0,-60 2,-20 0,30             a third number is how high it lies there: 0,30,4
//   river village -60,14 60,10
//   plant village pine_tall,pine_low every=9  what grows there by itself, see growth.h
//   layers stone ground=b9ae98 …              the pictures ltm_layer_stone that the ground of a generated map is
//   painted with
#include "tools/make/figures/recipe.h"
#include "tools/make/scenery/cards.h"
#include "tools/make/scenery/ground.h"
#include "tools/make/scenery/growth.h"
#include "tools/make/scenery/shapes.h"
#include "tools/make/side_by_side.h"

#include <algorithm>
#include <cstdio>
#include <fstream>
#include <map>
#include <sstream>

using namespace orvane;

namespace {

using Build = void (*)(Solid& solid, const Recipe& row);

// Both the shape in kShapes and the way in kWays read their row through here, so what is drawn and
// what one walks on keep the same size. Sizes the row leaves out come from BridgeSize itself; the
// rails go only for rails=no.
BridgeSize BridgeOf(const Recipe& row) {
  const BridgeSize usual;
  return {row.Number("length", usual.length), row.Number("width", usual.width), row.Number("rise", usual.rise),
          row.Text("rails") != "no"};
}

// Shared by the drawn stairs and their way, for the same reason as BridgeOf.
StairSize StairsOf(const Recipe& row) {
  const StairSize usual;
  return {row.Number("width", usual.width), row.Number("length", usual.length), row.Number("rise", usual.rise)};
}

// The first word of a row picks its builder here. The lambdas capture nothing, which is what lets
// them stand as plain Build pointers. The defaults for the pavilion's radius (1.8) and the
// gallery's length (7) stand again in kWays; change both together, or the way no longer fits the
// shape. main tests for "ground" and "layers" first, so a shape with one of those names would
// never be made.
const std::map<std::string_view, Build> kShapes = {
    {"pine", [](Solid& s, const Recipe& r) { Pine(s, r.Number("height", 6), r.Number("lean", 0.1f)); }},
    {"tree", [](Solid& s, const Recipe& r) { LeafTree(s, r.Number("height", 5), r.Color("color", 0x9AA58C)); }},
    {"willow", [](Solid& s, const Recipe& r) { Willow(s, r.Number("height", 5)); }},
    {"bamboo",
     [](Solid& s, const Recipe& r) { Bamboo(s, static_cast<int>(r.Number("stems", 6)), r.Number("spread", 1)); }},
    {"grass",
     [](Solid& s, const Recipe& r) {
       // Counts are read as numbers and cut to whole ones: tufts=5.7 gives 5.
       Grass(s, static_cast<int>(r.Number("tufts", 5)), r.Number("spread", 1), r.Number("height", 1),
             r.Color("color", 0x4A5240));
     }},
    {"lotus",
     [](Solid& s, const Recipe& r) {
       Lotus(s, static_cast<int>(r.Number("leaves", 5)), r.Number("spread", 0.4f), r.Color("flower", 0));
     }},
    {"reeds",
     [](Solid& s, const Recipe& r) { Reeds(s, static_cast<int>(r.Number("tufts", 5)), r.Number("spread", 1)); }},
    {"flowers", [](Solid& s, const Recipe& r) { Flowers(s, r.Color("color", 0xC9707A)); }},
    {"litter", [](Solid& s, const Recipe& r) { Litter(s, r.Color("color", 0xB0603C)); }},
    {"shrub", [](Solid& s, const Recipe& r) { Shrub(s, r.Number("height", 1), r.Color("color", 0x6E7A62)); }},
    {"far", [](Solid& s, const Recipe& r) { FarTree(s, r.Text("of") == "fir", r.Color("color", 0x4E5A54)); }},
    {"pebbles",
     [](Solid& s, const Recipe& r) {
       Pebbles(s, static_cast<int>(r.Number("count", 3)), r.Number("spread", 1), r.Color("color", 0x8C8E8C));
     }},
    {"rock",
     [](Solid& s, const Recipe& r) { Rock(s, ToVector(r, r.Text("size", "1,.8,.8")), r.Color("color", 0x9A9C98)); }},
    {"mist", [](Solid& s, const Recipe& r) { MistBank(s, r.Number("width", 8)); }},
    {"house",
     [](Solid& s, const Recipe& r) {
       // Sizes a row leaves out come from HouseSize, apart from the floors, whose default of 1
       // stands here.
       const HouseSize plain;
       House(s, {r.Number("width", plain.width), r.Number("depth", plain.depth), r.Number("wall", plain.wall),
                 r.Number("roof", plain.roof), r.Color("tiles", plain.tiles), static_cast<int>(r.Number("floors", 1))});
     }},
    {"pavilion", [](Solid& s, const Recipe& r) { Pavilion(s, r.Number("radius", 1.8f)); }},
    {"gate", [](Solid& s, const Recipe& r) { Gate(s, r.Number("width", 4)); }},
    {"bridge", [](Solid& s, const Recipe& r) { Bridge(s, BridgeOf(r)); }},
    {"fence", [](Solid& s, const Recipe& r) { Fence(s, r.Number("length", 4)); }},
    {"boat", [](Solid& s, const Recipe& r) { Boat(s, r.Text("roof") != "no"); }},
    {"lantern", [](Solid& s, const Recipe& r) { Lantern(s, r.Text("of") == "stone"); }},
    {"banner", [](Solid& s, const Recipe& r) { Banner(s, r.Color("color", 0x4A5A66)); }},
    {"chest", [](Solid& s, const Recipe&) { Chest(s); }},
    {"jars", [](Solid& s, const Recipe&) { Jars(s); }},
    {"herb", [](Solid& s, const Recipe& r) { Herb(s, r.Color("flower", 0xC9707A)); }},
    {"ore", [](Solid& s, const Recipe& r) { Ore(s, r.Color("vein", 0xB8935A)); }},
    {"chopblock", [](Solid& s, const Recipe&) { ChoppingBlock(s); }},
    {"zither", [](Solid& s, const Recipe&) { Zither(s); }},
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
    {"rampart", [](Solid& s, const Recipe& r) { Rampart(s, r.Number("length", 10), r.Number("height", 3.6f)); }},
    {"citygate", [](Solid& s, const Recipe& r) { CityGate(s, r.Number("width", 10)); }},
    {"forge", [](Solid& s, const Recipe&) { Forge(s); }},
    {"junk", [](Solid& s, const Recipe& r) { Junk(s, r.Color("sails", 0xC79A5E)); }},
    {"nets", [](Solid& s, const Recipe& r) { Nets(s, r.Number("length", 4)); }},
    {"stairs", [](Solid& s, const Recipe& r) { Stairs(s, StairsOf(r)); }},
    {"pagoda",
     [](Solid& s, const Recipe& r) { Pagoda(s, r.Number("radius", 2.2f), static_cast<int>(r.Number("floors", 5))); }},
    {"bell", [](Solid& s, const Recipe&) { Bell(s); }},
    {"gallery", [](Solid& s, const Recipe& r) { Gallery(s, r.Number("length", 7)); }},
    {"yardwall", [](Solid& s, const Recipe& r) { YardWall(s, r.Number("length", 6)); }},
    {"moongate", [](Solid& s, const Recipe& r) { MoonGate(s, r.Number("length", 6)); }},
};

// What one walks on.
const std::map<std::string_view, Mesh (*)(const Recipe& row)> kWays = {
    {"bridge", [](const Recipe& r) { return BridgeWay(BridgeOf(r)); }},
    {"stairs", [](const Recipe& r) { return StairsWay(StairsOf(r)); }},
    {"pavilion", [](const Recipe& r) { return PavilionWay(r.Number("radius", 1.8f)); }},
    {"gallery", [](const Recipe& r) { return GalleryWay(r.Number("length", 7)); }},
};

} // namespace

// Replaces whatever the file held. Binary mode keeps the bytes of a mesh from being changed as
// line ends on Windows. A failure ends the whole program with status 1, so callers go on without
// checking.
static void Write(const std::string& path, const std::string& bytes) {
  if (std::ofstream(path, std::ios::binary) << bytes) return;
  std::fprintf(stderr, "%s cannot be written\n", path.c_str());
  std::exit(1);
}

// Three significant digits, not three decimals: 12.345 becomes 12.3, and 1234 becomes 1.23e+03. A
// number takes at most nine or so characters, so 64 hold all three with their spaces.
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

// The common core for a model of its own, for things sown into the ground and for measuring what a
// scene holds. Snow has to be set before the builder runs, or the builder could not take it into
// account.
static void BuildThing(const Recipe& row, Build build, Solid& solid) {
  solid.snow = row.Number("snow", 0);
  build(solid, row);
  // The recipe gives the thickness across, so thick=.4 is handed on as .2. Asking with Find keeps
  // rows without the word from getting an obstacle at all.
  if (row.Find("thick")) solid.BlockRound(row.Number("thick", 0) / 2, 2);
}

// Writes the mesh and the object that shows it, with the obstacles as colliders. "pine tall" gives
// pine_tall.mesh and mdl_pine_tall.object; a later row with the same two words writes over both.
static void MakeThing(const std::string& folder, const Recipe& row, Build build) {
  const std::string name = std::string(row.Word(0)) + "_" + std::string(row.Word(1));
  Solid solid(static_cast<unsigned>(row.Number("seed", 1)));
  // before=2 shifts the thing by -2 along z against its own origin. It is set before building,
  // since the builder adds its parts to this solid.
  solid.place = Matrix::Of({0, 0, -row.Number("before", 0)}, {}, {1, 1, 1});
  BuildThing(row, build, solid);
  std::string object = "<object name=\"mdl_" + name + "\" layer=\"8\">\n  <MeshRenderer mesh=\"" + name + "\"/>\n";
  for (const Solid::Obstacle& obstacle : solid.obstacles) object += ColliderOf(obstacle);
  // The reach goes into the object as the text the recipe has, without being read as a number. A
  // row with both lamp and glimmer gets two lamps.
  if (const std::string* reach = row.Find("lamp")) object += "  <MapLamp reach=\"" + *reach + "\"/>\n";
  if (const std::string* reach = row.Find("glimmer"))
    object += "  <MapLamp reach=\"" + *reach + "\" glimmers=\"true\"/>\n";
  if (const std::string* sound = row.Find("sound"))
    object += "  <AudioSource sound=\"au_" + *sound + "\" loop=\"true\" placed=\"true\" output=\"Env\"/>\n";
  // Only the shapes in kWays get this extra mesh. It has a collider and no renderer, so it is
  // never seen, and it lies on layer 30 like the pieces of the ground.
  if (const auto floor = kWays.find(row.Word(0)); floor != kWays.end()) {
    const std::string way = name + "_way";
    Write(folder + "/" + way + ".mesh", WriteMesh(floor->second(row)));
    object += "  <object name=\"way\" layer=\"30\"> <MeshCollider mesh=\"" + way + "\"/> </object>\n";
  }
  Write(folder + "/" + name + ".mesh", WriteMesh(solid.Take()));
  Write(folder + "/mdl_" + name + ".object", object + "</object>\n");
}

// --- Grounds ---

static GroundPoint ToPoint(const Recipe& row, std::string_view text) {
  // Two commas mean that a height is given. "2,-20" is filled up to "2,-20,0", while "0,30,4"
  // stays as it is and gives the point 0,30 at height 4. So the third number is the height here,
  // not z.
  const bool high = std::ranges::count(text, ',') > 1;
  const Vector3 point = ToVector(row, std::string(text) + (high ? "" : ",0"));
  return {{point.x, point.y}, point.z};
}

// Gives one line for each matching row, in the order of the recipes. Words 0 and 1 are the kind
// and the ground, so the points begin at word 2. A ground without such rows gets an empty list.
static std::vector<GroundLine> LinesOf(const std::vector<Recipe>& rows, std::string_view kind,
                                       std::string_view ground) {
  std::vector<GroundLine> lines;
  for (const Recipe& row : rows) {
    if (row.Word(0) != kind || row.Word(1) != ground) continue;
    lines.emplace_back();
    for (size_t i = 2; i < row.words.size(); i++) lines.back().push_back(ToPoint(row, row.Word(i)));
  }
  return lines;
}

// These rows make no files by themselves: main passes over them, and MakeGround hands them to its
// Growth.
static bool Grows(const Recipe& row) { return row.Word(0) == "plant" || row.Word(0) == "sow"; }

// False when no row makes it.
static bool BuildThing(const std::vector<Recipe>& rows, const std::string& thing, Solid& solid) {
  // The thing is named by both words joined, as "pine_tall" for the row "pine tall", and the first
  // row that fits wins. Looking up the shape first keeps rows such as "path village" from ever
  // matching.
  for (const Recipe& row : rows) {
    const auto shape = kShapes.find(row.Word(0));
    if (shape == kShapes.end() || std::string(row.Word(0)) + "_" + std::string(row.Word(1)) != thing) continue;
    BuildThing(row, shape->second, solid);
    return true;
  }
  return false;
}

// What a scene has placed already.
static std::vector<Growth::Kept> PlacesIn(const std::string& scene, const std::vector<Recipe>& rows) {
  // Takes in the whole file at once. If it cannot be opened, the text stays empty and no places
  // are found.
  std::stringstream text;
  text << std::ifstream(scene).rdbuf();
  const std::string objects = text.str();
  std::vector<Growth::Kept> places;
  for (size_t at = objects.find("\"mdl_"); at != objects.npos; at = objects.find("\"mdl_", at + 1)) {
    char thing[64];
    float x = 0, z = 0;
    // The position must follow right after the name; an object written otherwise is passed over.
    // The height is read but neither stored nor counted, hence 3: "mdl_pine_tall" position="4 0
    // -7" gives pine_tall, 4 and -7. The width 63 leaves room for the closing zero in thing.
    if (std::sscanf(&objects[at], "\"mdl_%63[a-z0-9_]\" position=\"%f %*f %f\"", thing, &x, &z) != 3) continue;
    Solid solid(1);
    // A thing that no recipe makes has an unknown size and keeps a reach of 2. A known one starts
    // at 0, so without obstacles it takes no room and is dropped below.
    float reach = BuildThing(rows, thing, solid) ? 0 : 2;
    // The reach is a circle around the thing's own origin, so its rotation in the scene does not
    // matter. An obstacle centred at 1,0 and .6 wide reaches to 1 + .3 = 1.3; the farthest one
    // counts.
    for (const Solid::Obstacle& obstacle : solid.obstacles)
      reach = std::max(reach, std::hypot(obstacle.center.x, obstacle.center.z) +
                                  std::max(obstacle.size.x, obstacle.size.z) / 2);
    if (reach > 0) places.push_back({{x, z}, reach});
  }
  return places;
}

// The plants are written as references to the models that MakeThing writes, not as meshes. Their
// place is flat, so at.y becomes z, and each is sunk by .05. With no plants the file is still
// written, holding an empty object.
static void WritePlants(const std::string& file, const std::string& name, const std::vector<Growth::Plant>& plants) {
  std::string object = "<object name=\"" + name + "\">\n";
  for (const Growth::Plant& plant : plants)
    object += "  <object name=\"mdl_" + plant.thing + "\" position=\"" + Text({plant.at.x, -0.05f, plant.at.y}) +
              "\" rotation=\"" + Text({0, plant.yaw, 0}) + "\" scale=\"" + Text(Vector3{1, 1, 1} * plant.size) +
              "\"/>\n";
  Write(file, object + "</object>\n");
}

// Makes all that belongs to one map: its plan first, then what grows on it, the pieces and the
// small maps. It is run through DoSideBySide, so it may only read rows and scenes, which all
// grounds share, and names its meshes and objects after the map to keep them apart.
static void MakeGround(const std::string& folder, const Recipe& row, const std::vector<Recipe>& rows,
                       const std::vector<std::string>& scenes) {
  GroundPlan plan;
  plan.from = ToPoint(row, row.Text("from", "-30,-30")).at;
  plan.to = ToPoint(row, row.Text("to", "30,30")).at;
  plan.paths = LinesOf(rows, "path", row.Word(1));
  plan.rivers = LinesOf(rows, "river", row.Word(1));
  // On a ground row, "path" and "river" are widths; the lines themselves come from the rows that
  // begin with those words. What is left out keeps the value that GroundPlan starts with.
  plan.pathWidth = row.Number("path", plan.pathWidth);
  plan.riverWidth = row.Number("river", plan.riverWidth);
  plan.hills = row.Number("hills", plan.hills);
  plan.valley = row.Number("valley", plan.valley);
  plan.rocks = row.Number("rocks", plan.rocks);
  plan.color = row.Color("color", plan.color);
  plan.seed = row.Number("seed", plan.seed);
  const std::string place = std::string(row.Text("place", "0,0,0")), map(row.Word(1)), name = "te_" + map;
  plan.end = ToVector(row, place).x;
  // The plan is moved away here, so all of it must be filled in above, and nothing may read it
  // below.
  const Ground ground(std::move(plan));
  // The slash is part of the match, so a scene must be given with its folder:
  // "scenes/cfg_village.object" fits the map village, a bare "cfg_village.object" does not.
  const auto scene =
      std::ranges::find_if(scenes, [&](const std::string& file) { return file.ends_with("/cfg_" + map + ".object"); });
  Growth growth(ground, scene == scenes.end() ? std::vector<Growth::Kept>() : PlacesIn(*scene, rows));
  // The commas around both sides make whole names match: ",village,town," holds ",town," but a map
  // called "own" is not found in it. All rows are added before Planted or Sown is asked.
  for (const Recipe& other : rows)
    if (Grows(other) && ("," + std::string(other.Word(1)) + ",").find("," + map + ",") != std::string::npos)
      growth.Add(other);
  WritePlants(folder + "/grown_" + map + ".object", "grown_" + map, growth.Planted());

  std::string object = "<object name=\"" + name + "\" layer=\"30\">\n";
  // Every piece gets the same position, the ground's place, so the meshes need no offsets of their
  // own.
  const auto add = [&](const std::string& piece, const Mesh& mesh, const std::string& collider) {
    Write(folder + "/" + piece + ".mesh", WriteMesh(mesh));
    object += "  <object name=\"" + piece + "\" layer=\"30\" position=\"" + place + "\"> <MeshRenderer mesh=\"" +
              piece + "\"/>" + collider + " </object>\n";
  };
  int number = 0;
  for (const Rect& part : ground.Parts()) {
    const std::string piece = "ground_" + map + "_" + std::to_string(number++); // "te_…" would be a resource of its own
    add(piece, ground.Piece(part), " <MeshCollider mesh=\"" + piece + "\"/>");
    // Sown things become part of one mesh for each piece of ground instead of objects of their
    // own. Growth calls back with a solid to fill, and the shape is built from its recipe row, so
    // no model file has to exist yet.
    const Mesh sown = growth.Sown(part, [&](Solid& solid, const std::string& thing) {
      if (!BuildThing(rows, thing, solid)) row.Fail("there is no " + thing + " that could grow on it");
    });
    // What is sown has no collider, so one walks through it. A piece on which nothing grows gets
    // no second mesh.
    if (!sown.vertices.empty()) add(piece + "_sown", sown, "");
  }
  Write(folder + "/" + name + ".object", object + "</object>\n");

  const std::string numbers(row.Text("scenes", ""));
  if (numbers.empty()) return;
  // The picture is centred on 0,0 and its side is twice the x of the place: place=60,0,60 shows
  // the ground from -60 to 60.
  const Picture picture = PaintMap(ground, 2 * ToVector(row, place).x);
  // Saves the same picture once for each number. With "1,3", at runs 0, 2, 4: it writes 1.png,
  // then 3.png, where min turns the missing comma into the end of the text, and 4 is past the size
  // of 3.
  for (size_t at = 0; at <= numbers.size();) {
    const size_t end = std::min(numbers.find(',', at), numbers.size());
    if (!SavePng(picture, folder + "/" + numbers.substr(at, end - at) + ".png")) std::exit(1);
    at = end + 1;
  }
}

// --- Layers ---

static void MakeLayers(const std::string& folder, const Recipe& row) {
  constexpr int kSide = 4;
  const std::string name = "layer_" + std::string(row.Word(1));
  std::string names;
  // The pictures are listed in texs in this order, joined by "|", so changing the order here
  // changes which picture stands at which place.
  for (const char* layer : {"ground", "band", "patch", "trail", "rock", "top"}) {
    const std::string picture = name + "_" + layer;
    // Each layer is one flat colour, so four pixels a side are enough. Recipe colours have six hex
    // digits and leave the top byte empty; it is filled to make the picture opaque.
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
  // All files are read before anything is made, so recipes and scenes may come in any order, and a
  // ground may name things from a later file.
  std::vector<Recipe> rows;
  std::vector<std::string> scenes; // whose things leave no room for others
  for (int i = 2; i < argc; i++)
    if (const std::string file = argv[i]; file.ends_with(".object"))
      scenes.push_back(file);
    else
      std::ranges::move(ReadRecipes(file), std::back_inserter(rows));
  // The tasks hold references to the rows, the scenes and the folder. Rows must therefore not be
  // added to or moved once the loop below has begun, or the references would dangle.
  std::vector<std::function<void()>> grounds; // each takes long
  // Things and layers are made at once, while grounds are only put aside. A first word that nobody
  // knows is reported instead of being passed over.
  for (const Recipe& row : rows) {
    const auto shape = kShapes.find(row.Word(0));
    if (row.Word(0) == "ground")
      grounds.push_back([&] { MakeGround(folder, row, rows, scenes); });
    else if (row.Word(0) == "layers")
      MakeLayers(folder, row);
    else if (shape != kShapes.end())
      MakeThing(folder, row, shape->second);
    else if (row.Word(0) != "path" && row.Word(0) != "river" && !Grows(row))
      row.Fail("there is no shape " + std::string(row.Word(0)));
  }
  DoSideBySide(grounds);
  // These two pictures are made on every run, whatever the recipes hold. If the first cannot be
  // saved the second is not tried, and the program ends with 1.
  return SavePng(PaintCards(), folder + "/ink_cards.png") && SavePng(PaintMountains(), folder + "/ink_mountains.png")
             ? 0
             : 1;
}
