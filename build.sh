#!/usr/bin/env bash
# Builds, shows, tests and measures the library; installs what is missing with the system's package manager.
set -euo pipefail
cd "$(dirname "$0")"

usage() {
  cat <<'TEXT'
./build.sh                         builds the library
./build.sh demo                    builds it and draws the example pictures into build/demo
./build.sh test [all|linux|sanitize|windows [FILTER]]
                                   builds and runs the tests, in all builds or in one
./build.sh bench [FILTER]          prints each benchmark as a ratio to what the machine can do
TEXT
}

root=()
[ "$(id -u)" = 0 ] || root=(sudo)

install() {
  echo "Installing $* ..."
  if [ -z "${updated:-}" ]; then
    "${root[@]}" apt-get update -qq
    updated=yes
  fi
  DEBIAN_FRONTEND=noninteractive "${root[@]}" apt-get install -y -qq --no-install-recommends "$@" >/dev/null
}

# need COMMAND-OR-PATH PACKAGE...: installs the packages where the first is missing. A path begins with a slash.
need() {
  command -v "$1" >/dev/null || [[ $1 == /* && -e $1 ]] || install "${@:2}"
}

needTools() {
  need g++ g++
  need cmake cmake
  need ninja ninja-build
  need ccache ccache
  need /usr/include/gtest/gtest.h libgtest-dev
  need /usr/include/benchmark/benchmark.h libbenchmark-dev
}

# build PRESET [TARGET]
build() {
  needTools
  cmake --preset "$1" -DCMAKE_COMPILE_WARNING_AS_ERROR="${CI:-off}" >/dev/null
  cmake --build "build/$1" --target "${2:-all}"
}

testLinux() {
  build "$1" pxli_tests
  "build/$1/pxli_tests" --gtest_brief=1 --gtest_filter="$2"
}

testWindows() {
  need i686-w64-mingw32-g++-posix g++-mingw-w64-i686-posix
  need /usr/src/googletest/googletest googletest
  if ! dpkg -s wine32-preloader >/dev/null 2>&1; then
    dpkg --print-foreign-architectures | grep -qx i386 || "${root[@]}" dpkg --add-architecture i386
    updated=
    install wine wine32-preloader
  fi
  need qemu-i386 qemu-user
  build windows pxli_tests
  (cd build/windows && ../../tests/run_windows.sh ./pxli_tests.exe --gtest_brief=1 --gtest_filter="$1")
}

runTests() {
  local filter=${2:-*}
  case ${1:-all} in
    linux) testLinux release "$filter" ;;
    sanitize) testLinux sanitize "$filter" ;;
    windows) testWindows "$filter" ;;
    all)
      runTests linux "$filter"
      runTests sanitize "$filter"
      runTests windows "$filter"
      ;;
    *) usage && exit 2 ;;
  esac
}

demo() {
  build release examples
  mkdir -p build/demo
  for example in examples/*.cpp; do
    # The comment at its top says what it shows. The names of its pictures follow in a line.
    sed -n 's|^// ||p; t; q' "$example"
    (cd build/demo && "../release/example_$(basename "$example" .cpp)") | xargs -d '\n' echo " "
  done
  echo "The pictures are in build/demo."
}

case ${1:-build} in
  build) build release pxli ;;
  demo) demo ;;
  test) runTests "${@:2}" ;;
  bench)
    build release pxli_bench
    build/release/pxli_bench --benchmark_filter="${2:-.}"
    ;;
  help) usage ;;
  *) usage && exit 2 ;;
esac
