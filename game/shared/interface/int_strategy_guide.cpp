#include "game/shared/interface/int_strategy_guide.h"

#include "game/levels/common/port/port.h"
#include "game/shared/interface/interface.h"

namespace {

const string GUIDE = "assets/guide/guide";  // and the language, if it has one

}  // namespace

void int_strategy_guide::Read() {
  if (std::exchange(read_, true)) return;
  for (const string& language : {"_" + port.ios_lang(), string("_en"), string()}) {
    const auto file = engine.root / (GUIDE + language + ".json");
    if (std::filesystem::exists(file)) {
      book_ = GuideBook(file);
      return;
    }
  }
  Trace("The strategy guide has no file");
}

void int_strategy_guide::Show(int page) {
  Read();
  interface.ScreenOpens();
  page_ = book_.Has(page) ? page : GuideBook::CONTENTS;
  Lay();
  Appear();
}

Script int_strategy_guide::Hide() {
  co_await Vanish();
  if (port.inDevices()) engine.ReleaseResources();
}

// Several clicks in a row turn to the last page that was asked for.
Script int_strategy_guide::ShowPage(int page) {
  page_ = page;
  co_await look_.CloseLeaf();
  Lay();
}

void int_strategy_guide::Lay() {
  profile.strategy_guide_page = page_;
  if (page_ == GuideBook::CONTENTS) return look_.TOCShow(book_);
  const int number = page_ + 1;  // the contents are not counted
  if (page_ == GuideBook::BLANK)
    look_.EmptyShow(number);
  else
    look_.ShowGuidePage(book_.pages.at(page_ - 1), number);
}
