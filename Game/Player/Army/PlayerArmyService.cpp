/*
 * Keeps a live stack for each unit card, heals the wounded by timers or for gold, and saves the
 * counts. OnStart turns the saved records into stacks, takes each one's maximum from its card, and
 * hands the wounded to the health manager. That manager's two events come back through HealUnit,
 * which raises the count and lets Flush copy it into the records. AddStack, ChangeStack and
 * HealArmy change a count from outside, so they tell the stack's timer as well. Initialize has to
 * run before OnStart, which uses the services it fetches.
 */
#include "Game/Player/Army/PlayerArmyService.h"

#include <numeric>

#include "Engine/Numbers/Rounding.h"
#include "Engine/Numbers/Saturation.h"
#include "Game/Battle/Units/Conditions/UnitConditions.h"
#include "Game/Cards/Collection/BelievableCopies.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Heroes/HeroConfigurations.h"
#include "Game/Cards/Units/IPowerCalculatorService.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Game/Cards/Units/UnitConfigurations.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/CurrencySettings.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Player/Healing/UnitsHealthTimersSystem.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

namespace
{

// Takes its own copy because it reorders and cuts the list. Scores of 40, 10 and 30 with a count
// of 2 give 40 + 30 = 70.
float SumOfHighest(std::vector<float> scores, int count)
{
    std::ranges::sort(scores, std::greater());
    // With fewer scores than slots the smaller size wins, so all of them are counted.
    scores.resize(std::min(scores.size(), static_cast<std::size_t>(count)));
    return std::accumulate(scores.begin(), scores.end(), 0.0f);
}

}

void PlayerArmyService::Initialize(Orlamet::IGameContext& context)
{
    RegisterToManagerOf(context);
    Orlamet::Require(context.ServiceLocator(), m_HealthManager, m_PowerCalculator, m_Configuration, m_UnitCards,
                     m_Progress);
    m_HealthManager->OnTimerUpdate.Add(this, &PlayerArmyService::OnHealingProgress);
    m_HealthManager->OnHealed.Add(this, &PlayerArmyService::OnHealed);
}

void PlayerArmyService::DeInitialize()
{
    // Without a health manager nothing was subscribed, so there is nothing to undo.
    if (!m_HealthManager)
        return;
    m_HealthManager->OnTimerUpdate.Remove(this, &PlayerArmyService::OnHealingProgress);
    m_HealthManager->OnHealed.Remove(this, &PlayerArmyService::OnHealed);
}

void PlayerArmyService::OnStart()
{
    Load();
    for (const CardStack& saved : m_Data.PlayerArmy)
        RestoreStack(saved);
    // Comes after the loop, when every stack has both its count and its maximum, for the two
    // together decide who is wounded.
    RefreshArmyHeal(m_Army.Army());
}

void PlayerArmyService::RestoreStack(const CardStack& saved)
{
    // Of two records for one card the first wins, and it is also the one that Flush finds later. A
    // skipped record stays in m_Data and is saved again with the rest.
    if (!m_UnitCards->FindCard(saved.CardId) || m_Army.Find(saved.CardId))
        return Orlamet::LogOf<PlayerArmyService>().Warn("A stack of card ", saved.CardId,
                                                        " is left out: there is no such card, or a stack already");
    const auto stack = std::make_shared<CardUnitStack>(m_UnitCards->GetPlayerUnitTemplate(saved.CardId),
                                                       BelievableCopies(saved.Count));
    // The maximum is not in the record. It is read from the card, and a negative number of copies
    // becomes 0.
    stack->MaxCount = std::max(m_UnitCards->GetCardCurrentState(saved.CardId).Count, 0);
    m_Army.AddStack(stack);
}

void PlayerArmyService::MigrateFromPlayerData(const PlayerDetailsDataV1& old)
{
    // Replaces the records only. The live stacks are made from them when OnStart runs.
    m_Data = {old.PlayerArmy};
    Save();
}

