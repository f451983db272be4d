#pragma once

#include "Packages/Services/IService.h"

namespace Vardun
{

class IPlayerSettingsService : public virtual Orlamet::IService
{
public:
    /// Begins the game anew, with what is stored by then.
    virtual void RestartGame() = 0;
};

}
