#include "game/shared/object_params.h"

std::optional<Changes> GetObjParamsForSet(const engine::Scene& scene, const string& object) {
  if (!scene.Exists(object)) return {};
  const Object& o = scene.Get(object);
  Changes kept{.x = o.x,
               .y = o.y,
               .z = o.z,
               .scale_x = o.scale_x,
               .scale_y = o.scale_y,
               .angle = o.angle,
               .alpha = o.alpha,
               .colour = o.colour,
               .visible = o.visible,
               .input = o.input,
               .active = o.active,
               .drag = o.drag,
               .width = o.width,
               .height = o.height,
               .input_rect = o.input_rect.value_or(WHOLE),
               .crop = o.crop.value_or(WHOLE),
               .picture = o.picture,
               .blend = o.blend,
               .draw_x = o.draw_x,
               .draw_y = o.draw_y,
               .grid = o.grid,
               .mask = o.mask,
               .press = o.press,
               .release = o.release,
               .enter = o.enter,
               .leave = o.leave,
               .drag_start = o.drag_start,
               .dragging = o.dragging,
               .drop = o.drop,
               .end = o.end};
  if (o.kind != Kind::Text) return kept;

  (o.text.raw ? kept.raw_text : kept.text) = o.text.id;
  std::tie(kept.param0, kept.param1, kept.param2, kept.param3, kept.param4) = std::tuple_cat(o.text.params);
  kept.font = o.text.font;
  kept.font_size = o.text.size;
  kept.max_width = o.text.max_width;
  kept.outline = o.text.outline;
  kept.outline_colour = o.text.outline_colour;
  kept.text_offset_y = o.text.offset_y;
  kept.align = o.text.align;
  return kept;
}
