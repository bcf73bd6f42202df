#pragma once
// One frame, gathered as triangles before it is shown.
#include <SDL.h>

#include <array>
#include <memory>
#include <optional>
#include <vector>

#include "engine/object.h"
#include "engine/window/view.h"

namespace engine {

struct Texture {
  SDL_Texture* handle = nullptr;
  double width = 0, height = 0;
  bool opaque = false;  // nothing shows through it

  Texture(SDL_Texture* texture, const SDL_Surface& pixels) : handle(texture), width(pixels.w), height(pixels.h) {}
  Texture(const Texture&) = delete;
  Texture& operator=(const Texture&) = delete;
  ~Texture() { SDL_DestroyTexture(handle); }
};

struct DestroyTexture {
  void operator()(SDL_Texture* texture) const { SDL_DestroyTexture(texture); }
};

void Brighten(SDL_Surface& pixels, double gamma);  // as SDL_PIXELFORMAT_ARGB8888

struct Ink {
  Colour colour;
  double alpha = 1;
  Blend blend = Blend::Normal;
  bool operator==(const Ink&) const = default;
};

class Canvas {
 public:
  explicit Canvas(SDL_Renderer& renderer) : renderer_(renderer) {}

  // Takes the pixels, which may be missing: then there is no texture.
  std::unique_ptr<Texture> Upload(SDL_Surface* pixels);
  // Whether this frame still has time for what is only prepared.
  bool HasTime() const { return uploaded_ < MOST_UPLOADED; }

  void NextFrame(const View& view);
  // The pictures have the first brightness, the screen shows the second: another one takes longer.
  void Begin(double gamma, double shown_gamma);
  // Only there is anything painted from now on; all else stays as it was painted last. It begins black.
  void BeginPart(const Rect& field);
  // What follows is seen only there, and with an alpha below 1 as one picture, whose first part fills it.
  void SetClip(const std::optional<Rect>& field, double alpha = 1);
  void Fill(const Matrix& frame, const Rect& rect, const Ink& ink);
  // What flows moves by less than a pixel; all else is crisp.
  void Draw(const Texture& texture, const Matrix& frame, const Rect& rect, const Ink& ink, bool flows = false);
  // A picture on 4 x 4 points: its corners, `corner` pixels large, keep their look while the rest stretches.
  void DrawGrid(const Texture& texture, const Matrix& frame, const std::array<Point, 16>& points, Point corner,
                const Ink& ink);
  void Paint();                           // into the hidden half of the screen
  void Show();                            // what is painted
  void ForgetPaint() { sheet_.reset(); }  // the next frame must be painted whole
  bool KeepsPaint() const { return sheet_ != nullptr; }
  const View& GetView() const { return view_; }

 private:
  using Sheet = std::unique_ptr<SDL_Texture, DestroyTexture>;
  struct Batch {
    SDL_Texture* texture = nullptr;
    SDL_BlendMode blend = SDL_BLENDMODE_BLEND;
    SDL_Rect clip{};
    double clip_alpha = 1;
    std::size_t end = 0;  // its last quad is the one before

    bool SharesClip(const Batch& o) const { return clip_alpha == o.clip_alpha && SDL_RectEquals(&clip, &o.clip); }
  };
  void Quad(const Texture* picture, const std::array<SDL_FPoint, 4>& places, const std::array<SDL_FPoint, 4>& parts,
            const Ink& ink);
  SDL_Rect PixelsOf(const Rect& field) const;
  void TakeSheet();
  Sheet NewSheet(SDL_BlendMode blend) const;
  void ChangeClip(const Batch& ends, const Batch& begins);
  SDL_Texture* Brightened() const;
  SDL_FPoint Pixel(const Matrix& frame, Point point, bool flows = false) const;
  Uint8 Shade(double colour) const;

  SDL_Renderer& renderer_;
  View view_;
  double gamma_ = 1, shown_gamma_ = 1;
  static constexpr int MOST_UPLOADED = 500'000;
  int uploaded_ = 0;  // pixels, in this frame
  SDL_Rect clip_{}, part_{};
  double clip_alpha_ = 1;
  Sheet sheet_;       // what is painted stays here
  Sheet clip_sheet_;  // what lies in a clip with an alpha, one at a time
  Point sheet_size_;
  std::vector<Batch> batches_;
  std::vector<SDL_Vertex> corners_;  // four to a quad
  std::vector<int> indices_;
};

}  // namespace engine
