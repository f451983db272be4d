#include "Engine/Art/IconPackage.h"

#include <nlohmann/json.hpp>

#include "Engine/Debug/Logger.h"
#include "Engine/Storage/Files.h"

namespace Engine
{

namespace
{

const Logger& Log = Logger::For("IconPackage");

/// One line an icon, in the order of their names: the name, a tab, the shapes. The package itself is one large JSON
/// file; reading that at every start would take longer than all the rest.
class IconList
{
public:
    IconList()
    {
        const Files packages(ContentFolder().Root() + "/../node_modules/@iconify-json/game-icons");
        try
        {
            const std::string facts = packages.ReadText("package.json").value_or("");
            const std::string name = "Icons/" + nlohmann::json::parse(facts).at("version").get<std::string>() + ".txt";
            if (const std::optional<std::string> text = CacheFolder().ReadText(name))
            {
                m_Text = *text;
            }
            else
            {
                m_Text = Translate(packages.ReadText("icons.json").value_or(""));
                CacheFolder().Write(name, m_Text);
            }
        }
        catch (const nlohmann::json::exception& error)
        {
            Log.Error("The icon package cannot be read; is it installed? ", error.what());
        }
        for (std::size_t begin = 0, end = 0; (end = m_Text.find('\n', begin)) != m_Text.npos; begin = end + 1)
        {
            const std::string_view line = std::string_view(m_Text).substr(begin, end - begin);
            const std::size_t tab = line.find('\t');
            m_Icons.emplace_back(line.substr(0, tab), line.substr(tab + 1));
        }
    }

    std::string_view Find(std::string_view name) const
    {
        const auto found = std::ranges::lower_bound(m_Icons, name, {}, &Icon::first);
        return found != m_Icons.end() && found->first == name ? found->second : std::string_view();
    }

private:
    using Icon = std::pair<std::string_view, std::string_view>;

    static std::string Translate(const std::string& package)
    {
        constexpr std::string_view anyColour = "currentColor";
        const nlohmann::json content = nlohmann::json::parse(package);
        std::string text;
        for (const auto& [name, icon] : content.at("icons").items())
        {
            std::string shapes = icon.at("body");
            for (std::size_t found = 0; (found = shapes.find(anyColour, found)) != shapes.npos;)
            {
                shapes.replace(found, anyColour.size(), "#fff");
            }
            text += name + '\t' + shapes + '\n';
        }
        return text;
    }

    std::string m_Text;
    std::vector<Icon> m_Icons;
};

std::string_view Shapes(std::string_view name)
{
    static const IconList icons;
    return icons.Find(name);
}

}

bool IconPackage::Has(std::string_view name)
{
    return !Shapes(name).empty();
}

std::string IconPackage::Svg(std::string_view name)
{
    std::string text;
    if (const std::string_view shapes = Shapes(name); !shapes.empty())
    {
        text = "<svg width=\"128\" height=\"128\" viewBox=\"0 0 512 512\">";
        text += shapes;
        text += "</svg>";
    }
    return text;
}

}
