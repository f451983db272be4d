/*
 * Sends each form as a task of its own, held by the tool's scope, and hands the answer's body to
 * the callback if there is one.
 */
#include "Packages/Web/HttpTool.h"

namespace Orlamet
{

namespace
{

constexpr Engine::WebLimits PostLimits{.Seconds = 100.0f, .Bytes = 64 << 10};

// Taken by value, because the task outlives the call that queued it.
Engine::Task<> SendPost(HttpRequestData request)
{
    const Engine::WebAnswer answer = co_await Engine::Web::PostForm(request.Url, request.PostData, PostLimits);
    if (!answer.HasConnection() || !request.CompletedAction)
        co_return;
    try
    {
        request.CompletedAction(answer.Body);
    }
    catch (const std::exception&)
    {
        // The error could quote the answer.
    }
}

}

void HttpTool::QueuePostRequest(HttpRequestData request)
{
    m_Requests.Run(SendPost(std::move(request)));
}

}
