/*
 * Gives rewards to the player and notes which cards are new to him. ClaimAll sends each reward
 * through Claim, which marks it as claimed and passes it on by its class: promotions to Promote,
 * cards to GiveCards, the rest to their currency. Errors thrown on the way are caught and logged
 * for each reward, so one failure does not stop the others. Initialize must come before any claim,
 * as it fetches the services used here.
 */
#include "Game/Economy/Rewards/RewardAmountServiceFactory.h"

#include "Game/Cards/Heroes/Hero.h"
#include "Game/Cards/Spells/IVardunSpellCardService.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

namespace
{

// Turns a missing card or currency into an exception, which ClaimAll logs; a direct caller of
// Claim has to catch it himself.
template <class T>
const T& Named(const T* subject)
{
    if (!subject)
        throw std::invalid_argument("The reward does not say of what it is");
    return *subject;
}

template <class Step>
void TryTo(std::string_view purpose, Step step)
{
    try
    {
        step();
    }
    catch (const std::exception& error)
    {
        Orlamet::LogOf<IRewardAmountServiceFactory>().Error("Could not ", purpose, ": ", error.what());
    }
}

}

void IRewardAmountServiceFactory::ClaimAll(const RewardAmounts& rewards, const VardunRewardChest* openedChest)
{
    // Must be asked before the loop, because Claim sets the flag this looks at.
    const bool isFirstClaim =
        std::ranges::any_of(rewards, [](const auto& reward) { return reward && !reward->Claimed; });
    for (const std::shared_ptr<IRewardAmount>& reward : rewards)
        if (reward)
            TryTo("give a reward", [&] { GetService(*reward).Claim(*reward); });
    // A chest is announced only if something in it was still unclaimed, so showing the same
    // rewards again does not count it twice.
    if (openedChest && isFirstClaim)
        TryTo("tell of a chest", [&] { Orlamet::Messages::Publish(ChannelId::CHEST_OPENED, *openedChest->Chest); });
}

void PlayerDatabaseIsNewCardResolver::Initialize(Orlamet::IGameContext& context)
{
    Require(context.ServiceLocator(), m_Units, m_Spells, m_Heroes);
}

bool PlayerDatabaseIsNewCardResolver::IsNew(const ScriptableGameCard& card) const
{
    if (dynamic_cast<const UnitCard*>(&card))
        return !m_Units->IsOwned(card.Id());
    if (dynamic_cast<const SpellCard*>(&card))
        return !m_Spells->IsOwned(card.Id());
    // Whatever is neither unit nor spell is looked up as a hero.
    return !m_Heroes->TryToGetHero(card.Id());
}

void RewardAmountServiceFactory::Initialize(Orlamet::IGameContext& context)
{
    Require(context.ServiceLocator(), m_Resolver, m_Units, m_Spells, m_Heroes);
}

void RewardAmountServiceFactory::Claim(IRewardAmount& reward)
{
    // The flag is set before anything is given, so a second call returns here, even if the first
    // one threw.
    if (std::exchange(reward.Claimed, true))
        return;
    // Stands before the test of the amount, because a promotion counts whatever its amount, also
    // at the default of 0.
    if (auto* promotion = dynamic_cast<UpgradeCardRewardAmount*>(&reward))
        Promote(*promotion);
    else if (reward.Amount <= 0)
        return;
    else if (auto* cards = dynamic_cast<CardRewardAmount*>(&reward))
        GiveCards(*cards);
    else
        Named(dynamic_cast<CurrencyRewardAmount&>(reward).Currency).Add(reward.Amount);
}

void RewardAmountServiceFactory::GiveCards(CardRewardAmount& reward) const
{
    const ScriptableGameCard& card = Named(reward.Card);
    // Asked before the card is added; afterwards the player would own it and nothing would be new.
    reward.IsNew = m_Resolver->IsNew(card);
    // The class of the card decides, not that of the reward. A card of no known kind makes the
    // last cast throw.
    if (dynamic_cast<const UnitCard*>(&card))
        m_Units->AddVardunCard(card.Id(), reward.Amount);
    else if (dynamic_cast<const SpellCard*>(&card))
        m_Spells->AddVardunCard(card.Id(), reward.Amount);
    else
        m_Heroes->AddHero(dynamic_cast<const Hero&>(card), reward.Amount);
}

void RewardAmountServiceFactory::Promote(UpgradeCardRewardAmount& reward) const
{
    const UnitCard& card = Named(reward.UpgradeCard);
    reward.IsNew = m_Resolver->IsNew(card);
    // Someone without the unit gets one copy first, so that there is a card to promote.
    if (reward.IsNew)
        m_Units->AddVardunCard(card.Id(), 1);
    m_Units->PromoteUnit(card);
}

}
