#pragma once

#include "Engine/Art/Sprite.h"
#include "Engine/Content/Asset.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Image.h"

namespace Orlamet
{

// Buttons that take their look from a skin. New templates take a style of Styles.json.

class FlexibleUIButton;

enum class ButtonType
{
    Default,
    Confirm,
    Decline,
    Text,
    Icon,
    IconAndText
};

BOOST_DESCRIBE_ENUM(ButtonType, Default, Confirm, Decline, Text, Icon, IconAndText)

struct SpriteState
{
    Engine::ControlLook Highlighted;
    Engine::ControlLook Pressed;
    Engine::ControlLook Selected;
    Engine::ControlLook Disabled;

    BOOST_DESCRIBE_CLASS(SpriteState, (), (Highlighted, Pressed, Selected, Disabled), (), ())
};

class FlexibleUIButtonSkin : public Engine::Asset
{
public:
    ButtonType Type = ButtonType::Default;
    const Engine::Sprite* DefaultSprite = nullptr;
    SpriteState ButtonSpriteState;
    Engine::Colour DefaultColor;
    bool WithIcon = false;
    const Engine::Sprite* DefaultIcon = nullptr;
    bool WithText = false;
    std::string DefaultText;
    Engine::Colour TextColor;
    Engine::Ref<Engine::SceneObject> Prefab; // none: new buttons are built from the above

    FlexibleUIButton* Create() const;
    // Each makes the child of its name.
    Engine::Image& CreateBackground(Engine::SceneObject& button) const;
    void CreateIcon(Engine::SceneObject& button) const;
    void CreateText(Engine::SceneObject& button) const;

private:
    BOOST_DESCRIBE_CLASS(FlexibleUIButtonSkin, (Engine::Asset),
                         (Type, DefaultSprite, ButtonSpriteState, DefaultColor, WithIcon, DefaultIcon, WithText,
                          DefaultText, TextColor, Prefab),
                         (), ())
};

class FlexibleUIData : public Engine::Asset
{
public:
    std::vector<const FlexibleUIButtonSkin*> ButtonsSkin;

    /// The first of that type, else the first of all, else none.
    const FlexibleUIButtonSkin* GetButtonSkin(ButtonType type) const;

private:
    BOOST_DESCRIBE_CLASS(FlexibleUIData, (Engine::Asset), (ButtonsSkin), (), ())
};

class FlexibleUI : public Engine::Component
{
public:
    const FlexibleUIData* SkinData = nullptr;

    /// Takes on its skin; nothing does so by itself.
    virtual void OnSkinUI() {}

private:
    BOOST_DESCRIBE_CLASS(FlexibleUI, (Engine::Component), (SkinData, OnSkinUI), (), ())
};

class FlexibleUIButton : public FlexibleUI
{
public:
    Orlamet::ButtonType ButtonType = Orlamet::ButtonType::Default;
    bool OwerideColor = false; // it keeps its own

    void OnSkinUI() override;

private:
    Engine::Image& Background(const FlexibleUIButtonSkin& skin) const;

    BOOST_DESCRIBE_CLASS(FlexibleUIButton, (FlexibleUI), (ButtonType, OwerideColor), (), ())
};

}
