/*
 * Finds the Drawable of a scene object and passes colour, alpha, material and picture on to it.
 * One wrapper holds a single drawable and tells its kinds apart by dynamic_cast; the other holds a
 * list gathered from the object and what lies below it. SetGameObject has to come first, since the
 * other calls work on what it found. In the group, writes go to the whole list, while reads answer
 * from the first entry that fits, so the order of the list decides what is read.
 */
#include "Packages/DynamicMaterials/RendererWrapper.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Drawing/SpriteView.h"
#include "Engine/Drawing/WorldLabel.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"

namespace Orlamet
{

using namespace Engine;

// Replaces what was held before; an object without a Drawable leaves the wrapper empty.
void RendererWrapper::SetGameObject(SceneObject& object)
{
    m_Drawn = object.Get<Drawable>();
}

void RendererWrapper::SetActive(bool active)
{
    if (m_Drawn)
        m_Drawn->SetOn(active);
}

Colour RendererWrapper::GetColor() const
{
    return m_Drawn ? m_Drawn->Tint() : Colour::White;
}

void RendererWrapper::SetColor(const Colour& colour)
{
    if (m_Drawn)
        m_Drawn->SetTint(colour);
}

void RendererWrapper::SetAlpha(float alpha)
{
    if (m_Drawn)
        m_Drawn->SetAlpha(alpha);
}

std::shared_ptr<Material> RendererWrapper::GetMaterial() const
{
    return m_Drawn ? m_Drawn->Look() : nullptr;
}

void RendererWrapper::SetMaterial(const std::shared_ptr<Material>& material)
{
    if (m_Drawn)
        m_Drawn->SetLook(material);
}

// Tries the three kinds that carry a sprite in turn; any other kind, or an empty wrapper, ends in
// null.
const Sprite* RendererWrapper::GetSprite() const
{
    if (const auto* image = dynamic_cast<const Image*>(m_Drawn.Get()))
        return image->Picture();
    if (const auto* icon = dynamic_cast<const Icon*>(m_Drawn.Get()))
        return icon->Picture();
    const auto* view = dynamic_cast<const SpriteView*>(m_Drawn.Get());
    return view ? view->Picture() : nullptr;
}

// A drawable that takes no sprite is given the texture of the sprite's frame instead. A null
// sprite, or one whose frame has no texture of its own, passes null on, and SetTexture then
// ignores all but a TextureImage.
void RendererWrapper::SetSprite(const Sprite* sprite)
{
    if (auto* image = dynamic_cast<Image*>(m_Drawn.Get()))
        image->SetPicture(sprite);
    else if (auto* icon = dynamic_cast<Icon*>(m_Drawn.Get()))
        icon->SetPicture(sprite);
    else if (auto* view = dynamic_cast<SpriteView*>(m_Drawn.Get()))
        view->SetPicture(sprite);
    else
        SetTexture(sprite ? sprite->Frame(1.0f).Own : nullptr);
}

void RendererWrapper::SetTexture(std::shared_ptr<Texture> texture)
{
    if (auto* image = dynamic_cast<TextureImage*>(m_Drawn.Get()))
        image->SetPicture(std::move(texture));
}

bool RendererWrapper::IsImage() const
{
    return dynamic_cast<const Image*>(m_Drawn.Get()) || dynamic_cast<const Icon*>(m_Drawn.Get());
}

bool RendererWrapper::IsSpriteRenderer() const
{
    return dynamic_cast<const SpriteView*>(m_Drawn.Get()) != nullptr;
}

bool RendererWrapper::IsRawImage() const
{
    return dynamic_cast<const TextureImage*>(m_Drawn.Get()) != nullptr;
}

// A frame without a texture of its own counts as part of the atlas; no sprite at all gives false.
bool RendererWrapper::IsSubtexture() const
{
    return GetSprite() && !GetSprite()->Frame(1.0f).Own;
}

glm::vec4 RendererWrapper::GetTextureCoords() const
{
    if (!IsSubtexture())
        return {0.0f, 0.0f, 1.0f, 1.0f};
    // The check above has already ruled out a null sprite. Corners become a corner and a size: Low
    // (0.25, 0.5) and High (0.5, 0.75) give 0.25, 0.5, 0.25, 0.25.
    const SpriteFrame& frame = GetSprite()->Frame(1.0f);
    return {frame.Low, frame.High - frame.Low};
}

std::string RendererWrapper::GetHasCodeWraper() const
{
    if (!m_Drawn)
        return {};
    // Objects count by their address, not by their content, so the key means nothing in another
    // run of the program.
    const auto identity = [](const void* thing) { return std::to_string(reinterpret_cast<std::uintptr_t>(thing)); };
    return identity(GetSprite()) + ":" + identity(m_Drawn->OwnTexture()) + ":" + identity(GetMaterial().get()) +
           GetColor().ToHexWithAlpha() + std::string(m_Drawn->GetType().Name());
}

void RendererWrapperGroup::SetIgnoreListGameObjects(std::vector<Ref<SceneObject>> objects)
{
    m_IgnoringGameObjects = std::move(objects);
}

// Rebuilds the list and notes each tint as the default colour. Called again after SetColor, it
// takes the changed tints as the defaults that SetMaterialDefault gives back.
void RendererWrapperGroup::SetGameObject(SceneObject& object)
{
    m_Renderes.clear();
    for (Drawable* drawn : object.GetAllBelow<Drawable>())
    {
        if (std::ranges::find(m_IgnoringGameObjects, &drawn->Owner()) != m_IgnoringGameObjects.end())
            continue;
        const bool isText = dynamic_cast<Label*>(drawn) || dynamic_cast<WorldLabel*>(drawn);
        m_Renderes.push_back({drawn, drawn->Tint(), isText});
    }
    // The object's own comes first, then the texts.
    std::ranges::stable_partition(m_Renderes, [&](const RendererPair& pair) { return pair.IsText; });
    // This pass comes second so that it outranks the one above, and it is stable so that the texts
    // stay ahead of the rest. Picture, text, own becomes text, picture, own and then own, text,
    // picture.
    std::ranges::stable_partition(m_Renderes,
                                  [&](const RendererPair& pair) { return &pair.Drawn->Owner() == &object; });
}

// Passes over entries whose drawable is no longer there, so a later one can answer for the group.
Drawable* RendererWrapperGroup::First() const
{
    const auto first = std::ranges::find_if(m_Renderes, [](const RendererPair& pair) { return bool(pair.Drawn); });
    return first == m_Renderes.end() ? nullptr : first->Drawn.Get();
}

Colour RendererWrapperGroup::GetColor() const
{
    const Drawable* first = First();
    return first ? first->Tint() : Colour::White;
}

void RendererWrapperGroup::SetColor(const Colour& colour)
{
    for (const RendererPair& pair : m_Renderes)
        if (pair.Drawn)
            pair.Drawn->SetTint(colour);
}

void RendererWrapperGroup::SetAlpha(float alpha)
{
    for (const RendererPair& pair : m_Renderes)
        if (pair.Drawn)
            pair.Drawn->SetAlpha(alpha);
}

// Texts are passed over as in SetMaterial, so a group of nothing but texts gives null.
std::shared_ptr<Material> RendererWrapperGroup::GetMaterial() const
{
    for (const RendererPair& pair : m_Renderes)
        if (pair.Drawn && !pair.IsText)
            return pair.Drawn->Look();
    return nullptr;
}

void RendererWrapperGroup::SetMaterial(const std::shared_ptr<Material>& material)
{
    for (const RendererPair& pair : m_Renderes)
        if (pair.Drawn && !pair.IsText)
            pair.Drawn->SetLook(material);
}

void RendererWrapperGroup::SetMaterialDefault()
{
    SetMaterial(nullptr);
    // Texts get their colour back as well, though SetMaterial left them alone.
    for (const RendererPair& pair : m_Renderes)
        if (pair.Drawn)
            pair.Drawn->SetTint(pair.DefaultColor);
}

}
