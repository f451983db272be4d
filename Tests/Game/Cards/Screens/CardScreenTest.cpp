/*
 * Gives the tests of the card screens a started game with halberdiers in slot 0, and the moves
 * they share. A test opens the cards, chooses one, opens its popup and closes it again, with
 * pauses for the movement on the screen. Requests for a currency are noted from the start, for
 * ExpectShopFor to check.
 */
#include "Tests/Game/Cards/Screens/CardScreenTest.h"

#include "Engine/Drawing/Window.h"
#include "Engine/Input/Input.h"
#include "Game/Core/ChannelId.h"
#include "Packages/Messages/Messages.h"

namespace Vardun
{

void CardScreenTest::SetUp()
{
    game.Start();
    game.ArriveHome();
    Playing::ReachArena(1);
    Roster().AddUnitToHero(Halberdier, 0);
    Orlamet::Messages::Subscribe(ChannelId::Shop::CURRENCY_REQUESTED,
                                 [this](const GameCurrency& currency) { m_Requested = &currency; });
}

void CardScreenTest::OpenCards()
{
    game.Pass(0.5);
    // The hidden panel is found only by a search through all objects.
    if (!game.Has("Navigation")) // the arena has opened since the home screen was shown
        game.Find("BattleScreen").GetBelow<NavigationPanel>(Engine::Search::All)->Show(false);
    game.Tap("Navigation/Cards");
    game.WaitFor("CardManagmentScreen");
    game.Pass(0.5);
}

std::string CardScreenTest::PathOf(const Engine::Component& view)
{
    // Renames the object so that a tap can find it by a unique name, such as "View12" for id 12.
    // Its former name no longer leads to it.
    return view.Owner().Name = "View" + std::to_string(view.Owner().Id());
}

std::string CardScreenTest::StackPath(int id)
{
    const CardArmyPanel& army = *Screen().ArmyPanel;
    const UnitStackCardPrefab& listed = *army.UnitCards->GetPrefabInstance(ArmyStackCard{id});
    // The list holds a view even for a card in a slot. Without a slot the result is null, and the
    // view in the list is the one to tap.
    const HeroArmyCardSlot* slot = army.HeroArmy->GetSlot(listed.StackCard());
    return PathOf(slot ? *slot->CardFill : listed);
}

void CardScreenTest::Choose(const std::string& path)
{
    game.Tap(path);
    game.Pass(0.4);
}

void CardScreenTest::OpenInfo(const std::string& chosen, const std::string& popup)
{
    game.Tap(chosen + (game.Has(chosen + "/Info") ? "/Info" : "/Upgrade"));
    game.WaitFor(popup);
    game.Pass(0.4);
}

void CardScreenTest::ClosePopup(const std::string& popup)
{
    game.Tap(popup + "/Frame/Close");
    game.WaitUntilGone(popup);
}

void CardScreenTest::TurnWheel(float notches)
{
    // The wheel acts where the pointer is, so that is first moved over the list.
    Engine::Input::Feed(
        {.Kind = Engine::InputKind::Move, .At = glm::vec2(Engine::Window::Size()) * glm::vec2(0.5f, 0.3f)});
    Engine::Input::Feed({.Kind = Engine::InputKind::Wheel, .At = {0.0f, notches}});
    game.Pass(1.0);
}

void CardScreenTest::ExpectShopFor(const GameCurrency& currency, const std::string& popup)
{
    game.WaitUntilGone(popup);
    // Takes the request and clears it, so an old one cannot satisfy the next check.
    EXPECT_EQ(std::exchange(m_Requested, nullptr), &currency);
    game.WaitFor("ShopScreen");
    game.Tap("ShopScreen/Navigation/Cards");
    game.WaitFor("CardManagmentScreen");
    game.Pass(1.0);
}

}
