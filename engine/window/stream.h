#pragma once
// A sound file that is decoded while it plays: however long it lasts, it takes a few hundred kilobytes.
#include <vorbis/vorbisfile.h>

#include <filesystem>
#include <memory>
#include <span>

struct _SDL_AudioStream;

namespace engine {

class Stream {
 public:
  static constexpr int FREQUENCY = 44100, EARS = 2;

  Stream(const std::filesystem::path& ogg, bool loop, double from = 0);  // seconds
  ~Stream();
  Stream(const Stream&) = delete;
  Stream& operator=(const Stream&) = delete;

  double Length() const { return length_; }  // seconds; 0 when it cannot be read
  // The next samples, for one ear after the other. False when the sound ended in them; the rest is silent.
  bool Read(std::span<float> samples);

 private:
  bool Decode();

  OggVorbis_File file_{};
  std::unique_ptr<_SDL_AudioStream, void (*)(_SDL_AudioStream*)> converter_;  // from the file's form to the mixer's
  double length_ = 0;
  bool loop_;
};

}  // namespace engine
