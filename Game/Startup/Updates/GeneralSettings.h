/*
 * A settings collection that constructs its update settings under the name "AppUpdate" when it is
 * initialised.
 */
#pragma once

#include "Game/Startup/Updates/UpdateVersionSettings.h"
#include "Packages/Settings/SettingsCollection.h"

namespace Vardun
{

class GeneralSettings : public Orlamet::SettingsCollection
{
public:
    /* Null until OnInitialize has run. */
    const UpdateVersionSettings* AppUpdateSettings = nullptr;

private:
    void OnInitialize() override { AppUpdateSettings = ConstructSettings<UpdateVersionSettings>("AppUpdate"); }

    BOOST_DESCRIBE_CLASS(GeneralSettings, (Orlamet::SettingsCollection), (), (), ())
};

}
