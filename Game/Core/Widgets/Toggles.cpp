/*
 * Switches listed objects on and off, and sets a toggle with or without telling its listeners.
 */
#include "Game/Core/Widgets/Toggles.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Toggle.h"

namespace Vardun
{

ENGINE_TYPE(ActiveObjectsToggler);
ENGINE_TYPE(EventToggle);

void ActiveObjectsToggler::Toggle()
{
    // Empty entries are passed over. An object that is listed twice is flipped twice and ends as
    // it was.
    for (const auto& thing : ThingsToToggle)
        if (thing)
            thing->SetActive(!thing->IsActive());
}

void ActiveObjectsToggler::SetActivation(bool activated)
{
    // SetActivationInverted comes through here too, with the opposite value.
    for (const auto& thing : ThingsToToggle)
        if (thing)
            thing->SetActive(activated);
}

void UISetExtensions::Set(Engine::Toggle& toggle, bool value, bool sendCallback)
{
    if (sendCallback)
        toggle.Check(value);
    else
        toggle.CheckSilently(value);
}

}
