#pragma once

#include <gmock/gmock.h>

#include "Engine/Content/Content.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Input/Input.h"
#include "Engine/Types/Json.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Map/Walking/IWorldMapMovement.h"
#include "Game/Map/World/FogOfWarMapService.h"
#include "Game/Map/World/IWorldMap.h"
#include "Tests/Game/Playing.h"

namespace Vardun
{

/// The real game, in which the maps 1 and 2 are both the scene "Yard".
class YardTest : public testing::Test
{
protected:
    void SetUp() override { Begin(); }
    void TearDown() override { EXPECT_EQ(Game.Errors(), ExpectedErrors); }

    void Begin()
    {
        Engine::Content::AddFolder(Engine::ContentFolder().Root() + "/../Tests/Content"); // an end forgets it
        Game.Start();
        Game.ArriveHome();
        Replace(1, "Yard");
        Replace(2, "Yard");
    }
    /// By a small map, where everybody may walk and nobody speaks.
    static void Replace(int id, const std::string& scene)
    {
        const char* form = R"({{"SceneName": "{0}", "m_InteractableSettings": "Settings/{0}Interactables",
                               "IsMovementRestricted": false}})";
        Engine::Json::ReadInto(Engine::Format(form, scene), Settings(id));
        Settings(id).Story = nullptr;
    }
    static MapSettings& Settings(int id) { return const_cast<MapSettings&>(*SettingsManager::Maps().TryGet(id)); }
    static IMapService& Maps() { return Playing::Service<IMapService>(); }
    static IWorldMap& World() { return *Maps().LoadedMap(); }
    static const MapData& State() { return *Maps().CurrentMap()->Data; }
    static Orlamet::IScreenHolder& Screens() { return *Playing::Service<IScreenHolderLocator>().GetScreenHolder(); }
    static glm::vec2 Figure() { return World().PlayerPosition(); }
    static int Wood() { return Engine::Content::Load<GameCurrency>("Settings/Currencies/Wood")->Value(); }

    /// Whether it went well.
    bool Finish(Engine::Task<> task)
    {
        bool isWell = false;
        const Engine::Task<> waiting = Watch(std::move(task), isWell);
        Game.WaitUntil("the task should end", [&] { return waiting.IsDone(); });
        return isWell;
    }
    static Engine::Task<> Watch(Engine::Task<> task, bool& isWell)
    try
    {
        co_await task;
        isWell = true;
    }
    catch (const std::exception&)
    {
    }
    /// On the map screen.
    void Enter(MapScreenData data = {.MapSetup = MapLoadSetup{.MapId = 1}})
    {
        Screens().Show(MapScreen::ID, std::move(data));
        Game.WaitUntil("the map should be there", [] { return !Engine::InputBlock::IsOn(); });
        Game.Step();
    }
    void Use(int id)
    {
        World().Interactables().Find(id)->Interact();
        Game.Step();
    }
    void TapAt(const glm::vec2& point)
    {
        const glm::vec2 screen = World().MapCamera().WorldToScreen({point, 0.0f});
        for (const Engine::InputKind kind : {Engine::InputKind::Press, Engine::InputKind::Release})
        {
            Engine::Input::Feed({.Kind = kind, .At = screen, .IsTouch = true});
            Game.Step();
        }
    }
    /// Until the figure and the camera stand.
    void Rest()
    {
        const auto& movement = *World().Player().Get<IWorldMapMovement>();
        Game.WaitUntil("the figure should stand", [&] { return movement.Velocity() == glm::vec2(0.0f); });
        Game.Pass(1.2);
    }

    Driver Game;
    int ExpectedErrors = 0;
};

}
