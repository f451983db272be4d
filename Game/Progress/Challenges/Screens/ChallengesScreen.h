#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Game/Core/Widgets/RecyclablePrefabPanel.h"
#include "Packages/Screens/ScreenView.h"

namespace Vardun
{

class ChallengeViewWidget;
class ChallengeWidget;
class ChallengesPanel;
class IChallengesService;

/// The list of the weekly challenges, or the one that the player has entered.
class ChallengesScreen final : public Orlamet::ScreenView<ChallengesScreen>,
                               public IInitializableContext,
                               public IPrefabClickHandler<ChallengeWidget>
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

    /// The close button and the back key lead from a challenge to the list first.
    bool OnCanHideScreen(bool isTopScreen) override;
    /// A challenge that is still to come cannot be entered.
    void OnClicked(ChallengeWidget& row, int index) override;

private:
    Engine::Task<> OnSetupBeforeShow() override;
    void OnShow(bool isOnTop) override { MarkAsSeen(); }
    void OnStackChange(bool visible, int stackPositionFromTop) override;

    /// A new week may begin before his eyes.
    void OnChallengesChanged();
    void MarkAsSeen();
    bool IsInChallenge() const;
    void ShowChallenge(bool isShown);

    Engine::Ref<Vardun::ChallengesPanel> ChallengesPanel;
    Engine::Ref<ChallengeViewWidget> ChallengeView;

    IChallengesService* m_ChallengesService = nullptr;

    BOOST_DESCRIBE_CLASS(ChallengesScreen, (View), (), (), (ChallengesPanel, ChallengeView))
};

}
