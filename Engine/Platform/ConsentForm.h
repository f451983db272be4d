#pragma once

#include <string>

#include "Engine/Tasks/Task.h"

namespace Engine
{

/// Asks players for their consent where the law wants it. Both calls fail with a `PlatformError`.
class ConsentForm
{
public:
    virtual ~ConsentForm() = default;

    /// Finds out whether this player must be asked.
    virtual Task<> Update() = 0;
    /// Ends when the player has closed the form, at once when none is needed.
    virtual Task<> ShowIfRequired() = 0;
    /// Whether the player has agreed to personal advertisements. False while that is not known.
    virtual bool IsGiven() const = 0;
};

}
