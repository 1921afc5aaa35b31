// The built library exports the names of the list, and the headers declare just these.
#include <gtest/gtest.h>

#include <fstream>
#include <iterator>
#include <map>
#include <set>
#include <string>

#ifdef _WIN32
#include <windows.h>
#else
#include <elf.h>
#endif

namespace {

// The listed names with their ordinals. A line is `name@bytes of its arguments @ordinal`.
std::map<std::string, int> listedNames() {
  std::ifstream file(PXLI_SOURCE_DIR "/exports/pxli.def");
  std::map<std::string, int> names;
  for (std::string word; file >> word;) {
    char at;
    // From `pxliName@8 @12` the word is `pxliName@8`, `at` takes the next @ and the map gets
    // pxliName with 12. Words that begin otherwise are passed over.
    if (word.starts_with("pxli")) file >> at >> names[word.substr(0, word.find('@'))];
  }
  return names;
}

// What a program that includes pxli.h can call.
std::set<std::string> declaredNames() {
  const std::string folder = PXLI_SOURCE_DIR "/include/";
  std::ifstream all(folder + "pxli.h");
  std::set<std::string> names;
  for (std::string included; all >> included;) {
    // An included name is still in its quotes here, which substr strips before the header is
    // opened.
    if (!included.starts_with("\"pxli/")) continue;
    std::ifstream header(folder + included.substr(1, included.size() - 2));
    for (std::string word; header >> word;) {
      // A declaration is found by the word PXLI_CALL with white space around it; the next word,
      // cut at its parenthesis, is the name. The check of the prefix skips other uses of the
      // macro.
      if (word == "PXLI_CALL" && header >> word && word.starts_with("pxli"))
        names.insert(word.substr(0, word.find('(')));
    }
  }
  return names;
}

#ifdef _WIN32

std::map<std::string, int> exportedNames() {
  // The library must already be loaded in this process. Addresses in its headers are relative to
  // the start of the loaded image, so adding them to `image` is enough.
  const auto* image = reinterpret_cast<const char*>(GetModuleHandleA("pxliq5-8.2.dll"));
  const auto* header =
      reinterpret_cast<const IMAGE_NT_HEADERS32*>(image + reinterpret_cast<const IMAGE_DOS_HEADER*>(image)->e_lfanew);
  const auto* exports = reinterpret_cast<const IMAGE_EXPORT_DIRECTORY*>(
      image + header->OptionalHeader.DataDirectory[IMAGE_DIRECTORY_ENTRY_EXPORT].VirtualAddress);
  const auto* texts = reinterpret_cast<const DWORD*>(image + exports->AddressOfNames);
  const auto* ordinals = reinterpret_cast<const WORD*>(image + exports->AddressOfNameOrdinals);
  std::map<std::string, int> names;
  // The table holds indices that start at 0, and Base turns them into ordinals: index 4 with Base
  // 1 is ordinal 5.
  for (DWORD i = 0; i < exports->NumberOfNames; ++i) names[image + texts[i]] = ordinals[i] + exports->Base;
  return names;
}

#else

std::map<std::string, int> exportedNames() {
  std::ifstream file(PXLI_LIBRARY, std::ios::binary);
  // The file is read as bytes, not loaded, so the offsets of sections within the file apply.
  const std::string elf{std::istreambuf_iterator<char>(file), {}};
  const auto* header = reinterpret_cast<const Elf64_Ehdr*>(elf.data());
  const auto* sections = reinterpret_cast<const Elf64_Shdr*>(elf.data() + header->e_shoff);
  std::map<std::string, int> names;
  for (int s = 0; s < header->e_shnum; ++s) {
    if (sections[s].sh_type != SHT_DYNSYM) continue;
    // sh_link of a symbol table is the index of the section with its names.
    const char* texts = elf.data() + sections[sections[s].sh_link].sh_offset;
    const auto* symbols = reinterpret_cast<const Elf64_Sym*>(elf.data() + sections[s].sh_offset);
    for (size_t i = 0; i < sections[s].sh_size / sizeof(Elf64_Sym); ++i) {
      // Undefined symbols are those that the library itself imports. ELF has no ordinals, and 0
      // marks that for the comparison.
      if (symbols[i].st_shndx != SHN_UNDEF) names[texts + symbols[i].st_name] = 0;
    }
  }
  return names;
}

#endif

TEST(Exports, AreTheListedNames) {
  const auto listed = listedNames(), exported = exportedNames();
  // The fixed count catches a list that was not found or only partly read, which the loops below
  // could not tell from a short one.
  EXPECT_EQ(listed.size(), 3898u);
  for (const auto& [name, ordinal] : listed) EXPECT_TRUE(exported.contains(name)) << name << " is missing";
  for (const auto& [name, ordinal] : exported) {
    const auto found = listed.find(name);
    if (found == listed.end()) {
      ADD_FAILURE() << name << " is not in the list";
    } else if (ordinal != 0) {
      EXPECT_EQ(ordinal, found->second) << name;
    }
  }
}

// Both directions are needed: a declared name without an export fails only when a program links,
// and an export without a declaration cannot be called through the headers.
TEST(Exports, AreTheDeclaredNames) {
  const auto declared = declaredNames();
  const auto exported = exportedNames();
  for (const auto& name : declared) EXPECT_TRUE(exported.contains(name)) << name << " is declared only";
  for (const auto& [name, ordinal] : exported) EXPECT_TRUE(declared.contains(name)) << name << " is exported only";
}

}  // namespace
