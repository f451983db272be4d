#pragma once

#include <functional>
#include <memory>

#include "Engine/Tasks/Task.h"
#include "Packages/Commands/Condition.h"
#include "Packages/Messages/HashString.h"

namespace Orlamet
{

/// A piece of the game's flow that waits for its moment: a popup, a tutorial, an offer. It runs when one of its
/// categories is processed and its condition holds, one command at a time:
///     processor.RegisterCommand(std::make_shared<ShowOffer>(20, categories)->WithCondition(isInShop), true);
class Command : public std::enable_shared_from_this<Command>
{
public:
    /// Commands of higher priority run first. A repeatable one stays registered when it has ended; a blocking one
    /// drops, when it ends, the commands that wait behind it.
    Command(int priority, std::vector<HashString> categories, bool repeatable = false, bool blocking = false,
            bool important = true);
    virtual ~Command() = default;

    const int Priority;
    const std::vector<HashString> Categories;
    bool Repeatable;
    bool Blocking;
    bool Important;

    std::shared_ptr<Command> WithCondition(std::shared_ptr<Condition> condition);
    std::shared_ptr<Command> WithIsRepeatable(bool repeatable);
    /// When it holds at the time of processing, the command ends without having run.
    std::shared_ptr<Command> WithDisposeCondition(std::shared_ptr<Condition> condition);

    virtual std::string CMDName() const = 0;
    virtual std::string ToString() const;

    // For the processor.
    using Ended = std::function<void(const HashString& category, bool hasFailed)>;

    void SetContexts(ILocator& locator);
    void PrepareCondition();
    bool CanExecute() { return !m_Condition || m_Condition->IsTrue(); }
    bool ShouldBeDisposed() { return m_DisposeCondition && m_DisposeCondition->IsTrue(); }
    /// Starts the command's work. `ended` is called once, when it has finished or failed.
    void Execute(const HashString& category, Ended ended);
    /// Nobody waits for the end of the run any more.
    void Abandon() { m_Ended = {}; }

protected:
    /// The work. It ends, now or in a later frame, with a call of `Finish`; no other command runs until then.
    virtual Engine::Task<> OnExecute() = 0;
    /// Takes the services that the command uses.
    virtual void OnSetContexts(ILocator& locator) {}
    void Finish() { End(false); }

    // A command that has its own sets them in its constructor; others are given theirs from outside.
    std::shared_ptr<Condition> m_Condition;
    std::shared_ptr<Condition> m_DisposeCondition;

private:
    Engine::Task<> Run();
    void End(bool hasFailed);

    Ended m_Ended;
    HashString m_StartedFromCategory{""};
    int m_Runs = 0;
};

}
