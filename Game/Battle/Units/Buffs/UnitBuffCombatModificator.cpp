/*
 * Gives a fixed list of buffs to units that pass a condition, and offers the icons and texts that
 * present this effect. ShouldApply asks the condition about a live unit; ApplyAsync then makes
 * each buff from its template and hands it to the unit. ApplyAsync does not test the condition
 * itself, so the caller has to ask ShouldApply first. The display methods read the same buffs and
 * conditions and change nothing.
 */
#include "Game/Battle/Units/Buffs/UnitBuffCombatModificator.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Units/Buffs/IUnitBuff.h"
#include "Game/Battle/Units/Buffs/UnitBuffTemplate.h"
#include "Game/Battle/Units/IUnit.h"

ENGINE_TYPE(Vardun::AbilityUnitBuffDefinition);
ENGINE_TYPE(Vardun::UnitBuffCombatModificator);

namespace Vardun
{

bool UnitBuffCombatModificator::ShouldApply(BattleContext&, IUnit& unit) const
{
    return Condition.IsConditionMet(unit);
}

Engine::Task<> UnitBuffCombatModificator::ApplyAsync(BattleContext&, IUnit& unit) const
{
    // CreateBuff gives null when the template names no known kind; that entry is skipped and the
    // rest are still added.
    for (const AbilityUnitBuffDefinition& definition : Buffs)
        if (std::shared_ptr<IUnitBuff> buff = definition.Buff->CreateBuff(IUnitBuff::Forever, definition.Value))
            unit.AddBuff(std::move(buff), true);
    // Nothing is awaited here, so the buffs are on the unit by the time the call returns.
    return {};
}

bool UnitBuffCombatModificator::IsConditionMet(const IUnitTemplate& target, int playerNumber) const
{
    return Condition.IsConditionMet(target, playerNumber);
}

bool UnitBuffCombatModificator::HasPlayerCondition() const
{
    return std::ranges::any_of(Condition.Conditions, [](const UnitCondition* condition) {
        return dynamic_cast<const PlayerNumberCondition*>(condition) != nullptr;
    });
}

std::vector<const Engine::Sprite*> UnitBuffCombatModificator::Graphics() const
{
    // An empty override counts as none, so setting an empty list brings the icons of the
    // conditions back.
    if (!m_GraphicsOverride.empty())
        return m_GraphicsOverride;
    std::vector<const Engine::Sprite*> graphics;
    // Conditions without icons, such as a player number, add nothing.
    for (const UnitCondition* condition : Condition.Conditions)
        if (const auto* shown = dynamic_cast<const IGraphicRepresentation*>(condition))
            std::ranges::copy(shown->Graphics(), std::back_inserter(graphics));
    return graphics;
}

std::vector<std::string> UnitBuffCombatModificator::Captions() const
{
    std::vector<std::string> captions;
    // A value of 0 leaves the caption's placeholder unfilled.
    for (const auto& [buff, value] : Buffs)
        captions.push_back(m_UseTextReplacementGraphics ? buff->GetShortCaption(static_cast<float>(value))
                                                        : buff->GetCaption(static_cast<float>(value)));
    return captions;
}

std::vector<const Engine::Sprite*> UnitBuffCombatModificator::TextReplacementGraphics() const
{
    // One entry for each buff, in the order of Captions, so both lists can be read side by side.
    std::vector<const Engine::Sprite*> icons;
    for (const AbilityUnitBuffDefinition& definition : Buffs)
        icons.push_back(definition.Buff->TextReplacementIcon);
    return icons;
}

}
