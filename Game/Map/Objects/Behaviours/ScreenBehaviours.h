#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Core/Screens/CharacterDialog.h"
#include "Game/Map/Objects/InteractionBehaviours.h"

namespace Orlamet
{
class IScreenHolder;
}

namespace Vardun
{

class IScreenHolderLocator;

/// The base of steps that lead the player to a screen.
class ScreenInteractionBehaviour : public Engine::Component, public IInteractionBehaviour, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

protected:
    Orlamet::IScreenHolder& Screens() const;

private:
    IScreenHolderLocator* m_ScreenHolderLocator = nullptr;

    BOOST_DESCRIBE_CLASS(ScreenInteractionBehaviour, (Engine::Component), (), (), ())
};

/// A portal: it shows the maps, among which this one can now be chosen.
class ChangeMapBehaviour final : public ScreenInteractionBehaviour, public IPortalBehaviour
{
public:
    int MapId() const { return m_MapId; }

    Interaction OnInteraction(IInteractable& interactable) override;

private:
    int m_MapId = 0;

    BOOST_DESCRIBE_CLASS(ChangeMapBehaviour, (ScreenInteractionBehaviour), (), (), (m_MapId))
};

/// Plays a dialogue to its end.
class CharacterDialogTriggerBehaviour final : public ScreenInteractionBehaviour
{
public:
    Interaction OnInteraction(IInteractable& interactable) override;

private:
    CharacterDialogData m_CharacterDialogData;
    const CharacterDialogDefinition* m_CharacterDialogDefinition = nullptr; // holds over the data

    BOOST_DESCRIBE_CLASS(CharacterDialogTriggerBehaviour, (ScreenInteractionBehaviour), (), (),
                         (m_CharacterDialogData, m_CharacterDialogDefinition))
};

/// Takes the player home.
class ShowMainScreenInteractionBehaviour final : public ScreenInteractionBehaviour
{
public:
    Interaction OnInteraction(IInteractable& interactable) override;

private:
    BOOST_DESCRIBE_CLASS(ShowMainScreenInteractionBehaviour, (ScreenInteractionBehaviour), (), (), ())
};

}
