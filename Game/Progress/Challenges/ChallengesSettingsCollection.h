#pragma once

#include "Packages/Settings/SettingsCollection.h"

namespace Vardun
{

/// The weekly challenges and their schedule.
class ChallengesSettingsCollection : public Orlamet::SettingsCollection
{
    void OnInitialize() override {}

    BOOST_DESCRIBE_CLASS(ChallengesSettingsCollection, (Orlamet::SettingsCollection), (), (), ())
};

}
