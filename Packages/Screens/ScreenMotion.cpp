#include "Packages/Screens/ScreenMotion.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Sound/Sounds.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/UIPlace.h"

namespace Orlamet
{

using namespace Engine;

Task<> ScreenMotion::Enter()
{
    if (!m_EnterSound.empty())
        Sounds::Play(m_EnterSound);
    Tween fade = FadeTo(Group(), 1.0f, m_FadeTime).From(0.0f).InRealTime();
    if (m_Frame)
    {
        const glm::vec2 place = m_Frame->AnchoredPosition();
        MoveAnchoredTo(*m_Frame, place, m_EnterTime).From(place + m_Shift).InRealTime().SetEase(Ease::OutCubic);
        co_await ScaleTo(*m_Frame, 1.0f, m_EnterTime).From(m_Scale).InRealTime().SetEase(Ease::OutBack);
    }
    co_await fade;
}

Task<> ScreenMotion::Leave()
{
    if (!m_LeaveSound.empty())
        Sounds::Play(m_LeaveSound);
    if (m_Frame)
        ScaleTo(*m_Frame, m_Scale, m_LeaveTime).InRealTime();
    co_await FadeTo(Group(), 0.0f, m_LeaveTime).InRealTime();
}

FadeGroup& ScreenMotion::Group() const
{
    return *Owner().Get<FadeGroup>();
}

}

ENGINE_TYPE(Orlamet::ScreenMotion);
ENGINE_FACT(Orlamet::ScreenMotion, (Engine::Needs{{&Engine::TypeOf<Engine::FadeGroup>()}}));
