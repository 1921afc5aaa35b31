// Binds exported names to the bodies that do their work.
#pragma once

#if defined(_WIN32) && !defined(_WIN64)
#define PXLI_SYMBOL(name) "_" #name
#else
#define PXLI_SYMBOL(name) #name
#endif

// Makes `name`, which a public header declares, an alias of a body. The declared type picks the body's template
// arguments, so the compiler checks every binding and names that behave alike share one body. Bodies live in an
// anonymous namespace.
#define PXLI_EXPORT(name, ...)                                                                   \
  [[gnu::used]] static void bind_##name() {                                                      \
    constexpr decltype(&::name) body = __VA_ARGS__;                                              \
    asm volatile(".globl " PXLI_SYMBOL(name) "\n\t.set " PXLI_SYMBOL(name) ", %c0" ::"i"(body)); \
  }
