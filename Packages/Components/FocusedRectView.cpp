#include "Packages/Components/FocusedRectView.h"

#include <glm/common.hpp>

#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Input/Input.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"

namespace Orlamet
{

ENGINE_TYPE(FocusedRectView);

namespace
{

Engine::Image& MakeFocusImage(const std::string& name, Engine::SceneObject& parent)
{
    return Engine::MakeObject(name, &parent).Add<Engine::UIPlace>().Owner().Add<Engine::Image>();
}

Engine::Image& MakeWindowImage(const std::string& name, Engine::SceneObject& window, std::string_view material)
{
    Engine::Image& image = MakeFocusImage(name, window);
    image.Rect().SetAnchors(glm::vec2(0.0f), glm::vec2(1.0f));
    image.Rect().SetSizeBeyondAnchors(glm::vec2(0.0f));
    image.SetLook(Engine::Material::Load(material));
    return image;
}

/// Panels that meet between two pixels leave a line of light.
glm::vec2 OnNearestPixel(const Engine::Place& place, const glm::vec2& point)
{
    const Engine::Camera* camera = Engine::Camera::Main();
    if (!camera)
        return point;
    const glm::vec3 screen = camera->WorldToScreen(place.ToWorld({point, 0.0f}));
    return place.ToLocal(camera->ScreenToWorld({glm::round(glm::vec2(screen)), screen.z}));
}

}

bool FocusRect::Overlaps(const FocusRect& other) const
{
    const glm::vec2 gap = glm::abs(Centre - other.Centre) - 0.5f * (Size + other.Size);
    return gap.x < 0.0f && gap.y < 0.0f;
}

void FocusedRectView::CreateBackground()
{
    for (const auto& [panel, name] :
         {std::pair{&m_Top, "Top"}, {&m_Bottom, "Bottom"}, {&m_Left, "Left"}, {&m_Right, "Right"}})
    {
        if (*panel)
            Engine::Destroy(&(*panel)->Owner());
        *panel = &MakeFocusImage(name, Owner());
    }
    RedrawBackground();
}

void FocusedRectView::CreateClickAbleArea()
{
    if (m_ClickAbleArea)
        Engine::Destroy(&m_ClickAbleArea->Owner());
    Engine::SceneObject& window = Engine::MakeObject("ClickAbleArea", &Owner());
    m_ClickAbleArea = &window.Add<Engine::UIPlace>();
    m_ClickAbleAreaMask = &MakeWindowImage("ImageMask", window, "MaskMaterial");
    m_ClickAbleAreaMask->SetTint({0.0f, 0.0f, 0.0f, 1.0f});
    m_ClickAbleAreaMask->SetKind(Engine::ImageKind::Sliced);
    m_ClickAbleAreaFill = &MakeWindowImage("ImageFill", window, "MaskedMaterial");
    RedrawBackground();
}

void FocusedRectView::SetRectangle(const FocusRect& rect)
{
    m_VisibleRect = rect;
    RedrawBackground();
}

glm::vec2 FocusedRectView::ScreenSize() const
{
    if (ScreenSetings)
        return {ScreenSetings->ScreenWidth, ScreenSetings->ScreenHeight};
    return Owner().Get<Engine::UIPlace>()->Size();
}

void FocusedRectView::Put(Engine::UIPlace& place, const glm::vec2& low, const glm::vec2& high) const
{
    place.Resize(glm::max(high - low, 0.0f));
    place.SetLocalPosition({0.5f * (low + high), ZLayer});
}

void FocusedRectView::RedrawBackground()
{
    m_DrawnSize = ScreenSize();
    const glm::vec2 half = 0.5f * m_DrawnSize;
    const glm::vec2 low = OnNearestPixel(Owner().GetPlace(), m_VisibleRect.Low());
    const glm::vec2 high = OnNearestPixel(Owner().GetPlace(), m_VisibleRect.High());
    if (m_ClickAbleArea)
    {
        Put(*m_ClickAbleArea, low, high);
        m_ClickAbleAreaMask->SetCatchesPointer(!PropagateClickOnArea);
        m_ClickAbleAreaFill->SetCatchesPointer(!PropagateClickOnArea);
    }
    if (m_Top)
    {
        Put(m_Top->Rect(), {-half.x, high.y}, half);
        Put(m_Bottom->Rect(), -half, {half.x, low.y});
        Put(m_Left->Rect(), {-half.x, low.y}, {low.x, high.y});
        Put(m_Right->Rect(), {high.x, low.y}, {half.x, high.y});
        for (const auto& panel : {m_Top, m_Bottom, m_Left, m_Right})
        {
            panel->SetCatchesPointer(MouseBlock);
            panel->SetOn(panel->Rect().Size().y > 0.0f); // or it would be drawn as a line
        }
    }
    RefershAlpha();
}

void FocusedRectView::RefershAlpha()
{
    for (const auto& dark : {m_Top, m_Bottom, m_Left, m_Right, m_ClickAbleAreaFill})
        if (dark)
            dark->SetTint({0.0f, 0.0f, 0.0f, Alpha});
}

void FocusedRectView::SetBackgroundActive(bool isActive)
{
    Owner().SetActive(isActive);
}

void FocusedRectView::OnUpdate()
{
    if (m_DrawnSize != ScreenSize())
        RedrawBackground();
    if (!m_ClickAbleArea || !IsWorking() || !Engine::Input::WentDown())
        return;
    const glm::vec3 pointer(Engine::Input::Position(), 0.0f);
    if (!m_VisibleRect.IsEmpty() && m_ClickAbleArea->HoldsScreenPoint(pointer, Engine::Camera::Main()))
        OnClick(pointer);
    else
        OnClickOutsideEvent(pointer);
}

}
