#pragma once

#include "Game/Core/Conditions/ConditionCollection.h"
#include "Game/Core/IVardunGameContext.h"
#include "Packages/Screens/ScreenWidget.h"

namespace Vardun
{

/// Shows an object only while a condition holds. It looks when its screen is shown, and when a control asks it to.
class ShowCondition final : public Orlamet::ScreenWidget, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}
    void Evaluate();

private:
    void OnShow(bool) override { Evaluate(); }

    Engine::Ref<Engine::SceneObject> Target;
    ConditionCollection Condition;

    BOOST_DESCRIBE_CLASS(ShowCondition, (Orlamet::ScreenWidget), (Evaluate), (), (Target, Condition))
};

}
