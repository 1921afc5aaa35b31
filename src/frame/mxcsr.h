// The processor's floating-point control register (MXCSR).
#pragma once

#include <xmmintrin.h>

namespace pxli {

constexpr unsigned mxcsrRounding = 0x6000;  // a field of two bits; 0 is to nearest, all set is toward zero
constexpr unsigned mxcsrFlushToZero = 0x8000;
// Tiny numbers are no fault, even where the caller lets underflow trap.
constexpr unsigned mxcsrMaskUnderflow = 0x0800;
constexpr unsigned mxcsrMaskAll = 0x1f80;  // no exception traps
constexpr unsigned mxcsrInvalid = 0x0001;  // the flag that an operation without a result sets

inline bool roundsToNearest() { return (_mm_getcsr() & mxcsrRounding) == 0; }

// The compiler does not know that arithmetic depends on the control register and would move it across a switch. A call
// that it can neither inline nor reason about keeps the work inside.
template <class Work>
[[gnu::noinline]] auto runApart(Work& work) {
  asm volatile("" ::: "memory");
  return work();
}

// Runs `work` with the control bits in `mask` set to `bits`. Afterwards the caller's register is as it was.
template <class Work>
auto withMxcsr(unsigned bits, unsigned mask, Work work) {
  struct Restore {
    unsigned saved = _mm_getcsr();
    ~Restore() { _mm_setcsr(saved); }
  } caller;
  if ((caller.saved & mask) != bits) _mm_setcsr((caller.saved & ~mask) | bits);
  return runApart(work);
}

// For what may be saturated, infinite or no number without being a fault.
template <class Work>
auto withoutTraps(Work work) {
  return withMxcsr(mxcsrMaskAll, mxcsrMaskAll, work);
}

// Without traps, too: what doesn't fit the result is saturated.
template <class Work>
auto withRoundToNearest(Work work) {
  return withMxcsr(mxcsrMaskAll, mxcsrRounding | mxcsrMaskAll, work);
}

}  // namespace pxli
