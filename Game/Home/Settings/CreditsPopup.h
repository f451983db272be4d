#pragma once

#include "Packages/Screens/ScreenView.h"

namespace Vardun
{

/// Thanks those whose work the game uses. All it says is in its template.
class CreditsPopup final : public Orlamet::ScreenView<CreditsPopup>
{
    BOOST_DESCRIBE_CLASS(CreditsPopup, (View), (), (), ())
};

}
