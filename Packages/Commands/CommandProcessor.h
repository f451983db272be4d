#pragma once

#include <deque>
#include <unordered_map>

#include "Engine/Events/Event.h"
#include "Packages/Commands/Command.h"

namespace Orlamet
{

/// Runs commands, one at a time, when their categories are processed. Whatever is processed meanwhile waits its turn.
class CommandProcessor
{
public:
    CommandProcessor() = default;
    CommandProcessor(const CommandProcessor&) = delete;
    ~CommandProcessor() { Clear(); }

    /// Where commands and conditions find the services they use.
    void RegisterDependencyLocator(ILocator& locator) { m_DependencyLocator = &locator; }
    /// Commands registered without `initialize` get their services by `Initialize`.
    void RegisterCommand(std::shared_ptr<Command> command, bool initialize);
    void RegisterCommands(const std::vector<std::shared_ptr<Command>>& commands, bool initialize);
    void Initialize();

    /// A blocking command has ended, and whoever waited behind it has lost his turn.
    Engine::Event<> OnQueueDropped;

    /// Queues the category's commands whose conditions hold, by priority, and runs the first when none is running.
    void Process(const HashString& category);

    /// Forgets everything, the running command too.
    void Clear();

private:
    using Commands = std::vector<std::shared_ptr<Command>>;

    void SetContexts(Command& command);
    void RunQueue(const HashString& category);
    void OnEnded(const HashString& category, bool hasFailed);
    /// Takes a command out, unless it is repeatable, and the queue with it when it is blocking.
    void End(const std::shared_ptr<Command>& command);

    ILocator* m_DependencyLocator = nullptr;
    std::unordered_map<HashString, Commands> m_Commands; // by priority, then by registration
    Commands m_AllCommands;
    std::deque<std::shared_ptr<Command>> m_CommandQueue;
    std::shared_ptr<Command> m_RunningCommand;
};

}
