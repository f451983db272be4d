/*
 * Starts the real game and compares what it holds in memory with what the server's database has
 * stored. A test sets the cloud's mood if it needs to, calls Begin, plays through Reach, and then
 * reads Progress on the device and GoldIn on the server. The service helpers go through the
 * running game's context, so they belong after Begin, while Node opens the database itself.
 */
#pragma once

#include <gmock/gmock.h>

#include "Engine/Platform/Local/LocalCloud.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Storage/Database.h"
#include "Game/Core/Currencies/CurrencySettings.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/Saving/IGameStateDataService.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Online/Cloud/DeviceProfile.h"
#include "Game/Online/Cloud/UserData.h"
#include "Game/Startup/VardunGameContext.h"
#include "Tests/Driver/Driver.h"

namespace Vardun
{

/// The real game, whose progress is told by one number: it stands in two records, as a price and its goods do.
class SavedGameTest : public testing::Test
{
protected:
    void Begin()
    {
        Game.Start();
        Game.WaitUntilRunning();
    }
    void BeginOffline()
    {
        // Set before the start, so that the requests the game sends while starting fail too.
        Cloud().Mood = Engine::CloudMood::Fails;
        Begin();
    }
    static Engine::LocalCloud& Cloud() { return dynamic_cast<Engine::LocalCloud&>(*Engine::Platform::Current().Cloud); }
    template <class T>
    static T& Get()
    {
        return *VardunGameContext::Instance()->ServiceLocator().Get<T>();
    }
    static Orlamet::IScreenHolder& Screens() { return *Get<IScreenHolderLocator>().GetScreenHolder(); }

    static int Gold() { return SettingsManager::CurrencySettings().Gold->Value(); }
    static int Goods()
    {
        int goods = 0;
        Get<IGameStateDataService>().TryGetValue("Goods", goods);
        return goods;
    }
    /// As a player does it, who has tapped before.
    static void Reach(int progress)
    {
        DeviceProfile::NoteProgress();
        // Both records get the same number, so a load that replaces one without the other shows:
        // gold 1000 beside goods 500 makes Progress -1.
        SettingsManager::CurrencySettings().Gold->SetValue(progress);
        Get<IGameStateDataService>().SetValue("Goods", progress);
    }
    /// -1 when the two records are not of one time.
    static int Progress() { return Gold() == Goods() ? Gold() : -1; }

    static std::string SaveFile() { return Engine::DataFolder().Root() + "/Preferences.db"; }
    /// As the server holds it.
    static std::string Node(const std::string& dataId)
    {
        Engine::Database server(std::getenv("VARDUN_CLOUD"));
        Engine::Statement row = server.Prepare("SELECT Json FROM Nodes WHERE Name = ?");
        return row.With(dataId).Next() ? row.Text(0) : std::string();
    }
    static std::string GoldIn(const std::string& dataId)
    {
        // value() throws when Parse gives no profile, which fails the test at once. The empty
        // string at the end means something else: a profile that was read but has no gold record.
        const UserData profile = UserData::Parse(Node(dataId)).value();
        for (const auto& [key, text] : profile.SavedRecords())
            if (key == "Currency_Gold")
                return text;
        return {};
    }
    static int FilesNamed(const std::string& beginning)
    {
        const auto fits = [&](const std::string& name) { return name.starts_with(beginning); };
        return static_cast<int>(std::ranges::count_if(Engine::DataFolder().List(""), fits));
    }

    /// Gives what it said.
    std::string CloseMessage()
    {
        Game.WaitFor("GenericVardunPopup");
        // Read before the tap, because the popup and its text are gone afterwards.
        const std::string text = Game.Text("GenericVardunPopup");
        Game.Tap("GenericVardunPopup/Frame/Content/Buttons/Ok");
        Game.WaitUntilGone("GenericVardunPopup");
        return text;
    }

    Driver Game;
};

}
