/*
 * Covers the way from a text key to placed letters: tables are loaded from files, parameters
 * filled in, and the result broken into lines and measured. Expected widths are taken from
 * Texts::Width itself, so the cases do not hang on the measures of a font. A raw look uses its id
 * as the text and needs no table.
 */
#include "engine/texts.h"

#include <gmock/gmock.h>

#include "tests/temporary_folder.h"

using namespace engine;
using testing::ElementsAre;
using testing::HasSubstr;

TEST(Texts, BreakIntoLinesThatFit) {
  const double word = Texts::Width("mechanical", 20);
  // A width of 0 sets no limit. Spaces at a break vanish while those inside a line stay, markup
  // takes no room, and a word that is too long is cut. Even a width of 1 leaves one letter on each
  // line, and an empty text has no lines, hence no height.
  const struct {
    const char* text;
    double max_width;
    std::vector<std::string> lines;
  } cases[] = {
      {"a mechanical mouse", 0, {"a mechanical mouse"}},
      {"a mechanical mouse", word, {"a", "mechanical", "mouse"}},
      {"a  mechanical   mouse", 1.5 * word, {"a  mechanical", "mouse"}},
      {"one\n\ntwo\n", word, {"one", "", "two", ""}},
      {"mechanicalmechanical", word, {"mechanical", "mechanical"}},
      {"<color r='1' g='0.5' b='0'>mechanical</color> < mouse", word, {"mechanical", "< mouse"}},
      {"жук", 1, {"ж", "у", "к"}},
      {"", word, {}},
  };
  Texts texts;
  for (const auto& each : cases) {
    const TextLook look{.id = each.text, .raw = true, .size = 20, .max_width = each.max_width};
    EXPECT_EQ(texts.Lines(look), each.lines) << each.text;
    EXPECT_EQ(texts.Measure(look).height, each.lines.size() * Texts::LineHeight(20)) << each.text;
  }
}

TEST(Texts, PlaceTheirLettersAsMeasured) {
  Texts texts;
  TextLook look{.id = "Wide\n<color r='1' g='0.5' b='0'>i</color>.", .raw = true, .size = 20, .align = Align::Right};
  const auto letters = texts.Letters(look);
  // Four letters of "Wide", the "i" and the full stop: neither the line break nor the tags count.
  ASSERT_EQ(letters.size(), 6u);
  EXPECT_EQ(letters[4].colour, (Colour{1, 0.5, 0}));
  EXPECT_FALSE(letters[5].colour);
  EXPECT_EQ(letters[4].y, Texts::LineHeight(20));
  EXPECT_DOUBLE_EQ(letters[1].x, Texts::Width("W", 20));
  // The short second line ends where the wide first one does, since the text is aligned to the
  // right.
  EXPECT_DOUBLE_EQ(letters[5].x + letters[5].width, texts.Measure(look).width);
  EXPECT_DOUBLE_EQ(Texts::Width("Wide", 40), 2 * texts.Measure(look).width);
}

TEST(Texts, FillInParametersOnce) {
  Texts texts;
  texts.Add("greeting", "{0}, {1} of {4}{5}");
  // A "{1}" that came in as a parameter is not filled in again, and "{5}" stays because the list
  // ends at index 4.
  EXPECT_EQ(texts.Shown({.id = "greeting", .params = {"{1}", "Ann", "", "", "9"}}), "{1}, Ann of 9{5}");
  EXPECT_EQ(texts.Shown({.id = "{0}", .raw = true, .params = {"no"}}), "{0}");
}

TEST(Texts, ComeFromFilesAndFolders) {
  TemporaryFolder folder;
  folder.Write("strings.json", R"({"str_key": "A key", "str_boat": "Лодка"})");
  folder.Write("more/rooms.json", R"({"str_room": "A room"})");
  folder.Write("more/notes.txt", "no table");
  Texts texts;
  // A name stands for a table or a whole folder. A path that does not exist and a table loaded
  // twice are both accepted.
  for (const char* path : {"strings", "more", "missing", "strings"}) texts.Load(folder.path / path);
  EXPECT_EQ(texts.Get("str_boat"), "Лодка");
  EXPECT_TRUE(texts.Has("str_room"));
  EXPECT_EQ(texts.Get("str_typo"), "str_typo");
  EXPECT_THAT(texts.Missing(), ElementsAre("str_typo"));
}

TEST(Texts, SayWhichFileIsWrong) {
  const struct {
    const char *content, *complaint;
  } cases[] = {
      {R"({"str_key": "Another key"})", "strings.json"},
      {R"({"str_a": "one", "str_a": "two"})", "str_a"},
      {R"({"str_a": 1})", "str_a"},
      {R"(["str_a"])", "object"},
      {R"({"str_a": )", "parse error"},
  };
  TemporaryFolder folder;
  const std::string strings = folder.Write("strings.json", R"({"str_key": "A key"})");
  for (const auto& each : cases) {
    folder.Write("other.json", each.content);
    Texts texts;
    texts.Load(folder.path / "strings");
    try {
      texts.Load(folder.path / "other");
      ADD_FAILURE() << "taken: " << each.content;
    } catch (const std::exception& e) {
      EXPECT_THAT(e.what(), AllOf(HasSubstr("other.json"), HasSubstr(each.complaint)));
    }
  }
}
