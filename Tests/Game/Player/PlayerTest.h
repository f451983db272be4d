#pragma once

#include <map>

#include <gmock/gmock.h>

#include "Engine/Storage/Preferences.h"
#include "Game/Startup/VardunGameContext.h"
#include "Tests/Game/Playing.h"

namespace Vardun
{

/// The real game with its content, started and restarted on one device.
class PlayerTest : public testing::Test
{
protected:
    static constexpr int Halberdier = 1;
    static constexpr int Archer = 2;
    static constexpr int Warden = 3;
    static constexpr int Rider = 4;
    static constexpr int Aldren = 1;
    static constexpr int Korrim = 4;
    static constexpr int Selvane = 9;

    /// On a device that holds these records already.
    void Begin(const std::map<std::string, std::string>& records = {})
    {
        for (const auto& [key, text] : records)
            Engine::Preferences::SetText(key, text);
        Game.Start();
        Game.WaitUntil("the game should run", [] {
            const VardunGameContext* game = VardunGameContext::Instance();
            return game && game->HasStarted();
        });
    }
    /// Without a warning, so that only what was saved by itself is there.
    void Restart()
    {
        Game.Step();
        Game.Kill();
        Begin();
    }

    static IPlayerVardun& Roster() { return Playing::Service<IPlayerVardun>(); }
    static IPlayerArmy& Army() { return Playing::Service<IPlayerArmy>(); }
    static IVardunUnitCardService& Units() { return Playing::Service<IVardunUnitCardService>(); }
    static CardsPlayerHero& Leader() { return *Roster().PlayerHero(); }
    static CardUnitStack& Stack(int cardId) { return *Army().Army().Find(cardId); }
    static const GameCurrency& Gold() { return *Playing::Currencies().Gold; }

    /// "1:10/12 2:8/8": each card with those who are well, and the whole stack.
    static std::string Stacks()
    {
        std::string text;
        for (const std::shared_ptr<CardUnitStack>& stack : Army().Army())
            text += Engine::Format("{0}{1}:{2}/{3}", text.empty() ? "" : " ", stack->CardTemplate().Id(), stack->Count,
                                   stack->MaxCount);
        return text;
    }

    Driver Game;
};

}
