#pragma once

#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

/// Leads services to the screens.
class IScreenHolderLocator : public virtual Orlamet::IService
{
public:
    /// Empty until the screen holder has been initialised, and after it has gone.
    virtual Engine::Ref<Orlamet::IScreenHolder> GetScreenHolder() const = 0;
};

class ScreenHolderLocator final : public IScreenHolderLocator
{
public:
    void SetScreenHolder(Orlamet::IScreenHolder& screenHolder) { m_ScreenHolder = &screenHolder; }
    Engine::Ref<Orlamet::IScreenHolder> GetScreenHolder() const override { return m_ScreenHolder; }

private:
    Engine::Ref<Orlamet::IScreenHolder> m_ScreenHolder;
};

}
