#include "Engine/Art/IconPackage.h"

#include "Engine/Debug/Logger.h"
#include "Engine/Storage/Digest.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/Packing.h"
#include "Engine/Types/Json.h"

namespace Engine
{

namespace
{

const Logger& IconPackageLog = Logger::For("IconPackage");

JsonValue Read(const std::string& file)
{
    const Files package(ContentFolder().Root() + "/../node_modules/@iconify-json/game-icons");
    try
    {
        return Json::Parse(package.ReadText(file).value_or(""));
    }
    catch (const JsonError&)
    {
        IconPackageLog.Error("The icon package is not installed: ", package.Root(), '/', file);
        return {};
    }
}

std::string Draw(const std::string& name)
{
    static const JsonValue package = Read("icons.json");
    std::string shapes = package["icons"][name]["body"].Text();
    if (shapes.empty())
        return {};
    constexpr std::string_view anyColour = "currentColor";
    for (std::size_t found = 0; (found = shapes.find(anyColour, found)) != shapes.npos;)
        shapes.replace(found, anyColour.size(), "#fff");
    return "<svg width=\"128\" height=\"128\" viewBox=\"0 0 512 512\">" + shapes + "</svg>";
}

/// The last line of a cached icon; by it a damaged one is known.
std::string SealOf(std::string_view drawing)
{
    return "\n<!-- " + ToHex(Md5(BytesOf(drawing))) + " -->";
}

/// Empty when it is missing or damaged.
std::string ReadCached(const std::string& file)
{
    const std::string text = CacheFolder().ReadText(file).value_or("");
    const std::string drawing = text.substr(0, text.rfind('\n'));
    return text == drawing + SealOf(drawing) ? drawing : std::string();
}

}

std::string IconPackage::Svg(const std::string& name)
{
    // The package is one file of megabytes. Icons that were ever used lie beside the other cached pictures, so that a
    // start need not read it.
    static const std::string folder = "Icons-" + Read("package.json")["version"].Text() + '/';
    const std::string file = folder + name + ".svg";
    std::string drawing = ReadCached(file);
    if (drawing.empty())
    {
        drawing = Draw(name);
        if (!drawing.empty())
            CacheFolder().Write(file, drawing + SealOf(drawing));
    }
    return drawing;
}

}
