#include "Engine/Art/IconPackage.h"

#include <nlohmann/json.hpp>

#include "Engine/Debug/Logger.h"
#include "Engine/Storage/Files.h"

namespace Engine
{

namespace
{

const Logger& Log = Logger::For("IconPackage");

nlohmann::json Read(const std::string& file)
{
    const Files package(ContentFolder().Root() + "/../node_modules/@iconify-json/game-icons");
    nlohmann::json content = nlohmann::json::parse(package.ReadText(file).value_or(""), nullptr, false);
    if (!content.is_object())
    {
        Log.Error("The icon package is not installed: ", package.Root(), '/', file);
        content = {{"version", "none"}, {"icons", nlohmann::json::object()}};
    }
    return content;
}

std::string Draw(const std::string& name)
{
    static const nlohmann::json package = Read("icons.json");
    const nlohmann::json& icons = package.at("icons");
    const auto icon = icons.find(name);
    if (icon == icons.end())
        return {};
    std::string shapes = icon->at("body");
    constexpr std::string_view anyColour = "currentColor";
    for (std::size_t found = 0; (found = shapes.find(anyColour, found)) != shapes.npos;)
        shapes.replace(found, anyColour.size(), "#fff");
    return "<svg width=\"128\" height=\"128\" viewBox=\"0 0 512 512\">" + shapes + "</svg>";
}

}

std::string IconPackage::Svg(const std::string& name)
{
    // The package is one file of megabytes. Icons that were ever used lie beside the other cached pictures, so that a
    // start need not read it.
    static const std::string folder = "Icons-" + Read("package.json").at("version").get<std::string>() + '/';
    const std::string file = folder + name + ".svg";
    std::string drawing = CacheFolder().ReadText(file).value_or("");
    if (drawing.empty())
    {
        drawing = Draw(name);
        if (!drawing.empty())
            CacheFolder().Write(file, drawing);
    }
    return drawing;
}

}
