// References that may be kept over frames: a Ref reads as null once its object is gone.
#pragma once
#include <cstdint>
#include <unordered_map>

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
  friend class CopiedRefs;
  template <class T> friend class Ref;
  uint64_t Handle() const; // slot in the low half, generation in the high half; made on first use
  static const Referable* Resolve(uint64_t handle);

  mutable uint64_t m_handle = 0;
};

// While one of these stands, a group of objects is copied: a Ref that is copied meanwhile and points to an original of
// the group becomes one to its copy. So nobody has to name the references that a copy must move.
class CopiedRefs {
public:
  CopiedRefs() { s_current = this; }
  ~CopiedRefs() { s_current = nullptr; }
  CopiedRefs(const CopiedRefs&) = delete;
  CopiedRefs& operator=(const CopiedRefs&) = delete;

  void Expect(const Referable& original); // all of the group first
  void Arrive(const Referable& original, Referable& copy);

private:
  template <class T> friend class Ref;
  static uint64_t Moved(uint64_t handle) { return s_current ? s_current->HandleOfCopy(handle) : handle; }
  uint64_t HandleOfCopy(uint64_t handle) const;

  static inline CopiedRefs* s_current = nullptr;
  std::unordered_map<uint64_t, uint64_t> m_copies; // handles
};

template <class T> class Ref {
public:
  Ref() = default;
  Ref(const Ref& other) : m_handle(CopiedRefs::Moved(other.m_handle)) {}
  Ref(Ref&&) = default;
  Ref& operator=(const Ref&) = default;
  Ref& operator=(Ref&&) = default;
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
