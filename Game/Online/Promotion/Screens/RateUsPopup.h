#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Packages/Screens/ScreenView.h"

namespace Vardun
{

class IVardunRateUsService;

/// Asks the player to rate the game on its page in the store.
class RateUsPopup final : public Orlamet::ScreenView<RateUsPopup>, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    void RateClick();
    void LaterClick() { CloseScreen(); }

private:
    Engine::Task<> OnSetupBeforeShow() override;
    void OnCleanUp() override;

    IVardunRateUsService* m_RateUsService = nullptr;
    bool m_Rated = false;

    BOOST_DESCRIBE_CLASS(RateUsPopup, (View), (RateClick, LaterClick), (), ())
};

}
