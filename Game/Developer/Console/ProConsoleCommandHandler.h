#pragma once

#include <vector>

#include "Engine/Objects/Component.h"

namespace Orlamet
{
class EventJournal;
}

namespace Vardun
{

class Console;

/// Enters the makers' commands into the console beside it, and collects the journals that one of them sends.
class ProConsoleCommandHandler final : public Engine::Component
{
public:
    /// Every journal with its entries.
    std::string JournalsText() const;

private:
    void Created() override;

    void AddEconomyCommands(Console& console) const;
    void AddProgressCommands(Console& console) const;
    void CommandJournalConnect(Orlamet::EventJournal& journal);
    void SentJournals() const;

    std::vector<const Orlamet::EventJournal*> m_EventJournals;

    BOOST_DESCRIBE_CLASS(ProConsoleCommandHandler, (Engine::Component), (), (), ())
};

}
