#include "Game/Home/BattleScreen.h"
#include "Tests/Game/Tutorials/NewcomerTest.h"

namespace Vardun
{
namespace
{

using FirstHour = NewcomerTest;

TEST_F(FirstHour, TheOverlayLeadsANewPlayerThroughEveryTutorial)
{
    Player.Learn("MapIntroRampart1");
    Settle();
    HeadFor({35.5f, 18.5f});
    Player.Learn("MapIntroRampart3");
    Conquer(FirstMap::Caravan);
    Settle();
    HeadFor({25.5f, 20.5f});
    Player.Learn("MapIntroRampart5");
    Conquer(FirstMap::Ore);
    Settle();
    Conquer(FirstMap::Wood);
    Player.Learn("MapIntroRampart6");
    Settle<Orlamet::Screen>();
    if (IsOnTop<BattleScreen>())
        Game.Tap("Navigation/Map");
    Player.Learn("RampartAfterMapIntro1");
    Player.Learn("PutUnitInHeroArmy");
    Settle<Orlamet::Screen>();
    if (!IsOnTop<MapScreen>())
        Game.Tap("Navigation/Map");
    Conquer(FirstMap::EdgeOfBlight);
    Settle();
    HeadFor({53.5f, 21.5f});
    Player.Learn("RampartAfterMapIntro2");
    Settle();
    Conquer(FirstMap::Well);
    Player.Learn("RampartAfterMapIntro3");
    Conquer(FirstMap::Gate);
    Settle();
    HeadFor({48.5f, 34.5f});
    Player.Learn("FirstDungeon");
    EXPECT_EQ(Maps().LoadedMapId(), 101);
}

}
}
