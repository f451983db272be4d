/*
 * Files commands under their categories and runs them one at a time. Process moves those that may
 * run into the queue, RunQueue starts the first, and OnEnded takes the finished one out and starts
 * the next. The locator must be registered before commands are initialized.
 */
#include "Packages/Commands/CommandProcessor.h"

#include "Packages/Logging/Log.h"

namespace Orlamet
{

void CommandProcessor::RegisterCommand(std::shared_ptr<Command> command, bool initialize)
{
    // Listed here even without a category, so Initialize still reaches it, though Process can't
    // find it.
    m_AllCommands.push_back(command);
    if (initialize)
        SetContexts(*command);
    if (command->Categories.empty())
        Log::Error("Command without category will not be registered and executed.");
    for (const HashString& category : command->Categories)
    {
        Commands& list = m_Commands[category];
        // The search needs the list in falling order and lands behind equals: a new 20 in 30, 20,
        // 20, 10 goes just before the 10.
        list.insert(std::ranges::upper_bound(list, command->Priority, std::greater(), &Command::Priority), command);
    }
}

void CommandProcessor::RegisterCommands(const std::vector<std::shared_ptr<Command>>& commands, bool initialize)
{
    for (const auto& command : commands)
        RegisterCommand(command, initialize);
}

void CommandProcessor::Initialize()
{
    for (const auto& command : m_AllCommands)
        SetContexts(*command);
}

void CommandProcessor::SetContexts(Command& command)
{
    if (m_DependencyLocator)
        command.SetContexts(*m_DependencyLocator);
    else
        Log::Error("locator is null");
}

void CommandProcessor::Process(const HashString& category)
{
    const auto found = m_Commands.find(category);
    if (found == m_Commands.end())
        return;
    bool hasNew = false;
    for (const auto& command : Commands(found->second)) // ending a command changes the list
    {
        // Comes before both questions below, so that they are answered from refreshed values.
        command->PrepareCondition();
        if (command->ShouldBeDisposed())
            End(command);
        else if (command->CanExecute() && command != m_RunningCommand &&
                 std::ranges::find(m_CommandQueue, command) == m_CommandQueue.end())
        {
            m_CommandQueue.push_back(command);
            hasNew = true;
        }
    }
    // While a command is running this starts nothing; the new ones wait for OnEnded.
    if (hasNew)
        RunQueue(category);
}

void CommandProcessor::RunQueue(const HashString& category)
{
    while (!m_RunningCommand && !m_CommandQueue.empty())
    {
        const std::shared_ptr<Command> command = m_CommandQueue.front();
        m_CommandQueue.pop_front();
        // Asked again, because things may have changed while it waited. A command passed over here
        // leaves the queue but stays registered for a later Process.
        if (!command->CanExecute())
            continue;
        // Set before Execute, because a command may end inside that call and OnEnded reads this
        // field.
        m_RunningCommand = command;
        command->Execute(category, std::bind_front(&CommandProcessor::OnEnded, this));
        return;
    }
}

void CommandProcessor::OnEnded(const HashString& category, bool hasFailed)
{
    // A command that failed stays registered and may run again; others must not wait for it for ever.
    const std::shared_ptr<Command> command = std::exchange(m_RunningCommand, nullptr);
    // Must come before RunQueue, or a blocking command's successor would start before the queue is
    // cleared.
    if (!hasFailed)
        End(command);
    RunQueue(category);
    // Told last, when the processor's state is settled, and also when nobody was waiting.
    if (!hasFailed && command->Blocking)
        OnQueueDropped();
}

void CommandProcessor::End(const std::shared_ptr<Command>& command)
{
    // This also holds for a command that Process disposes of: it drops those queued earlier in the
    // same pass.
    if (command->Blocking)
        m_CommandQueue.clear();
    if (command->Repeatable)
        return;
    std::erase(m_AllCommands, command);
    for (const HashString& category : command->Categories)
        std::erase(m_Commands[category], command);
}

void CommandProcessor::Clear()
{
    // The work may go on after this, and its end must not call a processor that has been cleared
    // or destroyed.
    if (m_RunningCommand)
        m_RunningCommand->Abandon();
    m_RunningCommand = nullptr;
    m_CommandQueue.clear();
    m_Commands.clear();
    m_AllCommands.clear();
    m_DependencyLocator = nullptr;
}

}
