#pragma once

#include <optional>

#include <boost/describe/class.hpp>

#include "Engine/Numbers/Colour.h"
#include "Engine/Objects/Ref.h"

namespace Engine
{
class SceneObject;
}

namespace Orlamet
{

/// A picture or a text that is tinted for a while and remembers the colour it had first. In content it is the object
/// alone.
class ColoredObject
{
public:
    ColoredObject() = default;
    explicit ColoredObject(Engine::SceneObject& object) : m_GameObject(&object) {}

    /// White when nothing on the object has a colour.
    Engine::Colour GetColor() const;
    /// Remembers the present colour.
    void SetDefaultColor() { m_DefaultColor = GetColor(); }
    void SetColor(const Engine::Colour& colour);
    void RestoreColor();

private:
    Engine::Ref<Engine::SceneObject> m_GameObject;
    std::optional<Engine::Colour> m_DefaultColor;

    BOOST_DESCRIBE_CLASS(ColoredObject, (), (), (), (m_GameObject))
};

}
