#pragma once

#include <map>
#include <string>
#include <vector>

#include "Engine/Events/Event.h"
#include "Engine/Numbers/Colour.h"
#include "Packages/Messages/MessageChannel.h"

namespace Orlamet
{

class PerformanceTest;

enum class JournalEventType
{
    Command = 0,
    Message = 1,
    Click = 2
};
BOOST_DESCRIBE_ENUM(JournalEventType, Command, Message, Click)

struct EventInfo
{
    JournalEventType Type = JournalEventType::Command;
    std::string Name;
    Engine::Colour Color{0.5f, 0.5f, 0.5f, 1.0f};
    float StartTimeFromStart = 0.0f;
    double DurationMs = 0.0;
    std::map<std::string, std::string> Data;
    std::map<std::string, std::string> AdditionalData;
    Orlamet::PerformanceTest* PerformanceTest = nullptr; // while the event is timed
};

/// What happened in the game, for the developer console. Journals and the console find each other over the message bus,
/// whichever comes first.
class EventJournal
{
public:
    static inline const MessageChannel<EventJournal&> CHANNEL_JOURNAL_CONNECT{"CHANNEL_JOURNAL_CONNECT"};
    static inline const MessageChannel<> CHANNEL_JOURNAL_REQUEST_CONNECT{"CHANNEL_JOURNAL_REQUEST_CONNECT"};

    EventJournal();
    EventJournal(const EventJournal&) = delete;
    ~EventJournal();

    Engine::Event<const EventInfo&> OnEventChange;

    void Add(EventInfo event) { OnEventChange(m_Events.emplace_back(std::move(event))); }
    const std::vector<EventInfo>& GetEventInfos() const { return m_Events; }

private:
    void Connect();

    std::vector<EventInfo> m_Events;
};

/// The journal that everybody may write to; made when it is first used, and gone with a restart.
class SlotEventJournal
{
public:
    static EventJournal& Journal();
    static int GetUniqueId() { return 0; }
};

}
