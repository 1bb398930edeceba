// What makes a scene object visible: a mesh that stands still, one that bones bend, or ink that effects draw anew in
// each picture.
#pragma once
#include "platform/bounds.h"
#include "platform/drawing/mesh.h"
#include "platform/material.h"
#include "platform/math.h"
#include "platform/matrix.h"
#include "platform/scene_object.h"

#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace orvane {

class Renderer : public Component {
public:
  using Materials = std::vector<std::shared_ptr<Material>>;

  // One for each part of the mesh; others may use the same ones. Without any the mesh's own colours stand.
  const Materials& SharedMaterials() const { return m_materials; }
  void SetSharedMaterials(Materials materials) { m_materials = std::move(materials), m_own.clear(); }
  std::shared_ptr<Material> SharedMaterial() const { return m_materials.empty() ? nullptr : m_materials.front(); }
  void SetSharedMaterial(std::shared_ptr<Material> material);
  // A private copy that takes the shared one's place, made when it is first asked for. Null without a material.
  std::shared_ptr<Material> OwnMaterial(size_t part = 0);

  bool CastsShadow() const { return m_castsShadow; }
  void SetCastsShadow(bool casts) { m_castsShadow = casts; }
  void SetReceivesShadow(bool receives) { m_receivesShadow = receives; }

  // What effects do to the whole thing for a moment.
  struct Touch {
    Color color{0, 0, 0, 0}; // laid over its own; alpha is how much of it
    float dried = 0;         // how much has dissolved, 0 to 1
    bool operator==(const Touch&) const = default;
  };
  void SetTouch(const Touch& touch) { m_touch = touch; }
  const Touch& GetTouch() const { return m_touch; }

  virtual Bounds WorldBounds() const = 0;

protected:
  void ReadFields(const TemplateFields& fields) override; // castShadow, receiveShadow, color
  void OnCreated() override;
  void OnDestroyed() override;

private:
  Materials m_materials;
  std::vector<bool> m_own; // which of them are private copies
  Touch m_touch;
  bool m_castsShadow = true, m_receivesShadow = true;
};

// Template fields: mesh (its name), near (a finer one for windows), close (the finest, where a figure fills a window),
// and those of every renderer.
class MeshRenderer : public Renderer {
public:
  // The one made for that or for less; null while none of its name is loaded.
  std::shared_ptr<const Mesh> GetMesh(Detail detail = Detail::Far) const;
  void SetMesh(std::shared_ptr<const Mesh> mesh) { m_mesh = std::move(mesh), m_nearName.clear(), m_closeName.clear(); }

  Bounds WorldBounds() const override;

protected:
  void ReadFields(const TemplateFields& fields) override;

private:
  std::string m_meshName, m_nearName, m_closeName;
  mutable std::shared_ptr<const Mesh> m_mesh;
};

// A figure. Its bones are scene objects: those below the model's root that bear the names of the mesh's bones, unless
// they are set by hand. Template fields: mesh, root (the model's root; the renderer's own object without it).
class SkinnedRenderer : public MeshRenderer {
public:
  const std::vector<Ref<SceneObject>>& Bones() const; // in the mesh's order; null where there is none of that name
  void SetBones(std::vector<Ref<SceneObject>> bones) { m_bones = std::move(bones); }
  SceneObject* RootBone() const { return m_root.Get(); } // may be absent

  Bounds LocalBounds() const; // about the renderer's object; those of the mesh until they are set
  void SetLocalBounds(const Bounds& bounds) { m_localBounds = bounds, m_ownBounds = true; }
  Bounds WorldBounds() const override;

  // Adds a matrix for each bone, which takes the mesh's corners to where the bone has them now.
  void AddPose(std::vector<Matrix>& pose) const;

protected:
  void ReadFields(const TemplateFields& fields) override;

private:
  void FindBones(const Mesh& mesh) const;

  Ref<SceneObject> m_root;
  mutable std::vector<Ref<SceneObject>> m_bones;
  Bounds m_localBounds;
  bool m_ownBounds = false;
};

// The viewer's directions in the world, for what turns its face to him.
struct Viewer {
  Vector3 right{1, 0, 0}, up{0, 1, 0}, ahead{0, 0, 1};
};

// A corner of a piece of ink. All pieces of a picture come from one texture, whose red says when the paint there dries
// (the highest last) and whose green how dense it is.
struct InkCorner {
  using Bytes = std::array<uint8_t, 4>;
  Vector3 position; // in the world
  Vector2 uv;
  Bytes rim{0, 0, 0, 255};  // colour where the paint ends; the last: strength of the whole
  Bytes core{0, 0, 0, 255}; // and in its middle
  uint8_t dried = 0;        // red below this is gone
  uint8_t soft = 40;        // over how much red the paint fades out
  uint8_t edge = 60;        // how much red belongs to the rim
  uint8_t covers = 0;       // 0 darkens what is below like a wash, 255 hides it
};
static_assert(sizeof(InkCorner) == 32);

// Derive effects from this. The texture is the image registered as "ink_effects".
class InkRenderer : public Renderer {
public:
  static constexpr char kTexture[] = "ink_effects";

  // Adds its pieces, four corners each, in their order around it. Called only for pictures that show it.
  virtual void AddInk(const Viewer& viewer, std::vector<InkCorner>& corners) const = 0;
};

// Something on the object of a renderer that hears when it is about to be drawn, once in a frame, also on a machine
// without a screen.
class SeenWatcher {
public:
  SeenWatcher();
  virtual ~SeenWatcher();
  SeenWatcher(const SeenWatcher&) : SeenWatcher() {}
  SeenWatcher& operator=(const SeenWatcher&) { return *this; }

  virtual void OnWillBeDrawn() = 0;
};

} // namespace orvane
