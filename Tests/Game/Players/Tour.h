#pragma once

#include <functional>
#include <span>
#include <string>
#include <string_view>

#include "Tests/Game/Players/Hands.h"

namespace Vardun
{

/// Leads to every screen and popup of the game, and to what there is to see inside them: for the test that reads them
/// all, for their pictures (`Scripts/take-pictures`) and for their figures (`./bench Sights`).
///     for (const Tour::Leg& leg : Tour::Legs())
///         Tour::Walk(leg, visitor);
class Tour
{
public:
    /// Whom it is shown to.
    class Visitor
    {
    public:
        virtual ~Visitor() = default;
        /// The next thing that happens opens a sight.
        virtual void Approach() {}
        /// It stands still.
        virtual void Look(Driver& game, const std::string& sight) = 0;
    };

    /// A part of the tour, with a game and a player of its own.
    struct Leg
    {
        std::string_view Name;
        void (Tour::*Way)();
    };

    static std::span<const Leg> Legs();
    static void Walk(const Leg& leg, Visitor& visitor);

private:
    Tour(const Leg& leg, Visitor& visitor) : m_Leg(leg), m_Visitor(visitor) {}

    void Beginning();
    void Home();
    void Account();
    void Gifts();
    void Progress();
    void Cards();
    void Shop();
    void Offers();
    void Promotion();
    void Battle();
    void Maps();
    void Dungeons();
    void Events();
    void Festival();

    /// At home, as somebody who has played for a week or two.
    void ArriveAsCaptain(int arena = 4);
    /// Shows the visitor what there is when `open` has been done and the object `sign` has come to rest.
    void See(const std::string& sight, const std::string& sign, const std::function<void()>& open);
    /// The same after a tap.
    void See(const std::string& sight, const std::string& sign, const std::string& button);
    /// A tap or the back key, and a moment for what follows.
    void Tap(const std::string& path);
    void Back();
    void Wait(double seconds);
    /// Puts away what the new date brings.
    void MoveTo(Engine::DateTime time);

    const Leg& m_Leg;
    Visitor& m_Visitor;
    Driver m_Game;
    Hands m_Hands{m_Game};
};

}
