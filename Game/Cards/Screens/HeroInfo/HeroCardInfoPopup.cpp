/*
 * Joins the panels of the hero popup to the service that changes the hero. SetHero hands a hero to
 * the panels; their events come back to the Handle methods, which ask m_HeroService or the hero
 * for the change and then refresh what is shown. At most one reaction is held at a time, and since
 * SetHero cancels it, a new one has to start after the refresh. Opening a tab, choosing an ability
 * and the rank-up reaction depend on each other through m_SelectedAbility, the tab buttons and
 * m_InputBlocker.
 */
#include "Game/Cards/Screens/HeroInfo/HeroCardInfoPopup.h"

#include "Engine/Particles/CanvasParticles.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Screens/Details/AbilitiesPanel.h"
#include "Game/Cards/Screens/Details/CardDetail.h"
#include "Game/Cards/Screens/Details/CardNavigationPanel.h"
#include "Game/Cards/Screens/Details/GoToShop.h"
#include "Game/Cards/Screens/HeroInfo/AbilityDetailsPanel.h"
#include "Game/Cards/Screens/HeroInfo/HeroModificationDetails.h"
#include "Game/Cards/Screens/HeroInfo/HeroNotificationsWidget.h"
#include "Game/Cards/Screens/HeroInfo/HeroReactions.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Packages/Services/Require.h"

ENGINE_TYPE(Vardun::HeroCardInfoPopup);

namespace Vardun
{

// The single list of subscriptions. Initialize adds and DeInitialize removes through it, so a new
// entry here is covered in both directions.
void HeroCardInfoPopup::ForEachHandler(auto visit)
{
    visit(HeroDetails->OnStatAdd, &HeroCardInfoPopup::HandleStatAdd);
    visit(HeroDetails->OnUpgradeClicked, &HeroCardInfoPopup::HandleUpgradeClicked);
    visit(Navigation->OnNavigation, &HeroCardInfoPopup::HandleNavigation);
    visit(HeroAbilities->OnAbilityClick, &HeroCardInfoPopup::HandleAbilityClick);
    visit(AbilityDetails->OnAbilityUpgradeClick, &HeroCardInfoPopup::HandleAbilityUpgradeClicked);
    visit(m_StatsButton->OnClick, &HeroCardInfoPopup::NavigateStats);
    visit(m_AbilitesButton->OnClick, &HeroCardInfoPopup::NavigateAbilities);
}

void HeroCardInfoPopup::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_HeroService);
    HeroDetails->Initialize(context);
    ForEachHandler([this](auto& event, auto handler) { event.Add(this, handler); });
}

void HeroCardInfoPopup::DeInitialize()
{
    ForEachHandler([this](auto& event, auto handler) { event.Remove(this, handler); });
    HeroDetails->DeInitialize();
}

Engine::Task<> HeroCardInfoPopup::OnSetupBeforeShow(HeroCardInfoScreenData data)
{
    SetHero(data.Hero);
    m_CardInfoListener = data.CardInfoListener;
    // Without navigation the listener stays empty, which makes HandleNavigation ignore any step.
    m_NavigationListener = data.SetNavigation ? data.NavigationListener : nullptr;
    if (data.SetNavigation)
        Navigation->SetNavigation(data.CardIndex, data.CardsCount, CardDetailType::Hero);
    else
        Navigation->DisableNavigation();
    NavigateStats();
    m_InputBlocker->SetActive(false);
    co_return;
}

void HeroCardInfoPopup::SetHero(std::shared_ptr<IPlayerHero> hero, const HeroAbility* ability)
{
    // Comes before m_Hero is replaced: reactions hold plain references to the hero, and this
    // pointer may be what keeps him alive.
    CancelReaction();
    m_Hero = std::move(hero);
    if (const CardsPlayerHero* card = CardHero())
    {
        CardDetails->SetCard(*card);
        HeroAbilities->CreateAbilities(PopulateHeroAbilities(*card), card, m_HeroService);
        Notifications->SetHero(*card);
        // Needs the widgets that CreateAbilities has just made, since WidgetOf searches them.
        if (!card->Abilities.empty())
            HandleAbilityClick(*WidgetOf(ability ? *ability : card->Abilities.front()));
    }
    HeroDetails->SetDetails(*m_Hero);
}

void HeroCardInfoPopup::OpenTab(bool isStats)
{
    // The button of the open tab is the unusable one. RankUpHeroReaction relies on this: a usable
    // stats button tells it that the abilities tab is open.
    m_StatsButton->SetUsable(!isStats);
    m_AbilitesButton->SetUsable(isStats);
    m_StatsPage->SetActive(isStats);
    m_AbilitiesPage->SetActive(!isStats);
    if (!isStats && m_SelectedAbility)
        HandleAbilityClick(*m_SelectedAbility); // its rows have no places while they are hidden
}

void HeroCardInfoPopup::GoToAbilitiesTab()
{
    m_AbilitesButton->Press();
}

