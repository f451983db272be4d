/*
 * Does the work that dungeon and promotion views have in common: switching objects by state,
 * making and destroying reward views, showing faction rules and loading icons. Reward views live
 * from Add until Clear, and RewardItems keeps the links to them in between. The other functions
 * keep nothing.
 */
#include "Game/Map/Dungeons/Screens/DungeonViews.h"

#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Cards/Screens/Stacks/CombatModifiersPanel.h"
#include "Game/Map/Dungeons/DungeonSettings.h"

namespace Vardun
{

ENGINE_TYPE(DungeonVisualState);

void DungeonVisualState::Apply(const std::vector<DungeonVisualState>& entries, DungeonState state)
{
    const auto entry = std::ranges::find(entries, state, &DungeonVisualState::State);
    if (entry == entries.end())
        return;
    for (const Engine::Ref<Engine::SceneObject>& object : entry->ActiveSceneObjects)
        object->SetActive(true);
    // Hiding comes last, so an object in both lists ends up hidden.
    for (const Engine::Ref<Engine::SceneObject>& object : entry->InactiveSceneObjects)
        object->SetActive(false);
}

void RewardItems::Add(const RewardPreviews& previews, const RewardPreviewPrefabs& prefabs, Engine::SceneObject& parent,
                      const Prepare& prepare)
{
    // A preview for which there is no prefab is passed over, so there may be fewer views than
    // previews.
    for (const std::shared_ptr<IRewardPreview>& preview : previews)
        if (const RewardPrefab* prefab = prefabs.GetRewardPrefab(*preview))
        {
            RewardPrefab& view = Engine::MakeCopy(*prefab, &parent);
            m_Views.emplace_back(&view);
            // Switched on first, so that both the preparation and SetReward meet an active view.
            view.Owner().SetActive(true);
            if (prepare)
                prepare(view);
            view.SetReward(*preview);
        }
}

void RewardItems::Clear()
{
    // The list is emptied before anything is destroyed, so a second call finds nothing to do.
    // Links that no longer name a view are skipped.
    for (const Engine::Ref<RewardPrefab>& view : std::exchange(m_Views, {}))
        if (view)
            Engine::Destroy(&view->Owner());
}

bool ShowHeroFactionModifiers(const DungeonSettings& dungeon, CombatModifiersPanel& panel)
{
    // A dungeon may lack a map, and a map an environment; both count as having no rules.
    const BattleEnvironmentSetup* environment = dungeon.DungeonMap ? dungeon.DungeonMap->BattleEnvironment : nullptr;
    if (environment && environment->HeroFactionModifiers)
        panel.Create(environment->GetHeroFactionModificators());
    else
        panel.Clear();
    // Asks the panel and not the settings, so rules that produce no entries also give false.
    return !panel.Instances().empty();
}

// The link is taken by reference and used again after the wait, so it must outlive the task. The
// image is a link of its own, which can be tested afterwards.
Engine::Task<> LoadIcon(const Engine::AssetLink<Engine::Sprite>& icon, Engine::Ref<Engine::Icon> image)
{
    if (!icon.HasPath())
        co_return;
    const Engine::Sprite* picture = co_await icon.Load();
    icon.Release(); // what was taken stays valid
    // The image may have gone during the load, or the load may have given nothing. Either way
    // nothing is changed.
    if (image && picture)
        image->SetPicture(picture);
}

}
