#pragma once

#include "Engine/Tasks/TaskSource.h"
#include "Game/Battle/Screens/BattleStatistics.h"
#include "Game/Battle/Setup/CombatSetup.h"
#include "Game/Core/IVardunGameContext.h"
#include "Packages/Screens/ScreenView.h"

namespace Engine
{
class Button;
class FadeGroup;
class Image;
class Label;
}

namespace Vardun
{

class AbilityPrefab;
class BattleInfoPanel;
class BuffIcon;
class Cell;
class CombatDebugPanel;
class DynamicHeroSpell;
class GameSettingsPanel;
class HeroAvatarHeader;
class HeroSpellBookPanel;
class IBattleGroundService;
class IBattleProgressService;
class ICameraEffectService;
class ICombatController;
class ICombatEvents;
class IPlayerSettingsService;
class IPlayerSetupFactory;
class ITooltipService;
class IUnit;
class IUnitBuff;
class SpellBookButton;
class SpellSlot;
class UnitEffectPrefab;
class UnitInfoPanel;
class UnitTargettingPanel;
class UnitTurnOrderPanel;
class UnitTurnOrderSlot;
struct AttackEventArgs;
struct CombatEndedArgs;
struct EnableInputArgs;
struct UnitCombatEffectEventArgs;
struct UnitPassedParams;

/// A battle as the player sees and leads it: who plays when, what a blow does, and his orders. The field itself lies
/// behind the screen.
class CombatScreen final : public Orlamet::ScreenView<CombatScreen, CombatSetup>, public IInitializableContext
{
public:
    Engine::Ref<UnitTurnOrderPanel> UnitOrderPanel;
    Engine::Ref<HeroSpellBookPanel> SpellBookBookPanel;
    Engine::Ref<Vardun::SpellBookButton> SpellBookButton;
    /// A battle has ended or was left.
    static inline Engine::Event<const BattleStatistics&> OnGameFinished;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

    /// Ends when one side has won or the player has left.
    Engine::Task<BattleStatistics> WaitToFinish();
    /// Until then.
    bool IsFighting() const { return m_Opened; }
    /// One of the player's units waits for them.
    bool TakesOrders() const { return m_TakesOrders; }
    /// The running battle or the last one.
    Vardun::BattleContext& BattleContext() const;
    ICombatEvents& CombatEvents() const { return *m_CombatEvents; }
    bool Debug() const { return m_Context->GameState().Debug(); }
    /// All but the battlefield.
    void SetUiVisible(bool visible);

    // The player's orders.
    void PassUnit();
    void SkipUnit();
    void ToggleSpeed();
    void OnPlayer1AI(bool isAi);
    void OnPlayer2AI(bool isAi) { ReplacePlayer(isAi, 1); }
    /// Asks first.
    void Leave();

private:
    Engine::Task<> OnSetupBeforeShow(CombatSetup combatSetup) override;
    Engine::Task<> OnFadeIn() override;
    /// All has faded by then, and the field would stay in front of a map.
    Engine::Task<> OnFadeOut() override { return {}; }
    void OnShow(bool isOnTop) override;
    void OnStackChange(bool visible, int stackPositionFromTop) override;
    void OnHide(bool stayOnStack, bool isOnTop) override;
    void OnUpdate(float time, bool isTopScreen) override;
    void OnCleanUp() override;
    bool OnCanHideScreen(bool isTopScreen) override;
    void AfterFrame() override;

    void PrepareBattle(CombatSetup setup);
    Engine::Task<> BeginBattle();
    void SetUiAlpha(float alpha);
    void ShowDebugPanel();
    bool CanBeLeft() const;
    void AskToLeave();
    void LeaveBattle();
    void EndBattle();
    void UIInteraction();
    void ReplacePlayer(bool isAi, int playerNumber);
    void SetSpeed(int level);
    /// As fast as chosen, until the battle is decided.
    void FollowSpeed();

    IVardunPlayer& ControlledPlayer() const;
    void SpellBookClick();
    void OnSpellClick(SpellSlot& slot, const DynamicHeroSpell& spell);
    void OnSpellCast(IVardunPlayer& player, const DynamicHeroSpell& spell);
    void RefreshSpellBookButton(bool animate);

