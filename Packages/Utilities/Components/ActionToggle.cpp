/*
 * Passes a state on to one of two events.
 */
#include "Packages/Utilities/Components/ActionToggle.h"

#include "Engine/Types/Describe.h"

namespace Orlamet
{

void ActionToggle::SetValue(bool value)
{
    // An empty value equals neither state, so even a first `false` gets through.
    if (m_Value == value)
        return;
    m_Value = value;
    value ? OnToggleTrue() : OnToggleFalse();
}

}

ENGINE_TYPE(Orlamet::ActionToggle);
