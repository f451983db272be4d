/*
 * Turns the movement's velocity into hops: while it is not zero, and until a begun hop ends, m_Hop
 * runs from 0 to 1 and sets the body's height and the shadow's size.
 */
#include "Game/Map/Walking/FigureView.h"

#include "Engine/Objects/Place.h"
#include "Engine/Time/Time.h"
#include "Game/Map/Walking/IWorldMapMovement.h"
#include "Packages/Utilities/Components/SoundEffect.h"

namespace Vardun
{

ENGINE_TYPE(FigureView);

void FigureView::Created()
{
    m_Movement = Owner().GetAbove<IWorldMapMovement>();
    m_Rest = m_Body->LocalPosition();
}

void FigureView::AfterFrame()
{
    const glm::vec2 velocity = m_Movement->Velocity();
    const bool isWalking = velocity != glm::vec2(0.0f);
    if (!isWalking && m_Hop == 0.0f)
        return;
    if (std::abs(velocity.x) > 0.3f * std::abs(velocity.y))
        m_Icon->SetLocalScale({std::copysign(1.0f, velocity.x), 1.0f, 1.0f});

    // A hop that was begun is finished.
    m_Hop += Engine::Time::FrameGame() / m_HopSeconds;
    if (m_Hop >= 1.0f)
    {
        // While walking, the overshoot is kept: 1.05 becomes 0.05, so the rhythm does not drift
        // with the frame rate.
        m_Hop = isWalking ? glm::fract(m_Hop) : 0.0f;
        m_Step->EventSound();
    }
    // A parabola: 0 at both ends and 1 at m_Hop 0.5, where the shadow shrinks to 0.8.
    const float height = 4.0f * m_Hop * (1.0f - m_Hop);
    m_Body->SetLocalPosition(m_Rest + glm::vec3(0.0f, height * m_HopHeight, 0.0f));
    m_Shadow->SetLocalScale(1.0f - 0.2f * height);
}

}