    void HideInfoDetails();
    void OnCellClicked(Cell& cell) { HideInfoDetails(); }
    void OnUnitClicked(IUnit& unit) { HideInfoDetails(); }
    void OnSlotClicked(UnitTurnOrderSlot& slot);
    void OnBuffClick(BuffIcon& icon, const IUnitBuff& buff);
    void OnSpellInfoClick(SpellSlot& slot, const DynamicHeroSpell& spell);
    void OnAbilityClick(AbilityPrefab& ability);

    void OnBattleStarted(Vardun::BattleContext& context);
    void OnBattleFinished(const CombatEndedArgs& args);
    void OnEnableInput(const EnableInputArgs& args);
    void OnDisableInput();
    void OnTurnStarted();
    void OnTurnEnded();
    void OnUnitChanged(IUnit& unit);
    void OnUnitDied(IUnit& unit);
    void OnUnitSummoned(IUnit& unit);
    void OnUnitAttacked(const AttackEventArgs& args);
    void OnUnitBuffed(const UnitCombatEffectEventArgs& args) { RefreshOrder(); }
    void OnUnitPassed(const UnitPassedParams& args) { RefreshOrder(); }
    void RefreshOrder();

    Engine::Ref<GameSettingsPanel> GameSettings;
    Engine::Ref<Vardun::BattleInfoPanel> BattleInfoPanel;
    Engine::Ref<UnitInfoPanel> UnitDetailsPanel;
    std::vector<Engine::Ref<HeroAvatarHeader>> PlayersPanels; // by side
    Engine::Ref<UnitTargettingPanel> TargettingPanel;
    Engine::Ref<Engine::Label> RoundText;
    Engine::Ref<Engine::Button> Pass;
    Engine::Ref<Engine::Button> Skip;
    Engine::Ref<Engine::SceneObject> InfoPopup; // shown for a moment when a round has ended
    float InfoPopupDuration = 1.6f;
    Engine::Ref<CombatDebugPanel> DebugPanel; // a template
    Engine::Ref<UnitEffectPrefab> DeathEffect;
    std::vector<Engine::Ref<Engine::FadeGroup>> UIelemnts;
    Engine::Ref<Engine::Image> Curtain; // over everything until the screen before has gone and the pictures have come
    float m_Farewell = 1.0f;            // so long the winners cheer before anything else is shown
    float CriticalShakePower = 4.0f;
    float MiniShakePower = 0.7f;

    IVardunGameContext* m_Context = nullptr;
    ICombatEvents* m_CombatEvents = nullptr;
    ICombatController* m_CombatController = nullptr;
    ICameraEffectService* m_CameraEffectService = nullptr;
    IBattleGroundService* m_BattleGround = nullptr;
    IPlayerSettingsService* m_PlayerSettings = nullptr;
    IPlayerSetupFactory* m_PlayerSetupFactory = nullptr;
    IBattleProgressService* m_BattleProgressService = nullptr;
    ITooltipService* m_TooltipService = nullptr;

    std::optional<CombatSetup> m_CombatSetup; // of a battle that has not begun
    BattleStatistics m_BattleStats;
    Engine::DateTime m_FightStarted;
    Engine::Ref<CombatDebugPanel> m_DebugPanel; // only developers have one
    Engine::TaskSource<> m_End;                 // for those who wait for it
    bool m_Opened = false;                      // the battle is neither decided nor left
    bool m_CombatRunning = false;               // it has begun
    bool m_IsAsking = false;                    // whether the player really wants to leave
    bool m_TakesOrders = false;

    BOOST_DESCRIBE_CLASS(CombatScreen, (View),
                         (PassUnit, SkipUnit, ToggleSpeed, OnPlayer1AI, OnPlayer2AI, Leave, UnitOrderPanel,
                          SpellBookBookPanel, SpellBookButton),
                         (),
                         (GameSettings, BattleInfoPanel, UnitDetailsPanel, InfoPopup, InfoPopupDuration, DebugPanel,
                          DeathEffect, PlayersPanels, TargettingPanel, RoundText, Pass, Skip, UIelemnts, Curtain,
                          m_Farewell, CriticalShakePower, MiniShakePower))
};

}
