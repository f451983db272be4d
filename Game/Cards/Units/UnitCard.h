/*
 * Leads from a collected unit card to a stack on the field. UnitCard gives identity and
 * statistics, UnitDefinition gives looks, size and movement, and VardunUnitTemplate pairs one of
 * each at a level to answer as an IUnitTemplate. CardUnitStack then holds such a template together
 * with a count. Cards and definitions number their promoted forms alike, as both search them
 * through FormAmong.
 */
#pragma once

#include "Game/Battle/Units/IUnitStack.h"
#include "Game/Cards/Units/UnitStats.h"

namespace Vardun
{

class UnitMovementType;

/// Form 0 is the plain one itself; none when there is no such form.
template <class T>
const T* FormAmong(const T& plain, const std::vector<const T*>& promoted, int variant)
{
    // Forms count from 1 but the vector from 0: with two promoted forms, variant 2 gives
    // promoted[1] and variant 3 gives null. Negative numbers give the plain form.
    if (variant < 1)
        return &plain;
    return variant <= std::ssize(promoted) ? promoted[static_cast<std::size_t>(variant - 1)] : nullptr;
}

/// A unit kind as the player collects it. Its promoted forms are cards of their own, with the same id.
class UnitCard : public GameCard<UnitStats>
{
public:
    const Vardun::Fraction* Fraction = nullptr;

    // Null when the card has no type, or one that is not a unit type.
    const Vardun::UnitType* UnitType() const { return dynamic_cast<const Vardun::UnitType*>(m_CardType); }
    bool IsVariant() const { return m_IsVariant; }
    // Searches this card's own list, so ask the plain form, not a promoted one.
    const UnitCard* TryGetVariant(int variant) const { return FormAmong(*this, m_CardVariant, variant); }

private:
    std::vector<const UnitCard*> m_CardVariant;
    // Set in the asset's data, not worked out from m_CardVariant.
    bool m_IsVariant = false;

    BOOST_DESCRIBE_CLASS(UnitCard, (GameCard<UnitStats>), (Fraction), (), (m_CardVariant, m_IsVariant))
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

    // Borrowed from the card, so Card must be set; definitions whose cards share an id share it
    // too.
    int Id() const { return Card->Id(); }
    bool IsVariant() const { return m_IsVariant; }
    const UnitDefinition* TryGetVariant(int variant) const { return FormAmong(*this, m_UnitVariant, variant); }

private:
    std::vector<const UnitDefinition*> m_UnitVariant;
    bool m_IsVariant = false;

    BOOST_DESCRIBE_CLASS(UnitDefinition, (Engine::Asset), (Card, Skin, Prefab, Size, Height, Movement), (),
                         (m_UnitVariant, m_IsVariant))
};

/// A unit card at a level, ready to fight.
class VardunUnitTemplate : public IUnitTemplate
{
public:
    // Keeps only the addresses, so the definition and the card must outlive the template and every
    // stack that holds it.
    VardunUnitTemplate(const UnitDefinition& definition, const UnitCard& card, int level)
        : m_Definition(&definition), m_Card(&card), m_Level(level)
    {
    }

    const UnitDefinition& Definition() const { return *m_Definition; }
    const UnitCard& Card() const { return *m_Card; }

    int Id() const override { return m_Card->Id(); }
    std::string Name() const override { return m_Card->Name(); }
    int UnitSize() const override { return m_Definition->Size; }
    // A card without a rarity counts as 0, and UnitConfigurations then looks for a healing row of
    // that value.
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
        // Count is inherited, so the initializer list cannot set it.
        Count = count;
    }

    /// As many as the army can hold of it.
    int MaxCount = 0;

    /// Those who would have to be healed.
    int Missing() const { return Count < MaxCount ? MaxCount - Count : 0; }

    UnitTemplatePtr UnitTemplate() const override { return m_UnitTemplate; }
    // Swaps the pointer of this stack alone: others that share the old template keep it, and the
    // count stays.
    void SetUnitTemplate(std::shared_ptr<const VardunUnitTemplate> kind) { m_UnitTemplate = std::move(kind); }
    const UnitDefinition& Definition() const { return m_UnitTemplate->Definition(); }
    const VardunUnitTemplate& CardTemplate() const { return *m_UnitTemplate; }
    std::shared_ptr<IUnitStack> Clone() const override
    {
        // The clone shares the template, which is const, but has a Count of its own.
        return std::make_shared<CardUnitStack>(m_UnitTemplate, Count);
    }

private:
    std::shared_ptr<const VardunUnitTemplate> m_UnitTemplate;
};

}
