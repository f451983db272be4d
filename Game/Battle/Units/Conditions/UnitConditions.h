/*
 * Declares the conditions that tell units apart and the small interfaces through which effects
 * show themselves. A condition can judge a live unit; those that also implement a template
 * interface can judge before the unit exists, with or without the player's number.
 * UnitKindCondition bridges the two, so its subclasses write only the template test.
 * UnitConditions joins several conditions and serves both ways of asking. Icons are a separate
 * interface that only some conditions implement, found by cast.
 */
#pragma once

#include "Engine/Content/Asset.h"
#include "Game/Battle/Units/Conditions/ConditionList.h"

namespace Engine
{
class Sprite;
}

namespace Vardun
{

// Only pointers and references to these are used here, so declarations are enough.
class Fraction;
class GameCardRarity;
class IUnit;
class IUnitTemplate;
class UnitCard;
class UnitType;

class IUnitCondition
{
public:
    virtual ~IUnitCondition() = default;
    virtual bool IsConditionMet(const IUnit& target) const = 0;
};

/// Can be tested before there is a unit.
class IUnitTemplateCondition
{
public:
    // Virtual because these interfaces are also reached by dynamic_cast from a condition, which
    // needs a polymorphic type.
    virtual ~IUnitTemplateCondition() = default;
    virtual bool IsConditionMet(const IUnitTemplate& target) const = 0;
};

/// The same where the side matters.
class IPlayerUnitTemplateCondition
{
public:
    virtual ~IPlayerUnitTemplateCondition() = default;
    virtual bool IsConditionMet(const IUnitTemplate& target, int playerNumber) const = 0;
};

/// Has icons that stand for it.
class IGraphicRepresentation
{
public:
    virtual ~IGraphicRepresentation() = default;
    virtual std::vector<const Engine::Sprite*> Graphics() const = 0;
};

// For effects that can be shown by icons where others show text. The icons are available whatever
// UseReplacemetGraphics says; the caller has to ask it.
class IGraphicTextReplacementRepresentation
{
public:
    virtual ~IGraphicTextReplacementRepresentation() = default;
    virtual std::vector<const Engine::Sprite*> TextReplacementGraphics() const = 0;
    /// The icons take the place of the text.
    virtual bool UseReplacemetGraphics() const = 0;
};

class ITextRepresentation
{
public:
    virtual ~ITextRepresentation() = default;
    virtual std::vector<std::string> Captions() const = 0;
};

/// A rule that tells units apart.
class UnitCondition : public Engine::Asset, public IUnitCondition
{
public:
    virtual std::string GetDescription() const = 0;
    /// It names exactly one unit kind.
    virtual bool SingleUnit() const { return false; }

private:
    BOOST_DESCRIBE_CLASS(UnitCondition, (Engine::Asset), (), (), ())
};

/// One that looks at the unit's kind alone.
class UnitKindCondition : public UnitCondition, public IUnitTemplateCondition
{
public:
    using IUnitTemplateCondition::IsConditionMet;
    // Final, so a subclass cannot judge a live unit differently from its template. Subclasses
    // repeat a using line because their own override would otherwise hide this overload.
    bool IsConditionMet(const IUnit& target) const final;

private:
    BOOST_DESCRIBE_CLASS(UnitKindCondition, (UnitCondition), (), (), ())
};

// Not a kind condition, since a template does not tell whose unit it is; the number has to come
// along.
class PlayerNumberCondition : public UnitCondition, public IPlayerUnitTemplateCondition
{
public:
    // Compared as it is with the unit's player number, and printed without an offset.
    int PlayerNumber = 0;

    bool IsConditionMet(const IUnit& target) const override;
    bool IsConditionMet(const IUnitTemplate& target, int playerNumber) const override;
    std::string GetDescription() const override;

private:
    BOOST_DESCRIBE_CLASS(PlayerNumberCondition, (UnitCondition), (PlayerNumber), (), ())
};

class SpecificUnitsCondition : public UnitKindCondition, public IGraphicRepresentation
{
public:
    // Must be set before any test, text or icon is asked for, as each follows it without a check.
    const UnitCard* Unit = nullptr;

