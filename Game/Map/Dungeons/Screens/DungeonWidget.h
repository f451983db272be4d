/*
 * Declares the row of a dungeon, which the panels fill through SetData and reuse for other
 * dungeons. It keeps a pointer to the dungeon, the reward views made for it and the running
 * celebration. The pointer decides whether the row is visible, and the other two are renewed
 * whenever the data is shown.
 */
#pragma once

#include "Engine/Tasks/Waits.h"
#include "Engine/UI/Button.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Map/Dungeons/Screens/DungeonViews.h"
#include "Packages/Screens/ScreenWidget.h"

namespace Orlamet
{
class ProgressBar;
}

namespace Vardun
{

class CurrencyChangeView;
class IDungeonService;

/// What a row shows for one class only.
struct DungeonVisual
{
    // The type is qualified because the member takes over its name inside this struct.
    Vardun::DungeonClass DungeonClass{};
    std::vector<Engine::Ref<Engine::SceneObject>> Visuals;

    BOOST_DESCRIBE_CLASS(DungeonVisual, (), (DungeonClass, Visuals), (), ())
};

/// The row of one dungeon.
class DungeonWidget final : public Orlamet::ScreenWidget, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

    /// None hides the row.
    void SetData(const DungeonData* dungeon);

    void OpenDungeon();
    void UnlockDungeon();
    /// Shows its details.
    void OpenDungeonMainScreen();

private:
    Engine::Task<> OnSetupBeforeShow() override;
    // The data behind the same pointer may have changed since the last show, so the row is drawn
    // afresh.
    void OnShow(bool) override { ShowData(); }
    // ShowData starts no celebration while the row is not working. This makes up for it once the
    // row comes on.
    void SwitchedOn() override { StartCelebration(); }

    void ShowData();
    /// A dungeon that was just won is cheered once, when its row is seen.
    void StartCelebration();
    // Uses m_CelebrateWidget without a test, so it is started only through StartCelebration, which
    // checks it.
    Engine::Task<> Celebrate(int dungeonId);

    Engine::Ref<Engine::Button> m_EnterButton;
    Engine::Ref<Engine::Button> m_UnlockButton;
    Engine::Ref<CurrencyChangeView> m_CurrencyButton;
    Engine::Ref<Engine::Button> m_InfoButton;
    // Holds the objects of the different classes together; those of classes other than the
    // dungeon's are switched off.
    std::vector<DungeonVisual> m_Visuals;
    std::vector<DungeonVisualState> m_DungeonVisualStates;
    Engine::Ref<Engine::Icon> m_MainIcon;
    Engine::Ref<Engine::Label> m_DungeonName;
    Engine::Ref<Engine::Label> m_Description;
    Engine::Ref<Orlamet::ProgressBar> m_ProgressBar;
    Engine::Ref<Engine::SceneObject> m_RewardItemParent;
    const RewardPreviewPrefabs* m_RewardPrefabs = nullptr;
    Engine::Ref<Engine::SceneObject> m_CelebrateWidget;        // may be none
    Engine::Ref<CombatModifiersPanel> m_HeroModificationPanel; // the same

    RewardItems m_RewardItems;
    // Not owned. Null stands for a spare row, which is hidden.
    const DungeonData* m_DungeonSetup = nullptr;
    IDungeonService* m_DungeonService = nullptr;
    // Kept so that a running celebration can be stopped before the row is drawn again.
    Engine::Routine m_Celebration;

    BOOST_DESCRIBE_CLASS(DungeonWidget, (Orlamet::ScreenWidget), (), (),
                         (m_EnterButton, m_UnlockButton, m_CurrencyButton, m_InfoButton, m_Visuals,
                          m_DungeonVisualStates, m_MainIcon, m_DungeonName, m_Description, m_ProgressBar,
                          m_RewardItemParent, m_RewardPrefabs, m_CelebrateWidget, m_HeroModificationPanel))
};

}
