/*
 * Finds icons by name in one large JSON file and wraps their shapes into an SVG drawing. The first
 * call of Svg scans the file and keeps only the offset of each icon; later calls read and parse a
 * single entry.
 */
#include "Engine/Art/IconPackage.h"

#include <fstream>

#include "Engine/Debug/Logger.h"
#include "Engine/Storage/Files.h"
#include "Engine/Types/Json.h"

namespace Engine
{

namespace
{

/// The package is one file of megabytes: `"name": {"body": "<path …/>"}`, some thousand times. It is only looked
/// through for where each icon lies.
class IconFile
{
public:
    static IconFile& The()
    {
        static IconFile s_File(ContentFolder().Root() + "/../node_modules/@iconify-json/game-icons/icons.json");
        return s_File;
    }

    /// Empty when there is no such icon.
    std::string ShapesOf(const std::string& name)
    {
        const auto found = m_Places.find(name);
        if (found == m_Places.end())
            return {};
        // Reading stops at the closing brace and drops it, so it is put back for the parser.
        std::string entry;
        std::getline(m_File.seekg(found->second), entry, '}');
        return Json::Parse(entry + '}')["body"].Text();
    }

private:
    explicit IconFile(const std::string& path) : m_File(path, std::ios::binary)
    {
        std::size_t at = 0;
        // `at` is the offset where the entry begins; the 1 stands for the brace that getline
        // swallowed.
        for (std::string entry; std::getline(m_File, entry, '}'); at += entry.size() + 1)
            if (const std::size_t body = entry.find("\"body\""); body != entry.npos)
            {
                // Searching backwards from the body skips outer objects that open in the same
                // stretch. In `"axe":{"body"` the name ends at 4 and begins at 1, which gives
                // `axe`.
                const std::size_t brace = entry.rfind('{', body);
                const std::size_t nameEnd = entry.rfind('"', brace);
                const std::size_t name = entry.rfind('"', nameEnd - 1) + 1;
                m_Places.emplace(entry.substr(name, nameEnd - name), at + brace);
            }
        // Scanning ends in a failed state at the end of the file, in which later reads would fail.
        m_File.clear();
        if (m_Places.empty())
            Logger::For("IconPackage").Error("The icon package is not installed: ", path);
    }

    std::ifstream m_File;
    std::unordered_map<std::string, std::streamoff> m_Places;
};

}

std::string IconPackage::Svg(const std::string& name)
{
    std::string shapes = IconFile::The().ShapesOf(name);
    if (shapes.empty())
        return {};
    constexpr std::string_view anyColour = "currentColor";
    for (std::size_t found = 0; (found = shapes.find(anyColour, found)) != shapes.npos;)
        shapes.replace(found, anyColour.size(), "#fff");
    return "<svg width=\"128\" height=\"128\" viewBox=\"0 0 512 512\">" + shapes + "</svg>";
}

}