void HeroCardInfoPopup::HandleStatAdd(int stat)
{
    auto* hero = dynamic_cast<BattleHero*>(m_Hero.get());
    if (!hero || !hero->TryToAddStat(stat))
        return;
    // Refreshes just the parts that show points. A full SetHero would also cancel the running
    // reaction and go back to the first ability.
    HeroDetails->SetDetails(*hero);
    Notifications->SetHero(*hero);
    if (m_CardInfoListener)
        m_CardInfoListener->OnStatAdd(*hero, stat);
}

void HeroCardInfoPopup::HandleUpgradeClicked(bool freeUpgrade)
{
    // Counts on a hero who is a card; HeroModificationDetails shows the upgrade panel for cards
    // only.
    CardsPlayerHero& hero = *CardHero();
    const UpgradeResult result = m_HeroService->UpgradeHeroRank(hero, freeUpgrade);
    if (result == UpgradeResult::Success)
    {
        // The refresh comes first, as it would cancel a reaction already started, and the reaction
        // looks for its widget among those made here.
        SetHero(m_Hero);
        DoReact(std::make_shared<RankUpHeroReaction>(*this, hero));
    }
    else if (result == UpgradeResult::NotEnoughCurrency)
        GoToShop(*this, FindShortfall(hero.UpgradeDetails().Resources, "UpgradeDetail"));
    if (m_CardInfoListener)
        m_CardInfoListener->OnHeroUpgraded(hero);
}

void HeroCardInfoPopup::HandleNavigation(const NavigateParams& step)
{
    if (!m_NavigationListener)
        return;
    const ListedCard card = m_NavigationListener->OnIndexChanged(step.DetailIndex);
    // The listed card may be of another kind than a hero; the popup then keeps the hero it has.
    if (const auto* hero = std::get_if<std::shared_ptr<IPlayerHero>>(&card))
        SetHero(*hero);
}

void HeroCardInfoPopup::HandleAbilityClick(AbilityPrefab& widget)
{
    CardsPlayerHero* hero = CardHero();
    if (!hero)
        return;
    // An active blocker means that a rank-up reaction is running. It opens the abilities tab
    // itself, and OpenTab calls this method, so without the check the reaction would cancel itself
    // halfway.
    if (!m_InputBlocker->IsActive())
        CancelReaction(); // that of a level would go on in the rows of another ability
    // Deselecting before selecting leaves the widget selected when it is clicked a second time.
    if (m_SelectedAbility)
        m_SelectedAbility->SetSelected(false);
    const auto ability = std::ranges::find(hero->Abilities, widget.Ability().AbilityId,
                                           [](const HeroAbility& each) { return each.Settings->HeroAbilityId; });
    AbilityDetails->Show(*hero, *ability);
    m_SelectedAbility = &widget;
    widget.SetSelected(true);
}

void HeroCardInfoPopup::HandleAbilityUpgradeClicked(HeroAbility& ability, int level, bool isFree)
{
    const UpgradeResult result = m_HeroService->UpgradeAbility(ability, level, isFree);
    if (result == UpgradeResult::Success)
    {
        // Passing the ability keeps it selected; without it the refresh would jump to the hero's
        // first one.
        SetHero(m_Hero, &ability);
        DoReact(std::make_shared<AbilityLevelUpReaction>(*this, *m_Hero, ability));
    }
    else if (result == UpgradeResult::NotEnoughCurrency)
        GoToShop(*this, FindShortfall(m_HeroService->GetAbilityUpgradeCost(ability, level)));
}

void HeroCardInfoPopup::DoReact(std::shared_ptr<IScreenReaction> reaction)
{
    CancelReaction();
    // Stored before Execute, so that a reaction that ends during that call is found and cleared by
    // FinishReaction. The parameter keeps it alive until Execute returns.
    m_RunningReaction = reaction;
    reaction->Execute();
}

void HeroCardInfoPopup::FinishReaction(const IScreenReaction& reaction)
{
    // A reaction that reports its end late, after another has taken its place, must not clear the
    // newer one.
    if (m_RunningReaction.get() == &reaction)
        m_RunningReaction = nullptr;
}

void HeroCardInfoPopup::CancelReaction()
{
    // The member is emptied before Cancel runs, so a nested call finds nothing to cancel, while
    // the local pointer keeps the reaction alive.
    if (const auto reaction = std::exchange(m_RunningReaction, nullptr))
        reaction->Cancel();
}

CardsPlayerHero* HeroCardInfoPopup::CardHero() const
{
    return dynamic_cast<CardsPlayerHero*>(m_Hero.get());
}

// Compares ids, not addresses, and gives null when no widget shows the ability.
AbilityPrefab* HeroCardInfoPopup::WidgetOf(const HeroAbility& ability) const
{
    for (const Engine::Ref<AbilityPrefab>& widget : HeroAbilities->Abilities())
        if (widget->Ability().AbilityId == ability.Settings->HeroAbilityId)
            return widget.Get();
    return nullptr;
}

}
