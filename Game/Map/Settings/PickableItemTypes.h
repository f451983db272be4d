/*
 * Describes what can be picked up on a map. A type asset holds what the items of one kind share,
 * and its subclasses add either a currency or a way to get from a card id to a card. A pickup
 * pairs such a type with a count and is read through an interface. It points to its type without
 * owning it, so the type must outlive the pickup.
 */
#pragma once

#include "Engine/Content/Asset.h"

namespace Engine
{
class Sprite;
}

namespace Vardun
{

class GameCurrency;
class ScriptableGameCard;
class SpellCardsRepositoryScriptableService;
class UnitCardsRepositoryService;

/// A kind of thing that lies about on maps.
class PickableItemType : public Engine::Asset
{
public:
    int PickupId = 0;
    const Engine::Sprite* Icon = nullptr;
    std::string Sound;

private:
    BOOST_DESCRIBE_CLASS(PickableItemType, (Engine::Asset), (PickupId, Icon, Sound), (), ())
};

class CurrencyPickableItemType : public PickableItemType
{
public:
    const GameCurrency* Currency = nullptr;

private:
    BOOST_DESCRIBE_CLASS(CurrencyPickableItemType, (PickableItemType), (Currency), (), ())
};

// One asset can serve many cards, because the id is passed with each call and not kept here.
class CardPickableItemType : public PickableItemType
{
public:
    /// Throws for an unknown id.
    virtual const ScriptableGameCard& GetCard(int cardId) const = 0;

private:
    BOOST_DESCRIBE_CLASS(CardPickableItemType, (PickableItemType), (), (), ())
};

class UnitCardPickableItemType final : public CardPickableItemType
{
public:
    const ScriptableGameCard& GetCard(int cardId) const override;

private:
    const UnitCardsRepositoryService* m_Repository = nullptr;

    BOOST_DESCRIBE_CLASS(UnitCardPickableItemType, (CardPickableItemType), (), (), (m_Repository))
};

class SpellCardPickableItemType final : public CardPickableItemType
{
public:
    const ScriptableGameCard& GetCard(int cardId) const override;

private:
    const SpellCardsRepositoryScriptableService* m_Repository = nullptr;

    BOOST_DESCRIBE_CLASS(SpellCardPickableItemType, (CardPickableItemType), (), (), (m_Repository))
};

/// So many of one kind.
class IPickupItem
{
public:
    // Virtual, so that an item can be deleted through a pointer to this interface.
    virtual ~IPickupItem() = default;
    virtual const PickableItemType& Type() const = 0;
    virtual int Count() const = 0;
};

class PickableItem final : public IPickupItem
{
public:
    // Leaves the type null and the count 0. Type() dereferences that pointer, so it may be called
    // only once the type is filled in.
    PickableItem() = default;
    PickableItem(const PickableItemType& type, int count) : mPickableItemType(&type), m_Count(count) {}

    const PickableItemType& Type() const override { return *mPickableItemType; }
    int Count() const override { return m_Count; }

private:
    const PickableItemType* mPickableItemType = nullptr;
    int m_Count = 0;

    BOOST_DESCRIBE_CLASS(PickableItem, (), (), (), (mPickableItemType, m_Count))
};

}
