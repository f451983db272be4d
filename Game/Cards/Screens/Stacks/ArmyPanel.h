#pragma once

#include <ranges>

#include "Game/Cards/Screens/Stacks/UnitStackDisplay.h"
#include "Packages/Panels/GenericItemPanel.h"

namespace Vardun
{

/// An army that is only shown.
class ArmyPanel final : public Orlamet::GenericItemPanel<UnitStackDisplay::StackPtr, UnitTemplateStackDisplay>
{
public:
    /// From shared pointers to stacks of any kind.
    template <std::ranges::range TStacks>
    void Create(const TStacks& units)
    {
        GenericItemPanel::Create({units.begin(), units.end()});
    }

private:
    void SetupPrefab(const UnitStackDisplay::StackPtr& stack, UnitTemplateStackDisplay& view) override;

    BOOST_DESCRIBE_CLASS(ArmyPanel, (GenericItemPanel), (), (), ())
};

}
