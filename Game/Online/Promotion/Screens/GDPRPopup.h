#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Packages/Screens/ScreenView.h"

namespace Vardun
{

class IPlayerSettingsService;

/// Says what the game keeps of the player. Only its OK is an agreement.
class GDPRPopup final : public Orlamet::ScreenView<GDPRPopup>, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    void GDPRClick();
    void TermsOfServiceClick();
    void PrivacyPolicyClick();
    void OkClick();

private:
    Engine::Task<> OnSetupBeforeShow() override;

    // Https addresses. A button is there only with its address.
    std::string GDPRLink;
    std::string TermsOfServiceLink;
    std::string PrivacyPolicyLink;
    Engine::Ref<Engine::SceneObject> m_Rights;
    Engine::Ref<Engine::SceneObject> m_Terms;
    Engine::Ref<Engine::SceneObject> m_Policy;
    Engine::Ref<Engine::SceneObject> m_Links; // holds the three

    IPlayerSettingsService* m_PlayerSettings = nullptr;

    BOOST_DESCRIBE_CLASS(GDPRPopup, (View), (GDPRClick, TermsOfServiceClick, PrivacyPolicyClick, OkClick), (),
                         (GDPRLink, TermsOfServiceLink, PrivacyPolicyLink, m_Rights, m_Terms, m_Policy, m_Links))
};

}
