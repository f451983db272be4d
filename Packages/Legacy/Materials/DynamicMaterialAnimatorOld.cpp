/*
 * Runs a band of light and a brightness animation on the DynamicMaterialOld beside it. Update2
 * advances up to two interval sequences, turns their progress into values and pushes these through
 * the driven material's setters. Brightness offsets are shown without being stored, so the
 * material's own fields stay the base they are added to. Refresh has to come first, as it gives
 * the sequences their settings and clears the completion flags.
 */
#include "Packages/Legacy/Materials/DynamicMaterialAnimatorOld.h"

#include "Engine/Numbers/Interpolation.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

void ShinyOldBase::SwitchedOff()
{
    if (!m_DynamicMaterial)
        return;
    // Passing the fields back to their own setters replaces the animated values, which were shown
    // but never stored.
    Driven().SetShiny(false);
    Driven().SetBrightnessMultiply(Driven().BrightnessM);
    Driven().SetBrightness(Driven().Brightness);
}

void ShinyOldBase::ShowLight(float distortion, const Engine::Colour& colour)
{
    const auto& ways = SharedMSTOld::SHINY_GRADIENT;
    // A negative type turns into a huge unsigned number, so -1 falls back to way 0 just as 4 does.
    const std::size_t way = static_cast<std::size_t>(ShinyType) < ways.size() ? ShinyType : 0;
    // Has to come before GetMaterial: shiny effects make the core choose the picture's own
    // material, so the wrapper does not write into a shared one.
    Driven().SetShiny(true);
    m_ShinyWrapper.SetSettings(Driven().GetMaterial(), {LightSize, OnlyLight, LightBump, Intensity}, colour);
    m_ShinyWrapper.SetTexture(OverrideShinyType.empty() ? ways[way] : OverrideShinyType);
    m_ShinyWrapper.SetDistortion(distortion);
}

void DynamicMaterialShinyExtensionOld::Update2()
{
    if (ShinyEnabled)
        ShowLight(Distortion, ColorShiny);
    else
        Driven().SetShiny(false);
}

void DynamicMaterialAnimatorOld::Refresh()
{
    m_CompletedBrightness = m_CompletedShiny = m_AllAnimationCompletedDispatch = false;
    m_BrightnessSequence.SetSettings(RepeatsBrightness, DelayBrightness, FirstDelayBrightness, RepeatSequenceBrightness,
                                     TimesSequenceDelayBrightness);
    m_ShinySequence.SetSettings(RepeatsShiny, DelayShiny, FirstDelayShiny, RepeatSequenceShiny,
                                TimesSequenDelayceShiny);
    Driven().SetShiny(false);
}

void DynamicMaterialAnimatorOld::Update2()
{
    // Switched off in mid-run: showing 0 once restores the base and clears m_AddBrightness, so
    // this branch does not repeat.
    if (!AutoAnimationBrightness && m_AddBrightness != 0.0f)
        ShowBrightness(0.0f);
    else if (AutoAnimationBrightness && !m_CompletedBrightness)
        UpdateBrightness();

    if (!AutoAnimationShiny && std::exchange(m_IsShining, false))
        Driven().SetShiny(false);
    else if (AutoAnimationShiny && !m_CompletedShiny)
        UpdateShiny();

    // An animation that is off counts as over; with both off, the signal goes out at the first
    // update after Refresh.
    const bool isOver =
        (!AutoAnimationBrightness || m_CompletedBrightness) && (!AutoAnimationShiny || m_CompletedShiny);
    // The flag is set before the signal goes out, so a listener that resets the animations will be
    // signalled again.
    if (isOver && !std::exchange(m_AllAnimationCompletedDispatch, true))
        SIGNAL_COMPLTED();
}

bool DynamicMaterialAnimatorOld::Rests(const ProgressIntervalWithSequence& timer) const
{
    // Rest::Never fails both comparisons, so the last value stays.
    return DefautltType == Rest::Delay ? !timer.IsProgressing()
                                       : DefautltType == Rest::Completed && timer.IsCompleted();
}

void DynamicMaterialAnimatorOld::UpdateBrightness()
{
    const float t = m_BrightnessSequence.Update(GetDeltaTime() / SpeedBrightness, GetDeltaTime());
    ShowBrightness(Rests(m_BrightnessSequence) ? 0.0f : BrightnessAt(t));
    m_CompletedBrightness = m_BrightnessSequence.IsCompleted();
}

float DynamicMaterialAnimatorOld::BrightnessAt(float t) const
{
    // The curve's value is the offset itself; BrightnessOverride plays no part.
    if (CustomBrightness)
        return CustomCurve.At(t);
    const auto between = [this](float share) {
        return Engine::Lerp(BrightnessOverride.x, BrightnessOverride.y, share);
    };
    switch (BrightnessType)
    {
    case ANIMATION_TYPE::HALF_SIN:
        return between(std::sin(3.1415f * t));
    case ANIMATION_TYPE::BLINK:
        return between(std::cos(1.57079f * t));
    case ANIMATION_TYPE::SIN:
        // Starts halfway: with the range 0 to 1, t = 0 gives 0.5, 0.25 gives 1 and 0.75 gives 0.
        return between((std::sin(6.283f * t) + 1.0f) / 2.0f);
    case ANIMATION_TYPE::QUATER_SIN:
        return between(std::sin(1.57079f * t));
    default:
        return between(t > 0.5f ? 0.0f : 1.0f);
    }
}

void DynamicMaterialAnimatorOld::ShowBrightness(float added)
{
    m_AddBrightness = added;
    // Only the chosen kind gets base plus offset; the other shows 0 whatever its field holds.
    // Storing the sum would add the offset again in each frame.
    Driven().SetBrightness(BrightnessM ? 0.0f : added + Driven().Brightness, false);
    Driven().SetBrightnessMultiply(BrightnessM ? added + Driven().BrightnessM : 0.0f, false);
}

void DynamicMaterialAnimatorOld::UpdateShiny()
{
    const float t = m_ShinySequence.Update(GetDeltaTime() / SpeedShiny, GetDeltaTime());
    m_CompletedShiny = m_ShinySequence.IsCompleted();
    m_IsShining = !Rests(m_ShinySequence);
    // The quarter sine moves the light fast at first, then slower: with the default range, t = 1/3
    // gives a share of 0.5 and an offset of 0.025. The colour follows t evenly.
    if (m_IsShining)
        ShowLight(Distortion + Engine::Lerp(ShinyOverride.x, ShinyOverride.y, std::sin(1.57079f * t)),
                  AnimateColor ? Engine::Lerp(ColorShiny, ColorShiny2, t) : ColorShiny);
    else
        Driven().SetShiny(false);
}

}

ENGINE_TYPE(Orlamet::ShinyOldBase);
ENGINE_FACT(Orlamet::ShinyOldBase, (Engine::Needs{{&Engine::TypeOf<Orlamet::DynamicMaterialOld>()}}));
ENGINE_TYPE(Orlamet::DynamicMaterialShinyExtensionOld);
ENGINE_TYPE(Orlamet::DynamicMaterialAnimatorOld);
