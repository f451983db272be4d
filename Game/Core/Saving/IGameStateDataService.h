#pragma once

#include <string>
#include <string_view>

#include "Packages/Services/IService.h"

namespace Vardun
{

/// Keeps single facts that deserve no record of their own: a gift was taken, a hint was seen. Values of different types
/// do not meet, even under one key. Usable once the services have started; every write is saved at once.
class IGameStateDataService : public virtual Orlamet::IService
{
public:
    virtual void SetValue(std::string_view key, bool value) = 0;
    virtual void SetValue(std::string_view key, int value) = 0;
    virtual void SetValue(std::string_view key, std::string value) = 0;
    virtual void SetValue(std::string_view key, float value) = 0;
    void SetValue(std::string_view key, const char* value) { SetValue(key, std::string(value)); }

    /// False when there is none; the value is then false, 0 or empty.
    virtual bool TryGetValue(std::string_view key, bool& value) const = 0;
    virtual bool TryGetValue(std::string_view key, int& value) const = 0;
    virtual bool TryGetValue(std::string_view key, std::string& value) const = 0;
    virtual bool TryGetValue(std::string_view key, float& value) const = 0;
};

}
