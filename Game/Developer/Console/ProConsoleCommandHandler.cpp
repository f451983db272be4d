/*
 * Fills the ConsoleWindow's console with commands when the component is created. An entry joins a
 * name, its parameter names and a help text to a callback; the economy and progress entries go
 * straight to Cheats and need nothing from this object. Event journals arrive by another path,
 * over message channels: those that connect are remembered by pointer, and com_log later turns
 * their entries into one text for the log and, where a recipient is set, a mail.
 */
#include "Game/Developer/Console/ProConsoleCommandHandler.h"

#include "Game/Developer/Cheats/Cheats.h"
#include "Game/Developer/Console/ConsoleWindow.h"
#include "Game/Developer/DeveloperTools.h"
#include "Packages/Commands/EventJournal.h"
#include "Packages/Debug/IDebugService.h"
#include "Packages/Web/AndroidNativeFunctions.h"

namespace Vardun
{

ENGINE_TYPE(ProConsoleCommandHandler);

void ProConsoleCommandHandler::Created()
{
    // The ConsoleWindow must sit on the same object as this component, since the result of Get is
    // used at once.
    Console& console = Owner().Get<ConsoleWindow>()->Commands();
    // The callback holds this, so the handler has to live for as long as com_log can be called.
    console.Add<>("com_log", {}, "sent command pipeline process", [this] { SentJournals(); });
    // Looks the service up when the command runs, not now: DeveloperTools::Service throws until
    // the game is initialised and has such a service.
    console.Add<>("debug", {}, "Start debug overview",
                  [] { DeveloperTools::Service<Orlamet::IDebugService>().ShowScreen(); });
    console.Add<>("set_debug", {}, "Start debug overview", &Cheats::SetDebug);
    AddEconomyCommands(console);
    AddProgressCommands(console);

    using Orlamet::EventJournal;
    // Subscribes before it asks, so that a journal that answers the request at once is already
    // heard.
    Orlamet::Messages::Subscribe(EventJournal::CHANNEL_JOURNAL_CONNECT, this,
                                 &ProConsoleCommandHandler::CommandJournalConnect);
    Orlamet::Messages::Publish(EventJournal::CHANNEL_JOURNAL_REQUEST_CONNECT);
}

void ProConsoleCommandHandler::AddEconomyCommands(Console& console) const
{
    // Types, parameter names and the callback's parameters go together by position. In currency
    // the first int is currencyId and the second is count, so a change to one list needs the same
    // change in the other two.
    console.Add<int>("gold", {"gold"}, "Command which adds x gold", &Cheats::AddGold);
    console.Add<int>("gems", {"gems"}, "Command which adds x gems", &Cheats::AddGems);
    console.Add<int>("resources", {"count"}, "Command which adds x resource currencies", &Cheats::AddResources);
    console.Add<int, int>("currency", {"currencyId", "count"}, "Command which adds x currency", &Cheats::AddCurrency);
    console.Add<int, int>("unit_card", {"cardId", "count"}, "Command which adds x unit cards", &Cheats::AddUnitCard);
    console.Add<int, int>("spell_card", {"cardId", "count"}, "Command which adds x spell cards", &Cheats::AddSpellCard);
    console.Add<int, int>("hero_card", {"heroId", "level"}, "Command which adds hero card with level",
                          &Cheats::AddHero);
    console.Add<>("max_out", {}, "Command which max all units and spells", &Cheats::MaxOut);
    console.Add<>("clear_cards", {}, "Command which refresh state of card library", &Cheats::ClearCards);
    console.Add<int>("add_oferwall_credits", {"count"}, "Command to add ofer wall credits",
                     &Cheats::AddOferwallCredits);
    console.Add<int>("purse", {"dollars"}, "Command which fills the purse of the pretend store", &Cheats::FillPurse);
    console.Add<std::string>("add_offer", {"offerId"}, "Command to add offer", &Cheats::AddOffer);
}

void ProConsoleCommandHandler::AddProgressCommands(Console& console) const
{
    console.Add<int, int, int>("add_time", {"days", "hours", "minutes"}, "Command which adds time interval",
                               &Cheats::AddTime);
    console.Add<>("clear_time", {}, "Command which clear time interval", &Cheats::ClearTime);
    // Two entries share this name and differ in their parameters: one int leads to MoveArena, none
    // to MoveArenaUp.
    console.Add<int>("move_arena", {"arena"}, "Command which moves to arena", &Cheats::MoveArena);
    console.Add<>("move_arena", {}, "Command which moves up arena", &Cheats::MoveArenaUp);
    console.Add<>("skip_tutorial", {}, "Command which skips", &Cheats::SkipTutorial);
    console.Add<>("jump", {}, "Command which skips game to arena 4", &Cheats::Jump);
    console.Add<>("clearme", {}, "Command to clear user data", &Cheats::Clear);
    console.Add<>("setup", {}, "Command to setup custom fight", &Cheats::Setup);
    console.Add<>("map_refresh", {}, "Command which refresh state of current map", &Cheats::RefreshMap);
    console.Add<>("map_end", {}, "Command which gets me to the end of map", &Cheats::EndMap);
    console.Add<>("map_battles", {}, "Command which gets me to the end of map", &Cheats::ClearMapBattles);
    console.Add<>("map_resources", {}, "Command which gets me to the end of map", &Cheats::ClearMapResources);
    console.Add<>("map_buildings", {}, "Command which finish all buildings", &Cheats::ClearMapBuildings);
    console.Add<>("map_chests", {}, "Command which gets me to the end of map", &Cheats::ClearMapChests);
    console.Add<>("map_fogofwar", {}, "Command which clear the sky", &Cheats::ClearMapFogOfWar);
    console.Add<>("map_unlock", {}, "Command which unlocks all maps", &Cheats::UnlockMaps);
}

// A journal may announce itself more than once. It is kept once, by address, so that its entries
// do not appear twice in the text. The pointer does not own the journal, which must stay alive
// while JournalsText can read it.
void ProConsoleCommandHandler::CommandJournalConnect(Orlamet::EventJournal& journal)
{
    if (std::ranges::count(m_EventJournals, &journal) == 0)
        m_EventJournals.push_back(&journal);
}

// Journals come in the order they connected, each under its own heading line. An event gives one
// line with name, type and duration, then a line for each pair of its data: key id with value 7
// becomes "id - 7". Without journals the text is empty.
std::string ProConsoleCommandHandler::JournalsText() const
{
    std::string text;
    for (const Orlamet::EventJournal* journal : m_EventJournals)
    {
        text += "EventJournal\n";
        for (const Orlamet::EventInfo& event : journal->GetEventInfos())
        {
            text += Engine::Format("{0} {1} : dur {2}-----------------------------\n", event.Name, event.Type,
                                   event.DurationMs);
            for (const auto& [key, value] : event.Data)
                text += Engine::Format("{0} - {1}\n", key, value);
        }
    }
    return text;
}

void ProConsoleCommandHandler::SentJournals() const
{
    const std::string text = JournalsText();
    // Logged first, so the text is in the log whatever becomes of the mail.
    Engine::Logger::Plain().Info(text);
    if (const std::string& recipient = DeveloperSettings::Get().JournalRecipient; !recipient.empty())
        Orlamet::AndroidNativeFunctions::SendEmail(text, "Command log", recipient);
}

}
