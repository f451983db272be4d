#pragma once

#include <string>
#include <string_view>

#include "Engine/Content/Asset.h"
#include "Packages/Services/ILocator.h"
#include "Packages/Settings/ILocatorSettings.h"

namespace Orlamet
{

/// Settings that want a call once they are loaded as part of a collection.
class ISettingsObject
{
public:
    virtual ~ISettingsObject() = default;
    virtual void Initialize() = 0;
};

/// Settings that load others, their children.
class ISettingsCollection : public virtual ILocatorSettings
{
public:
    /// Loads the children from the folder, as the settings group has them, and enters them in the locator.
    virtual void Initialize(std::string parentName, int groupId, ILocator& locator) = 0;
    virtual void DeInitialize() = 0;
    /// None, and a line in the log, when there is no such child.
    virtual const Engine::Asset* GetChild(std::string_view wantedName) const = 0;
    /// For tools and tests: throws when the children do not fit together.
    virtual void ValidateData() = 0;
};

}
