#pragma once

#include <memory>

#include "Engine/Content/Asset.h"
#include "Game/Core/IVardunGameContext.h"

namespace Vardun
{

class GameCardRarity;
class IConcreteCard;
class IVardunSpellCardService;
class IVardunUnitCardService;
class ScriptableGameCard;

/// Which card comes into a slot.
class IShopCardOfferCardSelectionStrategy
{
public:
    virtual ~IShopCardOfferCardSelectionStrategy() = default;

    /// None when it has none to give.
    virtual std::shared_ptr<IConcreteCard> SelectCard(int slotIndex) const = 0;
};

/// One that looks into the player's collections.
class CollectionCardSelector : public IShopCardOfferCardSelectionStrategy, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

protected:
    /// None for no card, and for one that is neither unit nor spell.
    std::shared_ptr<IConcreteCard> InstanceOf(const ScriptableGameCard* card) const;

    IVardunUnitCardService* m_Units = nullptr;
    IVardunSpellCardService* m_Spells = nullptr;
};

class ConcreteCardToSlotSelectionStrategy final : public CollectionCardSelector
{
public:
    explicit ConcreteCardToSlotSelectionStrategy(std::vector<const ScriptableGameCard*> slotCard)
        : m_SlotCard(std::move(slotCard))
    {
    }

    std::shared_ptr<IConcreteCard> SelectCard(int slotIndex) const override;

private:
    std::vector<const ScriptableGameCard*> m_SlotCard;
};

class RandomOfferCardSelector final : public CollectionCardSelector
{
public:
    explicit RandomOfferCardSelector(float unitCardChance) : m_UnitCardChance(unitCardChance) {}

    std::shared_ptr<IConcreteCard> SelectCard(int slotIndex) const override;

private:
    float m_UnitCardChance;
};

class RarityToSlotOfferCardSelector final : public CollectionCardSelector
{
public:
    explicit RarityToSlotOfferCardSelector(std::vector<const GameCardRarity*> rarities)
        : m_RaritesIndex(std::move(rarities))
    {
    }

    std::shared_ptr<IConcreteCard> SelectCard(int slotIndex) const override;

private:
    std::vector<const GameCardRarity*> m_RaritesIndex;
};

class ShopCardOfferCardSelectionStrategy : public Engine::Asset
{
public:
    virtual std::unique_ptr<IShopCardOfferCardSelectionStrategy> GetStrategy() const = 0;

private:
    BOOST_DESCRIBE_CLASS(ShopCardOfferCardSelectionStrategy, (Engine::Asset), (), (), ())
};

/// Each slot has its card.
class ConcreteCardToSlotSelectionStrategyDefinition final : public ShopCardOfferCardSelectionStrategy
{
public:
    std::vector<const ScriptableGameCard*> SlotCard;

    std::unique_ptr<IShopCardOfferCardSelectionStrategy> GetStrategy() const override
    {
        return std::make_unique<ConcreteCardToSlotSelectionStrategy>(SlotCard);
    }

private:
    BOOST_DESCRIBE_CLASS(ConcreteCardToSlotSelectionStrategyDefinition, (ShopCardOfferCardSelectionStrategy),
                         (SlotCard), (), ())
};

/// Any unit or spell that the player has unlocked.
class ProbabilityUnitOrSpellCardSelectionStrategy final : public ShopCardOfferCardSelectionStrategy
{
public:
    std::unique_ptr<IShopCardOfferCardSelectionStrategy> GetStrategy() const override
    {
        return std::make_unique<RandomOfferCardSelector>(m_UnitCardChance);
    }

private:
    float m_UnitCardChance = 0.0f; // 0 to 1

    BOOST_DESCRIBE_CLASS(ProbabilityUnitOrSpellCardSelectionStrategy, (ShopCardOfferCardSelectionStrategy), (), (),
                         (m_UnitCardChance))
};

/// Each slot has its rarity, and gets a unit of it: an unlocked one, if there is any.
class RarityBySlotCardSelectionStrategy final : public ShopCardOfferCardSelectionStrategy
{
public:
    std::unique_ptr<IShopCardOfferCardSelectionStrategy> GetStrategy() const override
    {
        return std::make_unique<RarityToSlotOfferCardSelector>(m_RaritesIndex);
    }

private:
    std::vector<const GameCardRarity*> m_RaritesIndex; // slots beyond it take any of them

    BOOST_DESCRIBE_CLASS(RarityBySlotCardSelectionStrategy, (ShopCardOfferCardSelectionStrategy), (), (),
                         (m_RaritesIndex))
};

}
