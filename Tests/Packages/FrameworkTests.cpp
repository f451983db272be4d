#include "Packages/Commands/CommandProcessor.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/DependencyManager.h"
#include "Packages/Services/Guard.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Orlamet;

namespace
{

// A small game on the real container: an inn counts its guests and, when one arrives, a command greets them.

const MessageChannel<std::string> GUEST_ARRIVED{"GUEST_ARRIVED"};

class IInnService : public virtual IService
{
public:
    virtual int Guests() const = 0;
};

class InnService : public IInnService, public IPrioritizedStarteable, public IUpdateable
{
public:
    int Priority() const override { return 2; }
    void OnStart() override { s_Log.Info("The inn opens"); }
    void OnUpdate() override
    {
        if (m_Guests++ == 0)
            Messages::Publish(GUEST_ARRIVED, "Mira");
    }
    int Guests() const override { return m_Guests; }

private:
    static const Engine::Logger& s_Log;
    int m_Guests = 0;
};
const Engine::Logger& InnService::s_Log = LoggingConfiguration::GetLogger<InnService>();

class HasGuests : public Condition
{
public:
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
        m_Commands.RegisterDependencyLocator(context.ServiceLocator());
        m_Commands.RegisterCommand(std::make_shared<GreetCommand>(10, std::vector<HashString>{"Arrival"})
                                       ->WithCondition(std::make_shared<HasGuests>()),
                                   true);
        Messages::Subscribe(GUEST_ARRIVED, this, &GreetingService::OnGuestArrived);
    }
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
    Game() { m_Services.Register({&m_GreetingService, &m_InnService}); }
    ILocator& ServiceLocator() override { return m_Services; }

    void Run(int frames)
    {
        m_Services.Initialize();
        m_Services.Start();
        for (int i = 0; i < frames; i++)
            m_Services.OnUpdate();
        m_Services.Deinitialize();
    }

private:
    GreetingService m_GreetingService;
    InnService m_InnService;
    PrioritizedDependencyManager m_Services{static_cast<IGameContext&>(*this), false};
};

TEST(FrameworkTest, LeadsASmallGameThroughItsLife)
{
    LoggingConfiguration::Configure();
    std::vector<std::string> lines;
    const int listener =
        Engine::Logger::Attach([&](const Engine::LogLine& line) { lines.push_back(line.Source + ": " + line.Text); });
    Game().Run(3);
    Engine::Logger::Deliver();
    Engine::Logger::Detach(listener);
    EXPECT_THAT(lines, testing::ElementsAre("InnService: The inn opens", "GreetingService: Ready, with 0 guests",
                                            "GreetingService: Mira arrives", "GreetCommand: Welcome"));
}

}
