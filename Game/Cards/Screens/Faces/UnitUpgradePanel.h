#pragma once

#include "Engine/Objects/Component.h"

namespace Engine
{
class Bar;
class Button;
class Label;
}

namespace Vardun
{

class CostsPanel;
class GameCurrency;
class IConcreteCard;

/// How far a card is on the way to its next level, or a hero to the next rank; what that costs, or why it cannot be
/// had. Only the bar and its text must be there.
class UnitUpgradePanel final : public Engine::Component
{
public:
    Engine::Ref<Engine::Button> UpgradeButton;
    Engine::Ref<Engine::SceneObject> FreeIndicator; // a tutorial shows it in place of the costs
    Engine::Ref<CostsPanel> CostPanel;

    void SetUnit(const IConcreteCard& card, bool isPromoted = false);

private:
    void ShowProgress(const IConcreteCard& card);
    void ShowCost(const IConcreteCard& card);
    void ShowPromotionNeeded(bool isNeeded);

    Engine::Ref<Engine::Bar> UpgradeFill;
    Engine::Ref<Engine::Label> UpgradeText;
    Engine::Ref<Engine::Label> NextStepText;    // where the upgrade leads, or what it lacks
    const GameCurrency* BaseCurrency = nullptr; // for a price that lists no resources
    bool ShowUpgradeButton = false;
    Engine::Ref<Engine::SceneObject> PromotionNeededPanel;
    Engine::Ref<Engine::SceneObject> HideOnPromotionNeeded;

    BOOST_DESCRIBE_CLASS(UnitUpgradePanel, (Engine::Component), (UpgradeButton, FreeIndicator, CostPanel), (),
                         (UpgradeFill, UpgradeText, NextStepText, BaseCurrency, ShowUpgradeButton, PromotionNeededPanel,
                          HideOnPromotionNeeded))
};

}
