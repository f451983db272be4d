#pragma once

#include <functional>
#include <string>

#include "Engine/Network/Web.h"
#include "Engine/Tasks/TaskScope.h"

namespace Orlamet
{

/// A form on its way to a server.
struct HttpRequestData
{
    std::string Url;
    Engine::Web::Fields PostData;
    /// Gets the body of the answer, whatever its status. Never called when none comes.
    std::function<void(const std::string&)> CompletedAction;
};

/// Posts forms and forgets them. Posts overlap, and end with the tool. What fails is not tried again and not logged:
/// forms may hold secrets.
class HttpTool
{
public:
    void QueuePostRequest(HttpRequestData request);

private:
    Engine::TaskScope m_Requests;
};

}
