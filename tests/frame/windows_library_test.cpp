// The library file as an application finds it.
#ifdef _WIN32

#include <gtest/gtest.h>
#include <windows.h>

#include <vector>

#include "pxli.h"

namespace {

// This program already holds the library; a copy of the file is really loaded and unloaded.
TEST(WindowsLibrary, LoadsResolvesAndLoadsAgain) {
  ASSERT_TRUE(CopyFileA(PXLI_LIBRARY, "copy.dll", FALSE));
  for (int round = 0; round < 2; ++round) {
    const HMODULE library = LoadLibraryA("copy.dll");
    ASSERT_NE(library, nullptr);
    const FARPROC byName = GetProcAddress(library, "pxliAdd_8u_C1RSfs");
    const FARPROC byOrdinal = GetProcAddress(library, MAKEINTRESOURCEA(145));
    ASSERT_NE(byName, nullptr);
    EXPECT_EQ(byName, byOrdinal);
    const Pxl8u a = 200, b = 100;
    Pxl8u sum = 0;
    const auto add = reinterpret_cast<decltype(&pxliAdd_8u_C1RSfs)>(reinterpret_cast<void*>(byOrdinal));
    // So often that the stack would run over if a call left its arguments there.
    int done = 0;
    for (int call = 0; call < 1'000'000; ++call) done += add(&a, 1, &b, 1, &sum, 1, {1, 1}, 1) == pxlOk;
    EXPECT_EQ(done, 1'000'000);
    EXPECT_EQ(sum, 150);
    EXPECT_TRUE(FreeLibrary(library));
    EXPECT_EQ(GetModuleHandleA("copy.dll"), nullptr);
  }
  DeleteFileA("copy.dll");
}

// function(a, b), called with the stack that many bytes lower.
extern "C" PxlResult callLower(int bytes, decltype(&pxliDCT8x8Fwd_16s_C1) function, const Pxl16s* a, Pxl16s* b);
asm(R"(
.text
_callLower:
  push %ebp
  mov %esp, %ebp
  sub 8(%ebp), %esp
  push 20(%ebp)
  push 16(%ebp)
  call *12(%ebp)
  leave
  ret
)");

TEST(WindowsLibrary, NeedsNoStackAlignedToMoreThanFourBytes) {
  const Pxl16s pixels[64] = {8};
  Pxl16s spectrum[64];
  for (int bytes = 0; bytes < 16; bytes += 4) {
    spectrum[0] = 0;
    EXPECT_EQ(callLower(bytes, pxliDCT8x8Fwd_16s_C1, pixels, spectrum), pxlOk);
    EXPECT_EQ(spectrum[0], 1);
  }
}

TEST(WindowsLibrary, TellsItsVersion) {
  std::vector<char> info(GetFileVersionInfoSizeA(PXLI_LIBRARY, nullptr));
  ASSERT_TRUE(GetFileVersionInfoA(PXLI_LIBRARY, 0, static_cast<DWORD>(info.size()), info.data()));
  void* value;
  UINT length;
  ASSERT_TRUE(VerQueryValueA(info.data(), "\\", &value, &length));
  const auto* fixed = static_cast<const VS_FIXEDFILEINFO*>(value);
  EXPECT_EQ(fixed->dwFileVersionMS, 0x80002u);
  EXPECT_EQ(fixed->dwFileVersionLS, 0x1043bu);
  ASSERT_TRUE(VerQueryValueA(info.data(), "\\StringFileInfo\\040904B0\\ProductVersion", &value, &length));
  EXPECT_STREQ(static_cast<const char*>(value), "8.2.1 (r44077)");
}

}  // namespace

#endif
