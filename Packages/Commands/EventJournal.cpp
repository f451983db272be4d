#include "Packages/Commands/EventJournal.h"

#include "Packages/Messages/Messages.h"

namespace Orlamet
{

EventJournal::EventJournal()
{
    Connect();
    Messages::Subscribe(CHANNEL_JOURNAL_REQUEST_CONNECT, this, &EventJournal::Connect);
}

EventJournal::~EventJournal()
{
    Messages::Unsubscribe(CHANNEL_JOURNAL_REQUEST_CONNECT, this, &EventJournal::Connect);
}

void EventJournal::Connect()
{
    Messages::Publish(CHANNEL_JOURNAL_CONNECT, *this);
}

}
