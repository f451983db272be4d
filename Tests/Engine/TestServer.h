/*
 * Gives tests a small HTTP peer on the loopback interface. The constructor binds and listens
 * before it starts the accepting thread, so Address works as soon as the object exists. Each
 * connection's thread hands what it received to the callback and sends back the returned string
 * unchanged, which Page can build. The callback may run on several threads at once.
 */
#pragma once

#include <functional>
#include <string>
#include <thread>
#include <vector>

#include <netinet/in.h>
#include <sys/socket.h>
#include <unistd.h>

namespace Engine
{

/// Answers every connection by what was asked, each on a thread of its own.
class TestServer
{
public:
    explicit TestServer(std::function<std::string(const std::string&)> answer)
        : m_Answer(std::move(answer)), m_Socket(socket(AF_INET, SOCK_STREAM, 0))
    {
        sockaddr_in place = {};
        place.sin_family = AF_INET;
        place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        // Port 0 lets the system pick a free one, which getsockname reads back below.
        socklen_t size = sizeof(place);
        bind(m_Socket, reinterpret_cast<sockaddr*>(&place), size);
        listen(m_Socket, 16);
        getsockname(m_Socket, reinterpret_cast<sockaddr*>(&place), &size);
        Address = "http://127.0.0.1:" + std::to_string(ntohs(place.sin_port));
        m_Thread = std::thread([this] { Run(); });
    }
    ~TestServer()
    {
        // Wakes the blocked accept, whose negative result ends Run; the socket is closed only
        // after the join.
        shutdown(m_Socket, SHUT_RDWR);
        m_Thread.join();
        close(m_Socket);
    }

    std::string Address;

private:
    void Run()
    {
        // Joins the talks when Run returns, so none outlives m_Answer.
        std::vector<std::jthread> talks;
        for (int talk = accept(m_Socket, nullptr, nullptr); talk >= 0; talk = accept(m_Socket, nullptr, nullptr))
        {
            talks.emplace_back([this, talk] {
                char bytes[4096];
                const ssize_t count = recv(talk, bytes, sizeof(bytes), 0);
                const std::string answer =
                    m_Answer(std::string(bytes, static_cast<std::size_t>(std::max<ssize_t>(count, 0))));
                send(talk, answer.data(), answer.size(), MSG_NOSIGNAL);
                close(talk);
            });
        }
    }

    std::function<std::string(const std::string&)> m_Answer;
    int m_Socket;
    std::thread m_Thread;
};

inline std::string Page(const std::string& body, const std::string& status = "200 OK")
{
    return "HTTP/1.1 " + status + "\r\nConnection: close\r\nContent-Length: " + std::to_string(body.size()) +
           "\r\n\r\n" + body;
}

}