void PlayerArmyService::Flush(const CardUnitStack& stack)
{
    const CardStack saved{stack.CardTemplate().Id(), stack.Count};
    // The card's id is the key: a known card has its record overwritten, a new one is appended,
    // and the other records keep the counts of their own last flush.
    const auto found = std::ranges::find(m_Data.PlayerArmy, saved.CardId, &CardStack::CardId);
    if (found == m_Data.PlayerArmy.end())
        m_Data.PlayerArmy.push_back(saved);
    else
        *found = saved;
    Save();
}

std::vector<ArmyStackCard> PlayerArmyService::GetCardArmy(const UnitCardArmy& army) const
{
    std::vector<ArmyStackCard> cards;
    for (const std::shared_ptr<CardUnitStack>& stack : army)
    {
        const int id = stack->CardTemplate().Id();
        cards.push_back({id, m_UnitCards->GetVardunCard(id), stack});
    }
    return cards;
}

void PlayerArmyService::AddStack(std::shared_ptr<CardUnitStack> stack)
{
    m_Army.AddStack(stack);
    // Looked up again because the units may have joined an older stack, and then the one passed in
    // is not the one the army keeps.
    CardUnitStack& own = *m_Army.Find(stack->CardTemplate().Id());
    own.MaxCount = stack->MaxCount;
    // The timer reads the stack when it is told, so the new maximum has to be in place first.
    RefreshHealCounts(own);
    Flush(own);
}

// Changes the shared stack in place, so whoever holds it sees the new form. Nothing is flushed,
// since a record has only the id and the count. A card without a stack is passed over.
void PlayerArmyService::ChangeVariant(const VardunUnitCard& card)
{
    if (const std::shared_ptr<CardUnitStack> stack = m_Army.Find(card.Id()))
        stack->SetUnitTemplate(m_UnitCards->GetPlayerUnitTemplate(card.Id()));
}

void PlayerArmyService::ChangeStack(const VardunUnitCard& card, int countChange)
{
    ChangeVariant(card);
    if (const std::shared_ptr<CardUnitStack> stack = m_Army.Find(card.Id()))
    {
        // With 3 of 5 units well and 2 new copies, the maximum becomes 7 and the count 5, so the
        // same 2 are still missing.
        stack->MaxCount = card.CurrentState().Count;
        stack->Count = Engine::SaturatedAdd(stack->Count, countChange);
        RefreshHealCounts(*stack);
        Flush(*stack);
    }
}

void PlayerArmyService::HealUnit(CardUnitStack& stack, int healCount)
{
    // The count ends between 0 and the maximum: healing 4 in a stack with 3 of 5 gives 5. The
    // lower bound is applied last, so it holds even for a negative maximum. The timer is not told
    // here, because its own events lead to this method.
    stack.Count = std::max(std::min(Engine::SaturatedAdd(stack.Count, healCount), stack.MaxCount), 0);
    Flush(stack);
}

void PlayerArmyService::HealArmy(const Stacks& stacks)
{
    for (const std::shared_ptr<CardUnitStack>& stack : stacks)
    {
        HealUnit(*stack, stack->Missing());
        // Told only after the count is full: the timer then finds nobody missing and finishes at
        // once.
        RefreshHealCounts(*stack);
    }
}

bool PlayerArmyService::TryToHealUnit(const std::shared_ptr<CardUnitStack>& stack, std::string_view source)
{
    return TryToHealArmy(Stacks{stack}, source);
}

bool PlayerArmyService::TryToHealArmy(const Stacks& stacks, std::string_view source)
{
    // The price has to be worked out before the healing, which leaves nobody missing to pay for.
    const CurrencyChange price{SettingsManager::CurrencySettings().Gold, GetArmyHealCost(stacks)};
    if (!price.Currency->TryToSpend(price.Value, source))
        return false;
    HealArmy(stacks);
    Orlamet::Messages::Publish(ChannelId::CURRENCY_SPENT_ON_HEAL, price);
    return true;
}

bool PlayerArmyService::TryToHealArmy(const CardsPlayerHero& hero, std::string_view source)
{
    return TryToHealArmy(WoundedOf(hero), source);
}

IPlayerArmy::Stacks PlayerArmyService::WoundedOf(const CardsPlayerHero& hero)
{
    // A copy of the list, so the hero's own keeps its whole stacks. The stacks themselves are
    // shared, and healing them heals his.
    Stacks wounded = hero.GetArmy().Army();
    std::erase_if(wounded, [](const auto& stack) { return stack->Missing() <= 0; });
    return wounded;
}

