#include "Tests/Game/Players/Steward.h"

#include "Engine/Content/Content.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Battle/Units/Conditions/UnitTemplateConstrain.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Units/IPowerCalculatorService.h"
#include "Game/Economy/Rewards/Chests/IVardunChestSlotsService.h"
#include "Game/Economy/Rewards/Chests/KillChest.h"
#include "Game/Economy/Rewards/Gifts/IGameplayRewardService.h"
#include "Game/Economy/Rewards/Screens/FillerChest.h"
#include "Game/Economy/Shop/CardOffers/ShopCardOffersService.h"
#include "Game/Economy/Shop/Products/InGameProducts.h"
#include "Game/Progress/Challenges/IChallenge.h"
#include "Game/Progress/Challenges/IChallengeRewards.h"
#include "Game/Progress/Challenges/IChallengesService.h"
#include "Game/Progress/Quests/IVardunQuestSystemService.h"
#include "Tests/Game/Playing.h"

namespace Vardun
{

using Playing::Service;

namespace
{

bool IsFielded(int unitId)
{
    return Service<IPlayerVardun>().PlayerHero()->Units->Find(unitId) != nullptr;
}

int GoldIn(const std::vector<CurrencyChange>& price)
{
    const auto gold = std::ranges::find(price, Playing::Currencies().Gold, &CurrencyChange::Currency);
    return gold == price.end() ? 0 : gold->Value;
}

/// What the shop sells for gold and the price asks for more of than he has, with the number of packs.
std::vector<std::pair<const InGameExchangeProduct*, int>> Missing(const std::vector<CurrencyChange>& price)
{
    std::vector<std::pair<const InGameExchangeProduct*, int>> missing;
    for (const char* name : {"Wood", "Ore", "Crystal"})
    {
        const auto* pack = Engine::Content::Load<InGameExchangeProduct>(std::string("Settings/Shop/Exchange/") + name);
        const CurrencyChange& content = pack->Rewards().Rewards.front();
        const auto part = std::ranges::find(price, content.Currency, &CurrencyChange::Currency);
        if (const int lack = part == price.end() ? 0 : part->Value - content.Currency->Value(); lack > 0)
            missing.emplace_back(pack, (lack + content.Value - 1) / content.Value);
    }
    return missing;
}

/// What he keeps back heals a beaten army twice.
int SpareGold()
{
    float kept = 0.0f;
    for (const ArmyStackCard& card : Service<IPlayerVardun>().GetHeroCardArmy())
        kept += Service<IPlayerArmy>().GetUnitHealingCost(*card.Stack) *
                static_cast<float>(card.Card->CurrentState().Count);
    return Playing::Currencies().Gold->Value() - 2 * static_cast<int>(kept);
}

/// Buys what an upgrade lacks beside gold, if that costs no more than the upgrade itself.
void Supply(const VardunUnitCard& card)
{
    const VardunCardUpgrade& next = card.UpgradeDetails();
    const auto missing = Missing(next.Resources);
    int cost = 0;
    for (const auto& [pack, count] : missing)
        cost += pack->Price() * count;
    if (!card.IsUpgradable() || card.NeedsPromotion() ||
        cost > std::min(next.UpgradeCost, SpareGold() - next.UpgradeCost))
        return;
    for (const auto& [pack, count] : missing)
        pack->TryToPurchaseMany(count);
}

/// He has no use for books any more.
bool IsComplete(const CardsPlayerHero& hero)
{
    return hero.IsFullyUpgraded() && std::ranges::all_of(hero.Abilities, [](const HeroAbility& ability) {
               return ability.AbilityLevel == ability.Settings->MaxLevel();
           });
}

/// The slots whose chests could be started, by their waits.
std::multimap<Engine::TimeSpan, int> WaitingChests()
{
    const auto& slots = Service<IVardunChestSlotsService>();
    std::multimap<Engine::TimeSpan, int> byWait;
    for (int index = 0; index < slots.SlotCount(); index++)
        if (const ChestSlot slot = slots.GetSlot(index); slot.State == SlotState::Locked && slot.CanStart)
            byWait.emplace(slot.TimeLeft, index);
    return byWait;
}

}

void Steward::KeepHouse()
{
    OpenChests();
    ClaimGifts();
    SpendPoints(*Service<IPlayerVardun>().PlayerHero());
    do
        Muster();
    while (UpgradeOnce());
    Shop();
    m_Hands.Settle();
}

void Steward::OpenChests()
{
    auto& slots = Service<IVardunChestSlotsService>();
    for (int index = 0; index < slots.SlotCount(); index++)
        if (slots.GetSlot(index).State == SlotState::ReadyForUnlock)
        {
            slots.OnSlotClicked(index);
            m_Hands.Settle();
        }
    if (const auto waiting = WaitingChests(); !waiting.empty() && waiting.begin()->first.TotalMinutes() <= 5.0)
        slots.OnSlotClicked(waiting.begin()->second);
    for (const FillerChest* chest : m_Hands.Game.Find("BattleScreen").GetAllBelow<FillerChest>())
        chest->Rule().TryToOpen();
}

void Steward::StartLongChest()
{
    if (const auto waiting = WaitingChests(); !waiting.empty())
        Service<IVardunChestSlotsService>().OnSlotClicked(waiting.rbegin()->second);
}

void Steward::ClaimGifts()
{
    auto& gifts = Service<IGameplayRewardService>();
    for (const RewardLadder& ladder : {gifts.Daily(), gifts.Gameplay()})
        if (ladder.Waiting() > 0)
            ladder.ClaimNext();
    auto& quests = Service<IVardunQuestSystemService>();
    for (IVardunQuestSystem* period : quests.Systems())
        for (const auto goals = period->ActiveGoals(); const auto& quest : goals)
            quests.ClaimQuest(*quest);
    for (const auto& challenge : Service<IChallengesService>().GetChallenges())
        if (challenge.Active() && challenge.ActiveChallenge->Rewards().HaveUnclaimedRewards())
            challenge.ActiveChallenge->Rewards().ClaimAllRewards();
    m_Hands.Settle();
}

/// One on each statistic in turn, as the lesson names them.
void Steward::SpendPoints(CardsPlayerHero& hero)
{
    constexpr int Stats = 5;
    for (int stat = 0, refusals = 0; hero.StatsToDistribute > 0 && refusals < Stats; stat = (stat + 1) % Stats)
        refusals = hero.TryToAddStat(stat + 1) ? 0 : refusals + 1;
}

void Steward::Shop()
{
    auto& sale = Service<IShopCardOffersService>();
    for (const std::shared_ptr<ShopCardOffer>& offer : sale.GetOffers())
        if (!offer->IsSpell() && IsFielded(offer->Card->Id()) && offer->Cost.Value <= SpareGold())
            sale.TryToBuy(*offer, "Card_Buy");
    for (const char* name : {"Settings/Shop/Chests/Arcane", "Settings/Shop/Events/GoldenChest"})
        if (const auto& chest = *Engine::Content::Load<InGameChestProduct>(name);
            chest.BuyingCurrency()->Value() >= chest.Price())
            chest.TryToPurchase();
}

bool Steward::UpgradeOnce()
{
    const bool isArmyComplete =
        std::ranges::all_of(Service<IPlayerVardun>().GetHeroCardArmy(),
                            [](const ArmyStackCard& fielded) { return fielded.Card->IsFullyUpgraded(); });
    const int smallChange = Playing::Currencies().Gold->Value() / (isArmyComplete ? 1 : 10);
    std::multimap<int, std::function<UpgradeResult()>> byPrice;
    auto& units = Service<IVardunUnitCardService>();
    for (const auto& card : units.GetOwnedCards())
        if (const int price = card->UpgradeDetails().UpgradeCost; IsFielded(card->Id()) || price <= smallChange)
            byPrice.emplace(price, [&units, card] {
                Supply(*card);
                return units.TryToUpgrade(*card);
            });
    auto& spells = Service<IVardunSpellCardService>();
    for (const auto& card : spells.GetOwnedCards())
        byPrice.emplace(card->UpgradeDetails().UpgradeCost, [&spells, card] { return spells.TryToUpgrade(*card); });
    auto& roster = Service<IPlayerVardun>();
    const CardsPlayerHero& leader = *roster.PlayerHero();
    for (const auto& hero : roster.PlayerVardun())
        if (hero->Id() == leader.Id() || IsComplete(leader))
        {
            byPrice.emplace(hero->UpgradeDetails().UpgradeCost,
                            [&roster, hero] { return roster.UpgradeHeroRank(*hero); });
            for (HeroAbility& ability : hero->Abilities)
                if (const int level = ability.AbilityLevel + 1; roster.CanUpgradeAbility(ability, level, hero->Rank()))
                    byPrice.emplace(GoldIn(roster.GetAbilityUpgradeCost(ability, level)),
                                    [&roster, &ability, level] { return roster.UpgradeAbility(ability, level); });
        }

    byPrice.erase(byPrice.upper_bound(SpareGold()), byPrice.end());
    const bool hasUpgraded =
        std::ranges::any_of(byPrice, [](const auto& entry) { return entry.second() == UpgradeResult::Success; });
    Upgrades += hasUpgraded ? 1 : 0;
    return hasUpgraded;
}

void Steward::LetKorrimLead(const std::function<void()>& fight)
{
    constexpr int Korrim = 4;
    constexpr int BannerRiders = 4;
    auto& roster = Service<IPlayerVardun>();
    const std::shared_ptr<CardsPlayerHero> usual = roster.PlayerHero();
    const std::shared_ptr<CardsPlayerHero> korrim = roster.TryToGetHero(Korrim);
    roster.ChangeHero(korrim ? *korrim : *usual);
    Muster();
    if (Service<IVardunUnitCardService>().IsOwned(BannerRiders) && !IsFielded(BannerRiders))
    {
        roster.RemoveUnitFromHero(roster.GetHeroCardArmy().back().Id);
        roster.AddUnitToHero(BannerRiders, roster.GetFreeSlotPosition());
    }
    fight();
    roster.ChangeHero(*usual);
}

void Steward::Muster(const BattleEnvironmentSetup* environment)
{
    const UnitTemplateConstrain* barred = environment ? environment->UnitConstrain : nullptr;
    std::multimap<float, int, std::greater<>> byPower;
    for (const ArmyStackCard& card : Service<IPlayerArmy>().GetCardArmy())
        if (const auto& unit = card.Stack->CardTemplate(); !barred || !barred->IsConditionMet(unit))
        {
            const GameCardDynamicStats owned = card.Card->CurrentState();
            byPower.emplace(Service<IPowerCalculatorService>().ComputeUnitScore(unit, owned.Count, owned.Level),
                            card.Id);
        }
    auto& roster = Service<IPlayerVardun>();
    std::set<int> chosen;
    for (const auto& [power, id] : byPower | std::views::take(roster.HeroUnitSlots()))
        chosen.insert(id);
    for (const ArmyStackCard& card : roster.GetHeroCardArmy())
        if (chosen.erase(card.Id) == 0)
            roster.RemoveUnitFromHero(card.Id);
    for (const int id : chosen)
        roster.AddUnitToHero(id, roster.GetFreeSlotPosition());
}

}
