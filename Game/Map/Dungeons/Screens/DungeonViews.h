#pragma once

#include "Engine/Content/AssetLink.h"
#include "Game/Economy/Rewards/Views/RewardPrefabService.h"
#include "Game/Map/Dungeons/DungeonData.h"

namespace Vardun
{

class CombatModifiersPanel;

// What the screens and rows of dungeons and promotions share.

/// What a view shows and hides in one state.
struct DungeonVisualState
{
    /// Only the first entry for the state counts; the objects of others stay as they are.
    static void Apply(const std::vector<DungeonVisualState>& entries, DungeonState state);

    DungeonState State{};
    std::vector<Engine::Ref<Engine::SceneObject>> ActiveSceneObjects;
    std::vector<Engine::Ref<Engine::SceneObject>> InactiveSceneObjects;

    BOOST_DESCRIBE_CLASS(DungeonVisualState, (), (State, ActiveSceneObjects, InactiveSceneObjects), (), ())
};

/// The views of the rewards that something promises.
class RewardItems
{
public:
    using Prepare = std::function<void(RewardPrefab&)>;

    /// Each view is prepared before it is filled.
    void Add(const RewardPreviews& previews, const RewardPreviewPrefabs& prefabs, Engine::SceneObject& parent,
             const Prepare& prepare = {});
    void Clear();

private:
    std::vector<Engine::Ref<RewardPrefab>> m_Views;
};

/// The factions that a dungeon favours or bars. False, and the panel is empty, when it has no such rules.
bool ShowHeroFactionModifiers(const DungeonSettings& dungeon, CombatModifiersPanel& panel);

/// The picture stays as it is when the link names none.
Engine::Task<> LoadIcon(const Engine::AssetLink<Engine::Sprite>& icon, Engine::Ref<Engine::Icon> image);

}
