/*
 * Finds the view for a reward or preview by its runtime class. Both lookups share one search
 * through a designer's list of type names, and a miss is logged with the class and the asset that
 * lacks it.
 */
#include "Game/Economy/Rewards/Views/RewardPrefabService.h"

#include "Engine/Types/Describe.h"
#include "Packages/Logging/ClassName.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

ENGINE_TYPE(RewardPrefabEntry);
ENGINE_TYPE(RewardPrefabService);
ENGINE_TYPE(RewardPreviewPrefabs);

namespace
{

const RewardPrefab* FirstFitting(const std::vector<RewardPrefabEntry>& entries, const std::type_info& shown,
                                 const Engine::Asset& owner)
{
    const Engine::Type* type = Engine::Types::Of(shown);
    // List order decides, since an entry also fits derived classes: one for a base class must
    // stand after those for its subclasses, or it hides them. Names that match no known type are
    // passed over.
    for (const RewardPrefabEntry& entry : entries)
        if (const Engine::Type* fitting = Engine::Types::Named(entry.RewardType); type && fitting && type->Is(*fitting))
            return entry.Prefab.Get();
    Orlamet::LogOf<RewardPrefabService>().Error("Missing ", Orlamet::ClassName(shown), " in ", owner.Name());
    return nullptr;
}

}

const RewardPrefab* RewardPrefabService::GetRewardPrefab(const IRewardAmount& amount) const
{
    return FirstFitting(Prefabs, typeid(amount), *this);
}

const RewardPrefab* RewardPreviewPrefabs::GetRewardPrefab(const IRewardPreview& preview) const
{
    return FirstFitting(Prefabs, typeid(preview), *this);
}

}
