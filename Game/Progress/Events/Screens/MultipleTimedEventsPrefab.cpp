/*
 * Drives the festival screen, with a booth for each game and a panel of the games' battle rules.
 * Initialize ties booths to games by position, and Setup then shows the state of each booth.
 * EachFrame counts down for unlocked booths that have no event yet, and hands them theirs once the
 * game runs. A booth's click arrives as a game id, which is stored in the mode before the screen's
 * own click goes out.
 */
#include "Game/Progress/Events/Screens/MultipleTimedEventsPrefab.h"

#include <set>

#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Progress/Events/Modes/MultipleEventGameMode.h"
#include "Game/Progress/Events/Screens/TimedEventViews.h"
#include "Game/Progress/Events/TimedGameEvent.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(MultiEventModificatorsGroupPanel);
ENGINE_TYPE(MultipleTimedEventsPrefab);

auto MultiEventModificatorsGroupPanel::GetModificationsGroups(const MultipleEventGameMode& mode) -> std::vector<Group>
{
    // A rule that several games share is listed once, under the first of them: if games A and B
    // both have a rule named Fog, only A's definition class gets a group for it.
    std::vector<Group> groups;
    std::set<std::string> seen;
    for (const TimedEventSetting* game : mode.Definition.EventGames)
        if (const auto* battles = dynamic_cast<const IBattleGameDefinition*>(game->GameDefinition))
            for (const auto& modification : battles->BattleModifications())
                if (seen.insert(modification->Name()).second)
                    groups.push_back({Engine::TypeOfObject(*game->GameDefinition), {modification}});
    return groups;
}

void MultiEventModificatorsGroupPanel::SetupPrefab(IconCombatModificationView& view, const Group& group)
{
    // GetModificationsGroups puts exactly one rule into a group, so front() is the whole of it.
    view.Setup(*group.second.front());
}

std::string MultiEventModificatorsGroupPanel::GetGroupingKey(const Engine::Type* const& key) const
{
    return std::string(key->Name());
}

void MultipleTimedEventsPrefab::Initialize(IVardunGameContext& context, MultipleEventGameMode& mode)
{
    const std::vector<const TimedEventSetting*>& games = mode.Definition.EventGames;
    // The loop below matches booths and games by index, so unequal counts throw before anything is
    // stored.
    if (EventGamePrefabs.size() != games.size())
        throw std::invalid_argument(Owner().Name + " needs one booth for each game of its festival");

    m_Mode = &mode;
    VardunEventVisualPrefab::Initialize(context);
    Orlamet::Require(context.ServiceLocator(), m_timeService);
    ModifcatorsPanel->Setup(mode);
    for (std::size_t i = 0; i < games.size(); i++)
    {
        EventGamePrefabs[i]->SetGameDefinition(*games[i]);
        EventGamePrefabs[i]->Initialize(context);
        EventGamePrefabs[i]->OnClick.Add(this, &MultipleTimedEventsPrefab::HandleGameClick);
    }
}

void MultipleTimedEventsPrefab::Setup(ITimedEvent& timedEvent)
{
    VardunEventVisualPrefab::Setup(timedEvent);
    for (const Engine::Ref<TimedEventView>& view : EventGamePrefabs)
        ShowGame(*view);
}

void MultipleTimedEventsPrefab::ShowGame(TimedEventView& view)
{
    const int id = view.EventSettings()->Id();
    const bool isUnlocked = m_Mode->IsGameUnlocked(id);
    // A locked game counts as not running, whatever its schedule says, and GetGame is asked only
    // for a running one.
    const bool isRunning = isUnlocked && m_Mode->IsGameRunning(id);
    view.SetLocked(!isUnlocked);
    view.SetRunning(isRunning);
    if (isRunning)
        view.SetEvent(*m_Mode->GetGame(id));
}

void MultipleTimedEventsPrefab::EachFrame()
{
    if (!m_Event)
        return;
    for (const Engine::Ref<TimedEventView>& view : EventGamePrefabs)
    {
        const TimedEventSetting& game = *view->EventSettings();
        // ShowGame gives a running booth its event, so from the next frame on it is skipped here.
        if (view->Event() || !m_Mode->IsGameUnlocked(game.Id()))
            continue;
        const Engine::DateTime now = m_timeService->Now();
        view->UpdateUnlockTime(game.Schedule->GetClosestScheduleTime(game, now) - now);
        if (m_Mode->IsGameRunning(game.Id()))
            ShowGame(*view);
    }
}

void MultipleTimedEventsPrefab::HandleGameClick(int gameId)
{
    if (!m_Mode->IsGameRunning(gameId))
        return;
    // The mode must know the chosen game before the click is passed on.
    m_Mode->SetGameId(gameId);
    TriggerClick();
}

}
