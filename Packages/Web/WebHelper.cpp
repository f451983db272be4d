/*
 * Tests the internet by fetching the beginning of a known page and looking for a marker in it. The
 * forms with and without "Async" share the same limits and the same judgement, so they differ only
 * in how they wait.
 */
#include "Packages/Web/WebHelper.h"

#include "Engine/Network/Web.h"
#include "Engine/Platform/OnlineServices.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

ENGINE_TYPE(InternetProbe);

namespace
{

Engine::WebLimits LimitsFor(int lenght)
{
    // Asks for at least one character even when `lenght` is 0 or less; `BeginningOf` then cuts the
    // text to nothing.
    return {.Seconds = 8.0f, .Redirects = 0, .First = static_cast<std::size_t>(std::max(lenght, 1))};
}

std::string BeginningOf(Engine::WebAnswer answer, int lenght)
{
    // Redirects are not followed, so a 301 ends here with an empty text.
    if (answer.Status < 200 || answer.Status > 298)
        return {};
    answer.Body.resize(static_cast<std::size_t>(std::max(lenght, 0)));
    return std::move(answer.Body);
}

bool HasMarker(const std::string& page, const InternetProbe& probe)
{
    return !page.empty() && page.find(probe.Marker) != page.npos;
}

}

std::string WebHelper::GetHtmlFromUri(std::string resource, int lenght)
{
    return BeginningOf(Engine::Web::GetNow(std::move(resource), LimitsFor(lenght)), lenght);
}

Engine::Task<std::string> WebHelper::GetHtmlFromUriAsync(std::string resource, int lenght)
{
    co_return BeginningOf(co_await Engine::Web::Get(std::move(resource), LimitsFor(lenght)), lenght);
}

bool WebHelper::CheckInternetReachability(const InternetProbe& probe)
{
    if (probe.Address.empty())
        return Engine::Platform::Current().OnlineServices->IsReachable();
    return HasMarker(GetHtmlFromUri(probe.Address), probe);
}

// The probe is a copy, as the caller's may be gone before the page arrives.
Engine::Task<bool> WebHelper::CheckInternetReachabilityAsync(InternetProbe probe)
{
    // No page is fetched here, so the plain form can answer without holding the thread for one.
    if (probe.Address.empty())
        co_return CheckInternetReachability(probe);
    co_return HasMarker(co_await GetHtmlFromUriAsync(probe.Address), probe);
}

}
