#pragma once

#include "Engine/Numbers/Curve.h"
#include "Engine/Objects/SceneObject.h"
#include "Packages/DynamicMaterials/ShinyWrapper.h"
#include "Packages/Legacy/Materials/DynamicMaterialOld.h"
#include "Packages/Legacy/UpdateInEditor.h"
#include "Packages/Utilities/Updates/ProgressInTimeInterval.h"

namespace Orlamet
{

/// A band of light on the DynamicMaterialOld beside it.
class ShinyOldBase : public UpdateInEditor
{
public:
    float LightSize = 0.25f;
    float Intensity = 1.0f;
    float OnlyLight = 0.0f;
    float LightBump = 0.18f;
    float Distortion = 0.0f; // where it lies
    int ShinyType = 0;       // which of the four ways it takes
    Engine::Colour ColorShiny;
    std::string OverrideShinyType; // a way of its own; see ShaderPicture

    void Created() override { m_DynamicMaterial = Owner().Get<DynamicMaterialOld>(); }
    /// The picture gets its own values back.
    void SwitchedOff() override;

protected:
    void ShowLight(float distortion, const Engine::Colour& colour);
    DynamicMaterialOld& Driven() const { return *m_DynamicMaterial; }

private:
    Engine::Ref<DynamicMaterialOld> m_DynamicMaterial;
    ShinyWrapper m_ShinyWrapper;

    BOOST_DESCRIBE_CLASS(ShinyOldBase, (UpdateInEditor),
                         (LightSize, Intensity, OnlyLight, LightBump, Distortion, ShinyType, ColorShiny,
                          OverrideShinyType),
                         (), ())
};

/// Keeps the light where it is.
class DynamicMaterialShinyExtensionOld : public ShinyOldBase
{
public:
    bool ShinyEnabled = false;

    void SwitchedOn() override { Update2(); }
    void Update2() override;

private:
    BOOST_DESCRIBE_CLASS(DynamicMaterialShinyExtensionOld, (ShinyOldBase), (ShinyEnabled), (), ())
};

/// Moves the light, and animates the brightness. Speeds are seconds a run; -1 repeats without end.
class DynamicMaterialAnimatorOld : public ShinyOldBase
{
public:
    enum class ANIMATION_TYPE
    {
        HALF_SIN,
        BLINK,
        DIGITAL,
        SIN,
        QUATER_SIN
    };
    BOOST_DESCRIBE_NESTED_ENUM(ANIMATION_TYPE, HALF_SIN, BLINK, DIGITAL, SIN, QUATER_SIN)

    /// When the picture looks as it does without the animation.
    enum class Rest
    {
        Never,
        Completed,
        Delay // in every pause, too
    };
    BOOST_DESCRIBE_NESTED_ENUM(Rest, Never, Completed, Delay)

    /// Once, when each animation is off or over.
    Engine::Event<> SIGNAL_COMPLTED;

    bool AutoAnimationBrightness = false;
    ANIMATION_TYPE BrightnessType = ANIMATION_TYPE::HALF_SIN;
    bool CustomBrightness = false;
    Engine::Curve CustomCurve;
    bool BrightnessM = false; // the multiplied one, not the added
    float SpeedBrightness = 1.0f;
    int RepeatsBrightness = -1;
    float FirstDelayBrightness = 0.0f;
    float DelayBrightness = 0.0f;
    int RepeatSequenceBrightness = 0;
    float TimesSequenceDelayBrightness = 0.0f;
    glm::vec2 BrightnessOverride{0.0f, 1.0f};

    bool AutoAnimationShiny = false;
    bool AnimateColor = false;
    Engine::Colour ColorShiny2;
    float SpeedShiny = 1.0f;
    int RepeatsShiny = -1;
    float FirstDelayShiny = 0.0f;
    float DelayShiny = 0.0f;
    int RepeatSequenceShiny = 0;
    float TimesSequenDelayceShiny = 0.0f;
    glm::vec2 ShinyOverride{1.55f, -1.5f};

    Rest DefautltType = Rest::Delay;

    bool IsBrightnessCompleted() const { return m_CompletedBrightness; }
    bool IsShinyCompleted() const { return m_CompletedShiny; }
    // Each begins both anew.
    void ResetBrightnessAnimation() { Refresh(); }
    void ResetShinyAnimation() { Refresh(); }

    void SwitchedOn() override { Refresh(); }
    void Update2() override;

private:
    void Refresh();
    bool Rests(const ProgressIntervalWithSequence& timer) const;
    float BrightnessAt(float t) const;
    void UpdateBrightness();
    void ShowBrightness(float added);
    void UpdateShiny();

    ProgressIntervalWithSequence m_BrightnessSequence;
    ProgressIntervalWithSequence m_ShinySequence;
    float m_AddBrightness = 0.0f;
    bool m_IsShining = false;
    bool m_CompletedBrightness = false;
    bool m_CompletedShiny = false;
    bool m_AllAnimationCompletedDispatch = false;

    BOOST_DESCRIBE_CLASS(DynamicMaterialAnimatorOld, (ShinyOldBase),
                         (AutoAnimationBrightness, BrightnessType, CustomBrightness, CustomCurve, BrightnessM,
                          SpeedBrightness, RepeatsBrightness, FirstDelayBrightness, DelayBrightness,
                          RepeatSequenceBrightness, TimesSequenceDelayBrightness, BrightnessOverride,
                          AutoAnimationShiny, AnimateColor, ColorShiny2, SpeedShiny, RepeatsShiny, FirstDelayShiny,
                          DelayShiny, RepeatSequenceShiny, TimesSequenDelayceShiny, ShinyOverride, DefautltType),
                         (), ())
};

}
