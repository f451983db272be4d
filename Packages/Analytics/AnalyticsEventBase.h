#pragma once

#include <functional>

#include "Packages/Analytics/AnalyticsEvent.h"
#include "Packages/Analytics/Harmlessly.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/IGameContext.h"
#include "Packages/Services/Lifecycle.h"

namespace Orlamet
{

/// A parameter whose value is read whenever an event is sent.
struct ParameterDefinition
{
    std::string Name;
    std::function<AnalyticsValue()> Getter;
};

using ParameterDefinitions = std::vector<ParameterDefinition>;

/// Watches one thing in the game and reports it. A derived class listens in `Initialize` and sends in its handlers:
///     Listen(ChannelId::GATE_OPENED, this, &GateAnalyticsEvent::OnGateOpened);
///     SendEvent({{"gate", gate.Id}});
/// Nothing that goes wrong in a handler reaches the game, and a send that fails does not end its handler.
class AnalyticsEventBase : public IInitializable<IGameContext>
{
public:
    /// The definitions come first in every event, their names with a small first letter.
    AnalyticsEventBase(IAnalyticsEventProvider& provider, std::string eventName, ParameterDefinitions definitions);
    AnalyticsEventBase(const AnalyticsEventBase&) = delete;

    const std::string& EventName() const { return m_EventName; }

    /// It listens no more.
    void DeInitialize() override;

protected:
    template <class... Args, class T, class Handler>
    void Listen(const MessageChannel<Args...>& channel, T* self, Handler handler)
    {
        const auto listener = Guarded(Engine::Callback<Args...>(self, handler));
        Messages::Subscribe(channel, listener);
        m_Farewells.push_back([&channel, listener] { Messages::Unsubscribe(channel, listener); });
    }
    /// The source must be there until `DeInitialize`.
    template <class... Args, class T, class Handler>
    void Listen(Engine::Event<Args...>& source, T* self, Handler handler)
    {
        const auto listener = Guarded(Engine::Callback<Args...>(self, handler));
        source.Add(listener);
        m_Farewells.push_back([&source, listener] { source.Remove(listener); });
    }

    void SendEvent(AnalyticsParams params) { SendEvent(m_EventName, std::move(params)); }
    /// For a class that has several events.
    void SendEvent(std::string name, AnalyticsParams params);
    /// False when it has failed.
    bool SendInAppEvent(const AnalyticsProduct& product, AnalyticsParams params);

    /// Puts the defined parameters and those of this one event together.
    virtual void SetupEventParams(AnalyticsEvent& event, AnalyticsParams own) const;
    void AddDefinitions(AnalyticsEvent& event) const;

private:
    template <class... Args>
    static Engine::Callback<Args...> Guarded(Engine::Callback<Args...> handler)
    {
        return [handler](Args... args) { Harmlessly([&] { handler(args...); }); };
    }

    AnalyticsEvent CreateEvent(std::string name, AnalyticsParams params) const;

    IAnalyticsEventProvider& m_EventProvider;
    std::string m_EventName;
    ParameterDefinitions m_ParameterDefinitions;
    std::vector<std::function<void()>> m_Farewells; // each takes one listener back
};

}
