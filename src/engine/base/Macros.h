#pragma once

// ENGINE_FOR_EACH(macro, a, b, c) expands to macro(a) macro(b) macro(c), for up to about 340 arguments.
//
// A macro can't call itself. So each step handles one argument and leaves the call for the others incomplete:
// ENGINE_FOR_EACH_NEXT ENGINE_PARENS only becomes a call when the preprocessor scans the result again, which
// ENGINE_EXPAND makes it do often enough.
#define ENGINE_FOR_EACH(macro, ...) __VA_OPT__(ENGINE_EXPAND(ENGINE_FOR_EACH_STEP(macro, __VA_ARGS__)))
#define ENGINE_FOR_EACH_STEP(macro, first, ...) macro(first) __VA_OPT__(ENGINE_FOR_EACH_NEXT ENGINE_PARENS(macro, __VA_ARGS__))
#define ENGINE_FOR_EACH_NEXT() ENGINE_FOR_EACH_STEP
#define ENGINE_PARENS ()

#define ENGINE_EXPAND(...) ENGINE_EXPAND4(ENGINE_EXPAND4(ENGINE_EXPAND4(ENGINE_EXPAND4(__VA_ARGS__))))
#define ENGINE_EXPAND4(...) ENGINE_EXPAND3(ENGINE_EXPAND3(ENGINE_EXPAND3(ENGINE_EXPAND3(__VA_ARGS__))))
#define ENGINE_EXPAND3(...) ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(__VA_ARGS__))))
#define ENGINE_EXPAND2(...) ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(__VA_ARGS__))))
#define ENGINE_EXPAND1(...) __VA_ARGS__

// Joins two names, after expanding them if they are macros.
#define ENGINE_CONCAT(a, b) ENGINE_CONCAT_(a, b)
#define ENGINE_CONCAT_(a, b) a##b
