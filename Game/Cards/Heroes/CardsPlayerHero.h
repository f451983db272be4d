#pragma once

#include <map>

#include "Game/Battle/Heroes/BattleHero.h"
#include "Game/Battle/Units/Armies.h"
#include "Game/Cards/CardInstance.h"
#include "Game/Cards/Heroes/Hero.h"

namespace Vardun
{

class HeroConfigurations;

/// A hero who leads an army of cards, and who is a card himself. For him an upgrade is the next rank.
class CardsPlayerHero final : public BasePlayerHero<UnitCardArmy>, public IConcreteCard
{
public:
    static constexpr int StatPointsPerLevel = 5;

    explicit CardsPlayerHero(const Vardun::Hero& hero) : BasePlayerHero(&hero) {}

    /// Without army, abilities and mana. -1 stands for his starting rank, and for level 1.
    static std::shared_ptr<CardsPlayerHero> Create(const Vardun::Hero& hero, int atRank = -1, int atLevel = -1);
    /// As the player first gets him: one card, full mana, every ability at level 1.
    static std::shared_ptr<CardsPlayerHero> Recruit(const Vardun::Hero& hero, const HeroConfigurations& tables);
    /// The copy for a battle. It shares the army and its places, so losses reach the roster; what happens to stats,
    /// properties, spells and abilities does not.
    static std::shared_ptr<CardsPlayerHero> Create(const CardsPlayerHero& other);

    int Count = 0; // of his cards

    /// The slot of each stack, by the id of its card.
    std::map<int, int>& StackPositions() const { return *m_StackPositions; }
    bool IsSlotTaken(int slot) const;
    /// Takes the stack itself into his army, or only moves it when it is there.
    void Lead(std::shared_ptr<CardUnitStack> stack, int slot);

    /// Sets the rank and what follows from it: the next step, the highest level, the unlocked abilities.
    void TakeRank(int rank, const HeroConfigurations& tables);
    void SetUpgradeDetails(VardunCardUpgrade details) { m_UpgradeDetails = std::move(details); }

    /// As high as his rank lets him go.
    bool IsMaxLevel() const override { return Level() >= m_UpgradeDetails.MaxLevel; }

    int Id() const override { return Hero()->Id(); }
    std::string Name() const override { return Hero()->Name(); }
    std::string Description() const override { return Hero()->Description(); }
    const Engine::Sprite* Icon() const override { return Hero()->Icon(); }
    const GameCardType* Type() const override { return Hero()->Type(); }
    const GameCardRarity* Rarity() const override { return Hero()->Rarity(); }
    GameCardDynamicStats CurrentState() const override { return {Id(), Count, Level()}; }
    const VardunCardUpgrade& UpgradeDetails() const override { return m_UpgradeDetails; }
    bool IsUpgradable() const override;
    bool IsFullyUpgraded() const override { return m_MaxRank > 0 && Rank() >= m_MaxRank; }

private:
    std::shared_ptr<std::map<int, int>> m_StackPositions = std::make_shared<std::map<int, int>>();
    VardunCardUpgrade m_UpgradeDetails;
    int m_MaxRank = 0; // 0 for those who never rise: opponents, and the copies for a battle
};

}
