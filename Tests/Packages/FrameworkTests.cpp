/*
 * Runs a tiny game twice on the real service container and compares its log lines. The container
 * initialises the services, which fetch each other through the locator, then starts them and
 * updates them frame by frame. The inn's first update publishes a message, the greeting service
 * turns it into a trigger, and a command with a condition answers it. What passes from the first
 * run to the second goes through the stored preferences alone.
 */
#include "Packages/Commands/CommandProcessor.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Persistence/PersistenceManager.h"
#include "Packages/Persistence/PlayerPrefsPersistenceService.h"
#include "Packages/Services/DependencyManager.h"
#include "Packages/Services/Guard.h"
#include "Packages/Timers/TimeService.h"
#include "Packages/Timers/TimersManager.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include "Engine/Objects/Frames.h"
#include "Engine/Storage/Preferences.h"
#include "Tests/TestFolder.h"

using namespace Orlamet;

namespace
{

// A small game on the real container: an inn counts its guests and, when one arrives, a command greets them. Its bread
// bakes for eight hours, whether the game runs or not.

const MessageChannel<std::string> GUEST_ARRIVED{"GUEST_ARRIVED"};

class IInnService : public virtual IService
{
public:
    virtual int Guests() const = 0;
};

class InnService : public IInnService,
                   public IInitializable<IGameContext>,
                   public IPrioritizedStarteable,
                   public IUpdateable
{
public:
    void Initialize(IGameContext& context) override { context.ServiceLocator().Get(m_Timers); }
    void DeInitialize() override {}
    // This priority lets the inn start before the greeting service, although Game lists it later.
    // The order of the first two expected log lines depends on it.
    int Priority() const override { return 2; }
    void OnStart() override
    {
        s_Log.Info("The inn opens");
        m_Bread = m_Timers->GetOrCreateTimer("Bread", Engine::TimeSpan(8, 0, 0));
        // The listener is attached before the timer starts, so that an expiry from the time the
        // game was closed can still be reported. A timer found in storage must go on from its old
        // start, not begin eight new hours.
        m_Bread->OnTimerExpired.Add(this, &InnService::OnBaked);
        m_Bread->Start();
    }
    void OnUpdate() override
    {
        // The count is raised before the message goes out, so HasGuests already sees one guest
        // while the message is handled. Later updates count on without publishing.
        if (m_Guests++ == 0)
            Messages::Publish(GUEST_ARRIVED, "Mira");
    }
    int Guests() const override { return m_Guests; }

private:
    void OnBaked(ITimer&, Engine::TimeSpan since) { s_Log.Info("The bread is done since ", since.Text()); }

    static const Engine::Logger& s_Log;
    ITimersManager* m_Timers = nullptr;
    std::shared_ptr<ITimer> m_Bread;
    int m_Guests = 0;
};
const Engine::Logger& InnService::s_Log = LoggingConfiguration::GetLogger<InnService>();

class HasGuests : public Condition
{
public:
    // Fetches the inn through the locator, which must happen before IsTrue uses the pointer.
    void SetContexts(ILocator& locator) override { locator.Get(m_InnService); }
    bool IsTrue() override { return m_InnService->Guests() > 0; }

private:
    IInnService* m_InnService = nullptr;
};

class GreetCommand : public Command
{
public:
    using Command::Command;
    std::string CMDName() const override { return "GreetCommand"; }

protected:
    Engine::Task<> OnExecute() override
    {
        LoggingConfiguration::GetLogger<GreetCommand>().Info("Welcome");
        Finish();
        co_return;
    }
};

class GreetingService : public virtual IService, public IInitializable<IGameContext>, public IStarteable
{
public:
    void Initialize(IGameContext& context) override
    {
        context.ServiceLocator().Get(m_InnService);
        Guard::ThrowIfNull(m_InnService);
        // The locator is registered before the command, whose condition needs it to find the inn.
        m_Commands.RegisterDependencyLocator(context.ServiceLocator());
        // The command listens for "Arrival", the same word that OnGuestArrived passes to Process.
        // The two must match, or no greeting follows.
        m_Commands.RegisterCommand(std::make_shared<GreetCommand>(10, std::vector<HashString>{"Arrival"})
                                       ->WithCondition(std::make_shared<HasGuests>()),
                                   true);
        Messages::Subscribe(GUEST_ARRIVED, this, &GreetingService::OnGuestArrived);
    }
    // The channel outlives this service, so a subscription left behind would point to a destroyed
    // object.
    void DeInitialize() override { Messages::Unsubscribe(GUEST_ARRIVED, this, &GreetingService::OnGuestArrived); }
    void OnStart() override { m_Log.Info("Ready, with ", m_InnService->Guests(), " guests"); }

private:
    void OnGuestArrived(std::string name)
    {
        m_Log.Info(name, " arrives");
        m_Commands.Process("Arrival");
    }

