// Layouts that place the children of an object. Hidden and destroyed children take no place.
#pragma once
#include "platform/component.h"
#include "platform/math.h"
#include "platform/scene_object.h"

namespace orvane {

class ChildLayout : public Component {
public:
  virtual void Reposition() = 0; // now
  void RepositionNextFrame();
  void SetSortedByName(bool sorted) { m_sorted = sorted; } // otherwise in the order of the tree

protected:
  std::vector<SceneObject*> ShownChildren() const;
  void OnStarted() override { Reposition(); }
  void OnFrame() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  bool m_sorted = false;
};

// Cells of one size, from the upper left.
// Layout fields: cellWidth, cellHeight, perLine (0: one line), vertical (fills columns instead of rows), sorted.
class Grid : public ChildLayout {
public:
  void Reposition() override;
  void SetCellSize(float width, float height);
  void SetPerLine(int count) { m_perLine = count; }

protected:
  void ReadFields(const TemplateFields& fields) override;

private:
  float m_cellWidth = 200, m_cellHeight = 200;
  int32_t m_perLine = 0;
  bool m_vertical = false;
};

// Rows as high and columns as wide as what stands in them.
// Layout fields: columns (0: all in one row), padding, sorted.
class Table : public ChildLayout {
public:
  void Reposition() override;
  int Columns() const { return m_columns; }

protected:
  void ReadFields(const TemplateFields& fields) override;

private:
  int32_t m_columns = 1;
  Vector2 m_padding;
};

} // namespace orvane
