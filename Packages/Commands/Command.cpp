/*
 * Takes a command from its setup through a run to the report of its end. Execute stores the
 * callback, Run awaits the work, and End hands the result to the callback. A run that goes well is
 * reported by Finish, not by the return of OnExecute.
 */
#include "Packages/Commands/Command.h"

#include "Engine/Text/Format.h"
#include "Packages/Logging/ClassName.h"
#include "Packages/Logging/Log.h"

namespace Orlamet
{

Command::Command(int priority, std::vector<HashString> categories, bool repeatable, bool blocking, bool important)
    : Priority(priority), Categories(std::move(categories)), Repeatable(repeatable), Blocking(blocking),
      Important(important)
{
}

// Like the other With methods it needs a shared_ptr that already owns the command, so it can't be
// called in a constructor: shared_from_this would throw.
std::shared_ptr<Command> Command::WithCondition(std::shared_ptr<Condition> condition)
{
    m_Condition = std::move(condition);
    return shared_from_this();
}

std::shared_ptr<Command> Command::WithIsRepeatable(bool repeatable)
{
    Repeatable = repeatable;
    return shared_from_this();
}

std::shared_ptr<Command> Command::WithDisposeCondition(std::shared_ptr<Condition> condition)
{
    m_DisposeCondition = std::move(condition);
    return shared_from_this();
}

std::string Command::ToString() const
{
    std::string categories;
    for (const HashString& category : Categories)
        categories += (categories.empty() ? "" : ",") + category.ToString();
    return Engine::Format("{0}_P{1}_C{2}_R{3}_B{4}", ClassName(typeid(*this)), Priority, categories, Repeatable,
                          Blocking);
}

void Command::SetContexts(ILocator& locator)
{
    OnSetContexts(locator);
    if (m_Condition)
        m_Condition->SetContexts(locator);
    if (m_DisposeCondition)
        m_DisposeCondition->SetContexts(locator);
}

void Command::PrepareCondition()
{
    if (m_Condition)
        m_Condition->Prepare();
    if (m_DisposeCondition)
        m_DisposeCondition->Prepare();
}

void Command::Execute(const HashString& category, Ended ended)
{
    m_StartedFromCategory = category;
    // Stored before Run, since the work may call Finish before Run returns.
    m_Ended = std::move(ended);
    Run().Forget();
}

Engine::Task<> Command::Run()
{
    const auto self = shared_from_this(); // its processor may drop it before its work is over
    const int run = ++m_Runs;
    try
    {
        co_await OnExecute();
        // No End here: the work may have returned and still wait for a later Finish.
        co_return;
    }
    catch (const Engine::OperationCancelled&)
    {
    }
    catch (const std::exception& error)
    {
        Log::Error(ToString() + " failed: " + error.what());
    }
    // A cancelled run counts as failed too. If run 1 throws after run 2 has begun, the numbers
    // differ and run 2 isn't ended by it.
    if (run == m_Runs)
        End(true);
}

void Command::End(bool hasFailed)
{
    // Emptied before the call, so a second end reports nothing, and the callback may start the
    // command again with a new one.
    if (const Ended ended = std::exchange(m_Ended, {}))
        ended(m_StartedFromCategory, hasFailed);
}

}
