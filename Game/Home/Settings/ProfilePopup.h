#pragma once

#include <functional>
#include <string>

#include "Packages/Screens/IMessage.h"
#include "Packages/Screens/ScreenView.h"

namespace Engine
{
class Label;
}

namespace Vardun
{

struct ProfileScreenData
{
    std::string NewProfileDesc;     // the cloud's
    std::string CurrentProfileDesc; // the device's
    std::function<void()> LoadAction;
    std::function<void()> KeepAction;
};

/// The cloud has a profile that this device's does not come from: the player chooses which of the two goes on.
class ProfilePopup final : public Orlamet::ScreenView<ProfilePopup, ProfileScreenData>, public Orlamet::IMessage
{
public:
    void OnLoadGameClick() { Choose(m_LoadAction); }
    void OnKeepCurrentClick() { Choose(m_KeepAction); }

private:
    Engine::Task<> OnSetupBeforeShow(ProfileScreenData data) override;
    void Choose(std::function<void()>& action);

    Engine::Ref<Engine::Label> loadProfileInfo;
    Engine::Ref<Engine::Label> currentProfileInfo;
    Engine::Ref<Engine::Label> warningText;

    std::function<void()> m_LoadAction;
    std::function<void()> m_KeepAction;

    BOOST_DESCRIBE_CLASS(ProfilePopup, (View), (OnLoadGameClick, OnKeepCurrentClick), (),
                         (loadProfileInfo, currentProfileInfo, warningText))
};

}
