// What happens when a Windows process loads the library: it asks for the processor's features once, as installed core
// libraries expect. Nothing depends on the answer, and loading never fails here.
#ifdef _WIN32

#include <windows.h>

#include "core/core.h"

extern "C" BOOL WINAPI DllMain(HINSTANCE, DWORD reason, LPVOID) {
  if (reason == DLL_PROCESS_ATTACH) pxlGetEnabledCpuFeatures();
  return TRUE;
}

#endif
