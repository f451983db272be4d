#pragma once

#include "Engine/Animation/Ease.h"
#include "Packages/Pools/PrefabPool.h"

namespace Engine
{
class Label;
}

namespace Vardun
{

class ICombatEvents;
class IUnit;
struct AttackEventArgs;
struct UnitCombatEffectEventArgs;

/// A few words over a unit.
class TextEffect final : public Engine::Component, public Orlamet::IIdentificable
{
public:
    Engine::Label& Text() const { return *m_Text; }
    int Id() const override { return m_Id; }
    void SetId(int id) override { m_Id = id; }

private:
    Engine::Ref<Engine::Label> m_Text;
    int m_Id = 0;

    BOOST_DESCRIBE_CLASS(TextEffect, (Engine::Component), (), (), (m_Text))
};

class TextInfoPrefabPool final : public Orlamet::PrefabPool<TextEffect>
{
protected:
    /// Without words, in the colour of the first template.
    void ResetInstance(TextEffect& instance) override;

private:
    using Base = Orlamet::PrefabPool<TextEffect>;
    BOOST_DESCRIBE_CLASS(TextInfoPrefabPool, (Base), (), (), ())
};

/// Lets the losses of units and the names of their buffs rise over them, above everything on the field.
class CombatTexts final : public Engine::Component
{
public:
    /// Until the events or this component are gone.
    void Listen(ICombatEvents& events);

private:
    /// Words that have just begun to rise.
    struct Recent
    {
        glm::vec2 At;
        glm::vec2 Size;
        double Since;
    };

    void ShowTextEffect(const std::string& text, const IUnit& over, const Engine::Colour& colour, float size,
                        float seconds);
    /// The nearest place above, or else below, where a text of this size covers none that came with it.
    glm::vec2 TakeRoom(const glm::vec2& wish, const glm::vec2& size);
    void UnitAttacked(const AttackEventArgs& hit);
    void UnitBuffed(const UnitCombatEffectEventArgs& effect);

    Engine::Ref<TextInfoPrefabPool> GridInfoText;
    float GridTextOffset = 160.0f; // above the middle of the unit
    float GridTextRise = 70.0f;
    // No text begins with an edge beyond these, or it would rise behind the heroes.
    float m_Ceiling = 367.0f;
    float m_Wall = 824.0f; // to either side of the middle
    float GridTextDuration = 0.75f;
    float m_LossSize = 64.0f;
    float m_CaptionSize = 34.0f;
    float m_CaptionDuration = 1.1f; // words take longer to read
    float GridTextShowDuration = 0.2f;
    float GridTextFadeAmmount = 0.0f;
    Engine::Ease GridTextMainEase = Engine::Ease::OutCirc;
    Engine::Ease GridTextShowEase = Engine::Ease::OutBack;
    Engine::Ease GridTextHideEase = Engine::Ease::InExpo;

    std::vector<Recent> m_Recent;

    BOOST_DESCRIBE_CLASS(CombatTexts, (Engine::Component), (), (),
                         (GridInfoText, m_Ceiling, m_Wall, GridTextOffset, GridTextRise, GridTextDuration,
                          GridTextShowDuration, GridTextFadeAmmount, GridTextMainEase, GridTextShowEase,
                          GridTextHideEase, m_LossSize, m_CaptionSize, m_CaptionDuration))
};

}
