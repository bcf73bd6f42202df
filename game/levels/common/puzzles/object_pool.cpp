#include "game/levels/common/puzzles/object_pool.h"

ObjectPool::ObjectPool(engine::Scene& scene, std::string name)
    : scene_(scene), root_("obj_common_impl_pool_root_" + name) {
  scene_.Create(root_, engine::Kind::Group);  // hangs nowhere, so what waits in it is out of sight
}

ObjectPool::~ObjectPool() {
  for (const auto& [object, member] : members_) scene_.Delete(object);
  scene_.Delete(root_);
}

void ObjectPool::Define(const std::string& kind, engine::Kind object, const std::string& owner,
                        const engine::Changes& look) {
  kinds_[kind] = {object, owner, look, {}, 0};
}

std::string ObjectPool::Take(const std::string& kind, double for_seconds) {
  Kind& like = kinds_.at(kind);
  if (like.free.empty()) {
    const std::string made = root_ + "_" + kind + "_" + std::to_string(++like.made);
    scene_.Create(made, like.object, like.look);
    members_[made].kind = kind;
    like.free.push_back(made);
  }
  const std::string object = like.free.back();
  like.free.pop_back();
  scene_.Attach(object, like.owner);
  const int taken = ++members_[object].taken;
  if (for_seconds > 0)
    scene_.Wait(object, for_seconds).Then([this, object, taken] {
      if (members_[object].taken == taken) Return(object);
    });
  return object;
}

void ObjectPool::Return(const std::string& object) {
  const auto member = members_.find(object);
  if (member == members_.end() || scene_.ParentOf(object) == root_) return;
  scene_.Attach(object, root_);
  kinds_.at(member->second.kind).free.push_back(object);
}
