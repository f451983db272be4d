#pragma once

#include "Packages/Messages/MessageChannel.h"
#include "Packages/Messages/Signal.h"

namespace Orlamet
{

/// The message bus: tells whoever listens, without knowing them.
///     Messages::Subscribe(ChannelId::BATTLE_FINISHED, this, &QuestService::OnBattleFinished);
///     Messages::Publish(ChannelId::BATTLE_FINISHED, context, hasWon);
/// `Publish` returns when every listener has run, in the order of their coming; what one of them throws reaches the
/// publisher. Whoever subscribes takes that back: only scene objects and components are dropped by themselves when they
/// are destroyed. A restart empties the bus.
class Messages
{
public:
    /// The same listener is called once, however often it subscribes. Does nothing when the channel's name is in use
    /// for messages of another kind.
    template <class... Args>
    static void Subscribe(const MessageChannel<Args...>& channel,
                          std::type_identity_t<Engine::Callback<Args...>> callback)
    {
        if (!SignalOf(channel))
            Open(channel, new Signal<Args...>());
        if (auto* signal = Find(channel))
            signal->AddListener(std::move(callback));
    }
    template <class... Args, class T, class F>
    static void Subscribe(const MessageChannel<Args...>& channel, T* object, F function)
    {
        Subscribe(channel, Engine::Callback<Args...>(object, function));
    }

    template <class... Args>
    static void Unsubscribe(const MessageChannel<Args...>& channel,
                            const std::type_identity_t<Engine::Callback<Args...>>& callback)
    {
        if (auto* signal = Find(channel))
            signal->RemoveListener(callback);
    }
    template <class... Args, class T, class F>
    static void Unsubscribe(const MessageChannel<Args...>& channel, T* object, F function)
    {
        Unsubscribe(channel, Engine::Callback<Args...>(object, function));
    }

    template <class... Args>
    static void Publish(const MessageChannel<Args...>& channel, std::type_identity_t<Args>... args)
    {
        if (auto* signal = Find(channel))
            signal->Dispatch(args...);
    }

    /// Nobody listens any more.
    static void ClearAll();

private:
    /// None until somebody has subscribed.
    static BaseSignal* SignalOf(const Channel& channel);
    /// Takes the signal over, for the life of the process.
    static void Open(const Channel& channel, BaseSignal* signal);

    template <class... Args>
    static Signal<Args...>* Find(const MessageChannel<Args...>& channel)
    {
        return dynamic_cast<Signal<Args...>*>(SignalOf(channel));
    }
};

}
