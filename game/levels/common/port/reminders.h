#pragma once
// A phone reminds a player who stays away: in the evening, after three days, and then ever more seldom.
#include "engine/phone.h"

// `now`: seconds after local midnight
std::vector<engine::LocalNotificationEntry> AbsenceReminders(int now);
int SecondsAfterMidnight();
