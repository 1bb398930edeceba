// Plays the scores in content/music and makes the sounds in content/sounds, and packs both for the game.
//
//   make_music FOLDER SCORES... SOUNDS...
#include "platform/object_template.h"
#include "tools/make/music/ogg.h"
#include "tools/make/music/score.h"
#include "tools/make/music/sound.h"
#include "tools/make/side_by_side.h"

#include <algorithm>
#include <cstdio>
#include <fstream>
#include <functional>

using namespace orvane;

// On the packer's scale from 0 to 1; pieces and short sounds share it.
static const float kQuality = 0.3f;

static void Write(const std::string& path, const std::string& bytes) {
  if (std::ofstream(path, std::ios::binary) << bytes) return;
  std::fprintf(stderr, "%s cannot be written\n", path.c_str());
  // Ends the whole program, whichever job was writing.
  std::exit(1);
}

// What the game loads is an object that sounds as soon as it is there.
static void AddObject(const std::string& folder, const std::string& name, ObjectTemplate::Fields source) {
  Write(folder + "/" + name + ".object", WriteTemplate({{{"name", name}}, {{"AudioSource", std::move(source)}}, {}}));
}

// Writes two files: for "dawn" these are au_dawn.ogg and mus_dawn.object, whose AudioSource names
// "au_dawn" as its sound. `source` brings further fields for that AudioSource.
static void AddSound(const std::string& folder, const std::string& name, const std::vector<const Samples*>& channels,
                     ObjectTemplate::Fields source = {}) {
  const std::string sound = "au_" + name;
  const auto sample = [&](int channel, size_t at) {
    return static_cast<float>((*channels[static_cast<size_t>(channel)])[at]);
  };
  // The first channel gives the length for all, so the others must be at least as long.
  Write(folder + "/" + sound + ".ogg",
        PackOgg(static_cast<int>(channels.size()), channels.front()->size(), kQuality, sample));
  source.emplace_back("sound", sound);
  AddObject(folder, "mus_" + name, std::move(source));
}

// "content/music/dawn.txt" becomes "dawn". Without a slash rfind answers npos, and adding 1 wraps
// that to 0, so the name then starts at the first letter.
static std::string NameOf(const std::string& path) {
  const size_t from = path.rfind('/') + 1;
  return path.substr(from, path.rfind('.') - from);
}

static void AddPiece(const std::string& folder, const std::string& file) {
  Samples left, right;
  PlayScore(ReadScore(file), left, right);
  AddSound(folder, NameOf(file), {&left, &right});
}

// Three variants of a sound get the endings _1, _2 and _3, while a single one keeps the bare name.
static void AddVariant(const std::string& folder, const SoundRows& rows, int variant) {
  const Samples sound = MakeSound(rows, variant);
  AddSound(folder, rows.Name() + (rows.Variants() > 1 ? "_" + std::to_string(variant + 1) : ""), {&sound},
           rows.head.Text("placed") == "yes" ? ObjectTemplate::Fields{{"placed", "true"}} : ObjectTemplate::Fields());
  if (rows.head.Find("loop")) // scenes put it where it belongs
    AddObject(folder, "mus_" + rows.Name() + "_here",
              {{"sound", "au_" + rows.Name()}, {"loop", "true"}, {"placed", "true"}, {"output", "Env"}});
}

int main(int count, char** arguments) {
  if (count < 3) {
    std::fprintf(stderr, "make_music FOLDER RECIPES...\n");
    return 2;
  }
  const std::string folder = arguments[1];
  // Nothing is played while this list is filled. The jobs copy what they need, since `file` and
  // `rows` are gone by the time they run.
  std::vector<std::function<void()>> jobs; // the long ones first
  for (int i = 2; i < count; i++)
    if (const std::string file = arguments[i]; !file.ends_with("sounds.txt"))
      jobs.push_back([=] { AddPiece(folder, file); });
  // Rows are read here already, because their variants decide how many jobs there are; a score is
  // read inside its own job.
  for (int i = 2; i < count; i++)
    if (const std::string file = arguments[i]; file.ends_with("sounds.txt"))
      for (const SoundRows& rows : ReadSounds(file))
        for (int variant = 0; variant < rows.Variants(); variant++)
          jobs.push_back([=] { AddVariant(folder, rows, variant); });
  DoSideBySide(jobs);
  return 0;
}
