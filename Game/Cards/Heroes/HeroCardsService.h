#pragma once

#include <vector>

#include "Game/Cards/CardInstance.h"
#include "Game/Core/IVardunGameContext.h"

namespace Vardun
{

class Hero;
class IBattleProgressService;
class IPlayerVardun;
class IVardunConfiguration;

/// The heroes that a player can have.
class IHeroCardsService : public virtual Orlamet::IService
{
public:
    virtual const std::vector<const Hero*>& GetAll() const = 0;
    /// Those of the arenas that he has reached.
    virtual std::vector<const Hero*> GetUnlockedCards() const = 0;
    /// By faction, then by rarity. Each card is a `CardsPlayerHero`, as he would join.
    virtual std::vector<UnOwnedVardunCard> GetUnOwnedCards(const IPlayerVardun& playerVardun) const = 0;
};

class HeroCardsService final : public IHeroCardsService, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    const std::vector<const Hero*>& GetAll() const override;
    std::vector<const Hero*> GetUnlockedCards() const override;
    std::vector<UnOwnedVardunCard> GetUnOwnedCards(const IPlayerVardun& playerVardun) const override;

private:
    UnOwnedVardunCard ConstructUnOwned(const Hero& hero) const;

    const IVardunConfiguration* m_VardunConfiguration = nullptr;
    IBattleProgressService* m_BattleProgressService = nullptr;
};

}
