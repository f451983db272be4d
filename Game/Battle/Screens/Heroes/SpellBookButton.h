#pragma once

#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"

namespace Engine
{
class Button;
class Image;
class Label;
}

namespace Orlamet
{
class DynamicMaterial;
}

namespace Vardun
{

/// The book beside the battlefield with the hero's mana. It lies open while a spell may be cast.
class SpellBookButton final : public Engine::Component
{
public:
    Engine::Event<> OnSpellBooClick;

    /// What it shows.
    int CurrentMana() const { return m_CurrentMana; }
    void Refresh(int mana, int maxMana, bool animate);

    bool Interactable() const;
    void SetInteractable(bool isInteractable);

    void SpellBookClick() { OnSpellBooClick(); }

private:
    Engine::Ref<Engine::Button> Button;
    Engine::Ref<Engine::SceneObject> Opened;
    Engine::Ref<Engine::SceneObject> Closed;
    Engine::Ref<Engine::Label> ManaText;
    Engine::Ref<Engine::Image> MannaFill; // may be left out
    Engine::Ref<Orlamet::DynamicMaterial> ManaDM;

    int m_CurrentMana = 0;

    BOOST_DESCRIBE_CLASS(SpellBookButton, (Engine::Component), (SpellBookClick), (),
                         (Button, Opened, Closed, ManaText, MannaFill, ManaDM))
};

}
