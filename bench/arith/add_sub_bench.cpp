#include "support/bench.h"

namespace pxli::bench {
namespace {

template <class T, class Call>
void binary(const char* name, int channels, PxliRoiSize size, Call call) {
  const size_t n = static_cast<size_t>(size.width) * size.height * channels;
  const int step = size.width * channels * static_cast<int>(sizeof(T));
  ratioToCopy(name, 2 * n * sizeof(T), n * sizeof(T),
              [=, a = pixels<T>(n), b = pixels<T>(n), c = pixels<T>(n)]() mutable {
                call(a.data(), step, b.data(), step, c.data(), step, size);
              });
}

const bool registered = [] {
  binary<Pxl8u>("Add_8u_C1RSfs/0", 1, fullHd, [](auto... a) { pxliAdd_8u_C1RSfs(a..., 0); });
  binary<Pxl8u>("Add_8u_C1RSfs/2", 1, fullHd, [](auto... a) { pxliAdd_8u_C1RSfs(a..., 2); });
  binary<Pxl8u>("Add_8u_C3RSfs/0", 3, fullHd, [](auto... a) { pxliAdd_8u_C3RSfs(a..., 0); });
  binary<Pxl8u>("Add_8u_AC4RSfs/0", 4, fullHd, [](auto... a) { pxliAdd_8u_AC4RSfs(a..., 0); });
  binary<Pxl16s>("Sub_16s_C1RSfs/0", 1, fullHd, [](auto... a) { pxliSub_16s_C1RSfs(a..., 0); });
  binary<Pxl16s>("Sub_16s_C1RSfs/2", 1, fullHd, [](auto... a) { pxliSub_16s_C1RSfs(a..., 2); });
  binary<Pxl32f>("Add_32f_C1R", 1, fullHd, [](auto... a) { pxliAdd_32f_C1R(a...); });
  binary<Pxl32f>("Add_32f_AC4R", 4, fullHd, [](auto... a) { pxliAdd_32f_AC4R(a...); });
  return true;
}();

}  // namespace
}  // namespace pxli::bench
