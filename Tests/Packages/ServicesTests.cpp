/*
 * Checks how services are registered, looked up and led through their life. The locator tests use
 * a bare DependencyLocator, while the lifecycle tests call the manager inside TestContext by hand:
 * Register, then Initialize, Start, OnUpdate and Deinitialize. The test services write what
 * happens to them into g_Calls, and the tests compare that list with the expected order.
 * Registration has to be finished before Initialize, since services look each other up there.
 */
#include "Engine/Objects/Component.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "Packages/Services/DependencyManager.h"
#include "Packages/Services/Guard.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Orlamet;
using testing::ElementsAre;

namespace
{

// Shared by all recorders and longer-lived than a fixture, so SetUp empties it and Taken leaves it
// empty for the next expectation.
std::vector<std::string> g_Calls;

class IKeeper
{
public:
    virtual ~IKeeper() = default;
};
class IChestKeeper : public virtual IKeeper
{
};
class Base : public virtual IService
{
};
class ChestService : public Base, public IChestKeeper
{
};
// Has IKeeper as a plain base, while ChestService reaches it through a virtual one. The lookup
// must find both, and a virtual base rules out a static_cast down to the service.
class OtherKeeper : public IService, public IKeeper
{
};

TEST(LocatorTest, FindsByInterfacesAndBasesInOrderOfRegistration)
{
    // The flag decides whether a service is also found by its own class; interfaces and bases are
    // found either way.
    for (const bool registersSelf : {false, true})
    {
        ChestService chests;
        OtherKeeper other;
        DependencyLocator locator(registersSelf);
        EXPECT_EQ(locator.Get<IKeeper>(), nullptr); // asked before anything is there
        // The same service is registered twice on purpose: duplicates are kept, so GetAll returns
        // chests in both places. A remembered miss from the lookup above must not hide the new
        // entries.
        locator.Register({&chests, &other, &chests});

        EXPECT_EQ(locator.Get<IKeeper>(), &chests);
        EXPECT_THAT(locator.GetAll<IKeeper>(), ElementsAre(&chests, &other, &chests));
        EXPECT_TRUE(locator.Has<IChestKeeper>() && locator.Has<Base>() && locator.Has<IService>());
        EXPECT_EQ(locator.Has<ChestService>(), registersSelf);
        EXPECT_TRUE(locator.GetAll<IUpdateable>().empty());
    }
}

TEST(LocatorTest, FindsByName)
{
    OtherKeeper named, unnamed;
    DependencyLocator locator(false);
    locator.Register(&named, "N");
    locator.Register(&unnamed);

    // Without a name the first registration wins, even if it has a name. Names are compared with
    // case, so "n" misses "N".
    EXPECT_EQ(locator.Get<IKeeper>(), &named);
    EXPECT_EQ(locator.Get<IKeeper>("N"), &named);
    EXPECT_EQ(locator.Get<IKeeper>("n"), nullptr);
    EXPECT_EQ(locator.Get<IKeeper>(""), &unnamed);
}

class KeeperComponent : public Engine::Component, public IKeeper
{
    BOOST_DESCRIBE_CLASS(KeeperComponent, (Component), (), (), ())
};
ENGINE_TYPE(KeeperComponent);

TEST(LocatorTest, ForgetsDestroyedComponents)
{
    DependencyLocator locator(true);
    OtherKeeper service;
    auto& component = Engine::MakeObject("Map").Add<KeeperComponent>();
    // Handed over as IKeeper, yet found by its own class at the same address.
    locator.Register({static_cast<IKeeper*>(&component), &service});
    EXPECT_EQ(locator.Get<KeeperComponent>(), &component);

    // Destroys the component while the locator still lists it. Lookups must pass over that entry
    // and keep the service, which lives on the stack.
    Engine::Frames::Reset();
    EXPECT_EQ(locator.Get<KeeperComponent>(), nullptr);
    EXPECT_THAT(locator.GetAll<IKeeper>(), ElementsAre(&service));
    EXPECT_FALSE(locator.Has<Engine::Component>());
}

class User
{
public:
    // The expected message holds the name of this method and of this source file, so renaming
    // either breaks the pattern in the test.
    void Initialize(const IService* needed) { Guard::ThrowIfNull(needed); }
};

TEST(GuardTest, NamesTheCaller)
{
    ChestService chests;
    EXPECT_NO_THROW(User().Initialize(&chests));
    try
    {
        User().Initialize(nullptr);
        FAIL();
    }
    catch (const std::invalid_argument& error)
    {
        EXPECT_THAT(error.what(), testing::MatchesRegex("Initialize service not registered in game context locator!! "
                                                        "while calling .*ServicesTests.cpp at [0-9]+"));
    }
}

class IBigContext : public virtual IGameContext
{
};
class TestContext : public IBigContext
{
public:
    ILocator& ServiceLocator() override { return Manager; }
    // The cast makes IBigContext the context's type here; services that ask for it or for its base
    // IGameContext are both initialised. Bases are built before members, so the reference is
    // already valid.
    PrioritizedDependencyManager Manager{static_cast<IBigContext&>(*this), false};
};

class Recorder : public virtual IService
{
public:
    explicit Recorder(std::string name) : Name(std::move(name)) {}
    void Note(const char* what) const { g_Calls.push_back(what + Name); }

