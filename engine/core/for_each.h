// ORVANE_FOR_EACH(macro, a, b, c) becomes macro(a) macro(b) macro(c), for up to 340 arguments.
#pragma once

#define ORVANE_FOR_EACH(macro, ...) __VA_OPT__(ORVANE_EXPAND(ORVANE_FOR_EACH_STEP(macro, __VA_ARGS__)))

// A macro cannot call itself, so each step leaves the next one half written, and every expansion finishes one more.
#define ORVANE_FOR_EACH_STEP(macro, first, ...)                                                                        \
  macro(first) __VA_OPT__(ORVANE_FOR_EACH_AGAIN ORVANE_PARENTHESES(macro, __VA_ARGS__))
#define ORVANE_FOR_EACH_AGAIN() ORVANE_FOR_EACH_STEP
#define ORVANE_PARENTHESES ()
#define ORVANE_EXPAND(...) ORVANE_EXPAND1(ORVANE_EXPAND1(ORVANE_EXPAND1(ORVANE_EXPAND1(__VA_ARGS__))))
#define ORVANE_EXPAND1(...) ORVANE_EXPAND2(ORVANE_EXPAND2(ORVANE_EXPAND2(ORVANE_EXPAND2(__VA_ARGS__))))
#define ORVANE_EXPAND2(...) ORVANE_EXPAND3(ORVANE_EXPAND3(ORVANE_EXPAND3(ORVANE_EXPAND3(__VA_ARGS__))))
#define ORVANE_EXPAND3(...) ORVANE_EXPAND4(ORVANE_EXPAND4(ORVANE_EXPAND4(ORVANE_EXPAND4(__VA_ARGS__))))
#define ORVANE_EXPAND4(...) __VA_ARGS__