    using UnitKindCondition::IsConditionMet;
    bool IsConditionMet(const IUnitTemplate& target) const override;
    std::string GetDescription() const override;
    std::vector<const Engine::Sprite*> Graphics() const override;
    // Makes the singular noun possible when this is the only condition in a list.
    bool SingleUnit() const override { return true; }

private:
    BOOST_DESCRIBE_CLASS(SpecificUnitsCondition, (UnitKindCondition), (Unit), (), ())
};

class UnitFractionCondition : public UnitKindCondition, public IGraphicRepresentation
{
public:
    // The type is written with its namespace because the member bears the same name and hides it
    // inside the class.
    const Vardun::Fraction* Fraction = nullptr;

    using UnitKindCondition::IsConditionMet;
    // A condition left without a Fraction can still be tested, but its text and icon need one.
    bool IsConditionMet(const IUnitTemplate& target) const override;
    std::string GetDescription() const override;
    std::vector<const Engine::Sprite*> Graphics() const override;

private:
    BOOST_DESCRIBE_CLASS(UnitFractionCondition, (UnitKindCondition), (Fraction), (), ())
};

class UnitRarityCondition : public UnitKindCondition
{
public:
    // The test reads its Value, so unlike the fraction it must be set even for that.
    const GameCardRarity* Rarity = nullptr;

    using UnitKindCondition::IsConditionMet;
    bool IsConditionMet(const IUnitTemplate& target) const override;
    std::string GetDescription() const override;

private:
    BOOST_DESCRIBE_CLASS(UnitRarityCondition, (UnitKindCondition), (Rarity), (), ())
};

class UnitSizeCondition : public UnitKindCondition
{
public:
    int UnitSize = 0;

    using UnitKindCondition::IsConditionMet;
    bool IsConditionMet(const IUnitTemplate& target) const override;
    // The text knows two groups only: 1 gives "Small", while 2 and 3 both give "Large Units". The
    // test itself compares the exact size.
    std::string GetDescription() const override { return UnitSize < 2 ? "Small" : "Large Units"; }

private:
    BOOST_DESCRIBE_CLASS(UnitSizeCondition, (UnitKindCondition), (UnitSize), (), ())
};

class UnitTypeCondition : public UnitKindCondition, public IGraphicRepresentation
{
public:
    // Matched by address against the type of the template, so a copy of the type would not match.
    const Vardun::UnitType* UnitType = nullptr;

    using UnitKindCondition::IsConditionMet;
    bool IsConditionMet(const IUnitTemplate& target) const override;
    std::string GetDescription() const override;
    std::vector<const Engine::Sprite*> Graphics() const override;

private:
    BOOST_DESCRIBE_CLASS(UnitTypeCondition, (UnitKindCondition), (UnitType), (), ())
};

/// Which units a rule is about.
class UnitConditions : public ConditionList<UnitCondition>
{
public:
    bool IsConditionMet(const IUnit& target) const;
    // For use before the unit exists. Conditions that implement neither template interface count
    // as not met here, though they may accept the live unit.
    bool IsConditionMet(const IUnitTemplate& target, int playerNumber) const;
    std::string GetDescription() const;

private:
    BOOST_DESCRIBE_CLASS(UnitConditions, (ConditionList<UnitCondition>), (), (), ())
};

/// Conditions and the way they are joined, as an asset that only holds them.
class UnitConditionBase : public Engine::Asset
{
public:
    // Starts as the enumerator with value 0, whereas ConditionList names And explicitly.
    Vardun::ConditionType ConditionType{};
    // Not owned; the conditions must outlive this asset.
    std::vector<const UnitCondition*> Conditions;

private:
    BOOST_DESCRIBE_CLASS(UnitConditionBase, (Engine::Asset), (ConditionType, Conditions), (), ())
};

}
