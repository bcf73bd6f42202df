#include "engine/window/stream.h"

#include <SDL.h>

#include <algorithm>

namespace engine {

namespace {
constexpr int PIECE = 4096;  // bytes that are decoded at a time
constexpr int SAMPLE_BYTES = 2;
}  // namespace

Stream::Stream(const std::filesystem::path& ogg, bool loop, double from)
    : converter_(nullptr, SDL_FreeAudioStream), loop_(loop) {
  if (ov_fopen(ogg.c_str(), &file_) != 0) return;
  const vorbis_info& form = *ov_info(&file_, -1);
  converter_.reset(SDL_NewAudioStream(AUDIO_S16SYS, static_cast<Uint8>(form.channels), static_cast<int>(form.rate),
                                      AUDIO_F32SYS, EARS, FREQUENCY));
  if (converter_) length_ = ov_time_total(&file_, -1);
  if (from > 0) ov_time_seek(&file_, from);
}

Stream::~Stream() { ov_clear(&file_); }

bool Stream::Read(std::span<float> samples) {
  const int wanted = static_cast<int>(samples.size_bytes());
  while (SDL_AudioStreamAvailable(converter_.get()) < wanted && Decode()) {
  }
  const int got = std::max(SDL_AudioStreamGet(converter_.get(), samples.data(), wanted), 0);
  std::ranges::fill(samples.subspan(static_cast<std::size_t>(got) / sizeof(float)), 0.0F);
  return got == wanted;
}

// False when there is no more.
bool Stream::Decode() {
  char piece[PIECE];
  long bytes = ov_read(&file_, piece, PIECE, 0, SAMPLE_BYTES, 1, nullptr);
  if (bytes == 0 && loop_ && ov_pcm_seek(&file_, 0) == 0)
    bytes = ov_read(&file_, piece, PIECE, 0, SAMPLE_BYTES, 1, nullptr);
  if (bytes > 0) return SDL_AudioStreamPut(converter_.get(), piece, static_cast<int>(bytes)) == 0;
  if (bytes == OV_HOLE) return true;  // a damaged place is left out
  SDL_AudioStreamFlush(converter_.get());
  return false;
}

}  // namespace engine
