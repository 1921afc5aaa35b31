# The 32-bit Windows library pxliq5-8.2.dll. It imports from the core library and from the system's own ones only.

# Callers align the stack to four bytes.
add_compile_options(-mstackrealign)
add_link_options(-static)

add_library(pxlcore SHARED src/core/core.cpp)
target_include_directories(pxlcore PRIVATE src)
set_target_properties(pxlcore PROPERTIES PREFIX "" OUTPUT_NAME pxlcore-8.2)

enable_language(RC)
list(FILTER sources EXCLUDE REGEX /core/)
set(present_exports ${CMAKE_BINARY_DIR}/pxli.def)
add_library(pxli SHARED ${sources} src/frame/version.rc)
set_target_properties(pxli PROPERTIES PREFIX "" OUTPUT_NAME pxliq5-8.2)
target_link_libraries(pxli PRIVATE pxlcore)
target_link_options(pxli PRIVATE ${present_exports})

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
