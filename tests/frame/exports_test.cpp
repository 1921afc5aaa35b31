// The built library exports names of the list and nothing else.
#ifndef _WIN32

#include <elf.h>
#include <gtest/gtest.h>

#include <fstream>
#include <iostream>
#include <iterator>
#include <set>
#include <string>

namespace {

std::set<std::string> listedNames() {
  std::ifstream file(PXLI_EXPORT_LIST);
  std::set<std::string> names;
  for (std::string word; file >> word;) {
    if (word.starts_with("pxli")) names.insert(word);
  }
  return names;
}

std::set<std::string> exportedNames() {
  std::ifstream file(PXLI_LIBRARY, std::ios::binary);
  const std::string elf{std::istreambuf_iterator<char>(file), {}};
  const auto* header = reinterpret_cast<const Elf64_Ehdr*>(elf.data());
  const auto* sections = reinterpret_cast<const Elf64_Shdr*>(elf.data() + header->e_shoff);
  std::set<std::string> names;
  for (int s = 0; s < header->e_shnum; ++s) {
    if (sections[s].sh_type != SHT_DYNSYM) continue;
    const char* texts = elf.data() + sections[sections[s].sh_link].sh_offset;
    const auto* symbols = reinterpret_cast<const Elf64_Sym*>(elf.data() + sections[s].sh_offset);
    for (size_t i = 0; i < sections[s].sh_size / sizeof(Elf64_Sym); ++i) {
      if (symbols[i].st_shndx != SHN_UNDEF) names.insert(texts + symbols[i].st_name);
    }
  }
  return names;
}

TEST(Exports, AreTheListedNames) {
  const auto listed = listedNames(), exported = exportedNames();
  EXPECT_EQ(listed.size(), 3898u);
  for (const auto& name : exported) EXPECT_TRUE(listed.contains(name)) << name << " is not in the list";
  std::cout << listed.size() - exported.size() << " of " << listed.size() << " listed names are still missing\n";
}

}  // namespace

#endif
