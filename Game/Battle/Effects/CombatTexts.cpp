/*
 * Shows short texts over units when the battle reports losses or effects. Each text comes from a
 * pool, gets a place where it covers no other recent one, then rises and fades in a chain whose
 * end gives it back. The list of recent texts is shared by all units, so texts over neighbours
 * avoid each other, too.
 */
#include "Game/Battle/Effects/CombatTexts.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Animation/TweenChain.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Label.h"
#include "Game/Battle/ICombatController.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitView.h"
#include "Game/Battle/Units/UnitEvents.h"
#include "Packages/Components/TweenExtensions.h"

ENGINE_TYPE(Vardun::TextEffect);
ENGINE_TYPE(Vardun::TextInfoPrefabPool);
ENGINE_TYPE(Vardun::CombatTexts);

namespace Vardun
{

static constexpr Engine::Colour LossColour{1.0f, 70.0f / 255.0f, 0.0f, 1.0f};

void TextInfoPrefabPool::ResetInstance(TextEffect& instance)
{
    // A motion still running would go on changing a label that already serves another text.
    Engine::Tween::KillAll(instance);
    instance.Text().SetText("");
    if (!EffectsPrefabs.empty())
        instance.Text().SetTint(EffectsPrefabs.front()->Text().Tint());
}

void CombatTexts::Listen(ICombatEvents& events)
{
    events.UnitAttacked.Add(this, &CombatTexts::UnitAttacked);
    events.UnitBuffed.Add(this, &CombatTexts::UnitBuffed);
}

void CombatTexts::UnitAttacked(const AttackEventArgs& hit)
{
    // A hit that kills nobody shows nothing; three dead show "-3".
    if (hit.Damage.StackDead >= 1)
        ShowTextEffect("-" + std::to_string(hit.Damage.StackDead), *hit.Defender, LossColour, m_LossSize,
                       GridTextDuration);
}

void CombatTexts::UnitBuffed(const UnitCombatEffectEventArgs& effect)
{
    // A tint on top of the caption's own colour would darken it.
    const Engine::Colour colour = effect.Caption.starts_with("<color") ? Engine::Colour::White : effect.Color;
    ShowTextEffect(effect.Caption, *effect.Target, colour, m_CaptionSize, m_CaptionDuration);
}

// Tries the wished height, then goes up in steps of 4 as far as the ceiling allows, then down from
// the start. If a text 34 high already stands at 100, an equal one wished there still overlaps at
// 132 and gets 136. The place found is remembered for the texts that follow.
glm::vec2 CombatTexts::TakeRoom(const glm::vec2& wish, const glm::vec2& size)
{
    constexpr double Together = 0.3; // seconds
    const double now = Engine::Time::Game();
    // Older texts no longer hold their place, which also keeps the list short.
    std::erase_if(m_Recent, [now](const Recent& recent) { return now - recent.Since > Together; });
    const auto isTaken = [&](float height) {
        return std::ranges::any_of(m_Recent, [&](const Recent& recent) {
            const glm::vec2 apart = glm::abs(recent.At - glm::vec2(wish.x, height));
            // Boxes overlap when their middles are nearer than half the summed sizes on both axes;
            // those that just touch do not.
            return apart.x < (recent.Size.x + size.x) / 2.0f && apart.y < (recent.Size.y + size.y) / 2.0f;
        });
    };
    constexpr float Step = 4.0f;
    const float highest = m_Ceiling - size.y / 2.0f;
    const float lowest = std::min(wish.y, highest);
    float height = lowest;
    while (height <= highest && isTaken(height))
        height += Step;
    // The way down has no floor, but it ends, as the recent texts are finite in number.
    if (height > highest)
        for (height = lowest; isTaken(height);)
            height -= Step;
    return m_Recent.emplace_back(Recent{{wish.x, height}, size, now}).At;
}

void CombatTexts::ShowTextEffect(const std::string& text, const IUnit& over, const Engine::Colour& colour, float size,
                                 float seconds)
{
    TextEffect& effect = GridInfoText->GetEffect(*GridInfoText->EffectsPrefabs.front(), Owner());
    Engine::Label& label = effect.Text();
    label.SetText(text);
    label.SetSize(size);
    // Each text starts opaque, whatever alpha its colour brings, because the fade begins from
    // here.
    label.SetTint(colour.WithAlpha(1.0f));
    Engine::Place& place = effect.Owner().GetPlace();
    const Engine::SceneObject* middle = over.View().UnitGraphicRoot();
    const glm::vec3 unit = middle ? middle->GetPlace().Position() : over.View().Position();
    glm::vec2 wish = glm::vec2(Owner().GetPlace().ToLocal(unit)) + glm::vec2(0.0f, GridTextOffset);
    // Measured only now, since the words and the size both decide the width.
    const float width = label.WishedSize().x;
    // With the wall at 824, a text 200 wide keeps its middle within 724 of the centre. One too
    // wide for both walls is centred.
    const float farthest = std::max(m_Wall - width / 2.0f, 0.0f);
    wish.x = std::clamp(wish.x, -farthest, farthest);
    const glm::vec3 start(TakeRoom(wish, {width, size}), 0.0f);
    place.SetLocalPosition(start);

    const glm::vec3 end = start + glm::vec3(0.0f, GridTextRise, 0.0f);
    Engine::TweenChain chain;
    chain.Append(Orlamet::DOAnimateShow(place, GridTextShowDuration).SetEase(GridTextShowEase))
        .Join(Engine::MoveLocalTo(place, end, seconds).SetEase(GridTextMainEase))
        .Join(Engine::FadeTo(label, GridTextFadeAmmount, seconds).SetEase(GridTextHideEase));
    // The effect owns the chain, so that ResetInstance can stop it by killing what belongs to the
    // instance.
    chain.OwnedBy(effect).OnEnd({&effect, [this, &effect] { GridInfoText->Release(effect); }});
}

}
