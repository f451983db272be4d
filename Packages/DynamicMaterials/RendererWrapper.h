#pragma once

#include <memory>
#include <vector>

#include "Engine/Drawing/Drawable.h"
#include "Engine/Numbers/Colour.h"

namespace Engine
{
class Sprite;
}

namespace Orlamet
{

/// One way to colour whatever an object shows, in a scene or on a screen. With nothing to show every call does nothing,
/// and the colour is white.
class IRendererWrapper
{
public:
    virtual ~IRendererWrapper() = default;

    /// Finds what the object shows; again when that has changed.
    virtual void SetGameObject(Engine::SceneObject& object) = 0;
    virtual bool IsRendererSupport() const = 0;

    virtual Engine::Colour GetColor() const = 0;
    virtual void SetColor(const Engine::Colour& colour) = 0;
    virtual void SetAlpha(float alpha) = 0;
    virtual std::shared_ptr<Engine::Material> GetMaterial() const = 0;
    virtual void SetMaterial(const std::shared_ptr<Engine::Material>& material) = 0;
    virtual void SetMaterialDefault() = 0;
};

/// For the picture or text on the object itself.
class RendererWrapper final : public IRendererWrapper
{
public:
    void SetGameObject(Engine::SceneObject& object) override;
    bool IsRendererSupport() const override { return static_cast<bool>(m_Drawn); }

    bool IsEmpty() const { return !m_Drawn; }
    bool IsImage() const;
    bool IsSpriteRenderer() const;
    bool IsRawImage() const;
    void SetActive(bool active);
    Engine::Colour GetColor() const override;
    void SetColor(const Engine::Colour& colour) override;
    /// 0 when there is nothing.
    float GetAlpha() const { return m_Drawn ? m_Drawn->Tint().A : 0.0f; }
    void SetAlpha(float alpha) override;
    std::shared_ptr<Engine::Material> GetMaterial() const override;
    void SetMaterial(const std::shared_ptr<Engine::Material>& material) override;
    void SetMaterialDefault() override { SetMaterial(nullptr); }

    /// None for what shows a texture or a text.
    const Engine::Sprite* GetSprite() const;
    /// What shows a texture takes that of the sprite, if it has one of its own.
    void SetSprite(const Engine::Sprite* sprite);
    void SetTexture(std::shared_ptr<Engine::Texture> texture);

    /// Whether its sprite lies in the atlas.
    bool IsSubtexture() const;
    /// Where, as x, y, width and height; else the whole, 0 to 1.
    glm::vec4 GetTextureCoords() const;
    /// Differs whenever picture, material, colour or kind do.
    std::string GetHasCodeWraper() const;

private:
    Engine::Ref<Engine::Drawable> m_Drawn;
};

/// For everything that the object and all active ones below it show. Texts keep their own material.
class RendererWrapperGroup final : public IRendererWrapper
{
public:
    /// These objects are left out from the next `SetGameObject` on; what is below them is not.
    void SetIgnoreListGameObjects(std::vector<Engine::Ref<Engine::SceneObject>> objects);

    void SetGameObject(Engine::SceneObject& object) override;
    bool IsRendererSupport() const override { return First() != nullptr; }

    /// Colour and material are those of the object's own picture, if it has one.
    Engine::Colour GetColor() const override;
    void SetColor(const Engine::Colour& colour) override;
    void SetAlpha(float alpha) override;
    std::shared_ptr<Engine::Material> GetMaterial() const override;
    void SetMaterial(const std::shared_ptr<Engine::Material>& material) override;
    /// Gives back the colours, too.
    void SetMaterialDefault() override;

private:
    struct RendererPair
    {
        Engine::Ref<Engine::Drawable> Drawn;
        Engine::Colour DefaultColor;
        bool IsText = false;
    };

    Engine::Drawable* First() const;

    std::vector<RendererPair> m_Renderes;
    std::vector<Engine::Ref<Engine::SceneObject>> m_IgnoringGameObjects;
};

}
