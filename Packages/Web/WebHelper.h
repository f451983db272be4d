#pragma once

#include <string>

#include <boost/describe/class.hpp>

#include "Engine/Tasks/Task.h"

namespace Orlamet
{

/// A page that is always there, and a text that stands within its first 80 characters. Without an address no request
/// leaves the machine, and the platform's own services stand for the internet.
struct InternetProbe
{
    std::string Address; // https
    std::string Marker;

    BOOST_DESCRIBE_CLASS(InternetProbe, (), (Address, Marker), (), ())
};

/// Reads the beginning of web pages. Nothing fails and nothing is logged; the forms without "Async" hold their thread.
class WebHelper
{
public:
    /// Exactly `lenght` characters, zeros where the page is shorter. Empty for every failure, and for a redirect.
    static std::string GetHtmlFromUri(std::string resource, int lenght = 80);
    static Engine::Task<std::string> GetHtmlFromUriAsync(std::string resource, int lenght = 80);

    static bool CheckInternetReachability(const InternetProbe& probe);
    static Engine::Task<bool> CheckInternetReachabilityAsync(InternetProbe probe);
};

}
