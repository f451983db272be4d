#pragma once

#include "Packages/Settings/SettingsCollection.h"

namespace Vardun
{

/// A tutorial; the name of the asset is what the game knows it by.
class TutorialDefinition : public Engine::Asset
{
public:
    int Id = 0; // of its saved progress

private:
    BOOST_DESCRIBE_CLASS(TutorialDefinition, (Engine::Asset), (Id), (), ())
};

class TutorialSettings : public Orlamet::StringSettingsCollection<TutorialDefinition>
{
    BOOST_DESCRIBE_CLASS(TutorialSettings, (Orlamet::StringSettingsCollection<TutorialDefinition>), (), (), ())
};

}
