/*
 * Chains three uses on one animation, wood, nails and hammer, where each enables the target of the
 * next.
 */
#include "game/levels/level/level_inv.h"
#include "game/shared/level.h"

void level_inv::BucketPart() {
  const string bucket = "anm_bucketpart_anm";
  In("bucketpart");
  Idle("wood", "aud_touch_small_wood", bucket, "idle_needdesks");
  Idle("nails", "aud_touch_small_wood", bucket, "idle_neednails");
  // After each of the first two uses the animation rests on the first frame of a clip for the
  // following stage; the third removes it, and the finished bucket takes its place.
  Use("wood")
      .Plays(bucket, "use_desks")
      .Leaves(bucket, "idle_neednails", 0)
      .End(IconBecomes(1))
      .Enables({"gfx_bucketpart_nails_zone"});
  Use("nails")
      .Plays(bucket, "use_nails")
      .Leaves(bucket, "use_hammer", 0)
      .End(IconBecomes(2))
      .Enables({"gfx_bucketpart_hammer_bucketpart_zone"});
  Use("hammer_bucketpart")
      .With("hammer")
      .Sounds("aud_use_hammer_bucketpart")
      .Plays(bucket, "use_hammer")
      .Removes({bucket})
      .Enables({"spr_bucketpart_bucket"})
      .Remarks();
  PickUp("bucket");
}
