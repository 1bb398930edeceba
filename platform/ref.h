// References that may be kept over frames: a Ref reads as null once its object is gone.
#pragma once
#include <cstdint>

namespace orvane {

// Base of everything that a Ref can point to. A copy is a new object with references of its own.
class Referable {
public:
  Referable() = default;
  Referable(const Referable&) {}
  Referable& operator=(const Referable&) { return *this; }

protected:
  virtual ~Referable() { DropRefs(); }
  void DropRefs(); // from now on every Ref to this object reads as null

private:
  template <class T> friend class Ref;
  uint64_t Handle() const; // slot in the low half, generation in the high half; made on first use
  static const Referable* Resolve(uint64_t handle);

  mutable uint64_t m_handle = 0;
};

template <class T> class Ref {
public:
  Ref() = default;
  Ref(T* object) : m_handle(object ? static_cast<const Referable*>(object)->Handle() : 0) {}

  T* Get() const { return m_handle ? const_cast<T*>(static_cast<const T*>(Referable::Resolve(m_handle))) : nullptr; }
  T* operator->() const { return Get(); }
  T& operator*() const { return *Get(); }
  explicit operator bool() const { return Get() != nullptr; }
  bool operator==(const Ref& other) const { return Get() == other.Get(); }
  bool operator==(const T* other) const { return Get() == other; }

private:
  uint64_t m_handle = 0;
};

} // namespace orvane
