/*
 * Carries a click on a level's button up to whoever listens to the panel. Click raises the
 * button's event with its LevelId; the panel's handler drops the id and raises its own event with
 * the button alone, so a listener reads the level from the button.
 */
#pragma once

#include "Game/Progress/Campaign/CampaingProgress.h"
#include "Packages/Panels/GenericPrefabSelectPanel.h"
#include "Packages/Services/IIdentificable.h"

namespace Vardun
{

/// The button of one level of a campaign: "Campaign/Level".
class LevelComponent final : public Engine::Component, public Orlamet::IIdentificable
{
public:
    Engine::Event<LevelComponent&, int> OnLevelClicked;
    int LevelId = 0;

    int Id() const override { return LevelId; }
    // Changes the number alone; text and picture follow with SetLevel.
    void SetId(int id) override { LevelId = id; }
    void SetLevel(Orlamet::ItemProgressState progressState);
    void Click() { OnLevelClicked(*this, LevelId); }

private:
    Engine::Ref<Engine::Image> Background;
    Engine::Ref<Engine::Label> LevelText;
    const Orlamet::ProgressStateBasedGraphic* ProgressBackground = nullptr;

    BOOST_DESCRIBE_CLASS(LevelComponent, (Engine::Component), (LevelId, Click), (),
                         (Background, LevelText, ProgressBackground))
};

/// A button for each level, at the level's own place.
class LevelsPanel final : public Orlamet::GenericPrefabSelectPanel<LevelComponent>
{
public:
    Engine::Event<LevelComponent&> OnLevelClick;

    void Init(std::vector<Level> levels);

private:
    void SetupPrefab(LevelComponent& button) override;
    void UpdatePrefab(LevelComponent& button) override;
    void OnLevelClicked(LevelComponent& sender, int) { OnLevelClick(sender); }

    // UpdatePrefab searches it by LevelId, so the ids must differ: with a doubled one, both
    // buttons would show the first level.
    std::vector<Level> m_Levels;

    BOOST_DESCRIBE_CLASS(LevelsPanel, (Orlamet::GenericPrefabSelectPanel<LevelComponent>), (), (), ())
};

}
