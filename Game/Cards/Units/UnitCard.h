#pragma once

#include "Game/Battle/Units/IUnitStack.h"
#include "Game/Cards/Units/UnitStats.h"

namespace Vardun
{

class UnitMovementType;

/// A unit kind as the player collects it.
class UnitCard : public GameCard<UnitStats>
{
public:
    const Vardun::Fraction* Fraction = nullptr;

    const Vardun::UnitType* UnitType() const { return dynamic_cast<const Vardun::UnitType*>(m_CardType); }

private:
    BOOST_DESCRIBE_CLASS(UnitCard, (GameCard<UnitStats>), (Fraction), (), ())
};

/// How a unit card looks and moves in battle.
class UnitDefinition : public Engine::Asset
{
public:
    const UnitCard* Card = nullptr;
    UnitSkin Skin;
    Engine::Ref<IUnitView> Prefab;
    int Size = 1;
    float Height = 250.0f;
    const UnitMovementType* Movement = nullptr;

private:
    BOOST_DESCRIBE_CLASS(UnitDefinition, (Engine::Asset), (Card, Skin, Prefab, Size, Height, Movement), (), ())
};

/// A unit card at a level, ready to fight.
class VardunUnitTemplate : public IUnitTemplate
{
public:
    VardunUnitTemplate(const UnitDefinition& definition, const UnitCard& card, int level)
        : m_Definition(&definition), m_Card(&card), m_Level(level)
    {
    }

    const UnitDefinition& Definition() const { return *m_Definition; }
    const UnitCard& Card() const { return *m_Card; }

    int Id() const override { return m_Card->Id(); }
    std::string Name() const override { return m_Card->Name(); }
    int UnitSize() const override { return m_Definition->Size; }
    int Rarity() const override { return m_Card->Rarity() ? m_Card->Rarity()->Value : 0; }
    const Engine::Sprite* Icon() const override { return m_Card->Icon(); }
    const Vardun::UnitSkin& UnitSkin() const override { return m_Definition->Skin; }
    const Vardun::UnitType* UnitType() const override { return m_Card->UnitType(); }
    const Fraction* UnitFraction() const override { return m_Card->Fraction; }
    float UnitHeight() const override { return m_Definition->Height; }
    const UnitStats& CurrentStats() const override { return m_Card->GetCardAttributes(m_Level); }
    const IUnitView* Prefab() const override { return m_Definition->Prefab.Get(); }
    int Level() const override { return m_Level; }

private:
    const UnitDefinition* m_Definition;
    const UnitCard* m_Card;
    int m_Level;
};

/// A stack of an army of cards.
class CardUnitStack : public IUnitStack
{
public:
    CardUnitStack(std::shared_ptr<const VardunUnitTemplate> unitTemplate, int count)
        : m_UnitTemplate(std::move(unitTemplate))
    {
        Count = count;
    }

    /// As many as the army can hold of it.
    int MaxCount = 0;

    UnitTemplatePtr UnitTemplate() const override { return m_UnitTemplate; }
    const VardunUnitTemplate& CardTemplate() const { return *m_UnitTemplate; }
    std::shared_ptr<IUnitStack> Clone() const override
    {
        return std::make_shared<CardUnitStack>(m_UnitTemplate, Count);
    }

private:
    std::shared_ptr<const VardunUnitTemplate> m_UnitTemplate;
};

}
