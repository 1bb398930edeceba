// What the game loads: models as object trees beside their meshes, motions, and the descriptions of animators.
#pragma once
#include "platform/animation/motion.h"
#include "platform/drawing/mesh.h"
#include "platform/object_template.h"
#include "tools/make/figures/skeleton.h"

namespace orvane {

class ModelFiles {
public:
  explicit ModelFiles(std::string folder) : m_folder(std::move(folder)) {}

  void AddMesh(const std::string& name, const Mesh& mesh) const;
  void AddObject(const std::string& name, const ObjectTemplate& object) const;
  // The motions of one kind of figure, and the description of the animator that plays them.
  void AddMotions(const std::string& moves, const MotionSet& motions);
  void AddAnimatorPackage() const; // with all descriptions

private:
  void Write(const std::string& file, const std::string& bytes) const;
  std::string m_folder;
  std::vector<std::string> m_moves;
};

struct FigureModel {
  std::string name, moves;
  float scale = 1, height = 1.8f, radius = 0.3f;
  std::vector<std::pair<std::string, std::string>> held; // bones and the weapons on them
  bool close = false;                                    // has the finest mesh, too
};
ObjectTemplate FigureObject(const FigureModel& figure, const Skeleton& skeleton, const Motion& rest);
ObjectTemplate WeaponObject(const std::string& name);

// A weapon upright before the viewer, turning slowly, as tall as a man whatever its size.
inline const std::string kShowMoves = "weapon_show";
MotionSet ShowMotions();
ObjectTemplate ShowObject(const std::string& name, const Mesh& mesh);

std::string NearMesh(const std::string& mesh);  // the finer one for windows
std::string CloseMesh(const std::string& mesh); // the finest, where a figure fills a window

} // namespace orvane
