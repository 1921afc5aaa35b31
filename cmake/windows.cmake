# The 32-bit Windows library pxliq5-8.2.dll. It imports from the core library and from the system's own ones only.

add_link_options(-static)

# Exports what the target's list holds. Symbols end with the size of their arguments there, as name@N; the library
# exports the names alone, and dlltool writes the import library that gives them to callers' symbols.
function(export_plain_names target)
  set(definitions ${CMAKE_SOURCE_DIR}/exports/${target}.def)
  target_sources(${target} PRIVATE ${definitions})
  target_link_options(${target} PRIVATE -Wl,--kill-at)
  add_custom_command(
    TARGET ${target} POST_BUILD
    COMMAND ${CMAKE_DLLTOOL} --kill-at --input-def ${definitions} --output-lib $<TARGET_LINKER_FILE:${target}>)
endfunction()

add_library(pxlcore SHARED src/core/core.cpp)
target_include_directories(pxlcore PRIVATE include src)
set_target_properties(pxlcore PROPERTIES PREFIX "" OUTPUT_NAME pxlcore-8.2)
export_plain_names(pxlcore)
install(TARGETS pxlcore)

enable_language(RC)
list(FILTER sources EXCLUDE REGEX /core/)
add_library(pxli SHARED ${sources} src/frame/version.rc)
set_target_properties(pxli PROPERTIES PREFIX "" OUTPUT_NAME pxliq5-8.2)
target_link_libraries(pxli PRIVATE pxlcore)
# The functions that callers enter align the stack, see frame/export.h. By default, all do that here.
target_compile_options(pxli PRIVATE -mno-stackrealign)
export_plain_names(pxli)

# Debian has GoogleTest's sources; its libraries are for Linux.
add_subdirectory(/usr/src/googletest/googletest googletest EXCLUDE_FROM_ALL)
foreach(target gtest gtest_main)
  target_compile_options(${target} PRIVATE -w)
endforeach()
