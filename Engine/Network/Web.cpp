/*
 * Carries requests through curl on one background thread and brings the answers back to the main
 * thread. A list on the main thread owns each sent request, while its bare pointer goes to the
 * client, whose thread runs the transfer, fills in the answer and puts the pointer into a second
 * list. A step of the frame's input stage empties that list and completes the waiting tasks. The
 * mutex covers just the two lists and the end flag. GetNow shares the preparation and the finish,
 * but runs on the calling thread.
 */
#include "Engine/Network/Web.h"

#include <mutex>
#include <thread>

#include <curl/curl.h>

#include "Engine/Objects/Frames.h"
#include "Engine/Tasks/TaskSource.h"

namespace Engine
{

namespace
{

// curl keeps the address of this object and of its form, so it must neither move nor go away
// before the transfer is cleaned up.
struct Request
{
    std::string Address;
    std::optional<std::string> Form;
    WebLimits Limits;

    WebAnswer Answer;
    TaskSource<WebAnswer> Done; // touched by the main thread alone
};

// A return value other than `count` makes curl stop with CURLE_WRITE_ERROR. With First at 10 and 8
// bytes there, a piece of 5 adds 2 and ends the transfer, which Finish then takes for success.
// Bytes has no say in that case.
std::size_t TakeBody(char* bytes, std::size_t, std::size_t count, void* target)
{
    Request& request = *static_cast<Request*>(target);
    std::string& body = request.Answer.Body;
    if (request.Limits.First > 0)
    {
        body.append(bytes, std::min(count, request.Limits.First - body.size()));
        return body.size() < request.Limits.First ? count : CURL_WRITEFUNC_ERROR;
    }
    // Compared with the room left, since a sum could overflow. The body never outgrows Bytes here,
    // so the difference cannot wrap.
    if (count > request.Limits.Bytes - body.size())
        return CURL_WRITEFUNC_ERROR;
    body.append(bytes, count);
    return count;
}

/// Read by curl itself, so that both see the same host.
bool IsOnThisMachine(const std::string& address)
{
    const std::unique_ptr<CURLU, void (*)(CURLU*)> url(curl_url(), curl_url_cleanup);
    char* text = nullptr;
    if (curl_url_set(url.get(), CURLUPART_URL, address.c_str(), 0) != CURLUE_OK ||
        curl_url_get(url.get(), CURLUPART_HOST, &text, 0) != CURLUE_OK)
    {
        // An address that curl cannot read, one without a scheme included, counts as elsewhere and
        // gets https alone.
        return false;
    }
    const std::string host = text;
    curl_free(text);
    return host == "localhost" || host == "127.0.0.1" || host == "[::1]";
}

CURL* Prepare(Request& request)
{
    CURL* transfer = curl_easy_init();
    const char* protocols = IsOnThisMachine(request.Address) ? "http,https" : "https";
    curl_easy_setopt(transfer, CURLOPT_PROTOCOLS_STR, protocols);
    curl_easy_setopt(transfer, CURLOPT_REDIR_PROTOCOLS_STR, protocols);
    curl_easy_setopt(transfer, CURLOPT_URL, request.Address.c_str());
    curl_easy_setopt(transfer, CURLOPT_NOPROXY, "localhost,127.0.0.1,::1");
    curl_easy_setopt(transfer, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(transfer, CURLOPT_MAXREDIRS, static_cast<long>(request.Limits.Redirects));
    // 0 would mean no time limit to curl, so anything that rounds down to it becomes 1.
    curl_easy_setopt(transfer, CURLOPT_TIMEOUT_MS, std::max(1L, std::lround(request.Limits.Seconds * 1000.0f)));
    curl_easy_setopt(transfer, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(transfer, CURLOPT_WRITEFUNCTION, TakeBody);
    curl_easy_setopt(transfer, CURLOPT_WRITEDATA, &request);
    curl_easy_setopt(transfer, CURLOPT_PRIVATE, &request);
    if (request.Form)
    {
        // curl does not copy the form but reads it from the request. Setting it also turns the
        // transfer into a POST, even when the form is empty.
        curl_easy_setopt(transfer, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.Form->size()));
        curl_easy_setopt(transfer, CURLOPT_POSTFIELDS, request.Form->c_str());
    }
    return transfer;
}

void Finish(CURL* transfer, CURLcode result, Request& request)
{
    long status = 0;
    curl_easy_getinfo(transfer, CURLINFO_RESPONSE_CODE, &status);
    const bool isEnough = request.Limits.First > 0 && request.Answer.Body.size() == request.Limits.First;
    if (result == CURLE_OK || (result == CURLE_WRITE_ERROR && isEnough))
    {
        request.Answer.Status = static_cast<int>(status);
    }
    else
    {
        request.Answer.Body.clear();
        request.Answer.Problem = result == CURLE_WRITE_ERROR ? "The answer is too large" : curl_easy_strerror(result);
    }
}

/// One thread that speaks with all servers at once.
class Client
{
public:
    static Client& The()
    {
        static Client client;
        return client;
    }

    // The thread may be asleep for up to a minute, so it is woken to see the flag. curl's handles
    // are freed after the join, as the thread uses them until then. Tasks of requests still under
    // way are not completed.
    ~Client()
    {
        {
            const std::scoped_lock lock(m_Guard);
            m_IsEnding = true;
        }
        curl_multi_wakeup(m_Transfers);
        if (m_Thread.joinable())
            m_Thread.join();
        curl_multi_cleanup(m_Transfers);
        curl_global_cleanup();
    }

    void Send(Request& request)
    {
        {
            const std::scoped_lock lock(m_Guard);
            m_New.push_back(&request);
            if (!m_Thread.joinable())
                m_Thread = std::thread([this] { Run(); });
        }
        curl_multi_wakeup(m_Transfers);
    }

    std::vector<Request*> TakeFinished()
    {
        const std::scoped_lock lock(m_Guard);
        return std::exchange(m_Finished, {});
    }

private:
    Client()
    {
        curl_global_init(CURL_GLOBAL_DEFAULT);
        m_Transfers = curl_multi_init();
    }

    void Run()
    {
        std::vector<CURL*> running;
        while (Start(running))
        {
            int count = 0;
            curl_multi_perform(m_Transfers, &count);
            // Both values are read from the message before End removes the handle, since the
            // message does not outlive that.
            while (const CURLMsg* message = curl_multi_info_read(m_Transfers, &count))
                End(running, message->easy_handle, message->data.result);
            curl_multi_poll(m_Transfers, nullptr, 0, running.empty() ? 60000 : 1000, nullptr);
        }
        for (CURL* transfer : running)
        {
            curl_multi_remove_handle(m_Transfers, transfer);
            curl_easy_cleanup(transfer);
        }
    }

    /// False when the process ends.
    bool Start(std::vector<CURL*>& running)
    {
        const std::scoped_lock lock(m_Guard);
        // New requests are taken up even when the end has come: Run then finds their handles in
        // `running` and frees them.
        for (Request* request : std::exchange(m_New, {}))
        {
            running.push_back(Prepare(*request));
            curl_multi_add_handle(m_Transfers, running.back());
        }
        return !m_IsEnding;
    }

    // The status is read before the handle is freed, and the pointer is handed over last: from
    // then on the main thread may delete the request.
    void End(std::vector<CURL*>& running, CURL* transfer, CURLcode result)
    {
        Request* request = nullptr;
        curl_easy_getinfo(transfer, CURLINFO_PRIVATE, &request);
        Finish(transfer, result, *request);
        std::erase(running, transfer);
        curl_multi_remove_handle(m_Transfers, transfer);
        curl_easy_cleanup(transfer);
        const std::scoped_lock lock(m_Guard);
        m_Finished.push_back(request);
    }

    CURLM* m_Transfers;
    std::mutex m_Guard;
    std::vector<Request*> m_New;
    std::vector<Request*> m_Finished;
    bool m_IsEnding = false;
    std::thread m_Thread;
};

/// What was sent and not yet answered. The main thread alone adds and removes.
std::vector<std::unique_ptr<Request>>& Sent()
{
    static std::vector<std::unique_ptr<Request>> sent;
    return sent;
}

void Deliver()
{
    if (Sent().empty())
        return;
    for (Request* finished : Client::The().TakeFinished())
    {
        const auto place = std::ranges::find(Sent(), finished, &std::unique_ptr<Request>::get);
        // Out of the list before completion: should that lead to another Send, the list can grow
        // without harm to this loop.
        const std::unique_ptr<Request> request = std::move(*place);
        Sent().erase(place);
        request->Done.Complete(std::move(request->Answer));
    }
}

const FrameStep g_Deliver(Frames::Stage::Input, Deliver);

Task<WebAnswer> Send(std::unique_ptr<Request> request)
{
    const TaskSource<WebAnswer> done = request->Done;
    // The list holds pointers, so this reference stays good when the list grows.
    Request& sent = *Sent().emplace_back(std::move(request));
    Client::The().Send(sent);
    return done.Wait();
}

}

Task<WebAnswer> Web::Get(std::string address, WebLimits limits)
{
    return Send(std::make_unique<Request>(std::move(address), std::nullopt, limits));
}

WebAnswer Web::GetNow(std::string address, WebLimits limits)
{
    Client::The(); // starts the library
    Request request{std::move(address), std::nullopt, limits};
    const std::unique_ptr<CURL, void (*)(CURL*)> transfer(Prepare(request), curl_easy_cleanup);
    Finish(transfer.get(), curl_easy_perform(transfer.get()), request);
    return std::move(request.Answer);
}

// The fields a = "1 2" and b = "x" give "a=1%202&b=x". Escaping each part keeps a & or = inside a
// value from splitting the form.
Task<WebAnswer> Web::PostForm(std::string address, Fields fields, WebLimits limits)
{
    std::string form;
    for (const auto& [name, value] : fields)
        form += (form.empty() ? "" : "&") + Escape(name) + '=' + Escape(value);
    return Send(std::make_unique<Request>(std::move(address), std::move(form), limits));
}

std::string Web::Escape(const std::string& text)
{
    char* escaped = curl_easy_escape(nullptr, text.data(), static_cast<int>(text.size()));
    const std::string result = escaped ? escaped : "";
    curl_free(escaped);
    return result;
}

}