    std::string Name;
};

template <class TContext>
class Initialized : public Recorder, public IInitializable<TContext>
{
public:
    using Recorder::Recorder;
    void Initialize(TContext& context) override
    {
        // Holds only if every service is registered before the first is initialised. A test that
        // initialises this class must therefore register an IStarteable too.
        EXPECT_TRUE(context.ServiceLocator().template Has<IStarteable>())
            << "registered later, but to be found already";
        Note("init ");
    }
    void DeInitialize() override { Note("end "); }
};

class Started : public Recorder, public virtual IStarteable, public IUpdateable
{
public:
    using Recorder::Recorder;
    void OnStart() override { Note(""); }
    void OnUpdate() override { Note("update "); }
};

class StartedBy : public Started, public IPrioritizedStarteable
{
public:
    StartedBy(std::string name, int priority) : Started(std::move(name)), m_Priority(priority) {}
    int Priority() const override { return m_Priority; }

private:
    int m_Priority;
};

class LifecycleTest : public testing::Test
{
protected:
    void SetUp() override { g_Calls.clear(); }

    static std::vector<std::string> Taken() { return std::exchange(g_Calls, {}); }

    TestContext m_Context;
    PrioritizedDependencyManager& m_Manager = m_Context.Manager;
};

TEST_F(LifecycleTest, StartsByPriorityThenRegistration)
{
    StartedBy a("A", 2), c("C", 1), d("D", -2), f("F", 1);
    Started b("B"), e("E");
    // Higher priorities start first: A with 2, then C and F with 1, then D with -2 at the end. B
    // and E have no priority and come in between, as if it were 0. Ties keep the order of
    // registration.
    m_Manager.Register({&a, &b, &c, &d, &e, &f});
    m_Manager.Start();
    EXPECT_THAT(Taken(), ElementsAre()) << "nothing starts before it is initialised";
    m_Manager.Initialize();
    m_Manager.Start();
    EXPECT_THAT(Taken(), ElementsAre("A", "C", "F", "B", "E", "D"));
}

TEST_F(LifecycleTest, LeadsServicesThroughTheirLife)
{
    Initialized<IGameContext> general("general");
    Initialized<IBigContext> exact("exact");
    Started started("S");
    m_Manager.Register({&general, &exact, &started});

    m_Manager.Initialize();
    EXPECT_THAT(Taken(), ElementsAre("init general", "init exact"));
    m_Manager.Start();
    m_Manager.OnUpdate();
    EXPECT_THAT(Taken(), ElementsAre("S", "update S"));
    m_Manager.Deinitialize();
    // An update after the end reaches no service, but the registrations stay and can still be
    // looked up.
    m_Manager.OnUpdate();
    EXPECT_THAT(Taken(), ElementsAre("end general", "end exact"));
    EXPECT_TRUE(m_Manager.Has<IStarteable>());
}

class Intruder : public IService, public IInitializable<IGameContext>
{
public:
    // Registering during initialisation throws std::logic_error, which leaves the manager's
    // Initialize and keeps later services from their turn.
    void Initialize(IGameContext& context) override { context.ServiceLocator().Register(this); }
    void DeInitialize() override {}
};

TEST_F(LifecycleTest, AnErrorEndsTheCall)
{
    Intruder intruder;
    Initialized<IGameContext> later("later");
    m_Manager.Register({&intruder, &later});
    EXPECT_THROW(m_Manager.Initialize(), std::logic_error);
    EXPECT_THAT(Taken(), ElementsAre());
}

}
