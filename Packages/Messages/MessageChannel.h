#pragma once

#include "Packages/Messages/HashString.h"

namespace Orlamet
{

/// What all channels have in common: they are one and the same when their names are.
class Channel
{
public:
    std::int32_t GetHashCode() const { return m_Name.GetHashCode(); }
    const std::string& ToString() const { return m_Name.ToString(); }

    friend bool operator==(const Channel& a, const Channel& b) { return a.m_Name == b.m_Name; }

protected:
    explicit Channel(std::string name) : m_Name(std::move(name)) {}

private:
    HashString m_Name;
};

/// A named channel of the message bus, with the types of what its messages carry. Channels are constants:
///     inline const MessageChannel<const BattleContext&, bool> BATTLE_FINISHED{"BATTLE_FINISHED"};
template <class... Args>
class MessageChannel : public Channel
{
public:
    explicit MessageChannel(std::string channelName) : Channel(std::move(channelName)) {}
};

}
