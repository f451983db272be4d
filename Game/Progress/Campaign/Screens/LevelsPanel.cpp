/*
 * Fills the campaign's panel with a button for each level. Init keeps the levels and hands their
 * ids to the base panel; SetupPrefab and UpdatePrefab then match a button to its level by that id.
 */
#include "Game/Progress/Campaign/Screens/LevelsPanel.h"

#include "Game/Progress/Campaign/LevelDefinitions.h"

namespace Vardun
{

ENGINE_TYPE(LevelComponent);
ENGINE_TYPE(LevelsPanel);

void LevelComponent::SetLevel(Orlamet::ItemProgressState progressState)
{
    LevelText->SetText(Engine::Format("{0:00}", LevelId));
    Background->SetPicture(ProgressBackground->GetGraphic(progressState));
}

void LevelsPanel::Init(std::vector<Level> levels)
{
    // Kept before Create, since UpdatePrefab looks the levels up here.
    m_Levels = std::move(levels);
    std::vector<int> ids;
    for (const Level& level : m_Levels)
        ids.push_back(level.LevelId);
    Create(ids);
}

void LevelsPanel::SetupPrefab(LevelComponent& button)
{
    UpdatePrefab(button);
    // Done here and not in UpdatePrefab: a button that is used again would otherwise report a
    // click twice.
    button.OnLevelClicked.Add(this, &LevelsPanel::OnLevelClicked);
}

/// The button may have been another level's before, so it is placed anew.
void LevelsPanel::UpdatePrefab(LevelComponent& button)
{
    // The button's id must be one of those that Init gave to Create.
    const Level& level = *std::ranges::find(m_Levels, button.LevelId, &Level::LevelId);
    button.SetLevel(level.Progress.State());
    button.Owner().GetPlace().SetLocalPosition(level.Definition->InitLocalPosition);
}

}
