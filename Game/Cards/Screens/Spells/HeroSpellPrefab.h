#pragma once

#include <optional>

#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"
#include "Game/Battle/Spells/SpellBook.h"

namespace Engine
{
class Label;
}

namespace Orlamet
{
class DynamicMaterial;
}

namespace Vardun
{

class GameCardHeader;

/// A spell of a hero with what it costs him, outside his book.
class HeroSpellPrefab : public Engine::Component
{
public:
    Engine::Ref<GameCardHeader> CardDetails;
    std::vector<Engine::Ref<Orlamet::DynamicMaterial>> DesaturateOnUnactive;
    Engine::Event<const DynamicHeroSpell&> OnSpellClick;
    Engine::Event<const DynamicHeroSpell&> OnSpellInfoClick;

    const DynamicHeroSpell& Spell() const { return m_Spell.value(); }
    void SetSpell(const DynamicHeroSpell& spell);
    /// Too little turns it grey until the next spell. It still tells of taps.
    void SetRemainingMana(int mana);

    void OnClick() { OnSpellClick(Spell()); }
    void InfoClick() { OnSpellInfoClick(Spell()); }

private:
    void ShowAvailable(bool isAvailable);

    Engine::Ref<Engine::Label> Cost;
    Engine::Ref<Engine::SceneObject> UnavailablePanel;
    float DeactivatedBrightness = -0.2f;
    std::optional<DynamicHeroSpell> m_Spell;

    BOOST_DESCRIBE_CLASS(HeroSpellPrefab, (Engine::Component), (CardDetails, DesaturateOnUnactive, OnClick, InfoClick),
                         (), (Cost, UnavailablePanel, DeactivatedBrightness))
};

/// One that can be removed.
class HeroSpellSlot final : public HeroSpellPrefab
{
public:
    Engine::Event<const DynamicHeroSpell&> OnRemoveClick;

    void RemoveClick() { OnRemoveClick(Spell()); }

private:
    BOOST_DESCRIBE_CLASS(HeroSpellSlot, (HeroSpellPrefab), (RemoveClick), (), ())
};

}
