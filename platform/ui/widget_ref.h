// How a window holds a widget that its layout may lack.
//
//   WidgetRef<Label> m_title;
//   m_title = layout->FindBelow("Label_Title");   // the object or the component; null when there is none
//   m_title->SetText("...");                      // a missing label takes the text and nobody sees it
//   m_title->Object().SetActive(false);
//   if (m_title) ...                              // whether it is there
//
// A missing widget answers each "->" with a new one that stands in no tree, reads as a fresh widget does and is gone at
// the end of the frame. So windows need no test before each step; keep a plain Ref where absence decides something.
#pragma once
#include "platform/ref.h"
#include "platform/scene_object.h"

#include <type_traits>

namespace orvane {

SceneObject* MissingObject(); // a new hidden object that no look-up finds, destroyed with this frame

template <class T> class WidgetRef {
public:
  WidgetRef() = default;
  WidgetRef(T* widget) : m_ref(widget) {}
  WidgetRef(const Ref<T>& widget) : m_ref(widget) {}
  WidgetRef& operator=(T* widget) {
    m_ref = widget;
    return *this;
  }
  // The component that stands on the object.
  WidgetRef& operator=(SceneObject* object) requires(!std::is_same_v<T, SceneObject>) {
    m_ref = object ? object->template GetComponent<T>() : nullptr;
    return *this;
  }
  WidgetRef& operator=(std::nullptr_t) {
    m_ref = {};
    return *this;
  }

  T* Get() const { return m_ref.Get(); } // null when it is missing
  explicit operator bool() const { return Get() != nullptr; }
  bool operator==(const T* other) const { return Get() == other; }
  T* operator->() const {
    if (T* widget = Get()) return widget;
    if constexpr (std::is_same_v<T, SceneObject>)
      return MissingObject();
    else
      return MissingObject()->AddComponent<T>();
  }

private:
  Ref<T> m_ref;
};

} // namespace orvane
