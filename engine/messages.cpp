#include "engine/messages.h"

#include "engine/trace.h"

namespace engine {

namespace {
template <class T>
T Or(const Value& value, T otherwise) {
  const T* held = std::get_if<T>(&value);
  return held ? *held : otherwise;
}
}  // namespace

bool Value::On() const { return Or(*this, false) || Or(*this, 0.0) != 0; }
double Value::Number() const { return Or(*this, false) ? 1 : Or(*this, 0.0); }
std::string Value::Text() const { return Or(*this, std::string()); }

const std::vector<Parameters>& Value::List() const {
  static const std::vector<Parameters> nothing;
  const auto* held = std::get_if<std::vector<Parameters>>(this);
  return held ? *held : nothing;
}

const Value& Read(const Parameters& parameters, const std::string& key) {
  static const Value nothing;
  auto place = parameters.find(key);
  return place == parameters.end() ? nothing : place->second;
}

Messages::Subscription Messages::Subscribe(const std::string& id, Receiver receiver) {
  Subscription subscription;
  subscription.receiver_ = std::make_shared<Receiver>(std::move(receiver));
  receivers_[id].push_back(subscription.receiver_);
  return subscription;
}

void Messages::Send(const std::string& id, const Parameters& parameters) {
  std::erase_if(receivers_[id], [](const auto& receiver) { return receiver.expired(); });
  const auto receivers = receivers_[id];  // a receiver may subscribe others, or end its own subscription
  for (const auto& each : receivers)
    if (auto receiver = each.lock()) trace_.Guard([&] { (*receiver)(parameters); });
}

}  // namespace engine
