/*
 * Initialize has to hand the service locator to the condition before Evaluate can switch the
 * target by its result.
 */
#include "Game/Economy/Shop/Widgets/ShowCondition.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(ShowCondition);

void ShowCondition::Initialize(IVardunGameContext& context)
{
    Condition.SetContexts(context.ServiceLocator());
}

void ShowCondition::Evaluate()
{
    Target->SetActive(Condition.IsTrue());
}

}
