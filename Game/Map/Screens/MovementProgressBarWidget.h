#pragma once

#include "Engine/Events/BoundEvent.h"
#include "Game/Core/Currencies/Screens/GameCurrencyDisplay.h"
#include "Game/Core/IVardunGameContext.h"

namespace Engine
{
class Button;
}

namespace Vardun
{

class IAdsService;
class IMapService;
class IPlayerMapMovementPointsService;
class IVardunRemoteConfigService;

/// A counter that shows a loss at once, and counts a gain up.
class MovementCurrencyDisplay : public GameCurrencyDisplay, public IInitializableContext, public Orlamet::IStarteable
{
public:
    void Initialize(IVardunGameContext& context) override {}
    void DeInitialize() override {}
    void OnStart() override { ShowCurrency(); }
    virtual void OnShow() { ShowCurrency(); }
    void ChangeStat(int value) override;

private:
    BOOST_DESCRIBE_CLASS(MovementCurrencyDisplay, (GameCurrencyDisplay), (), (), ())
};

/// The movement points on maps that ask for them: how many there are, what the way ahead would cost, when more come,
/// and the two ways to get more now.
class MovementProgressBarWidget final : public MovementCurrencyDisplay
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;
    void OnShow() override;

    Engine::Button& AddMovementPointsButton() const { return *m_AddMovementPointsButton; }
    Engine::Label& AddMovementPointsButtonText() const { return *m_AddMovementPointsButtonText; }
    void SetRefillShownAsFree(bool isFree) { m_IsShownAsFree = isFree; }

    void OnAddMovementPointsClicked();
    void OnBulkAddMovementPointsClicked();
    /// For the template's answer to a refused move.
    void Shake();

private:
    void EachFrame() override;
    void OnCurrencyLossEstimated(const GameCurrency& currency, int loss);
    void OnClickedWithoutMovement() { m_noCurrencyAction(); }
    void RefreshProgressBar();
    void RefreshPrice();
    void RefreshTimer();
    void RefreshVideo();

    Engine::Ref<Engine::UIPlace> m_ProgressBar;
    Engine::Ref<Engine::UIPlace> m_ProgressBarEstimateLoss;
    Engine::Ref<Engine::Label> m_MaxText;
    Engine::BoundEvent<> m_noCurrencyAction;
    std::vector<Engine::Ref<Engine::SceneObject>> m_ShowOnNoPoints;
    Engine::Ref<Engine::Button> m_AddMovementPointsButton;     // for gems
    Engine::Ref<Engine::Button> m_BulkAddMovementPointsButton; // for a video
    Engine::Ref<Engine::Label> m_AddMovementPointsButtonText;
    Engine::Ref<Engine::Label> m_AdTimer;
    Engine::Ref<Engine::Label> m_Timer;
    Engine::Ref<Engine::SceneObject> m_AdIcon;

    IMapService* m_MapService = nullptr;
    IPlayerMapMovementPointsService* m_MovementPointsService = nullptr;
    IVardunRemoteConfigService* m_RemoteConfigService = nullptr;
    IAdsService* m_AdsService = nullptr;
    int m_MaxCount = 100;
    glm::ivec2 m_EstimatedLossStartEnd{0}; // in points; empty when no way is shown

    // What is shown.
    int m_Points = 0;
    int m_Price = -1;
    bool m_IsShownAsFree = false;
    int m_TimerSeconds = -1;
    int m_AdSeconds = -1;

    BOOST_DESCRIBE_CLASS(MovementProgressBarWidget, (MovementCurrencyDisplay),
                         (OnAddMovementPointsClicked, OnBulkAddMovementPointsClicked, Shake), (),
                         (m_ProgressBar, m_ProgressBarEstimateLoss, m_MaxText, m_noCurrencyAction, m_ShowOnNoPoints,
                          m_AddMovementPointsButton, m_BulkAddMovementPointsButton, m_AddMovementPointsButtonText,
                          m_AdTimer, m_Timer, m_AdIcon))
};

}