float PlayerArmyService::GetUnitHealingCost(const CardUnitStack& stack) const
{
    // Priced by the maximum and not the present count, so the price of a unit stays the same while
    // the stack mends.
    return m_Configuration->UnitConfig()->GetHealCost(stack.CardTemplate(), stack.MaxCount);
}

int PlayerArmyService::GetArmyHealCost(const Stacks& stacks) const
{
    float cost = 0.0f;
    for (const std::shared_ptr<CardUnitStack>& stack : stacks)
        cost += GetUnitHealingCost(*stack) * static_cast<float>(stack->Missing());
    // Fractions are dropped once, from the sum: 4.5 and 0.75 gold make 5, where cutting each first
    // would make 4.
    return Engine::Truncate(cost);
}

std::shared_ptr<UnitHealingTimer> PlayerArmyService::GetUnitHealing(const CardUnitStack& stack) const
{
    return m_HealthManager->GetTimer(stack);
}

std::shared_ptr<UnitHealingTimer> PlayerArmyService::GetLatestHealingUnit(const CardsPlayerHero& hero) const
{
    return m_HealthManager->GetLatestHealingUnit(hero.Units->Army());
}

void PlayerArmyService::PauseHealing(const CardsPlayerHero& hero)
{
    for (const std::shared_ptr<CardUnitStack>& stack : hero.GetArmy())
        m_HealthManager->PauseTimer(*stack);
}

void PlayerArmyService::ResumeHealing(const CardsPlayerHero& hero)
{
    // A battle changes the counts without a flush, so its losses get their timers here and reach
    // the records in the loop below.
    RefreshArmyHeal(hero.Units->Army());
    for (const std::shared_ptr<CardUnitStack>& stack : hero.GetArmy())
        Flush(*stack);
}

// Cost and time are worked out anew for each wounded stack, as both depend on its card and
// maximum. Resume comes last, when the whole list has been gone through.
void PlayerArmyService::RefreshArmyHeal(const Stacks& stacks)
{
    for (const std::shared_ptr<CardUnitStack>& stack : stacks)
        if (stack->Missing() == 0)
            m_HealthManager->CancelTimer(*stack);
        else
            m_HealthManager->AddUnitToHeal(
                stack, GetUnitHealingCost(*stack),
                m_Configuration->UnitConfig()->GetHealTime(stack->CardTemplate(), stack->MaxCount));
    m_HealthManager->Resume();
}

void PlayerArmyService::RefreshHealCounts(const CardUnitStack& stack) const
{
    // Only a timer that exists is told. A new one is asked for in RefreshArmyHeal.
    if (const std::shared_ptr<UnitHealingTimer> timer = GetUnitHealing(stack))
        timer->UnitCountChanged();
}

void PlayerArmyService::OnHealingProgress(const HealthTimerUpdateParams& progress)
{
    // Many refreshes mend nobody, and skipping those spares a save each time.
    if (progress.HealAmount > 0)
        HealUnit(*progress.Stack, progress.HealAmount);
}

void PlayerArmyService::OnHealed(CardUnitStack& stack)
{
    // When the time runs out, the last units may not have been added yet, so whatever is missing
    // is filled up here.
    HealUnit(stack, stack.Missing());
}

float PlayerArmyService::GetArmyScore(std::span<const IUnitTemplateCondition* const> constraints) const
{
    std::vector<float> scores;
    for (const std::shared_ptr<CardUnitStack>& stack : m_Army)
    {
        const IUnitTemplate& unit = stack->CardTemplate();
        // One constraint that is met is enough to bar a unit. Null entries are ignored, and an
        // empty list bars nobody.
        if (std::ranges::none_of(constraints, [&](const auto* bars) { return bars && bars->IsConditionMet(unit); }))
            scores.push_back(m_PowerCalculator->ComputeUnitScore(unit, stack->MaxCount, unit.Level()));
    }
    // The number of slots follows from the highest arena the player has reached.
    return SumOfHighest(scores, m_Configuration->HeroConfig()->GetUnitSlotCount(m_Progress->MaxArenaReached()));
}

}
