/*
 * Performs one action at once: it places or shows the given object, or gives orders to listed
 * animators. Event and Target are not looked at here, so the caller has to decide whether the
 * moment and the channel fit before it calls ProcessAction.
 */
#include "Packages/Animators/TransformAction.h"

#include "Engine/Drawing/Drawable.h"
#include "Engine/Types/Describe.h"
#include "Packages/Animators/TransformAnimatorUltimate.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Orlamet
{

namespace
{

// Serves both the stored references and the result of a search; items that test as false are
// passed over.
void TellEach(const auto& animators, void (TransformAnimatorUltimate::*order)())
{
    for (const auto& animator : animators)
        if (animator)
            (*animator.*order)();
}

void SwitchEach(const std::vector<Engine::Drawable*>& pictures, bool on)
{
    for (Engine::Drawable* picture : pictures)
        picture->SetOn(on);
}

}

void TransformAction::ProcessAction(Engine::SceneObject& object) const
{
    LogOf<TransformAction>().Debug("ProcessAction: ", Engine::EnumName(ActionType));
    switch (ActionType)
    {
    case ActionTypes::Position:
        // The two-dimensional fields overwrite all three axes: local z becomes 0 here, and the z
        // of the scale becomes 1.
        return object.GetPlace().SetLocalPosition(glm::vec3(Position, 0.0f));
    case ActionTypes::Rotation:
        return object.GetPlace().SetTurn(Rotation);
    case ActionTypes::Scale:
        return object.GetPlace().SetLocalScale(glm::vec3(Scale, 1.0f));
    case ActionTypes::Renderer:
        return SwitchEach(object.GetAll<Engine::Drawable>(), Active);
    case ActionTypes::RendererWithChildrens:
        return SwitchEach(object.GetAllBelow<Engine::Drawable>(), Active);
    case ActionTypes::ResetTimer:
        // From here on the given object plays no part; the action's own fields name who is told.
        return TellEach(AnimatorToReset, &TransformAnimatorUltimate::ResetTimers);
    case ActionTypes::ResetAllTimersChildren:
        if (AnimatorsToReset)
            TellEach(AnimatorsToReset->GetAllBelow<TransformAnimatorUltimate>(),
                     &TransformAnimatorUltimate::ResetTimers);
        return;
    case ActionTypes::Play:
        return TellEach(AnimatorsPlay, &TransformAnimatorUltimate::Play);
    case ActionTypes::Stop:
        return TellEach(AnimatorsStop, &TransformAnimatorUltimate::Stop);
    }
}

}

ENGINE_TYPE(Orlamet::TransformAction);
