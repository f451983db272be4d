#pragma once

#include <vector>

#include "Engine/Objects/Component.h"

namespace Vardun
{

class IConcreteCard;

/// The marks that a card wears while it can be upgraded.
class CardUpgradeDetail final : public Engine::Component
{
public:
    void Show(const IConcreteCard& card);
    void Show(bool upgradable);

private:
    std::vector<Engine::Ref<Engine::SceneObject>> UpgradeObjects;

    BOOST_DESCRIBE_CLASS(CardUpgradeDetail, (Engine::Component), (), (), (UpgradeObjects))
};

}
