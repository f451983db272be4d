#pragma once

#include <memory>
#include <vector>

#include "Game/Cards/CardInstance.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

/// The door to one family of cards: which there are, which the player has, and how they grow. Lists are in the order of
/// the family's repository. An id that no card has throws std::out_of_range.
template <class TInstance>
class IVardunCardService : public virtual Orlamet::IService
{
public:
    using Definition = typename TInstance::Definition;

    virtual const std::vector<const Definition*>& GetAllCards() const = 0;
    /// None for an id that no card has.
    virtual const Definition* FindCard(int cardId) const = 0;

    virtual bool IsOwned(int cardId) const = 0;
    /// One copy at level 1 stands in for a card that is not owned.
    virtual std::shared_ptr<TInstance> GetVardunCard(int cardId) const = 0;
    std::shared_ptr<TInstance> GetVardunCard(const Definition& card) const { return GetVardunCard(card.Id()); }
    virtual std::vector<std::shared_ptr<TInstance>> GetOwnedCards() const = 0;

    /// Unlocked by the highest arena reached, or by the given one.
    virtual std::vector<UnOwnedVardunCard> GetUnOwnedCards() const = 0;
    virtual std::vector<UnOwnedVardunCard> GetUnOwnedCards(int arenaRank) const = 0;
    /// What the player can get copies of: first the unlocked cards that he lacks, then his own.
    virtual std::vector<const Definition*> GetUnlockedCards() const = 0;
    /// All that an arena and those before it unlock, owned or not.
    virtual std::vector<const Definition*> GetUnlockedCards(int arenaRank) const = 0;

    virtual void AddVardunCard(int cardId, int count) = 0;
    /// This and the upgrades below bring the given card up to date.
    virtual void AddVardunCard(IConcreteCard& card, int count) = 0;

    virtual UpgradeResult CanUpgrade(const IConcreteCard& card) const = 0;
    /// The player's upgrade: one level up for its price, or nothing at all.
    virtual UpgradeResult TryToUpgrade(IConcreteCard& card) = 0;
    /// One level up for nothing, however few the copies. False at the highest level.
    virtual bool UpgradeVardunCard(IConcreteCard& card) = 0;
};

}
