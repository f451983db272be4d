/*
 * Declares the panel of one hero's battle figures, where SetHero is the way in and ends by fitting
 * the height to the abilities.
 */
#pragma once

#include "Engine/Objects/Component.h"

namespace Engine
{
class Icon;
class Label;
}

namespace Vardun
{

class AbilitiesPanel;
class IPlayerHero;

/// What a hero brings to the battle, below his header.
class HeroInfoPanel final : public Engine::Component
{
public:
    // The object it sits on is switched off as a whole when there are no abilities, so nothing
    // that must stay visible belongs there.
    Engine::Ref<AbilitiesPanel> Abilities;

    void SetHero(const IPlayerHero& hero);

private:
    /// Lesser heroes have none.
    void ShowRoomForAbilities(bool isNeeded);

    Engine::Ref<Engine::Icon> TypeIcon;
    Engine::Ref<Engine::Label> Attack;
    Engine::Ref<Engine::Label> Defense;
    Engine::Ref<Engine::Label> Critical;
    Engine::Ref<Engine::Label> Morale;
    Engine::Ref<Engine::Label> Mana;
    Engine::Ref<Engine::Label> Level;

    BOOST_DESCRIBE_CLASS(HeroInfoPanel, (Engine::Component), (Abilities), (),
                         (TypeIcon, Attack, Defense, Critical, Morale, Mana, Level))
};

}
