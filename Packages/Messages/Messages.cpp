/*
 * Keeps the bus's signals in one map, by the hash of the channel's name, so names with equal
 * hashes share a signal.
 */
#include "Packages/Messages/Messages.h"

#include "Engine/Objects/Frames.h"

namespace Orlamet
{

namespace
{

std::unordered_map<std::int32_t, std::unique_ptr<BaseSignal>>& Signals()
{
    // Made at first use and never deleted, so it still stands while other statics are destroyed.
    static auto* signals = new std::unordered_map<std::int32_t, std::unique_ptr<BaseSignal>>();
    return *signals;
}

const Engine::RestartStep g_Empty{&Messages::ClearAll};

}

BaseSignal* Messages::SignalOf(const Channel& channel)
{
    const auto found = Signals().find(channel.GetHashCode());
    return found == Signals().end() ? nullptr : found->second.get();
}

void Messages::Open(const Channel& channel, BaseSignal* signal)
{
    Signals()[channel.GetHashCode()].reset(signal);
}

void Messages::ClearAll()
{
    // Only the listeners go; the signals stay in the map.
    for (auto& [hash, signal] : Signals())
        signal->RemoveListenerAll();
}

}
