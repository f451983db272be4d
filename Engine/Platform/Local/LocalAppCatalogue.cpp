/*
 * Answers whether an application is installed by looking for its `.desktop` file in the data
 * folders of the desktop, and stands for a store's review prompt. `Request` hands out an
 * identifier that `Launch` takes once; stars given there are saved, and later launches then end
 * without asking.
 */
#include "Engine/Platform/Local/LocalAppCatalogue.h"

#include <climits>
#include <cstdio>
#include <cstdlib>
#include <ranges>

#include <unistd.h>

#include "Engine/Platform/PlatformError.h"
#include "Engine/Random/Random.h"
#include "Engine/Storage/Files.h"
#include "Engine/Tasks/Waits.h"

namespace Engine
{

namespace
{

constexpr std::string_view StarsFile = "Store/Stars.txt";

const char* VariableOr(const char* name, const char* otherwise)
{
    // A variable that is set but empty counts as unset.
    const char* value = std::getenv(name);
    return value && *value ? value : otherwise;
}

/// The shop asks every second, so this takes no memory.
bool HasMenuEntry(std::string_view folder, const char* below, const std::string& name)
{
    char path[PATH_MAX];
    const int length = std::snprintf(path, sizeof(path), "%.*s%s/applications/%s.desktop",
                                     static_cast<int>(folder.size()), folder.data(), below, name.c_str());
    // `snprintf` returns the length it needed, so a path that was cut short is told by its length
    // and never looked up.
    return length < PATH_MAX && access(path, F_OK) == 0;
}

}

bool DesktopApps::Has(const std::string& packageName) const
{
    // A slash would lead the lookup out of the `applications` folder.
    if (packageName.find('/') != std::string::npos)
        throw PlatformError("A path is no package name.");
    const char* own = VariableOr("XDG_DATA_HOME", nullptr);
    if (own ? HasMenuEntry(own, "", packageName) : HasMenuEntry(VariableOr("HOME", ""), "/.local/share", packageName))
        return true;
    const std::string_view shared = VariableOr("XDG_DATA_DIRS", "/usr/local/share:/usr/share");
    for (const auto folder : std::views::split(shared, ':'))
        if (HasMenuEntry({folder.begin(), folder.end()}, "", packageName))
            return true;
    return false;
}

int LocalReviewPrompt::Stars()
{
    // A missing file reads as empty text, which `atoi` turns into 0.
    return std::atoi(DataFolder().ReadText(StarsFile).value_or("").c_str());
}

Task<std::string> LocalReviewPrompt::Request()
{
    const bool isFailing = IsFailing;
    // A second request replaces the first, so only the newest identifier can be launched.
    const std::string info = m_Requested = Random::NewUuid();
    co_await NextTurn();
    if (isFailing)
        throw PlatformError("The store cannot be reached.");
    co_return info;
}

Task<> LocalReviewPrompt::Launch(std::string reviewInfo)
{
    // The exchange uses up the request even when the identifier is wrong; an empty one is refused
    // before that and leaves it pending.
    if (reviewInfo.empty() || reviewInfo != std::exchange(m_Requested, {}))
        throw PlatformError("This review was not requested.");
    if (!Sheet || Stars() > 0)
        co_return;
    if (const int stars = co_await Sheet(); stars > 0)
        DataFolder().Write(StarsFile, std::to_string(stars));
}

}
