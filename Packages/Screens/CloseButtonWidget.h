#pragma once

#include "Engine/UI/Button.h"
#include "Packages/Screens/ScreenWidget.h"

namespace Orlamet
{

/// Lets a button close the screen that it belongs to.
class CloseButtonWidget final : public ScreenWidget
{
private:
    void OnShow(bool isOnTop) override;
    void OnHide(bool stayOnStack, bool isOnTop) override;
    void CloseScreen();

    Engine::Ref<Engine::Button> m_Button; // the object's own when none is named

    BOOST_DESCRIBE_CLASS(CloseButtonWidget, (ScreenWidget), (), (), (m_Button))
};

}
