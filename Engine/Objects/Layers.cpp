#include "Engine/Objects/Layers.h"

#include "Engine/Storage/Files.h"
#include "Engine/Types/Json.h"

namespace Engine
{

int Layers::Named(std::string_view name)
{
    static const JsonValue s_Numbers =
        Json::Parse(ContentFolder().ReadText("Layers.json").value_or("{}"), JsonComments::Allowed);
    const JsonValue* number = s_Numbers.Find(name);
    if (!number)
        throw std::invalid_argument("There is no layer \"" + std::string(name) + "\"");
    return static_cast<int>(number->Whole());
}

std::uint32_t Layers::Mask(std::span<const std::string> names)
{
    std::uint32_t mask = 0;
    for (const std::string& name : names)
        mask |= Mask(name);
    return mask;
}

}
