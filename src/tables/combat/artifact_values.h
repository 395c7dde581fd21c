// The attributes that an artifact gives to its wearer, and the costs of strengthening it. Panels and the
// server both count with these functions, so that their numbers agree.
#pragma once

#include "artifact_entity.pb.h"
#include "artifact_grade_entity.pb.h"
#include "artifact_level_entity.pb.h"
#include "artifact_quality_entity.pb.h"
#include "artifact_star_entity.pb.h"

namespace lordward {

// The table rows for an artifact's present state. Without a star row the artifact has no stars.
struct ArtifactRows {
    const ArtifactEntity* row = nullptr;
    const ArtifactGradeEntity* grade = nullptr;
    const ArtifactStarEntity* star = nullptr;
};

// The artifact's own attributes at a level, without talents.
inline google::protobuf::RepeatedPtrField<BaseEntity_AddBattleProp> GetArtifactValues(
    const ArtifactRows& rows, int level) {
    google::protobuf::RepeatedPtrField<BaseEntity_AddBattleProp> values;
    if (!rows.row || !rows.grade) return values;
    for (const auto& base : rows.row->basebattleprop()) {
        float value = base.value();
        for (const auto& growth : rows.row->addbattleprop()) {
            if (growth.attr() == base.attr()) value += growth.value() * static_cast<float>(level);
        }
        value *= static_cast<float>(rows.grade->gradeadditionratio()) / 1000;
        if (rows.star && rows.star->battlepropratio() > 1)
            value += value * (rows.star->battlepropratio() - 1);
        BaseEntity_AddBattleProp& entry = *values.Add();
        entry.set_attr(base.attr());
        entry.set_value(value);
    }
    return values;
}

// Costs and yields depend on the quality and on a level.
inline int ScaleArtifactAmount(int amount, const ArtifactQualityEntity& quality,
                               const ArtifactLevelEntity& level) {
    return static_cast<int>(static_cast<float>(quality.qualityratio()) / 1000 * static_cast<float>(amount) *
                            (static_cast<float>(level.strengthenratio()) / 1000));
}

}  // namespace lordward
