#pragma once

#include <optional>

#include "Engine/Events/Event.h"
#include "Game/Cards/Screens/Details/CardScreenNavigationData.h"
#include "Game/Core/IVardunGameContext.h"
#include "Packages/Screens/ScreenView.h"

namespace Engine
{
class Button;
}

namespace Orlamet
{
class IScreenHolder;
}

namespace Vardun
{

class CardDetailPanel;
class CardNavigationPanel;
class IPlayerArmy;
class IVardunSpellCardService;
class IVardunUnitCardService;
struct NavigateParams;

/// The card to show: one of the four kinds is set.
struct CardInfoScreenData : CardScreenNavigationData
{
    std::optional<Vardun::ArmyStackCard> ArmyStackCard;
    // A unit that is not in the army takes both.
    UnitTemplatePtr UnitTemplate;
    std::shared_ptr<const VardunUnitCard> HeroUnitCard;
    std::shared_ptr<Vardun::VardunSpellCard> VardunSpellCard;
    const Vardun::SpellCard* SpellCard = nullptr; // not owned
};

/// A unit or a spell with all its details. Here the player upgrades it, and heals a stack.
class CardInfoPopup final : public Orlamet::ScreenView<CardInfoPopup, CardInfoScreenData>, public IInitializableContext
{
public:
    // Whoever opens the popup listens until it goes.
    static inline Engine::Event<const ArmyStackCard&> OnHealClick; // also when the player could not pay
    static inline Engine::Event<const ArmyStackCard&> OnUpgradeUnitClick;
    static inline Engine::Event<const std::shared_ptr<VardunSpellCard>&> OnUpgradeSpellClick;
    static inline Engine::Event<CardInfoPopup&> OnBackClick;

    Engine::Ref<Vardun::CardDetailPanel> CardDetailPanel;
    Engine::Ref<CardNavigationPanel> Navigation;
    Engine::Ref<Engine::Button> CloseButton;

    /// Shows the popup, or gives it the card when it is on top already.
    static void Open(Orlamet::IScreenHolder& screens, const CardInfoScreenData& data);

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}
    bool OnCanHideScreen(bool isTopScreen) override;

    void SetCard(const CardInfoScreenData& data);
    CardInfoPopup& WithParams(const ArmyStackCard& stack);
    CardInfoPopup& WithParams(const IUnitTemplate& unitTemplate, const VardunUnitCard& card);
    CardInfoPopup& WithParams(const std::shared_ptr<VardunSpellCard>& spell);
    CardInfoPopup& WithParams(const SpellCard& spell);

private:
    Engine::Task<> OnSetupBeforeShow(CardInfoScreenData data) override;

    void HandleNavigation(const NavigateParams& step);
    void UnitHealClick(const ArmyStackCard& stack);
    void UpgradeUnitClik(const ArmyStackCard& stack);
    void UpgradeSpellClik(const std::shared_ptr<VardunSpellCard>& spell);
    /// Whether the upgrade took place. A player who was short of its price is led to the shop.
    bool Follow(UpgradeResult result, const IConcreteCard& card, std::string_view source);

    Engine::Ref<INavigationIndexChangedHandler> m_NavigationListener;
    IPlayerArmy* m_PlayerArmy = nullptr;
    IVardunUnitCardService* m_UnitCards = nullptr;
    IVardunSpellCardService* m_SpellCards = nullptr;

    BOOST_DESCRIBE_CLASS(CardInfoPopup, (View), (CardDetailPanel, Navigation, CloseButton), (), ())
};

}
