/*
 * Answers from files on this machine which apps are installed and whether the player has given
 * stars. Apps are found by their desktop entries in the XDG data folders. A review takes two
 * steps: `Request` hands out an id, and `Launch` accepts it once and keeps the stars, which
 * prevent later questions.
 */
#include "Engine/Platform/LocalAppCatalogue.h"

#include <cstdlib>
#include <filesystem>
#include <sstream>

#include "Engine/Platform/PlatformError.h"
#include "Engine/Random/Random.h"
#include "Engine/Storage/Files.h"
#include "Engine/Tasks/Waits.h"

namespace Engine
{

namespace
{

constexpr std::string_view StarsFile = "Store/Stars.txt";

// An empty variable counts as one that is not set, as the XDG rules want it.
std::string VariableOr(const char* name, const std::string& otherwise)
{
    const char* value = std::getenv(name);
    return value && *value ? value : otherwise;
}

}

bool DesktopApps::Has(const std::string& packageName) const
{
    // A slash would let the name lead out of the "applications" folders.
    if (packageName.find('/') != std::string::npos)
        throw PlatformError("A path is no package name.");
    std::istringstream folders(VariableOr("XDG_DATA_HOME", VariableOr("HOME", "") + "/.local/share") + ":" +
                               VariableOr("XDG_DATA_DIRS", "/usr/local/share:/usr/share"));
    // With an error code, a folder that cannot be looked into counts as one without the app
    // instead of throwing.
    std::error_code ignored;
    for (std::string folder; std::getline(folders, folder, ':');)
        if (std::filesystem::exists(folder + "/applications/" + packageName + ".desktop", ignored))
            return true;
    return false;
}

// Gives 0 for a missing file or a text that is no number, which `Launch` takes as not yet
// reviewed.
int LocalReviewPrompt::Stars()
{
    return std::atoi(DataFolder().ReadText(StarsFile).value_or("").c_str());
}

Task<std::string> LocalReviewPrompt::Request()
{
    // Flag and id are copied before the wait, and nothing of the object is touched after it. A new
    // request replaces the id of the one before.
    const bool isFailing = IsFailing;
    const std::string info = m_Requested = Random::NewUuid();
    co_await NextTurn();
    if (isFailing)
        throw PlatformError("The store cannot be reached.");
    co_return info;
}

Task<> LocalReviewPrompt::Launch(std::string reviewInfo)
{
    // The exchange uses the request up, even when the id is a wrong one; a second launch needs a
    // new request.
    if (reviewInfo.empty() || reviewInfo != std::exchange(m_Requested, {}))
        throw PlatformError("This review was not requested.");
    if (!Sheet || Stars() > 0)
        co_return;
    // Zero stars are not written, so the player can be asked again another time.
    if (const int stars = co_await Sheet(); stars > 0)
        DataFolder().Write(StarsFile, std::to_string(stars));
}

}
