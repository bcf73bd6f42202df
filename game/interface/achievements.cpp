// Being built: nothing is counted yet.
#include "game/interface/achievements.h"

void AchievementsEngine::GetAchievement(const string&) {}
void AchievementsEngine::StartMgAchievements(const string&) {}
void AchievementsEngine::CountSkipMgAchievement() {}
void AchievementsEngine::ShowMgAchievements() {}
void AchievementsEngine::StartHoAchievements(const string&) {}
void AchievementsEngine::CountTaskHoAchievement() {}
void AchievementsEngine::CountHintHoAchievement() {}
void AchievementsEngine::StopHoAchievements() {}
void AchievementsEngine::ShowHoAchievements() {}
void AchievementsEngine::ForgetAttempts(const string&) {}
void AchievementsEngine::SaveAchievementsTimers(const string&) {}
