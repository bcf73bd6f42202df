#include "game/levels/level/mg_trails/trail_maps.h"

namespace trails {

namespace {

const Map WELL_AND_FIRE{
    .start = {2, 10},
    .rows = {{},
             {8},
             {8, 11},
             {4, 7, 10},
             {2, 3, 5, 6, 8, 9, 10},
             {3, 6, 10, 11},
             {3, 5, 6, 8, 9, 11},
             {3, 4, 6, 9, 10},
             {3, 6, 8, 9, 11},
             {2, 3, 6, 7, 11}},
    .pairs =
        {
            {{.name = "item_bucket", .cell = {2, 5}},
             {.cell = {4, 4},
              .use = "use_bucket",
              .use_sound = "aud_mg_trails_well",
              .need = "idle_well",
              .need_sound = "aud_mg_trails_touch_well",
              .walkable_after = false}},
            {{.name = "item_bucket_water", .cell = {4, 4}, .hidden = true, .walkable_after = false},
             {.cell = {8, 9}, .use = "use_aqua", .use_sound = "aud_mg_trails_use_bucket", .standing = "static_fire"}},
            {{.name = "item_secateurs", .cell = {11, 10}},
             {.cell = {8, 7},
              .use = "use_secator",
              .use_sound = "aud_mg_trails_secateurs",
              .need = "idle_bash",
              .need_sound = "aud_mg_trails_trees"}},
            {{.name = "item_key", .cell = {8, 7}},
             {.cell = {11, 6},
              .use = "use_key",
              .use_sound = "aud_mg_trails_key",
              .need = "idle_castle",
              .need_sound = "aud_mg_trails_home",
              .walkable_after = false}},
            {{.name = "item_hay", .cell = {11, 6}, .hidden = true, .walkable_after = false},
             {.cell = {8, 3}, .use = "use_hay", .use_sound = "aud_mg_trails_hay", .standing = "static_horse"}},
            {{.name = "item_planks", .cell = {8, 2}, .drawn_at = {-11, 16}, .walkable_after = false},
             {.cell = {10, 4}, .use = "use_planking", .use_sound = "aud_mg_trails_boards"}},
        },
};

const Map CART_AND_DOG{
    .start = {2, 10},
    .rows = {{},
             {},
             {7, 8, 11},
             {5, 6, 8, 10},
             {2, 5, 9, 10},
             {2, 5, 6, 7, 9, 10, 11, 12},
             {2, 8},
             {2, 5, 6, 7, 9, 10},
             {3, 4, 5, 8, 9, 11},
             {2}},
    .pairs =
        {
            {{.name = "item_wheel", .cell = {2, 5}},
             {.cell = {5, 8},
              .use = "use_wheel",
              .use_sound = "aud_mg_trails_wheel",
              .need = "idle_cart",
              .need_sound = "aud_mg_trails_cart"}},
            {{.name = "item_pick", .cell = {11, 9}},
             {.cell = {5, 4},
              .use = "use_pick",
              .use_sound = "aud_mg_trails_pick",
              .need = "idle_stone",
              .need_sound = "aud_mg_trails_stone"}},
            {{.name = "item_bone", .cell = {12, 6}},
             {.cell = {10, 4}, .use = "use_bone", .use_sound = "aud_mg_trails_bone", .standing = "static_dog"}},
        },
};

const Map BANDIT_AND_CLIFF{
    .start = {2, 9},
    .rows = {{},
             {},
             {4, 6, 7, 8, 11},
             {2, 3, 5, 8, 10},
             {2, 6, 7, 9, 10},
             {2, 3, 5, 6, 10},
             {4, 5, 7, 8, 10},
             {3, 8, 10},
             {2, 3, 4, 6, 8},
             {4, 5, 8, 9, 10}},
    .pairs =
        {
            {{.name = "item_shovel", .cell = {6, 9}, .z = 4},
             {.cell = {4, 3},
              .use = "use_shovel",
              .use_sound = "aud_mg_trails_shovel",
              .need = "idle_land",
              .need_sound = "aud_mg_trails_ground"}},
            {{.name = "item_gold", .cell = {4, 3}},
             {.cell = {5, 7},
              .use = "use_gold",
              .use_sound = "aud_mg_trails_gold",
              .need = "idle_bandit",
              .need_sound = "aud_mg_trails_man",
              .standing = "static_bandit"}},
            {{.name = "item_saw", .cell = {10, 10}},
             {.cell = {6, 3},
              .use = "use_saw",
              .use_sound = "aud_mg_trails_saw",
              .need = "idle_log",
              .need_sound = "aud_mg_trails_log"}},
            {{.name = "item_stairs", .cell = {10, 8}},
             {.cell = {10, 4}, .use = "use_stairs", .use_sound = "aud_mg_trails_ladder"}},
        },
};

}  // namespace

const Map& MapOf(int map_number) {
  return map_number == 1 ? WELL_AND_FIRE : map_number == 2 ? CART_AND_DOG : BANDIT_AND_CLIFF;
}

}  // namespace trails
