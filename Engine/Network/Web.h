#pragma once

#include <string>
#include <utility>
#include <vector>

#include "Engine/Tasks/Task.h"

namespace Engine
{

struct WebAnswer
{
    int Status = 0; // 0 when no whole answer came
    std::string Body;
    std::string Problem; // why none came, for the log

    /// Apart from an error status, which is an answer too.
    bool HasConnection() const { return Status != 0; }
    bool IsGood() const { return Status >= 200 && Status < 300; }
};

struct WebLimits
{
    float Seconds = 30.0f;
    std::size_t Bytes = 16 << 20; // a larger body counts as no answer
    int Redirects = 5;
    std::size_t First = 0; // when set, so many bytes of the body are enough: the rest is not waited for
};

/// Requests to web servers. They overlap; the answers arrive on the main thread. Only https with a checked certificate
/// is spoken, except with a server on the same machine. Nothing throws: a refused address is an answer without
/// connection.
class Web
{
public:
    using Fields = std::vector<std::pair<std::string, std::string>>;

    static Task<WebAnswer> Get(std::string address, WebLimits limits = {});
    /// Holds the calling thread until the answer is there: not for the frame loop.
    static WebAnswer GetNow(std::string address, WebLimits limits = {});
    static Task<WebAnswer> PostForm(std::string address, Fields fields, WebLimits limits = {});

    /// A text as it may stand in an address or a form.
    static std::string Escape(const std::string& text);
};

}
