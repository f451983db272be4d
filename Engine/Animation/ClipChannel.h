#pragma once

#include <optional>
#include <string_view>

#include <glm/vec4.hpp>

#include "Engine/Objects/Ref.h"
#include "Engine/Types/Type.h"

namespace Engine
{

struct ClipTrack;
class Component;
class SceneObject;
class Sprite;

/// A number, a colour or a picture.
struct ChannelValue
{
    glm::vec4 Numbers{0.0f};
    const Sprite* Picture = nullptr;

    bool operator==(const ChannelValue&) const = default;
};

/// A value of a live object that clips can move, found by its name.
class ClipChannel
{
public:
    /// None when the object has nothing of that name.
    static std::optional<ClipChannel> Find(SceneObject& object, std::string_view name);

    ChannelValue Get() const;
    void Set(const ChannelValue& value) const;
    /// Whether its object still lives.
    bool IsThere() const { return static_cast<bool>(m_Target); }

    bool operator==(const ClipChannel&) const = default;

    struct Kind
    {
        std::string_view Name;
        Object* (*Find)(SceneObject& object);
        ChannelValue (*Get)(const Object& target);
        void (*Set)(Object& target, const ChannelValue& value);
    };

private:
    Ref<Object> m_Target;
    const Kind* m_Kind = nullptr;   // none: a field
    const Field* m_Field = nullptr; // of a component
};

}
