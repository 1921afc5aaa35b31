# The 32-bit Windows library pxliq5-8.2.dll. It imports from the core library and from the system's own ones only.

# Callers align the stack to four bytes.
add_compile_options(-mstackrealign)
add_link_options(-static)

# Exports what a definition file lists. Symbols end with the size of their arguments there, as name@N; the library
# exports the names alone, and dlltool writes the import library that gives them to callers' symbols.
function(export_plain_names target definitions)
  target_link_options(${target} PRIVATE -Wl,--kill-at ${definitions})
  add_custom_command(
    TARGET ${target} POST_BUILD
    COMMAND ${CMAKE_DLLTOOL} --kill-at --input-def ${definitions} --output-lib $<TARGET_LINKER_FILE:${target}>)
endfunction()

add_library(pxlcore SHARED src/core/core.cpp)
target_include_directories(pxlcore PRIVATE include src)
set_target_properties(pxlcore PROPERTIES PREFIX "" OUTPUT_NAME pxlcore-8.2)
export_plain_names(pxlcore ${CMAKE_SOURCE_DIR}/exports/pxlcore.def)

enable_language(RC)
list(FILTER sources EXCLUDE REGEX /core/)
set(present_exports ${CMAKE_BINARY_DIR}/pxli.def)
add_library(pxli SHARED ${sources} src/frame/version.rc)
set_target_properties(pxli PROPERTIES PREFIX "" OUTPUT_NAME pxliq5-8.2)
target_link_libraries(pxli PRIVATE pxlcore)
export_plain_names(pxli ${present_exports})

# The linker takes no export without a definition, and the list also has the names that are still to come.
file(GENERATE OUTPUT ${CMAKE_BINARY_DIR}/objects.txt CONTENT "$<JOIN:$<TARGET_OBJECTS:pxli>,\n>\n")
add_custom_command(
  TARGET pxli PRE_LINK
  COMMAND ${CMAKE_COMMAND} -DNM=${CMAKE_NM} -DLIST=${CMAKE_SOURCE_DIR}/exports/pxli.def
          -DOBJECTS=${CMAKE_BINARY_DIR}/objects.txt -DOUT=${present_exports}
          -P ${CMAKE_SOURCE_DIR}/cmake/presentExports.cmake)

# Debian has GoogleTest's sources; its libraries are for Linux.
add_subdirectory(/usr/src/googletest/googletest googletest EXCLUDE_FROM_ALL)
foreach(target gtest gtest_main)
  target_compile_options(${target} PRIVATE -w)
endforeach()
