#pragma once

#include "Game/Home/Navigation/NavigationItem.h"

namespace Vardun
{

// The tabs of the navigation bar, one for each of its screens.

/// Closes everything above the home screen.
class BattleScreenNavigation final : public NavigationItem
{
public:
    const Engine::Type& GetScreenType() const override;

private:
    void OnShowScreen(Orlamet::IScreenHolder& screens) override;

    BOOST_DESCRIBE_CLASS(BattleScreenNavigation, (NavigationItem), (), (), ())
};

/// Opens the map that was played last.
class MapScreenNavigationItem final : public NavigationItem
{
public:
    const Engine::Type& GetScreenType() const override;

private:
    void OnShowScreen(Orlamet::IScreenHolder& screens) override;

    BOOST_DESCRIBE_CLASS(MapScreenNavigationItem, (NavigationItem), (), (), ())
};

class ShopScreenNavigation final : public NavigationItem
{
public:
    const Engine::Type& GetScreenType() const override;

private:
    void OnShowScreen(Orlamet::IScreenHolder& screens) override;

    BOOST_DESCRIBE_CLASS(ShopScreenNavigation, (NavigationItem), (), (), ())
};

/// Opens the cards at the army.
class CardScreenNavigation final : public NavigationItem
{
public:
    const Engine::Type& GetScreenType() const override;

private:
    void OnShowScreen(Orlamet::IScreenHolder& screens) override;

    BOOST_DESCRIBE_CLASS(CardScreenNavigation, (NavigationItem), (), (), ())
};

class TrophyScreenNavigation final : public NavigationItem
{
public:
    const Engine::Type& GetScreenType() const override;

private:
    void OnShowScreen(Orlamet::IScreenHolder& screens) override;

    BOOST_DESCRIBE_CLASS(TrophyScreenNavigation, (NavigationItem), (), (), ())
};

}
