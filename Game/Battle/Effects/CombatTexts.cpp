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

float CombatTexts::TakeLine(const IUnit& over, float size)
{
    constexpr double Together = 0.3; // seconds
    const double now = Engine::Time::Game();
    std::erase_if(m_Recent, [now](const Recent& recent) { return now - recent.Since > Together; });
    float height = 0.0f;
    for (const Recent& recent : m_Recent)
        if (recent.Over == &over)
            height += recent.Height;
    m_Recent.push_back({&over, now, size});
    return height;
}

void CombatTexts::ShowTextEffect(const std::string& text, const IUnit& over, const Engine::Colour& colour, float size,
                                 float seconds)
{
    TextEffect& effect = GridInfoText->GetEffect(*GridInfoText->EffectsPrefabs.front(), Owner());
    Engine::Label& label = effect.Text();
    label.SetText(text);
    label.SetSize(size);
    label.SetTint(colour.WithAlpha(1.0f));
    Engine::Place& place = effect.Owner().GetPlace();
    const Engine::SceneObject* middle = over.View().UnitGraphicRoot();
    const glm::vec3 unit = middle ? middle->GetPlace().Position() : over.View().Position();
    glm::vec3 start = Owner().GetPlace().ToLocal(unit) + glm::vec3(0.0f, GridTextOffset, 0.0f);
    const float line = TakeLine(over, size);
    start.y = start.y + line <= m_Ceiling ? start.y + line : std::min(start.y, m_Ceiling) - line;
    place.SetLocalPosition(start);

    const glm::vec3 end = start + glm::vec3(0.0f, GridTextRise, 0.0f);
    Engine::TweenChain chain;
    chain.Append(Orlamet::DOAnimateShow(place, GridTextShowDuration).SetEase(GridTextShowEase))
        .Join(Engine::MoveLocalTo(place, end, seconds).SetEase(GridTextMainEase))
        .Join(Engine::FadeTo(label, GridTextFadeAmmount, seconds).SetEase(GridTextHideEase));
    chain.OwnedBy(effect).OnEnd({&effect, [this, &effect] { GridInfoText->Release(effect); }});
}

}
