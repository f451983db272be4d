/*
 * Declares a tappable summary of a hero and the list that is made of such summaries. A tap goes
 * from Click through the summary's OnClick to HeroClick, and leaves the list through
 * OnSellectlClick. Whoever wants the choice therefore listens once, to the list, and not to its
 * copies.
 */
#pragma once

#include <memory>

#include "Engine/Events/Event.h"
#include "Packages/Panels/GenericItemPanel.h"

namespace Vardun
{

class ArmyPanel;
class FractionHeroHeader;
class HeroStatsPanel;
class IPlayerHero;

/// A hero at a glance, with his stats and his army, to be tapped.
class HeroDetailsPanel final : public Engine::Component
{
public:
    using HeroPtr = std::shared_ptr<IPlayerHero>;

    Engine::Event<const HeroPtr&> OnClick;

    void SetHero(HeroPtr hero);
    void Click() { OnClick(m_Hero); }

private:
    Engine::Ref<FractionHeroHeader> HeroHeader;
    Engine::Ref<HeroStatsPanel> HeroStats;
    Engine::Ref<ArmyPanel> HeroArmy;
    // Null until SetHero, and Click would pass it on as it is.
    HeroPtr m_Hero;

    BOOST_DESCRIBE_CLASS(HeroDetailsPanel, (Engine::Component), (Click), (), (HeroHeader, HeroStats, HeroArmy))
};

/// Heroes to choose one from.
class SelectHeroPanel final : public Orlamet::GenericItemPanel<HeroDetailsPanel::HeroPtr, HeroDetailsPanel>
{
public:
    Engine::Event<const HeroDetailsPanel::HeroPtr&> OnSellectlClick;

private:
    void SetupPrefab(const HeroDetailsPanel::HeroPtr& hero, HeroDetailsPanel& copy) override;
    void HeroClick(const HeroDetailsPanel::HeroPtr& hero) { OnSellectlClick(hero); }

    BOOST_DESCRIBE_CLASS(SelectHeroPanel, (GenericItemPanel), (), (), ())
};

}
