/*
 * Keeps spare scene objects under a group that is not shown, hands them out by name and takes them
 * back. The records live in a Stock behind a shared pointer, because a delayed return can come
 * after the pool is gone. A kind must be told through obj_new before obj_prepare or obj_get uses
 * it, as at() throws for an unknown one.
 */
#include "game/levels/common/puzzles/object_pool.h"

ObjectPool::ObjectPool(engine::Engine& engine, const std::string& name)
    : stock_(std::make_shared<Stock>(Stock{engine.scene, "obj_common_impl_pool_root_" + name})) {
  if (engine.scene.Exists(stock_->root)) {
    engine.trace("ERROR: Pool.New >> " + name + " EXIST!!!");
    // Keeps destroy() from deleting the group, which belongs to the pool that had the name first.
    stock_->destroyed = true;
    return;
  }
  engine.scene.Create(stock_->root, engine::Kind::Group);  // hangs nowhere, so what waits in it is out of sight
}

ObjectPool::~ObjectPool() {
  // Sets the flag first, so that objects with a return under way are deleted by TakeBack when
  // their time comes.
  destroy();
  // Nobody is left who could give these back.
  for (const auto& [object, member] : stock_->members)
    if (member.out && !member.coming_back) stock_->scene.Delete(object);
}

void ObjectPool::obj_new(const std::string& kind, engine::Kind object, const std::string& owner,
                         const engine::Changes& look) {
  stock_->kinds[kind] = {object, owner, look, {}, 0};
}

void ObjectPool::obj_prepare(const std::string& kind, int count) {
  if (stock_->destroyed) return;
  Kind& like = stock_->kinds.at(kind);
  for (int i = 0; i < count; ++i) {
    const std::string made = stock_->root + "_" + kind + "_" + std::to_string(++like.made);
    stock_->scene.Create(made, like.object, like.look);
    stock_->scene.Attach(made, stock_->root);
    stock_->members[made] = {.kind = kind};
    like.free.push_back(made);
  }
}

std::string ObjectPool::obj_get(const std::string& kind, double return_time) {
  if (stock_->destroyed) return "";
  Kind& like = stock_->kinds.at(kind);
  if (like.free.empty()) obj_prepare(kind, 1);
  const std::string object = like.free.back();
  like.free.pop_back();
  if (!like.owner.empty()) stock_->scene.Attach(object, like.owner);
  Member& member = stock_->members[object];
  ++member.taken;
  member.out = true;
  if (return_time > 0) obj_put(object, return_time);
  return object;
}

void ObjectPool::obj_put(const std::string& object, double delay) {
  const auto member = stock_->members.find(object);
  // A second return is ignored; otherwise the object would be listed as free twice and handed out
  // to two takers.
  if (member == stock_->members.end() || !member->second.out) return;
  if (delay <= 0) return stock_->TakeBack(object);
  member->second.coming_back = true;
  // The count tells one loan from the next. If an object on its first loan is given back early and
  // taken again, taken is 2 when this timer ends, which no longer matches 1, and the new loan goes
  // on.
  stock_->scene.Wait(object, delay).Then([stock = stock_, object, taken = member->second.taken] {
    if (const Member& now = stock->members[object]; now.out && now.taken == taken) stock->TakeBack(object);
  });
}

void ObjectPool::destroy() {
  if (!std::exchange(stock_->destroyed, true)) stock_->scene.Delete(stock_->root);
}

void ObjectPool::Stock::TakeBack(const std::string& object) {
  Member& member = members[object];
  member.out = member.coming_back = false;
  if (destroyed) return scene.Delete(object);
  scene.Attach(object, root);
  kinds.at(member.kind).free.push_back(object);
}
