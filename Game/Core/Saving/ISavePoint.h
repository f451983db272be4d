#pragma once

#include "Packages/Services/IService.h"

namespace Vardun
{

/// Brings all records to the disk together, whole or not at all. Whoever saves a record has asked for that already.
class ISavePoint : public virtual Orlamet::IService
{
public:
    /// Once, at the end of this frame.
    virtual void SaveSoon() = 0;
    /// False when the disk refuses.
    virtual bool SaveNow() = 0;
};

}
