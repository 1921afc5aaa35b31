#!/usr/bin/env bash
# Runs tests that were built for Windows, in the current folder: by Wine, and where the kernel does not start 32-bit
# programs, by an emulator.
set -euo pipefail
export WINEPREFIX=$PWD/wine WINEDEBUG=-all

if /lib/ld-linux.so.2 --version >/dev/null 2>&1; then
  exec wine "$@"
fi

# The emulator is registered in a namespace, so that nothing but this script and what it starts can see it.
if [ -z "${registered:-}" ]; then
  registered=yes exec unshare --user --map-root-user --mount "$0" "$@"
fi
if ! mount -t binfmt_misc none /proc/sys/fs/binfmt_misc 2>/dev/null; then
  echo "THE WINDOWS TESTS WERE BUILT, BUT NOT RUN: this machine cannot start 32-bit programs."
  exit
fi
echo ':i386:M::\x7fELF\x01::/usr/bin/qemu-i386:' >/proc/sys/fs/binfmt_misc/register

# Wine's preloader has a segment far below the others, and the emulator gives away none of the memory between them. The
# segment is not needed: in this copy it is empty.
preloader=/usr/lib/wine/wine-preloader.static
{ head -c 52 $preloader && printf '\0' && tail -c +54 $preloader; } >preloader
chmod +x preloader
mount --bind preloader $preloader

# Services that no test needs, and that crash in the emulator now and then.
services=services.exe,explorer.exe,plugplay.exe,winedevice.exe,svchost.exe
export WINEDLLOVERRIDES=$services,winemenubuilder.exe,winedbg.exe=
wineboot

export GTEST_TOTAL_SHARDS=4
parts=()
for part in 0 1 2 3; do
  GTEST_SHARD_INDEX=$part wine "$@" &
  parts+=($!)
done
for part in "${parts[@]}"; do wait "$part"; done
