// Makes people, animals, weapons and their movements from the recipes in content/figures.
//
//   make_figures FOLDER people.txt weapons.txt ...
#include "tools/make/figures/bake.h"
#include "tools/make/figures/beast_body.h"
#include "tools/make/figures/beast_rig.h"
#include "tools/make/figures/model_files.h"
#include "tools/make/figures/person_body.h"
#include "tools/make/figures/person_rig.h"
#include "tools/make/figures/snake.h"
#include "tools/make/figures/weapons.h"

#include <algorithm>
#include <cstdio>

using namespace orvane;

namespace {

// Each Make step reads its recipes, bakes the motions that several figures share, and hands
// meshes, object trees and motions to m_files, which writes them at once. Only the names of the
// motion sets are kept until the end, for the package.
class FigureMaker {
public:
  FigureMaker(const std::string& folder, const std::vector<std::string>& recipes)
      : m_files(folder), m_recipes(recipes) {}
  void Run();

private:
  std::vector<Recipe> Read(std::string_view name) const;
  void MakeWeapons();
  void MakePeople();
  void MakeBeasts();
  void MakeSnakes();
  void AddFigure(const Recipe& recipe, FigureModel figure, const Skeleton& skeleton, const MotionSet& motions,
                 const Mesh& coarse, const Mesh& fine);

  ModelFiles m_files;
  std::vector<std::string> m_recipes;
};

} // namespace

// The path needs a slash before the name: "content/figures/people.txt" answers to "people.txt",
// but "old_people.txt" does not. The first match wins, so the order of the arguments matters only
// when two folders hold a file of the same name. Without a match the program ends with status 1.
std::vector<Recipe> FigureMaker::Read(std::string_view name) const {
  for (const std::string& path : m_recipes)
    if (path.ends_with("/" + std::string(name))) return ReadRecipes(path);
  std::fprintf(stderr, "%.*s is missing\n", static_cast<int>(name.size()), name.data());
  std::exit(1);
}

void FigureMaker::MakeWeapons() {
  for (const Recipe& recipe : Read("weapons.txt")) {
    const std::string name(recipe.Word(1));
    const Mesh mesh = BuildWeapon(recipe, Detail::Far);
    m_files.AddMesh(name, mesh);
    m_files.AddMesh(NearMesh(name), BuildWeapon(recipe, Detail::Near));
    // The mesh gets two trees: "am_" is the bare weapon, and "skn_" puts it on a turntable, sized
    // by the bounds of the coarse mesh.
    m_files.AddObject("am_" + name, WeaponObject(name));
    m_files.AddObject("skn_" + name, ShowObject(name, mesh));
  }
  // One turning motion serves all the weapons, so it is written once, after the loop.
  m_files.AddMotions(kShowMoves, ShowMotions());
}

// The common last step for people, beasts and snakes. The figure comes by value because its name,
// scale and sizes are filled in here.
void FigureMaker::AddFigure(const Recipe& recipe, FigureModel figure, const Skeleton& skeleton,
                            const MotionSet& motions, const Mesh& coarse, const Mesh& fine) {
  figure.name = recipe.Word(1);
  figure.scale = recipe.Number("scale", 1);
  // FigureObject puts the scale on the root bone, which lies below the object with the controller,
  // so the controller's sizes have to be scaled here. With scale 1.2 a height of 1.8 becomes 2.16.
  figure.height *= figure.scale;
  figure.radius *= figure.scale;
  m_files.AddMesh(figure.name, coarse);
  m_files.AddMesh(NearMesh(figure.name), fine);
  // The first frame of this clip gives the pose in which the object tree is written, so a set of
  // motions needs a clip of exactly this name.
  const auto rest = std::ranges::find(motions, "stand", &Motion::name);
  if (rest == motions.end()) recipe.Fail("its moves have no clip \"stand\"");
  m_files.AddObject("skn_" + figure.name, FigureObject(figure, skeleton, *rest));
}

void FigureMaker::MakePeople() {
  const std::vector<Recipe> clips = Read("people_clips.txt");
  std::map<std::string, MotionSet> moves; // by the style of fighting
  int number = 0;
  for (const Recipe& recipe : Read("people.txt")) {
    FigureModel figure;
    const std::string style(recipe.Text("moves", "calm"));
    figure.moves = "people_" + style;
    // A style is baked when its first person comes up; later people of the same style share the
    // motions and the file.
    if (!moves.contains(style)) {
      moves[style] = BakePersonMotions(ReadClips(clips, PersonChannels(), style));
      m_files.AddMotions(figure.moves, moves[style]);
    }
    // A key that is absent or says "none" leaves that place empty; any other value names the
    // weapon to hang on the node.
    for (const auto& [key, node] :
         {std::pair("right", "R_hand_node"), std::pair("left", "L_hand_node"), std::pair("back", "B_md_node")})
      if (const std::string* weapon = recipe.Find(key); weapon && *weapon != "none")
        figure.held.emplace_back(node, *weapon);
    // The number counts the recipes in their order, so a person inserted into the file changes the
    // numbers of all who follow.
    const PersonLook look(recipe, number++);
    const std::string name(recipe.Word(1));
    // Only people whose style has a clip "show_" plus their name get the finest mesh, and
    // figure.close makes FigureObject refer to it.
    figure.close = std::ranges::find(moves[style], "show_" + name, &Motion::name) != moves[style].end();
    if (figure.close) m_files.AddMesh(CloseMesh(name), BuildPerson(look, Detail::Close));
    AddFigure(recipe, figure, PersonSkeleton(), moves[style], BuildPerson(look, Detail::Far),
              BuildPerson(look, Detail::Near));
  }
}

