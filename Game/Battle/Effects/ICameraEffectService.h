#pragma once

#include "Packages/Services/IService.h"

namespace Vardun
{

/// Shakes what the player sees. A power of 1 is an ordinary blow.
class ICameraEffectService : public virtual Orlamet::IService
{
public:
    /// Turns to and fro.
    virtual void Shake(float power) = 0;
    virtual void ShakePosition(float power) = 0;
};

}
