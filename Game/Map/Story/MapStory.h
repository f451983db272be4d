#pragma once

#include "Game/Core/Screens/CharacterDialog.h"
#include "Game/Map/Story/StoryMoment.h"

namespace Vardun
{

class Hero;

struct StoryScene : CharacterDialogData
{
    StoryMoment Moment{};

    BOOST_DESCRIBE_CLASS(StoryScene, (CharacterDialogData), (Moment), (), ())
};

/// All that is said on a map. Scenes of one moment follow each other.
class MapStory final : public Engine::Asset
{
public:
    const Vardun::Hero* Hero = nullptr; // who is met and beaten
    std::vector<StoryScene> Scenes;

private:
    BOOST_DESCRIBE_CLASS(MapStory, (Engine::Asset), (Hero, Scenes), (), ())
};

}
