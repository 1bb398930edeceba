// Layouts, models and all other resources that are objects, and the pictures on them.
#include "engine/core/text.h"
#include "engine/resources/content_resources.h"
#include "platform/archive.h"
#include "platform/object_template.h"
#include "tools/pack/flights.h"
#include "tools/pack/gltf.h"

#include <SDL_image.h>
#include <algorithm>

namespace orvane {

std::vector<PackedFile> ReadFile(Sources& sources, const std::string& file) {
  return {{file.substr(file.rfind('/') + 1), sources.Read(file)}};
}

std::vector<PackedFile> ReadPicture(Sources& sources, const std::string& file) {
  std::vector<PackedFile> files = ReadFile(sources, file);
  const std::string& bytes = files.front().second;
  SDL_Surface* picture = IMG_Load_RW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), 1);
  if (!picture && !bytes.empty()) sources.Fail(file, 0, std::string("is no picture: ") + IMG_GetError());
  SDL_FreeSurface(picture);
  return files;
}

// Layouts need not know where the sprites of a picture lie.
static void FillAtlases(Sources& sources, const std::string& file, ObjectTemplate& object) {
  for (ObjectTemplate::Part& part : object.components) {
    if (part.type != "Atlas" || part.fields.size() != 1) continue; // more than the name of its texture
    const std::string picture = sources.FindHeld(file, part.fields.front().second);
    const std::string sprites = picture.substr(0, picture.rfind('.')) + std::string(kSpriteList);
    if (!picture.empty()) part.fields.emplace_back("sprites", sources.Read(sprites));
  }
  for (ObjectTemplate& child : object.children) FillAtlases(sources, file, child);
}

static void AddHeld(Sources& sources, const std::string& file, const ObjectTemplate& object,
                    std::vector<PackedFile>& files) {
  for (const ObjectTemplate::Part& part : object.components) {
    if (!part.type.ends_with("Holder")) continue;
    for (const auto& [field, value] : part.fields)
      for (std::string_view name : Split(value, '|')) {
        const std::string held = sources.FindHeld(file, Trim(name));
        if (held.empty()) {
          sources.Fail(file, 0, part.type + " names " + std::string(name) + ", which is not there");
          continue;
        }
        const bool picture = AssetKindOf(held) == AssetKind::Texture;
        files.push_back((picture ? ReadPicture(sources, held) : ReadFile(sources, held)).front());
      }
  }
}

// Its meshes, motions, recipes and sounds.
static void AddMeshes(Sources& sources, const std::string& file, const ObjectTemplate& object,
                      std::vector<PackedFile>& files) {
  for (const std::string& name : ModelParts(object)) {
    const std::string part = sources.FindHeld(file, name);
    std::vector<PackedFile> read;
    if (part.empty())
      sources.Fail(file, 0, "there is no mesh, motion, effect or sound of the name " + name);
    else
      read = IsGltf(part)     ? ReadGltf(sources, part)
             : IsFlight(part) ? ReadFlight(sources, part)
                              : ReadFile(sources, part);
    std::ranges::copy_if(read, std::back_inserter(files),
                         [](const PackedFile& found) { return AssetKindOf(found.first) != AssetKind::Template; });
  }
}

static std::string ReplaceParts(Sources& sources, const std::string& file, std::string_view text) {
  static constexpr const char* kParts = "ui/parts.xml";
  if (!sources.m_parts) {
    sources.m_parts.emplace();
    for (const auto& [line, why] : sources.m_parts->Read(sources.Read(kParts))) sources.Fail(kParts, line, why);
  }
  LayoutParts::Errors errors;
  std::string objects = sources.m_parts->Expand(text, errors);
  for (const auto& [line, why] : errors) sources.Fail(file, line, why);
  return objects;
}

std::vector<PackedFile> ReadObject(Sources& sources, const std::string& file) {
  if (IsGltf(file)) return ReadGltf(sources, file);
  std::vector<PackedFile> files = ReadFile(sources, file);
  if (AssetKindOf(file) != AssetKind::Template) return files;
  std::string& text = files.front().second;
  text = ReplaceMissingEffects(sources, file, ReplaceParts(sources, file, text));
  if (text.empty()) return files;
  std::optional<ObjectTemplate> object;
  sources.Try(file, [&] { object = ParseTemplate(text); });
  if (!object) return files;
  FillAtlases(sources, file, *object);
  text = WriteTemplate(*object);
  AddHeld(sources, file, *object, files);
  AddMeshes(sources, file, *object, files);
  return files;
}

} // namespace orvane
