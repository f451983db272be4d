#pragma once

#include <memory>

#include "Engine/Animation/Tween.h"
#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"
#include "Game/Cards/Spells/SpellCard.h"

namespace Engine
{
class Label;
class ParticleSystem;
}

namespace Orlamet
{
class SoundEffect;
}

namespace Vardun
{

class UnitUpgradePanel;
class VardunSpellCard;

/// The details of a spell in the card popup, with what its next level gains in green.
class SpellCardInfoPanel final : public Engine::Component
{
public:
    Engine::Ref<UnitUpgradePanel> UpgradeDetails;
    Engine::Event<const std::shared_ptr<VardunSpellCard>&> OnUpgradeClick;

    void SetSpell(std::shared_ptr<VardunSpellCard> spellCard);
    /// One that is not owned, at level 1.
    void SetSpell(const SpellCard& spell);
    /// Its card has just been upgraded: what has become better counts to its new value.
    void UpgradeEffect();

    void Created() override;
    void SwitchedOff() override { m_Effect.Kill(); }

private:
    /// `next` equals `stats` where no gains are to be shown.
    void Fill(const SpellCard& spell, const SpellCardStats& stats, const SpellCardStats& next);
    void FillDuration(const SpellCardType* type, const SpellCardStats& stats, const SpellCardStats& next);

    Engine::Ref<Engine::Label> SpellType;
    Engine::Ref<Engine::Label> ManaText;
    Engine::Ref<Engine::ParticleSystem> ManaUpgradeParticles;
    Engine::Ref<Engine::SceneObject> AmountParent;
    Engine::Ref<Engine::Label> AmountText;
    Engine::Ref<Engine::ParticleSystem> AmountUpgradeParticles;
    Engine::Ref<Engine::SceneObject> DurationParent;
    Engine::Ref<Engine::Label> DurationLabel;
    Engine::Ref<Engine::Label> DurationText;
    Engine::Ref<Orlamet::SoundEffect> UpgradeSound;

    std::shared_ptr<VardunSpellCard> m_Card;
    SpellCardStats m_Shown;
    Engine::Tween m_Effect;

    BOOST_DESCRIBE_CLASS(SpellCardInfoPanel, (Engine::Component), (UpgradeDetails), (),
                         (SpellType, ManaText, ManaUpgradeParticles, AmountParent, AmountText, AmountUpgradeParticles,
                          DurationParent, DurationLabel, DurationText, UpgradeSound))
};

}
