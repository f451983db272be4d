/*
 * Declares the effect that ties a condition to a list of buffs and can present itself as text, as
 * icons or as icons in place of text. The condition decides who gets the buffs, and each entry of
 * the list pairs a template with a strength. Both are filled from outside, as are the two display
 * settings, which do not influence which buffs are given.
 */
#pragma once

#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Battle/Units/Conditions/UnitConditions.h"

namespace Vardun
{

class UnitBuffTemplate;

struct AbilityUnitBuffDefinition
{
    // Must be set before the effect is applied or shown, as both follow it without a check.
    const UnitBuffTemplate* Buff = nullptr;
    int Value = 0;
};

BOOST_DESCRIBE_STRUCT(AbilityUnitBuffDefinition, (), (Buff, Value))

/// Units that meet a condition have some buffs throughout the battle.
class UnitBuffCombatModificator : public IUnitCombatEffect,
                                  public ICombatModification,
                                  public IGraphicRepresentation,
                                  public ITextRepresentation,
                                  public IPlayerUnitTemplateCondition,
                                  public IGraphicTextReplacementRepresentation
{
public:
    UnitConditions Condition;
    std::vector<AbilityUnitBuffDefinition> Buffs;

    bool ShouldApply(BattleContext& context, IUnit& unit) const override;
    Engine::Task<> ApplyAsync(BattleContext& context, IUnit& unit) const override;

    std::string Name() const override { return Condition.GetDescription(); }
    int Bonus() const override { return 1; }
    bool IsConditionMet(const IUnitTemplate& target, int playerNumber) const override;
    // Looks only for the presence of a player number among the conditions, not at which player it
    // names.
    bool HasPlayerCondition() const;

    /// Those of its own, else those of its conditions.
    std::vector<const Engine::Sprite*> Graphics() const override;
    std::vector<std::string> Captions() const override;
    std::vector<const Engine::Sprite*> TextReplacementGraphics() const override;
    bool UseReplacemetGraphics() const override { return m_UseTextReplacementGraphics; }
    void SetUseTextReplacementGraphics(bool use) { m_UseTextReplacementGraphics = use; }
    void OverrideGraphics(std::vector<const Engine::Sprite*> graphics) { m_GraphicsOverride = std::move(graphics); }

private:
    // Also makes Captions pick the short form of each text.
    bool m_UseTextReplacementGraphics = false;
    // When not empty, it replaces the icons of the conditions altogether.
    std::vector<const Engine::Sprite*> m_GraphicsOverride;

    BOOST_DESCRIBE_CLASS(UnitBuffCombatModificator, (), (Condition, Buffs), (),
                         (m_UseTextReplacementGraphics, m_GraphicsOverride))
};

}
