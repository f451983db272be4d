#pragma once

#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Core/IVardunGameContext.h"
#include "Packages/Screens/ScreenView.h"

namespace Engine
{
class Label;
}

namespace Orlamet
{
class DynamicMaterial;
}

namespace Vardun
{

class ArmyHealingPanel;
class ArmyPanel;
class BattleRewardsPanel;
class CardsPlayerHero;
class CombatModifiersPanel;
class HeroArmyCardSlot;
class HeroArmyCardsPanel;
class HeroCardPrefab;
class HeroSelector;
class IPlayerArmy;
class IPlayerSetup;
class IPlayerVardun;
class ITooltipService;
class IUnitTemplate;
class IVardunConfiguration;
class RewardsSetupCollection;
class UnitCardSelector;
class UnitStackCardPrefab;

struct PreFightScreenData
{
    std::shared_ptr<IPlayerSetup> Player;
    std::shared_ptr<IPlayerSetup> Opponent;
    std::string Caption;
    const BattleEnvironmentSetup* BattleSetup = nullptr;
    std::shared_ptr<RewardsSetupCollection> Rewards; // may be none
    bool ShowArmy = true;                            // the opponent's
};

/// Where the player gets ready for a battle: he sees whom he will meet and under which rules, heals, and changes hero
/// and army. What he changes stays changed, also when he does not fight.
class PreFightPopup final : public Orlamet::ScreenView<PreFightPopup, PreFightScreenData>, public IInitializableContext
{
public:
    Engine::Ref<HeroArmyCardsPanel> HeroArmy;
    Engine::Ref<ArmyHealingPanel> ArmyHealing;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

    /// True when the player wants to fight: then the popup stays until somebody closes it.
    Engine::Task<bool> WaitForFinished();
    void FightClick();

private:
    Engine::Task<> OnSetupBeforeShow(PreFightScreenData data) override;
    void OnCleanUp() override { m_WaitForPlayer = false; }
    void SwitchedOff() override;

    /// Gives each event that it listens to, with its listener.
    template <class Visitor>
    void VisitEvents(Visitor visit);

    PreFightPopup& WithPlayer(std::shared_ptr<IPlayerSetup> player);
    PreFightPopup& WithOpponent(const IPlayerSetup& opponent, bool showArmy);
    PreFightPopup& WithCaption(const std::string& caption);
    PreFightPopup& WithBattleSetup(const BattleEnvironmentSetup& environment);
    PreFightPopup& WithRewards(const RewardsSetupCollection* rewards);

    void FillArmy();
    void SetupUnitHealing(const HeroArmyCardSlot& slot) const;
    void ModificatorsRefresh() const;
    void ApplyModificators(UnitStackCardPrefab& card) const;
    /// The rules that name this unit of that side.
    std::vector<const ICombatModification*> ModificatorsOf(const IUnitTemplate& unit, int playerNumber) const;
    bool IsBarred(const IUnitTemplate& unit) const;
    void SetHeroFactionModifications() const;
    /// Empty when the army can.
    std::string WhyNotFight() const;

    void UnitSlotFilled(HeroArmyCardSlot& slot);
    void UnitSlotEmtied(HeroArmyCardSlot& slot);
    void SlotClicked(HeroArmyCardSlot& slot);
    void HeroClick();
    void ChangeHero(const CardsPlayerHero& hero);
    void HandleArmyHealed();

    Engine::Ref<Engine::Label> Caption;
    Engine::Ref<HeroCardPrefab> HeroHeader;
    Engine::Ref<CombatModifiersPanel> HeroCombatModifiersPanel; // optional
    Engine::Ref<Orlamet::DynamicMaterial> HeroIcon;             // optional
    Engine::Ref<Vardun::HeroSelector> HeroSelector;
    Engine::Ref<UnitCardSelector> UnitSelector;
    Engine::Ref<BattleRewardsPanel> BattleRewards;
    Engine::Ref<ArmyPanel> OpponentArmy;
    Engine::Ref<Engine::SceneObject> OpponentPanel;
    Engine::Ref<HeroCardPrefab> OpponentHeader;
    Engine::Ref<Engine::SceneObject> HiddenArmyOverlay;
    Engine::Ref<Engine::SceneObject> m_Leaderless;   // in place of the opponent's header
    Engine::Ref<Engine::SceneObject> m_RewardsPlate; // is only there with rewards
    Engine::Ref<CombatModifiersPanel> m_Rules;       // for the units of both sides

    ITooltipService* m_TooltipService = nullptr;
    IPlayerVardun* m_PlayerVardun = nullptr;
    IPlayerArmy* m_PlayerArmy = nullptr;
    IVardunConfiguration* m_Configuration = nullptr;
    std::shared_ptr<IPlayerSetup> m_Player;
    std::vector<std::shared_ptr<const ICombatModification>> m_CombatModifications;
    HeroFactionModifiers m_HeroFactionModifiers;
    bool m_WaitForPlayer = false;
    bool m_GoToFight = false;

    BOOST_DESCRIBE_CLASS(PreFightPopup, (View), (HeroArmy, ArmyHealing, FightClick), (),
                         (Caption, HeroHeader, HeroCombatModifiersPanel, HeroIcon, HeroSelector, UnitSelector,
                          BattleRewards, OpponentArmy, OpponentPanel, OpponentHeader, HiddenArmyOverlay, m_Leaderless,
                          m_RewardsPlate, m_Rules))
};

}
