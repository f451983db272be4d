/*
 * Dresses a pooled picture through chained setters and hands its flight to a MoveFromCircle.
 * Created hooks two handlers to that flight's events, and they run the stored callbacks. Each
 * callback is taken out of its field before it runs, so it serves one flight and has to be set
 * again for the next.
 */
#include "Packages/Components/Motion/PoolablePointGraphic.h"

#include "Engine/Types/Describe.h"
#include "Packages/Utilities/Canvas/CanvasScalerCustom.h"

ENGINE_TYPE(Orlamet::PoolablePointGraphic);

namespace Orlamet
{

void PoolablePointGraphic::Created()
{
    m_MoveFromCircleScript->SIGNAL_BEFORE_FINISH.Add(this, &PoolablePointGraphic::Nearing);
    m_MoveFromCircleScript->SIGNAL_COMPLETED.Add(this, &PoolablePointGraphic::Landed);
}

PoolablePointGraphic& PoolablePointGraphic::SetSprite(const Engine::Sprite* sprite)
{
    m_Graphic->SetPicture(sprite);
    return *this;
}

PoolablePointGraphic& PoolablePointGraphic::SetColor(const Engine::Colour& colour)
{
    m_Graphic->SetTint(colour);
    return *this;
}

PoolablePointGraphic& PoolablePointGraphic::SetSize(const glm::vec2& size)
{
    m_Graphic->Rect().Resize(size);
    return *this;
}

glm::vec2 PoolablePointGraphic::GetSize() const
{
    return m_Graphic->Rect().Size();
}

void PoolablePointGraphic::Move(const glm::vec3& from, const glm::vec3& to, float acceleration)
{
    m_MoveFromCircleScript->Init(from, to, acceleration, 1.0f);
}

void PoolablePointGraphic::MoveLocal(const glm::vec3& from, const glm::vec3& to, float acceleration)
{
    const Engine::Ref<CanvasScalerCustom> scaler = CanvasScalerCustom::Instance;
    // Without a scaler there is no canvas to convert to, so the flight goes between the world
    // points with the acceleration as given.
    if (!scaler)
        return Move(from, to, acceleration);
    const Engine::Place& canvas = scaler->Owner().GetPlace();
    // The acceleration is scaled by the canvas's vertical scale: at 0.5, a 2 becomes 1.
    m_MoveFromCircleScript->LocalMove(canvas.ToLocal(from), canvas.ToLocal(to), acceleration * scaler->CanvasScale().y,
                                      1.0f);
}

PoolablePointGraphic& PoolablePointGraphic::AddMoveStartCallback(std::function<void()> callback)
{
    m_MoveCallback = std::move(callback);
    return *this;
}

PoolablePointGraphic& PoolablePointGraphic::AddMoveFinishedCallback(std::function<void()> callback)
{
    m_MoveFinishedCallback = std::move(callback);
    return *this;
}

void PoolablePointGraphic::Nearing(MoveFromCircle&)
{
    // The event comes in every frame of the last stretch. The exchange empties the field, so later
    // frames find nothing to call, and a callback set from inside this one is kept.
    if (const auto callback = std::exchange(m_MoveCallback, {}))
        callback();
}

void PoolablePointGraphic::Landed(MoveFromCircle&)
{
    m_MoveCallback = {}; // a flight that was too fast for it must not leave it to the next one
    if (const auto callback = std::exchange(m_MoveFinishedCallback, {}))
        callback();
}

}
