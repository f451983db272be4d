/*
 * Turns a missing service into an error that names the caller, its file and its line.
 */
#include "Packages/Services/Guard.h"

#include "Engine/Text/Format.h"

namespace Orlamet
{

namespace
{

/// "void Vardun::ChestService::Initialize(IGameContext &)" becomes "Initialize".
std::string_view ShortName(std::string_view function)
{
    function = function.substr(0, function.rfind('('));
    // Without a space or colon, npos + 1 wraps to 0 and the whole name stays.
    return function.substr(function.find_last_of(": ") + 1);
}

}

void Guard::Throw(const std::source_location& caller)
{
    throw std::invalid_argument(
        Engine::Format("{0} service not registered in game context locator!! while calling {1} at {2}",
                       ShortName(caller.function_name()), caller.file_name(), caller.line()));
}

}
