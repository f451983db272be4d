// Describes the value classes of the engine and of its libraries.

#include <glm/gtc/quaternion.hpp>

#include "Engine/Numbers/Colour.h"
#include "Engine/Numbers/Curve.h"
#include "Engine/Numbers/Decimal.h"
#include "Engine/Numbers/Gradient.h"
#include "Engine/Time/DateTime.h"
#include "Engine/Types/Describe.h"
#include "Engine/Types/JsonValue.h"

namespace glm
{

// Boost.Describe finds a description through the namespace of its class, so these must stand
// inside glm. Members go by name, so the order in which a quaternion keeps its numbers does not
// matter.
BOOST_DESCRIBE_STRUCT(vec2, (), (x, y))
BOOST_DESCRIBE_STRUCT(vec3, (), (x, y, z))
BOOST_DESCRIBE_STRUCT(vec4, (), (x, y, z, w))
BOOST_DESCRIBE_STRUCT(ivec2, (), (x, y))
BOOST_DESCRIBE_STRUCT(ivec3, (), (x, y, z))
BOOST_DESCRIBE_STRUCT(quat, (), (x, y, z, w))

}

namespace Engine
{

BOOST_DESCRIBE_STRUCT(Colour, (), (R, G, B, A))

template <>
std::string_view Detail::SpellingOf<Colour>(std::string_view member)
{
    // The place of a letter in the first text picks the one in the second: "G" is found at 1 and
    // gives "g". The result points into a literal, so it outlives the call.
    constexpr std::string_view Members = "RGBA";
    constexpr std::string_view Stored = "rgba";
    return Stored.substr(Members.find(member), 1);
}

}

ENGINE_TYPE(glm::vec2);
ENGINE_TYPE(glm::vec3);
ENGINE_TYPE(glm::vec4);
ENGINE_TYPE(glm::ivec2);
ENGINE_TYPE(glm::ivec3);
ENGINE_TYPE(glm::quat);
ENGINE_TYPE(Engine::Colour);
ENGINE_TYPE(Engine::Curve);
ENGINE_TYPE(Engine::DateTime);
ENGINE_TYPE(Engine::Decimal);
ENGINE_TYPE(Engine::Gradient);
ENGINE_TYPE(Engine::Gradient::AlphaKey);
ENGINE_TYPE(Engine::Gradient::ColourKey);
ENGINE_TYPE(Engine::TimeSpan);
