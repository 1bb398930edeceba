// Arithmetic that is defined for every input: sums that wrap, conversions that stop at the type's ends.
#pragma once
#include <limits>
#include <type_traits>

namespace orvane {

template <class T> constexpr T WrapAdd(T a, T b) {
  using U = std::make_unsigned_t<T>;
  return static_cast<T>(static_cast<U>(static_cast<U>(a) + static_cast<U>(b)));
}

template <class T> constexpr T WrapSub(T a, T b) {
  using U = std::make_unsigned_t<T>;
  return static_cast<T>(static_cast<U>(static_cast<U>(a) - static_cast<U>(b)));
}

template <class T> constexpr T WrapMul(T a, T b) {
  using U = std::common_type_t<std::make_unsigned_t<T>, unsigned>;
  return static_cast<T>(static_cast<U>(a) * static_cast<U>(b));
}

// The nearest value that the target type holds; a fraction is cut off, NaN gives 0.
template <class To, class From> constexpr To Saturate(From value) {
  using Limits = std::numeric_limits<To>;
  if constexpr (std::is_floating_point_v<From>) {
    if (value >= static_cast<From>(Limits::max())) return Limits::max();
    if (value > static_cast<From>(Limits::min())) return static_cast<To>(value);
    return value <= static_cast<From>(Limits::min()) ? Limits::min() : To(0); // NaN compares with nothing
  } else {
    if (value > From(0) &&
        static_cast<std::make_unsigned_t<From>>(value) > static_cast<std::make_unsigned_t<To>>(Limits::max()))
      return Limits::max();
    if constexpr (std::is_signed_v<From>) {
      if (value < From(0)) {
        if constexpr (std::is_unsigned_v<To>)
          return To(0);
        else if (static_cast<long long>(value) < static_cast<long long>(Limits::min()))
          return Limits::min();
      }
    }
    return static_cast<To>(value);
  }
}

} // namespace orvane
