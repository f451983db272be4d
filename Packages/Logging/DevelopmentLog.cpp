/*
 * Turns values into log text by their type descriptions. Write picks the layout for lists, records
 * and the rest, TextOf renders each single value, and Debug puts out the finished text if logging
 * is enabled.
 */
#include "Packages/Logging/DevelopmentLog.h"

#include "Engine/Debug/Logger.h"
#include "Engine/Types/Json.h"
#include "Engine/Types/Text.h"

namespace Orlamet::Development
{

namespace
{

std::string TextOf(const void* value, const Engine::ValueType& type)
{
    // Checked first, so that something which refers to nothing is written as "null" and not
    // converted.
    if (type.Target && !type.Target(value))
        return "null";
    return Engine::HasTextForm(type) ? Engine::ValueToText(value, type) : Engine::Json::WriteValue(value, type);
}

}

void Log::Debug(std::string_view text)
{
    if (ENABLED)
        Engine::Logger::Plain().Info("Log: ", text);
}

void Log::Error(std::string_view message)
{
    if (ENABLED)
        Engine::Logger::Plain().Error("Log: ", message);
}

void Log::Write(const void* value, const Engine::ValueType& type)
{
    std::string text;
    if (type.Kind == Engine::ValueKind::List)
    {
        // The callback captures nothing, so the text and the element type travel through its data
        // pointer. Walk finishes before this pair goes out of scope.
        std::pair<std::string&, const Engine::ValueType&> context{text, type.Element()};
        type.Walk(const_cast<void*>(value), &context, [](void* data, const void*, void* element) {
            auto& [all, elementType] = *static_cast<decltype(context)*>(data);
            // All elements land on one line, each after a space.
            all += ' ' + TextOf(element, elementType);
        });
    }
    else if (type.Kind == Engine::ValueKind::Record && !Engine::HasTextForm(type))
    {
        for (const Engine::Field& field : type.Class->Fields())
            if (!field.Name.starts_with("m_"))
                text.append(field.Name).append(" = ").append(TextOf(field.In(value), *field.Value)) += '\n';
    }
    else
        text = TextOf(value, type);
    Debug(std::string_view(text));
}

}
