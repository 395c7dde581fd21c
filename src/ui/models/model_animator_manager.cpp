/*
 * Copies the animation table into a map by model number and answers questions about speed, length
 * and presence of a state. Speed and presence need the exact number, while length also accepts
 * numbers that contain an entry's digits. Until Init has loaded the table, each speed and length
 * is 1.
 */
#include "ui/models/model_animator_manager.h"

#include "config/vorn_data_manager.h"
#include "engine/core/checked.h"
#include "foundation/make_manager.h"
#include "model_animator_entity.pb.h"

namespace lordward {

template class ISingletonManager<ModelAnimatorManager>;

namespace {

const ModelAnimatorStateEntity* FindState(const ModelAnimatorControllerEntity& model,
                                          const std::string& name) {
    return Find(model.animatorspeedmap(), name);
}

float ValueOf(const ModelAnimatorStateEntity* state, const char* name) {
    const float* value = state ? Find(state->state(), name) : nullptr;
    return value ? *value : 1;
}

}  // namespace

ModelAnimatorManager::ModelAnimatorManager() = default;
// The header only declares the entry type, so the map's constructor and destructor are defined
// here, where the type is complete.
ModelAnimatorManager::~ModelAnimatorManager() = default;

void ModelAnimatorManager::Init() {
    auto table = VornDataManager::LoadAssetsData<ModelAnimatorEntity>(
        "ModelAnimator", VornDataManager::CLIENT_CONFIG_FILE_FORMAT);
    // Cleared before the check, so a failed load leaves no old entries.
    dic_.clear();
    if (table) dic_.insert(table->animatormap().begin(), table->animatormap().end());
}

float ModelAnimatorManager::GetAnimatorSpeed(int heroId, const std::string& state) const {
    const auto* model = Find(dic_, heroId);
    return ValueOf(model ? FindState(*model, state) : nullptr, "speed");
}

float ModelAnimatorManager::GetAnimatorLength(int heroId, const std::string& state) const {
    const std::string digits = std::to_string(heroId);
    // Entries are tried from the lowest number up, and the first that has the state wins: for
    // 10012, entry 100 goes before 1001.
    for (const auto& [id, model] : dic_) {
        if (digits.find(std::to_string(id)) == digits.npos) continue;
        if (const auto* found = FindState(model, state)) return ValueOf(found, "length");
    }
    return 1;
}

bool ModelAnimatorManager::HasAnimatorStateForName(int modelId, const std::string& state) const {
    const auto* model = Find(dic_, modelId);
    return model && FindState(*model, state);
}

}  // namespace lordward
