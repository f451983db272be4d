#include "Game/Battle/Screen/FloatingTexts.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Label.h"

ENGINE_TYPE(Vardun::FloatingTexts);

namespace Vardun
{

void FloatingTexts::Show(const std::string& text, const glm::vec3& at, const Engine::Colour& colour)
{
    Engine::Label* free = m_Free.Take();
    Engine::Label& label = free ? *free : Engine::MakeCopy(*Template, &Owner());
    Engine::SceneObject& object = label.Owner();
    object.SetActive(true);
    object.ToFront();
    label.SetText(text);
    label.SetTint(colour);
    object.GetPlace().SetPosition(at);
    object.GetPlace().SetLocalPosition(object.GetPlace().LocalPosition() + glm::vec3(0.0f, Start, 0.0f));
    Engine::RunOn(*this, Play(&label));
}

Engine::Task<> FloatingTexts::Play(Engine::Ref<Engine::Label> label)
{
    Engine::UIPlace& place = label->Rect();
    Engine::ScaleTo(place, 1.0f, ShowDuration).From(0.3f).SetEase(Engine::Ease::OutBack);
    Engine::FadeTo(*label, 0.0f, Duration).SetEase(Engine::Ease::InExpo);
    co_await Engine::MoveAnchoredTo(place, Engine::Axis::Y, place.AnchoredPosition().y + Rise, Duration)
        .SetEase(Engine::Ease::OutCirc);
    label->Owner().SetActive(false);
    m_Free.Add(*label);
}

}
