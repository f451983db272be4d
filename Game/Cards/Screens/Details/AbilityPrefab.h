#pragma once

#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"
#include "Game/Cards/Units/UnitAbility.h"

namespace Engine
{
class Icon;
class Label;
}

namespace Orlamet
{
class DynamicMaterial;
}

namespace Vardun
{

class CardsPlayerHero;
class IPlayerVardun;
struct HeroAbility;

/// Whether the hero may take the ability's next level, and the player can pay for it.
bool CanLevelUpNow(const HeroAbility& ability, const CardsPlayerHero& hero, const IPlayerVardun& roster);

/// One ability of a unit or a hero. A locked one is grey and names what unlocks it.
class AbilityPrefab : public Engine::Component
{
public:
    Engine::Ref<Engine::SceneObject> Overlay; // while it is locked
    Engine::Event<AbilityPrefab&> OnClick;

    const UnitAbility& Ability() const { return m_Ability; }

    /// Without its level; selection and badge stay as they are.
    void SetAbility(const UnitAbility& ability);
    /// Hero and roster are none for the abilities of units.
    virtual void SetAbility(const UnitAbility& ability, const CardsPlayerHero* hero,
                            const IPlayerVardun* vardunService);
    virtual void SetLocked(bool locked);
    virtual void SetSelected(bool selected);
    void Click() { OnClick(*this); }

private:
    Engine::Ref<Engine::Icon> Icon;
    Engine::Ref<Orlamet::DynamicMaterial> IconDM;
    Engine::Ref<Orlamet::DynamicMaterial> PanelDM;
    Engine::Ref<Engine::SceneObject> Selector;
    Engine::Ref<Engine::Label> Name;
    Engine::Ref<Engine::Label> Description;
    Engine::Ref<Engine::Label> Level;
    Engine::Ref<Engine::SceneObject> LevelRoot;
    Engine::Ref<Engine::Label> UnlockText;
    Engine::Ref<Engine::SceneObject> UpgradableNotification;
    Engine::Ref<Engine::SceneObject> HideOnLocked;

    UnitAbility m_Ability;

    BOOST_DESCRIBE_CLASS(AbilityPrefab, (Engine::Component), (Overlay, Click), (),
                         (Icon, IconDM, PanelDM, Selector, Name, Description, Level, LevelRoot, UnlockText,
                          UpgradableNotification, HideOnLocked))
};

}
