#pragma once

#include "Game/Economy/Shop/Screens/CurrencyConfirmPopup.h"
#include "Game/Tutorials/Map/MapStep.h"

namespace Vardun
{

struct CombatSetup;

// The scripted moments with which the game begins.

/// Two computer players fight, at three times the speed and without buttons.
class EntryBattleTutorialStep final : public AsyncTutorialStep<Orlamet::Screen>
{
    Engine::Task<> OnStartAsync() override;
    void OnEnd() override;
    CombatSetup ConstructPlayers() const;

    Engine::Ref<Orlamet::Screen> m_Battle;
};

/// The camera follows the map's first animation, a boat; then the figure appears.
class MapIntroStartTutorialStep final : public MapStep
{
    Engine::Task<> OnStartAsync() override;
};

/// Out of the dark, the figure rides along the shore, or stands where it has come since.
class RampartMapIntroStartTutorialStep final : public MapStep
{
    Engine::Task<> OnStartAsync() override;
};

/// The camera watches the goblin of the first map do what he does, and comes back. Nothing happens without him.
class MapExitTutorialStep final : public MapStep
{
public:
    using MapStep::MapStep;

private:
    Engine::Task<> OnStartAsync() override;
};

/// Has the player agree to the price on top. Nothing happens when none is there.
class PayForCastleRepairStep final : public AsyncTutorialStep<CurrencyConfirmPopup>
{
public:
    using AsyncTutorialStep::AsyncTutorialStep;

private:
    Engine::Task<> OnStartAsync() override;
};

/// When he cannot pay the price on top, tells him so and closes it.
class ShowResourceScreenStep final : public AsyncTutorialStep<CurrencyConfirmPopup>
{
public:
    using AsyncTutorialStep::AsyncTutorialStep;

private:
    Engine::Task<> OnStartAsync() override;
};

/// Opens the first arena, and with it the shop's cards.
class UnlockAndMoveToCorrectArenaStep final : public TutorialStep<Orlamet::Screen>
{
    void OnStart() override;
};

/// The last of its tutorial: sends the player home, and does not wait until he is there.
class ShowMainScreenTutorialStep final : public MapStep
{
    Engine::Task<> OnStartAsync() override;
};

}