    const Engine::Logger& m_Log = LoggingConfiguration::GetLogger<GreetingService>();
    IInnService* m_InnService = nullptr;
    CommandProcessor m_Commands;
};

class Game : public IGameContext
{
public:
    // Registers addresses of members, so a Game must stay where it was built.
    Game() { m_Services.Register({&m_Time, &m_Persistence, &m_Timers, &m_GreetingService, &m_InnService}); }
    ILocator& ServiceLocator() override { return m_Services; }

    void Run(int frames)
    {
        m_Services.Initialize();
        m_Services.Start();
        for (int i = 0; i < frames; i++)
        {
            Engine::Frames::Step(0.1);
            m_Services.OnUpdate();
        }
        m_Services.Deinitialize();
    }

private:
    TimeService m_Time;
    PersistenceManager m_Persistence{PlayerPrefsPersistenceService::Shared()};
    TimersManager m_Timers{nullptr, nullptr, "Timers"};
    GreetingService m_GreetingService;
    InnService m_InnService;
    // Declared last, so it is built after the services it points to and destroyed before them.
    PrioritizedDependencyManager m_Services{static_cast<IGameContext&>(*this), false};
};

TEST(FrameworkTest, LeadsASmallGameThroughItsLives)
{
    LoggingConfiguration::Configure();
    Engine::TestFolder folder;
    Engine::DateTime now(2024, 2, 28, 22);
    // The clock reads a local variable and stands still until the test moves it; frames do not
    // advance it.
    Engine::DateTime::SetClock([&now] { return now; });
    std::vector<std::string> lines;
    const int listener =
        Engine::Logger::Attach([&](const Engine::LogLine& line) { lines.push_back(line.Source + ": " + line.Text); });

    // In a process of its own.
    const pid_t process = fork();
    if (process == 0)
    {
        Game().Run(3);
        Engine::Logger::Deliver();
        const bool isFlushed = Engine::Preferences::Flush();
        // Four lines are right here, since the bread is not done yet. _exit skips destructors and
        // exit handlers, so the child does not clean up what the parent still uses, and the exit
        // code carries the result.
        _exit(isFlushed && lines.size() == 4 ? 0 : 1);
    }
    // Starting at -1 makes the check fail if fork or waitpid fails and leaves the value untouched.
    int status = -1;
    waitpid(process, &status, 0);
    EXPECT_EQ(status, 0);

    // The bread went in at 22:00 and is done at 06:00. Nine hours later it is 07:00, hence the
    // "since 01:00:00" in the expected lines.
    now += Engine::TimeSpan(9, 0, 0);
    Game().Run(3);
    Engine::Logger::Deliver();
    // The listener and the clock refer to local variables, so both are removed before the test
    // returns.
    Engine::Logger::Detach(listener);
    Engine::DateTime::SetClock(nullptr);
    EXPECT_THAT(lines, testing::ElementsAre("InnService: The inn opens", "GreetingService: Ready, with 0 guests",
                                            "InnService: The bread is done since 01:00:00",
                                            "GreetingService: Mira arrives", "GreetCommand: Welcome"));
}

}
