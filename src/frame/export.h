// Binds exported names to the bodies that do their work.
#pragma once

#include "pxli/types.h"

// Makes `name`, which a public header declares, an alias of a body. The declared type picks the body's template
// arguments, so the compiler checks every binding and names that behave alike share one body. Bodies live in an
// anonymous namespace.
#if defined(_WIN32) && !defined(_WIN64)
// The convention of exported functions is not that of bodies: the name is that of a function between them. Its symbol
// ends with the bytes of its arguments on the stack.
#define PXLI_EXPORT(name, ...)                                                                         \
  [[gnu::used]] static void bind_##name() {                                                            \
    using Entry = pxli::Entry<decltype(::name)>;                                                       \
    constexpr decltype(&::name) entry = Entry::call<__VA_ARGS__>;                                      \
    asm volatile(".globl _" #name "@%c1\n\t.set _" #name "@%c1, %c0" ::"i"(entry), "i"(Entry::bytes)); \
  }

namespace pxli {

template <class F>
struct Entry;
template <class R, class... A>
struct Entry<R PXLI_CALL(A...)> {
  static constexpr int bytes = (0 + ... + ((sizeof(A) + 3) & -4));
  // Callers align the stack to four bytes.
  template <R (*body)(A...)>
  [[gnu::force_align_arg_pointer]] static R PXLI_CALL call(A... a) {
    return body(a...);
  }
};

}  // namespace pxli
#else
#define PXLI_EXPORT(name, ...)                                           \
  [[gnu::used]] static void bind_##name() {                              \
    constexpr decltype(&::name) body = __VA_ARGS__;                      \
    asm volatile(".globl " #name "\n\t.set " #name ", %c0" ::"i"(body)); \
  }
#endif

// EXPORT(..., layout) for the layouts that most families have. Files bind their names with it:
//
//   #define EXPORT(type, layout) PXLI_EXPORT(pxliSum_##type##_##layout##R, sum<layout>)
//   PXLI_C1_C3_C4_AC4(EXPORT, 8u)
#define PXLI_C1_C3_AC4(EXPORT, ...) EXPORT(__VA_ARGS__, C1) EXPORT(__VA_ARGS__, C3) EXPORT(__VA_ARGS__, AC4)
#define PXLI_C1_C3_C4_AC4(EXPORT, ...) \
  PXLI_C1_C3_AC4(EXPORT, __VA_ARGS__)  \
  EXPORT(__VA_ARGS__, C4)

namespace pxli {

template <auto function, class T, class... More>
PxlResult inPlace(T* srcDst, int srcDstStep, PxliRoiSize roiSize, More... more) {
  return function(srcDst, srcDstStep, srcDst, srcDstStep, roiSize, more...);
}
template <auto function, class T, class... More>
PxlResult inPlace(const T* src, int srcStep, T* srcDst, int srcDstStep, PxliRoiSize roiSize, More... more) {
  return function(src, srcStep, srcDst, srcDstStep, srcDst, srcDstStep, roiSize, more...);
}
template <auto function, class Value, class T, class... More>
PxlResult inPlace(Value value, T* srcDst, int srcDstStep, PxliRoiSize roiSize, More... more) {
  return function(srcDst, srcDstStep, value, srcDst, srcDstStep, roiSize, more...);
}

}  // namespace pxli

// A function and its form in place, whose source is the destination, too.
#define PXLI_EXPORT_R_IR(name, Sfs, ...) \
  PXLI_EXPORT(name##R##Sfs, __VA_ARGS__) \
  PXLI_EXPORT(name##IR##Sfs, inPlace<name##R##Sfs>)
