/*
 * Builds buttons from a skin and dresses existing ones in it. Create copies the prefab or
 * assembles an object with named children, but does not skin it. OnSkinUI picks the skin for the
 * button's type, paints the background, hands over the looks of each state and adds or removes
 * icon and text. Both sides find the children by the names "Background", "Icon" and "Text", which
 * therefore have to agree.
 */
#include "Packages/Legacy/FlexibleUI.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Label.h"
#include "Packages/Utilities/Objects/Rectangles.h"

namespace Orlamet
{

namespace
{

Engine::SceneObject& MakeStretched(std::string name, Engine::SceneObject& parent)
{
    Engine::SceneObject& child = Engine::MakeObject(std::move(name), &parent);
    SetFillParent(&child.Add<Engine::UIPlace>());
    return child;
}

}

FlexibleUIButton* FlexibleUIButtonSkin::Create() const
{
    // A prefab decides everything; the other fields of the skin are not consulted here.
    if (Prefab)
        return Engine::MakeCopy(*Prefab).Get<FlexibleUIButton>();
    Engine::SceneObject& object = Engine::MakeObject(std::string(Engine::EnumName(Type)) + "Button");
    object.Add<Engine::UIPlace>().Resize({150.0f, 50.0f});
    // Has a place but no picture yet; Background adds the image when skinning finds none.
    MakeStretched("Background", object);
    if (WithIcon)
        CreateIcon(object);
    if (WithText)
        CreateText(object);
    return &object.Add<FlexibleUIButton>();
}

Engine::Image& FlexibleUIButtonSkin::CreateBackground(Engine::SceneObject& button) const
{
    auto& image = MakeStretched("Background", button).Add<Engine::Image>();
    image.SetPicture(DefaultSprite);
    // On an existing button the icon and text may already be there, and the background belongs
    // behind them.
    image.Owner().ToBack();
    return image;
}

void FlexibleUIButtonSkin::CreateIcon(Engine::SceneObject& button) const
{
    auto& image = MakeStretched("Icon", button).Add<Engine::Image>();
    image.SetPicture(DefaultIcon);
    // Makes the width equal to the height: in a new button of 150 by 50 the icon becomes 50 by 50.
    image.Rect().ResizeAlong(0, image.Rect().Size().y);
}

void FlexibleUIButtonSkin::CreateText(Engine::SceneObject& button) const
{
    auto& label = MakeStretched("Text", button).Add<Engine::Label>();
    label.SetText(DefaultText);
    label.SetTint(TextColor);
}

const FlexibleUIButtonSkin* FlexibleUIData::GetButtonSkin(ButtonType type) const
{
    const auto found = std::ranges::find(ButtonsSkin, type, &FlexibleUIButtonSkin::Type);
    return found != ButtonsSkin.end() ? *found : ButtonsSkin.empty() ? nullptr : ButtonsSkin.front();
}

Engine::Image& FlexibleUIButton::Background(const FlexibleUIButtonSkin& skin) const
{
    // An image on the button itself wins over the child's, and only what is missing is made, so
    // skinning again reuses the same image.
    if (auto* own = Owner().Get<Engine::Image>())
        return *own;
    Engine::SceneObject* child = Owner().Child("Background");
    if (!child)
        return skin.CreateBackground(Owner());
    auto* image = child->Get<Engine::Image>();
    return image ? *image : child->Add<Engine::Image>();
}

void FlexibleUIButton::OnSkinUI()
{
    const FlexibleUIButtonSkin* skin = SkinData ? SkinData->GetButtonSkin(ButtonType) : nullptr;
    if (!skin)
        return;
    Engine::Image& face = Background(*skin);
    face.SetPicture(skin->DefaultSprite);
    face.SetKind(Engine::ImageKind::Sliced);
    // Protects the tint alone; the picture and the state looks still come from the skin.
    if (!OwerideColor)
        face.SetTint(skin->DefaultColor);
    const SpriteState& states = skin->ButtonSpriteState;
    Owner().Get<Engine::Button>()->SetFace(&face, states.Highlighted, states.Pressed, states.Selected, states.Disabled);

    // Icon and text follow the skin's flags. A child that already exists is kept as it is, so
    // skinning twice does not double it.
    if (!skin->WithIcon)
        Engine::Destroy(Owner().Child("Icon"));
    else if (!Owner().Child("Icon"))
        skin->CreateIcon(Owner());
    if (!skin->WithText)
        Engine::Destroy(Owner().Child("Text"));
    else if (!Owner().Child("Text"))
        skin->CreateText(Owner());
}

}

ENGINE_TYPE(Orlamet::SpriteState);
ENGINE_TYPE(Orlamet::FlexibleUIButtonSkin);
ENGINE_TYPE(Orlamet::FlexibleUIData);
ENGINE_TYPE(Orlamet::FlexibleUI);
ENGINE_TYPE(Orlamet::FlexibleUIButton);
// OnSkinUI uses the Button on the same object without a check and relies on this need.
ENGINE_FACT(Orlamet::FlexibleUIButton, (Engine::Needs{{&Engine::TypeOf<Engine::Button>()}}));
