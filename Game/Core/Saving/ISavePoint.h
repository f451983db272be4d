#pragma once

#include "Engine/Events/Event.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

/// Brings all records to the disk together, whole or not at all. Whoever saves a record, or changes a currency or a
/// preference, has asked for that already.
class ISavePoint : public virtual Orlamet::IService
{
public:
    /// `IsFailing` has changed.
    Engine::Event<> OnFailingChanged;

    /// Once, at the end of this frame.
    virtual void SaveSoon() = 0;
    /// True when all is on the disk. False when the disk refuses, and while the services are starting or the profile is
    /// being replaced.
    virtual bool SaveNow() = 0;
    /// The disk has refused the last time. It is asked again every few seconds.
    virtual bool IsFailing() const = 0;
};

}
