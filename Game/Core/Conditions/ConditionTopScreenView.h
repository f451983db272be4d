#pragma once

#include "Game/Core/Conditions/ServiceCondition.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"

namespace Vardun
{

enum class ConditionScreenType
{
    Prerequisite, // one of the screens is on top
    Limit         // none of them is
};

/// Which screen is on top, or about to come there, by its exact class:
///     ConditionTopScreenView::Is<BattleScreen, MapScreen>()
class ConditionTopScreenView final : public ServiceCondition<IScreenHolderLocator>
{
public:
    ConditionTopScreenView(ConditionScreenType conditionScreenType, std::vector<const Engine::Type*> screens)
        : m_ConditionScreenType(conditionScreenType), m_Screens(std::move(screens))
    {
    }

    template <class... Screens>
    static std::shared_ptr<ConditionTopScreenView> Is()
    {
        return Make(ConditionScreenType::Prerequisite, {&Engine::TypeOf<Screens>()...});
    }
    template <class... Screens>
    static std::shared_ptr<ConditionTopScreenView> IsNot()
    {
        return Make(ConditionScreenType::Limit, {&Engine::TypeOf<Screens>()...});
    }

    bool IsTrue() override;

private:
    static std::shared_ptr<ConditionTopScreenView> Make(ConditionScreenType type,
                                                        std::vector<const Engine::Type*> screens)
    {
        return std::make_shared<ConditionTopScreenView>(type, std::move(screens));
    }

    ConditionScreenType m_ConditionScreenType;
    std::vector<const Engine::Type*> m_Screens;
};

}
