#pragma once

#include <string>

#include "Packages/Screens/ScreenWidget.h"

namespace Orlamet
{

/// Changes the music when its screen comes on top. The new piece goes on at the playing time of the old one.
class SoundFader final : public ScreenWidget
{
private:
    void OnShow(bool isOnTop) override;

    std::string Connection = "Default"; // a music list

    BOOST_DESCRIBE_CLASS(SoundFader, (ScreenWidget), (), (), (Connection))
};

}
