// Shows a model in a window, such as a hero on his sheet: he stands near the lower edge of the widget and breathes.
#pragma once
#include "platform/ui/figure_view.h"

#include <cstdint>
#include <memory>

namespace orvane {

class Resource;
struct ResInfo;

// Layout fields: metre (its length in the window), fit (in place of that: the length of the model, whose middle is then
// in that of the widget), turn (degrees), and those of Widget.
class ModelView : public FigureView {
public:
  void Show(int32_t resource, float size = 1); // its number in the catalogue; 0 shows nothing

protected:
  void OnDisabled() override;
  void OnEnabled() override;
  void ReadFields(const TemplateFields& fields) override;

private:
  void Load();
  void Take(Resource* resource);
  void Place(SceneObject& model, Vector3 middle, float length) const;
  void LetGo();

  int32_t m_resource = 0;
  float m_size = 1, m_metre = 190, m_fit = 0, m_turn = 0;
  Unshared<std::shared_ptr<ResInfo>> m_held; // of the model that stands there
  Ref<SceneObject> m_model;
  uint32_t m_request = 0; // the last one; answers to earlier ones are let go
};

} // namespace orvane
