/*
 * Plays successive starts of the game in different versions and checks which versions are
 * remembered and when an update is announced. Run builds the store and the services anew each
 * time, so what one run knows of another has to come from the saved preferences. The fixture is
 * itself the game context through which the services find each other.
 */
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Text/Format.h"
#include "Game/Core/ChannelId.h"
#include "Game/Player/Settings/IGameSessionService.h"
#include "Game/Startup/Updates/SettingsConstants.h"
#include "Game/Startup/Updates/VersionUpdateService.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Persistence/PersistenceManager.h"
#include "Packages/Persistence/PlayerPrefsPersistenceService.h"
#include "Packages/Services/DependencyManager.h"
#include "Tests/TestFolder.h"

using namespace Orlamet;
using namespace Vardun;

namespace
{

class Sessions : public IGameSessionService
{
public:
    const GameSession& Session() const override { return Current; }
    bool TryToUseFreeRefill() override { return false; }
    GameSession Current;
};

class UpdateTest : public testing::Test, public IGameContext
{
protected:
    ~UpdateTest() override
    {
        Engine::Platform::Reset();
        // Subscribers may hold references to locals of a test, so none may be left for the next
        // one.
        Messages::ClearAll();
    }

    ILocator& ServiceLocator() override { return *m_Services; }

    /// Runs the game in a version, for the so-manieth time, and gives "last current wasUpdated".
    std::string Run(const char* version, int session, bool saves = true)
    {
        Engine::Platform::Current().Device->Version = version;
        PlayerPrefsPersistenceService store;
        PersistenceManager persistence(store);
        Sessions sessions;
        sessions.Current.SessionNumber = session;
        VersionUpdateService updates;
        PrioritizedDependencyManager services(static_cast<IGameContext&>(*this), false);
        services.Register({&persistence, &sessions, &updates});
        // Set before Initialize, because services may ask the context for others from then on. It
        // points to a local of Run and is valid only until Run returns.
        m_Services = &services;
        services.Initialize();
        services.Start();
        if (saves)
            persistence.SaveAll();
        const VersionInfoData data = services.Get<IApplicationUpdateService>()->VersionData();
        return Engine::Format("{0} {1} {2}", data.LastVersion, data.CurrentVersion, data.AppWasUpdated);
    }

    Engine::TestFolder m_Folder;
    ILocator* m_Services = nullptr;
};

TEST_F(UpdateTest, AnnouncesEachUpdateOnce)
{
    std::string announced;
    Messages::Subscribe(ChannelId::APP_VERSION_UPDATED, [&](AppUpdate update) {
        announced += Engine::Format("{0}>{1} ", update.FromVersion, update.CurrentVersion);
    });
    EXPECT_EQ(Run("1.2.0", 0), "120 120 False") << "a new player";
    // This run ends without saving, so the next one sees the same step from 120 to 121 again, and
    // only that one announces it, in session 2. Once saved, session 3 still gives 120 as the last
    // version but no update. Going back to 1.2.0 counts as an update too.
    EXPECT_EQ(Run("1.2.1", 1, false), "120 121 True");
    EXPECT_EQ(announced, "") << "too new for news";
    EXPECT_EQ(Run("1.2.1", 2), "120 121 True");
    EXPECT_EQ(Run("1.2.1", 3), "120 121 False");
    EXPECT_EQ(Run("1.2.0", 4), "121 120 True");
    EXPECT_EQ(announced, "120>121 121>120 ");
}

TEST_F(UpdateTest, ReadsVersionsAsNumbers)
{
    // The dots drop out and reading stops before the bracket: "2.0.5 (beta 7)" gives 205 and not
    // 2057. Text without digits gives 0.
    for (const auto& [text, number] : std::map<std::string, int>{{"1.2.30", 1230}, {"2.0.5 (beta 7)", 205}, {"?", 0}})
    {
        Engine::Platform::Current().Device->Version = text;
        EXPECT_EQ(SettingsConstants::APP_VERSION(), number) << text;
    }
}

}
