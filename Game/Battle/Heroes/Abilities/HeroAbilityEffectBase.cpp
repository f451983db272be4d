/*
 * Plays the sign that a hero's ability is at work, and puts parts of ability texts into colour
 * tags.
 */
#include "Game/Battle/Heroes/Abilities/HeroAbilityEffectBase.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Effects/UnitEffectPrefab.h"
#include "Game/Battle/IBattleView.h"

ENGINE_TYPE(Vardun::ShownAbilityEffectDefinition);

namespace Vardun
{

Engine::Task<> ShownAbilityEffectDefinition::Show(BattleContext& context, int playerNumber,
                                                  const HeroAbilitySetup& ability) const
{
    // Waits for what PlayAt gives, so a caller that awaits this goes on only after the sign.
    co_await context.Delay(context.View.PlayAt(m_TriggerPrefab, context.SpellOrigin(playerNumber), ability.Icon));
}

std::string InColour(const Engine::Colour& colour, const std::string& text)
{
    return colour == Engine::Colour::Clear ? text : "<color=" + colour.ToHex() + ">" + text + "</color>";
}

}