// The rows that belong to a beast: its own, and those of its shape, which may be another one's.
static std::vector<Recipe> RowsOf(const std::vector<Recipe>& rows, std::vector<Recipe>::const_iterator beast) {
  // Goes from beast to beast along "like" until one has no such key. If a wolf is like a dog, the
  // result is the wolf's own row, then the rows between the dog's row and the next beast.
  auto shape = beast;
  while (const std::string* like = shape->Find("like"))
    shape =
        std::ranges::find_if(rows, [&](const Recipe& row) { return row.Word(0) == "beast" && row.Word(1) == *like; });
  std::vector<Recipe> own = {*beast};
  for (++shape; shape != rows.end() && shape->Word(0) != "beast"; ++shape) own.push_back(*shape);
  return own;
}

// Rows of gaits become clips on their own when they are for this kind; all others go to ReadClips
// together, which is given the kind as well. The gaits come last in the set.
static MotionSet BakeBeastMotions(const std::vector<Recipe>& rows, const Skeleton& skeleton, std::string_view kind) {
  std::vector<Recipe> poses;
  std::vector<Clip> gaits;
  for (const Recipe& row : rows) {
    if (row.Word(0) != "gait")
      poses.push_back(row);
    else if (row.IsFor(kind))
      gaits.push_back(ReadGait(row));
  }
  std::vector<Clip> clips = ReadClips(poses, BeastChannels(), kind);
  std::ranges::move(gaits, std::back_inserter(clips));
  MotionSet motions;
  for (const Clip& clip : clips)
    motions.push_back(
        Bake(clip, skeleton, [&](float time, float) { return SolveBeast(skeleton, clip.At(time, BeastChannels())); }));
  return motions;
}

void FigureMaker::MakeBeasts() {
  const std::vector<Recipe> rows = Read("beasts.txt"), clips = Read("beast_clips.txt");
  std::map<std::string, MotionSet> moves; // by the kind of animal
  for (auto row = rows.begin(); row != rows.end(); ++row) {
    if (row->Word(0) != "beast") continue;
    const Skeleton skeleton = ReadBeastSkeleton(*row);
    const std::string kind(row->Text("moves"));
    // The head's place plus 0.15 gives the height before scaling: a head at 1.05 makes 1.2.
    FigureModel figure{.moves = "beast_" + kind, .height = skeleton[kBeastHead].place.y + 0.15f, .radius = 0.35f};
    if (!moves.contains(kind)) {
      // The first beast of a kind in the file lends its skeleton to the motions, and the others of
      // that kind play the same ones. Reordering the beasts can therefore change the motions.
      moves[kind] = BakeBeastMotions(clips, skeleton, kind);
      m_files.AddMotions(figure.moves, moves[kind]);
    }
    const std::vector<Recipe> own = RowsOf(rows, row);
    AddFigure(*row, figure, skeleton, moves[kind], BuildBeast(own, skeleton, Detail::Far),
              BuildBeast(own, skeleton, Detail::Near));
  }
}

void FigureMaker::MakeSnakes() {
  const std::string moves = "beast_snake"; // not the name of a mesh
  MotionSet motions;
  for (const Clip& clip : ReadClips(Read("snake_clips.txt"), SnakeChannels(), {}))
    motions.push_back(Bake(clip, SnakeSkeleton(), [&](float time, float) {
      return SolveSnake(clip.At(time, SnakeChannels()), time / clip.length);
    }));
  m_files.AddMotions(moves, motions);
  for (const Recipe& row : Read("snakes.txt"))
    AddFigure(row, {.moves = moves, .height = 0.5f, .radius = 0.35f}, SnakeSkeleton(), motions,
              BuildSnake(row, Detail::Far), BuildSnake(row, Detail::Near));
}

void FigureMaker::Run() {
  MakeWeapons();
  MakePeople();
  MakeBeasts();
  MakeSnakes();
  // Has to come last, since it lists the motion sets that the steps above have added.
  m_files.AddAnimatorPackage();
}

int main(int count, char** arguments) {
  // The count includes the program's own name, so this asks for the folder and at least one recipe
  // file.
  if (count < 3) {
    std::fprintf(stderr, "make_figures FOLDER RECIPES...\n");
    return 2;
  }
  FigureMaker(arguments[1], {arguments + 2, arguments + count}).Run();
}
