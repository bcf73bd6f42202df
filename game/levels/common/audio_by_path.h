#pragma once
// Sounds by their path under "assets/levels/", such as "common/audio/mus/aud_credits_mus", for those that lie outside
// the sound manager's folder. What is started here is listed by its type until it is stopped here.
#include <map>

#include "game/shared/stagehand.h"

enum class AudioType { Sfx, Env, Mus, Voc };  // effects, ambience, music, voices

class AudioByPath : public Stagehand {
 public:
  using Stagehand::Stagehand;

  // A loop that runs is not started again; music takes the place of other music.
  void PlayAudio(AudioType type, const string& path, bool loop = false, double fade = 0);
  void EnvPlay(const vector<string>& paths, double fade = 0);  // these ambiences and no others

  void StopAllEnv(const string& except = "") { StopAllBut(AudioType::Env, {except}); }
  void StopAllMus(const string& except = "") { StopAllBut(AudioType::Mus, {except}); }
  void StopAllVoc(const string& except = "") { StopAllBut(AudioType::Voc, {except}); }
  void StopAudio(AudioType type, const string& path, double fade = 0);
  void StopSound(const string& path, double fade = 0);

  bool PlaysMusicByPath() const;

 private:
  void StopAllBut(AudioType type, const vector<string>& kept);

  std::map<AudioType, vector<string>> audio_;
};
