/*
 * Keeps one shared journal, made on first use, and announces journals on the message bus.
 */
#include "Packages/Commands/EventJournal.h"

#include "Engine/Objects/Frames.h"
#include "Packages/Messages/Messages.h"

namespace Orlamet
{

namespace
{

EventJournal* g_SlotJournal = nullptr; // never deleted at the end of the process, when the bus may be gone
// The pointer is cleared as the journal goes, so the next use after a restart makes a new one.
const Engine::RestartStep g_ForgetSlotJournal([] { delete std::exchange(g_SlotJournal, nullptr); });

}

EventJournal& SlotEventJournal::Journal()
{
    if (!g_SlotJournal)
        g_SlotJournal = new EventJournal();
    return *g_SlotJournal;
}

EventJournal::EventJournal()
{
    // Reaches a console that already listens; the subscription below answers one that asks later.
    Connect();
    Messages::Subscribe(CHANNEL_JOURNAL_REQUEST_CONNECT, this, &EventJournal::Connect);
}

EventJournal::~EventJournal()
{
    // Without this the bus would still call a journal that is gone.
    Messages::Unsubscribe(CHANNEL_JOURNAL_REQUEST_CONNECT, this, &EventJournal::Connect);
}

void EventJournal::Connect()
{
    Messages::Publish(CHANNEL_JOURNAL_CONNECT, *this);
}

}
