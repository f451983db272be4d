#pragma once

#include <string>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Game/Economy/Rewards/Views/RewardPrefab.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

/// The view for rewards or previews of a class, and of those that derive from it.
struct RewardPrefabEntry
{
    std::string RewardType;
    Engine::Ref<RewardPrefab> Prefab;

    BOOST_DESCRIBE_CLASS(RewardPrefabEntry, (), (RewardType, Prefab), (), ())
};

class IRewardPrefabService : public virtual Orlamet::IService
{
public:
    /// The template; none, and a log line, when there is no such view.
    virtual const RewardPrefab* GetRewardPrefab(const IRewardAmount& amount) const = 0;
};

/// "Settings/Rewards/Views", which is a service as well.
class RewardPrefabService final : public Engine::Asset, public IRewardPrefabService
{
public:
    std::vector<RewardPrefabEntry> Prefabs; // the first that fits counts

    const RewardPrefab* GetRewardPrefab(const IRewardAmount& amount) const override;

private:
    BOOST_DESCRIBE_CLASS(RewardPrefabService, (Engine::Asset), (Prefabs), (), ())
};

/// The same for previews: "Settings/Rewards/PreviewViews".
class RewardPreviewPrefabs final : public Engine::Asset
{
public:
    std::vector<RewardPrefabEntry> Prefabs;

    const RewardPrefab* GetRewardPrefab(const IRewardPreview& preview) const;

private:
    BOOST_DESCRIBE_CLASS(RewardPreviewPrefabs, (Engine::Asset), (Prefabs), (), ())
};

}
