#pragma once

#include "Engine/Events/Event.h"
#include "Game/Cards/Screens/HeroInfo/AbilityLevelRow.h"
#include "Game/Core/IVardunGameContext.h"
#include "Packages/Screens/ScreenWidget.h"

namespace Engine
{
class Icon;
}

namespace Vardun
{

class AbilityLevelsPanel;
class CostsPanel;
class IPlayerVardun;
struct HeroAbility;
struct HeroAbilityLevelSetup;

/// The selected ability of a hero: what it does now, all its levels, and the price of the next one.
class AbilityDetailsPanel final : public Orlamet::ScreenWidget,
                                  public IInitializableContext,
                                  public IPrefabClickHandler<AbilityLevelRow>
{
public:
    Engine::Ref<AbilityLevelsPanel> LevelsPanel;
    /// With the level, and whether it is free.
    Engine::Event<HeroAbility&, int, bool> OnAbilityUpgradeClick;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

    Engine::Label& Description() const { return *m_Description; }
    Engine::Button& UpgradeButton() const { return *m_UpgradeButton; }
    CostsPanel& UpgradeCost() const { return *m_UpgradeCost; }
    /// A tutorial shows it in place of the costs.
    Engine::SceneObject& FreeIndicator() const { return *m_FreeIndicator; }

    /// Hero and ability must live until the next one is shown.
    void Show(const IPlayerHero& hero, HeroAbility& ability);
    void SetDescription(const IPlayerHero& hero, int level);
    /// Asks for the selected level.
    void UpgradeAbility(bool isFree);
    void UpgradeClick() { UpgradeAbility(false); }
    /// The next level stays selected, whatever is tapped.
    void OnClicked(AbilityLevelRow& row, int index) override {}

private:
    /// The row of the next level, as far as there is one.
    static int GetSelectedLevel(const HeroAbility& ability);
    void SelectLevel(AbilityLevelRow& row);
    void ShowLevel(const HeroAbilityLevelSetup& levelSetup);
    /// Empty when the next level can be bought.
    std::string WhyNot() const;

    Engine::Ref<Engine::Icon> m_Icon;
    Engine::Ref<Engine::Label> m_NameLabel;
    Engine::Ref<Engine::Label> m_Description;
    Engine::Ref<Engine::Label> m_Level;
    Engine::Ref<Engine::Label> m_Tier;
    Engine::Ref<CostsPanel> m_UpgradeCost;
    Engine::Ref<Engine::Button> m_UpgradeButton;
    Engine::Ref<Engine::SceneObject> m_Lock;       // while the selected level cannot be bought
    Engine::Ref<Engine::SceneObject> m_LevelBadge; // while it can
    Engine::Ref<Engine::SceneObject> m_FreeIndicator;
    Engine::Ref<Engine::Label> m_Reason; // in place of the button

    HeroAbility* m_Ability = nullptr;
    const IPlayerHero* m_Hero = nullptr;
    int m_LevelSelected = 0;
    IPlayerVardun* m_VardunService = nullptr;

    BOOST_DESCRIBE_CLASS(AbilityDetailsPanel, (Orlamet::ScreenWidget), (LevelsPanel), (),
                         (m_Icon, m_NameLabel, m_Description, m_Level, m_Tier, m_UpgradeCost, m_UpgradeButton, m_Lock,
                          m_LevelBadge, m_FreeIndicator, m_Reason))
};

}
