/*
 * Declares the views of an event's opponents and the panels that show them in a row. A panel gives
 * each view its index first, then its listeners, then its opponent, and from then on a tap travels
 * from the view to the panel's listeners with that index. The unlockable kind adds a price and a
 * second button, and uses the same path for it. Which opponents are beaten, locked or rewarded is
 * not known here: the owner of the panel tells each view after Create.
 */
#pragma once

#include "Engine/UI/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Core/Currencies/CurrencyChange.h"
#include "Game/Progress/Opponents/GeneratedOpponent.h"
#include "Packages/Panels/GenericItemPanel.h"
#include "Packages/Scrolling/InfinityBaseItem.h"

namespace Vardun
{

class ArmyPanel;
class CurrencyChangeView;
class EventToggle;
class HeroHeader;
class VardunRewardChest;

/// An opponent of an event with his army and his chest: beaten, locked, or ready to be fought.
class GeneratedOpponentView : public Orlamet::DynamicInfinityScrollItem<GeneratedOpponent>
{
public:
    // Raised by Click whatever the state of the opponent: the view does not test for beaten or
    // locked.
    Engine::Event<int> OnClick; // with its index

    void Setup(const GeneratedOpponent& opponent);
    // Refills hero, army and texts only. The marks and the chest stay as they were until their
    // setters are called again.
    void ReloadData(const GeneratedOpponent& opponent) override { Setup(opponent); }
    void SetCompleted(bool isCompleted);
    void SetLocked(bool isLocked);
    /// May be none.
    void SetReward(const VardunRewardChest* chest);
    /// A look of its own, as the top of a tower has.
    void SetCustomSetup(bool isCustom);

    void Click() { OnClick(Index()); }

private:
    // To be called after each change of Completed or Locked, since it works out Ready from both.
    void ShowReadiness();

    Engine::Ref<HeroHeader> Hero;
    Engine::Ref<ArmyPanel> Army;
    Engine::Ref<Engine::SceneObject> Completed;
    Engine::Ref<Engine::SceneObject> Locked;
    // Shown only while Completed and Locked are both off.
    Engine::Ref<Engine::SceneObject> Ready; // neither of those two
    // Each of these may be left out.
    Engine::Ref<Engine::Label> Rank;
    Engine::Ref<Engine::Label> DebugPower;
    Engine::Ref<Engine::Image> ChestImage;
    Engine::Ref<Engine::SceneObject> ChestObject;
    Engine::Ref<EventToggle> RewardedToggle;
    // This and the two below are raised at every call of their setter, also when the state was the
    // same before.
    Engine::BoundEvent<> OnLocked;
    Engine::BoundEvent<> OnUnlocked;
    Engine::BoundEvent<> OnCompleted;
    // Gets true for the custom look, while OnSetupInverted gets false in the same call.
    Engine::BoundEvent<bool> OnSetup;
    Engine::BoundEvent<bool> OnSetupInverted;

    BOOST_DESCRIBE_CLASS(GeneratedOpponentView, (DynamicInfinityScrollItem), (Click), (),
                         (Hero, Army, Completed, Locked, Ready, Rank, DebugPower, ChestImage, ChestObject,
                          RewardedToggle, OnLocked, OnUnlocked, OnCompleted, OnSetup, OnSetupInverted))
};

/// One whose lock may open for a price.
class UnlockableGeneratedOpponentView final : public GeneratedOpponentView
{
public:
    // Apart from OnClick, so that a tap on the price is not taken for a wish to fight.
    Engine::Event<int> OnUnlockClick;

    // Hides the object that holds the button, and leaves the lock itself as SetLocked set it.
    void SetUnlockable(bool isUnlockable) { UnlockButton->Owner().SetActive(isUnlockable); }
    void SetCost(const CurrencyChange& cost);

    void UnlockClick() { OnUnlockClick(Index()); }

private:
    Engine::Ref<CurrencyChangeView> CostView;
    Engine::Ref<Engine::Button> UnlockButton;

    BOOST_DESCRIBE_CLASS(UnlockableGeneratedOpponentView, (GeneratedOpponentView), (UnlockClick), (),
                         (CostView, UnlockButton))
};

/// A short row of opponents. Who wants to hear of taps listens before `Create`.
template <class TView>
class OpponentsPanelBase : public Orlamet::GenericItemPanel<GeneratedOpponent, TView>
{
    using Panel = Orlamet::GenericItemPanel<GeneratedOpponent, TView>;

public:
    // Copied into each view as it is made, which is why a later listener is not heard.
    Engine::Event<int> OnClick;

protected:
    void SetupPrefab(const GeneratedOpponent& opponent, TView& view) override { view.Setup(opponent); }
    // The order matters: Setup writes the rank from the index, so the index must be there first.
    void SetupPrefab(const GeneratedOpponent& opponent, TView& view, int index) override
    {
        view.SetIndex(index);
        OnClick.CopyTo(view.OnClick);
        // A virtual call, so a panel that overrides the two-argument form, as the unlockable one
        // does, takes part here.
        SetupPrefab(opponent, view);
    }

private:
    BOOST_DESCRIBE_CLASS(OpponentsPanelBase, (Panel), (), (), ())
};

class GeneratedOpponentsPanel final : public OpponentsPanelBase<GeneratedOpponentView>
{
public:
    // Concerns the whole row, not one opponent in it.
    void SetHighlighted(bool isHighlighted) { Highlight->SetActive(isHighlighted); }

private:
    Engine::Ref<Engine::SceneObject> Highlight;

    BOOST_DESCRIBE_CLASS(GeneratedOpponentsPanel, (OpponentsPanelBase), (), (), (Highlight))
};

class UnlockableGeneratedOpponentPanel final : public OpponentsPanelBase<UnlockableGeneratedOpponentView>
{
public:
    Engine::Event<int> OnUnlockClick;
    // One price for the whole row. It is read while the views are made, so a change shows only
    // after the next Create.
    CurrencyChange UnlockCost;

private:
    using OpponentsPanelBase::SetupPrefab;
    // Sets the views up in place of the base version, and so must call the view's Setup itself.
    void SetupPrefab(const GeneratedOpponent& opponent, UnlockableGeneratedOpponentView& view) override;

    BOOST_DESCRIBE_CLASS(UnlockableGeneratedOpponentPanel, (OpponentsPanelBase), (), (), ())
};

}
