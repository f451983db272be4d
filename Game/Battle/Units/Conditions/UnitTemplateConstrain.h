/*
 * Conditions that a unit template either meets or not, with captions and pictures to show them by.
 * The base class leads the form of IsConditionMet with an int to the one-argument form, which each
 * derived class answers for itself. One of them carries a list of fractions, the other a list of
 * unit types.
 */
#pragma once

#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Battle/Units/Conditions/UnitConditions.h"
#include "Packages/Utilities/Text/TextReference.h"

namespace Vardun
{

/// Unit kinds that meet it may not fight.
class UnitTemplateConstrain : public Engine::Asset,
                              public IUnitTemplateCondition,
                              public IPlayerUnitTemplateCondition,
                              public ICombatModification
{
public:
    using IUnitTemplateCondition::IsConditionMet;
    /// Whatever the side.
    bool IsConditionMet(const IUnitTemplate& target, int) const override { return IsConditionMet(target); }
    // Qualified with Asset, as a bare Name() would call this override again without end.
    std::string Name() const override { return Asset::Name(); }
    // It counts as a combat modification but adds no points.
    int Bonus() const override { return 0; }

private:
    BOOST_DESCRIBE_CLASS(UnitTemplateConstrain, (Engine::Asset), (), (), ())
};

class FractionUnitTemplateConstrain : public UnitTemplateConstrain,
                                      public IGraphicRepresentation,
                                      public ITextRepresentation
{
public:
    std::vector<const Fraction*> Fractions;

    using UnitTemplateConstrain::IsConditionMet;
    // The form with the int also ends here, through the base class, so this one override serves
    // both.
    bool IsConditionMet(const IUnitTemplate& target) const override;
    std::vector<const Engine::Sprite*> Graphics() const override;
    std::vector<std::string> Captions() const override { return {m_Caption.Value()}; }

private:
    Orlamet::TextReference m_Caption;

    BOOST_DESCRIBE_CLASS(FractionUnitTemplateConstrain, (UnitTemplateConstrain), (Fractions), (), (m_Caption))
};

class UnitTypeUnitTemplateConstrain : public UnitTemplateConstrain,
                                      public IGraphicRepresentation,
                                      public ITextRepresentation
{
public:
    std::vector<const UnitType*> Types;

    using UnitTemplateConstrain::IsConditionMet;
    // Without the using-declaration above, this override would hide the form with the int from
    // callers of this class.
    bool IsConditionMet(const IUnitTemplate& target) const override;
    std::vector<const Engine::Sprite*> Graphics() const override;
    std::vector<std::string> Captions() const override { return {m_Caption.Value()}; }

private:
    Orlamet::TextReference m_Caption;

    BOOST_DESCRIBE_CLASS(UnitTypeUnitTemplateConstrain, (UnitTemplateConstrain), (Types), (), (m_Caption))
};

}
