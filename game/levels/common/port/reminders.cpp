/*
 * Works out how many seconds from now each reminder is due, so that it falls at seven in the
 * evening.
 */
#include "game/levels/common/port/reminders.h"

#include <ctime>

namespace {

constexpr int MINUTE = 60, HOUR = 60 * MINUTE, DAY = 24 * HOUR;
constexpr int EVENING = 19 * HOUR;
constexpr int DAYS_AWAY[] = {3, 6, 9, 30, 60, 90};

}  // namespace

std::vector<engine::LocalNotificationEntry> AbsenceReminders(int now) {
  // Past seven, the next evening is tomorrow's: at 20:00 this is 68400 - 72000 + 86400 = 82800, or
  // 23 hours, and the first reminder comes after three days and 23 hours.
  const int until_evening = EVENING - now + (now <= EVENING ? 0 : DAY);
  std::vector<engine::LocalNotificationEntry> reminders;
  for (const int days : DAYS_AWAY) {
    const std::string type = "absence_game_" + std::to_string(days);
    reminders.push_back({.type = type, .time = days * DAY + until_evening, .header = type});
  }
  return reminders;
}

int SecondsAfterMidnight() {
  const std::time_t now = std::time(nullptr);
  std::tm local{};
  localtime_r(&now, &local);
  return local.tm_hour * HOUR + local.tm_min * MINUTE + local.tm_sec;
}
