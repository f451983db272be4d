#include "Tests/Game/Players/Tour.h"

#include "Engine/Input/Input.h"
#include "Engine/Random/Random.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Tests/Game/Players/Steward.h"
#include "Tests/Game/Playing.h"

namespace Vardun
{

std::span<const Tour::Leg> Tour::Legs()
{
    static constexpr Leg All[] = {
        {"Beginning", &Tour::Beginning}, {"Home", &Tour::Home},         {"Account", &Tour::Account},
        {"Gifts", &Tour::Gifts},         {"Progress", &Tour::Progress}, {"Cards", &Tour::Cards},
        {"Shop", &Tour::Shop},           {"Offers", &Tour::Offers},     {"Promotion", &Tour::Promotion},
        {"Battle", &Tour::Battle},       {"Maps", &Tour::Maps},         {"Dungeons", &Tour::Dungeons},
        {"Events", &Tour::Events},       {"Festival", &Tour::Festival}};
    return All;
}

void Tour::Walk(const Leg& leg, Visitor& visitor)
{
    Tour tour(leg, visitor);
    (tour.*leg.Way)();
}

void Tour::ArriveAsCaptain(int arena)
{
    struct Cards
    {
        int Id, Count, Level;
    };
    constexpr Cards Units[] = {{1, 164, 6}, {2, 142, 6},  {3, 38, 4},  {4, 21, 4},  {5, 27, 4},  {6, 22, 3},
                               {7, 16, 2},  {9, 71, 4},   {10, 96, 3}, {14, 36, 3}, {17, 88, 4}, {19, 26, 2},
                               {20, 34, 3}, {25, 120, 4}, {29, 7, 1},  {33, 75, 3}, {39, 2, 1},  {48, 1, 1}};
    constexpr Cards Spells[] = {{6, 60, 4},  {1, 44, 3},  {2, 18, 2},  {9, 9, 2},  {24, 5, 1},
                                {34, 31, 3}, {51, 12, 2}, {56, 27, 2}, {62, 38, 3}};

    m_Game.Start();
    m_Game.ArriveHome();
    Engine::Random::Shared() = Engine::RandomSource(26);
    Playing::ReachArena(arena);
    for (const auto& [id, count, level] : Units)
        Playing::GiveUnits(id, count, level);
    for (const auto& [id, count, level] : Spells)
        Playing::GiveSpell(id, count, level);
    for (const int hero : {1, 2, 4, 5})
        Playing::GiveHero(hero, 6);
    auto& roster = Playing::Service<IPlayerVardun>();
    for (int rank = 0; rank < 2; rank++)
        roster.UpgradeHeroRank(*roster.PlayerHero(), true);
    roster.AddHeroExperience(*roster.PlayerHero(), 2400);
    Steward::Muster();

    const CurrencySettings& purse = Playing::Currencies();
    Playing::MakeRich(46);
    purse.Gold->SetValue(18'250);
    purse.Gems->SetValue(380);
    purse.Keys->SetValue(4);
    purse.Score->Add(45);
    Wait(2.5); // events and challenges begin
    m_Hands.Settle();
}

void Tour::See(const std::string& sight, const std::string& sign, const std::function<void()>& open)
{
    constexpr double Patience = 30.0;
    constexpr double Entrance = 1.2;
    const std::string name = Engine::Format("{0}-{1}", m_Leg.Name, sight);
    m_Visitor.Approach();
    open();
    if (!m_Hands.WaitUntil([&] { return m_Game.Has(sign); }, Patience))
        throw std::runtime_error(Engine::Format("{0} does not come: there is no {1} on {2}", name, sign, Hands::Top()));
    Wait(Entrance);
    m_Visitor.Look(m_Game, name);
}

void Tour::See(const std::string& sight, const std::string& sign, const std::string& button)
{
    See(sight, sign, [&] { m_Game.Tap(button); });
}

void Tour::Tap(const std::string& path)
{
    m_Game.Tap(path);
    Wait(0.6);
}

void Tour::Back()
{
    m_Game.Back();
    Wait(0.6);
}

void Tour::Wait(double seconds)
{
    m_Hands.WaitUntil([] { return false; }, seconds);
}

void Tour::MoveTo(Engine::DateTime time)
{
    m_Game.SetClock(time);
    Wait(2.5);
    m_Hands.Settle();
}

}
