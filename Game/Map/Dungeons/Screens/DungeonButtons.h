#pragma once

#include "Engine/UI/Button.h"
#include "Game/Core/IVardunGameContext.h"
#include "Packages/Screens/ScreenWidget.h"

namespace Vardun
{

class IDungeonService;
class IPlayerArmy;
class ITimedEvent;
class MapSettings;

/// Leads from another screen to the list of dungeons.
class DungeonEntryButtonWidget final : public Orlamet::ScreenWidget, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

    void OpenDungeonMainScreen();

private:
    Engine::Ref<Engine::Button> m_Button;

    BOOST_DESCRIBE_CLASS(DungeonEntryButtonWidget, (Orlamet::ScreenWidget), (), (), (m_Button))
};

/// Shows that button once the player has found a dungeon.
class DungeonMainEnterWidget final : public Orlamet::ScreenWidget, public IInitializableContext
{
public:
    Engine::Ref<Engine::SceneObject> Panel;
    Engine::Ref<Engine::SceneObject> Lock; // until then; may be none

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    /// Looks again; fits `OnEventStart` of the timed events.
    void EventStarted(ITimedEvent&) { OnShow(true); }

private:
    void OnShow(bool isOnTop) override;

    IDungeonService* m_DungeonService = nullptr;

    BOOST_DESCRIBE_CLASS(DungeonMainEnterWidget, (Orlamet::ScreenWidget), (Panel, Lock), (), ())
};

/// Opens the map of a dungeon, as strong as the army is now, without price and without the dungeon's reward.
class DungeonLoadWidget final : public Orlamet::ScreenWidget, public IInitializableContext
{
public:
    const MapSettings* DungeonMap = nullptr;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

    void LoadDungeon();

private:
    Engine::Ref<Engine::Button> m_Button;

    IPlayerArmy* m_PlayerArmy = nullptr;

    BOOST_DESCRIBE_CLASS(DungeonLoadWidget, (Orlamet::ScreenWidget), (DungeonMap), (), (m_Button))
};

}
