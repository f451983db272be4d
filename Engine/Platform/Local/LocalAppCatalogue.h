#pragma once

#include <functional>

#include "Engine/Platform/AppCatalogue.h"

namespace Engine
{

/// An application counts as installed when it has an entry in the desktop's menu.
class DesktopApps : public InstalledApps
{
public:
    bool Has(const std::string& packageName) const override;
};

/// Keeps the player's stars in the data folder, and asks nobody who has given some.
class LocalReviewPrompt : public ReviewPrompt
{
public:
    bool IsFailing = false;
    /// Asks for 1 to 5 stars; 0 is no answer. Without one nobody is asked.
    std::function<Task<int>()> Sheet;

    /// 0 until he has answered.
    static int Stars();

    Task<std::string> Request() override;
    Task<> Launch(std::string reviewInfo) override;

private:
    std::string m_Requested;
};

}
