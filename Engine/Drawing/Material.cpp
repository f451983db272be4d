/*
 * Holds the looks that drawables share: a shader, a short list of property values and a sorted
 * list of switches. Property names become numbers through one table, so that finding a value
 * compares integers. `Load` hands out shared materials from a catalogue read from JSON, and
 * changes to values or switches renew the edition that `LastChange` reports, by which others can
 * tell that a look is different.
 */
#include "Engine/Drawing/Material.h"

#include <deque>

#include "Engine/Content/ContentSource.h"
#include "Engine/Debug/Logger.h"
#include "Engine/Drawing/Shader.h"
#include "Engine/Drawing/Texture.h"
#include "Engine/Storage/Files.h"
#include "Engine/Types/Json.h"

namespace Engine
{

namespace
{

const Logger& MaterialLog = Logger::For("Material");
const ContentSource g_Source(&Material::Load);

struct NameTable
{
    // The keys of `Indices` point into these strings. A deque leaves its elements in place when it
    // grows at the end; a vector would move them and leave the keys dangling.
    std::deque<std::string> Names;
    std::map<std::string_view, int> Indices;
};

NameTable& PropertyNames()
{
    // Made at first use, so a `PropertyId` may also be built while globals of other files are
    // being set up.
    static NameTable s_Table;
    return s_Table;
}

using Catalogue = std::map<std::string, std::shared_ptr<Material>, std::less<>>;

// Lists of four become vectors and plain numbers become floats; other values, such as the shader's
// name, are passed over here.
std::shared_ptr<Material> Make(const std::string& path, const JsonValue& entry)
{
    auto material = std::make_shared<Material>(entry["shader"].Text());
    // "Materials/Locked" becomes "Locked". Without a slash `rfind` gives `npos`, which plus one is
    // 0, so the whole path is the name.
    material->SetName(path.substr(path.rfind('/') + 1));
    for (const auto& [name, value] : entry.All())
        if (const auto* parts = value.If<JsonValue::List>(); parts && parts->size() == 4)
            material->Set(PropertyId(name), glm::vec4((*parts)[0].Number(), (*parts)[1].Number(), (*parts)[2].Number(),
                                                      (*parts)[3].Number()));
        else if (value.If<double>() || value.If<std::int64_t>())
            material->Set(PropertyId(name), static_cast<float>(value.Number()));
    for (const JsonValue& name : entry["switches"].Items())
        material->Switch(name.Text(), true);
    return material;
}

Catalogue ReadCatalogue()
{
    Catalogue catalogue;
    // A missing file counts as an empty catalogue. After a parse error the catalogue holds what
    // was made up to then, and `Load` answers the rest with plain materials.
    const std::string text = ContentFolder().ReadText("Materials.json").value_or("{}");
    try
    {
        const JsonValue entries = Json::Parse(text, JsonComments::Allowed);
        for (const auto& [path, entry] : entries.All())
            catalogue.emplace(path, Make(path, entry));
    }
    catch (const JsonError& error)
    {
        MaterialLog.Error("Content/Materials.json: ", error.what());
    }
    return catalogue;
}

}

PropertyId::PropertyId(std::string_view name)
{
    NameTable& table = PropertyNames();
    const auto known = table.Indices.find(name);
    if (known != table.Indices.end())
    {
        m_Index = known->second;
        return;
    }
    // Numbers follow the order of first use, so they may differ from run to run and must not be
    // stored.
    m_Index = static_cast<int>(table.Names.size());
    table.Indices.emplace(table.Names.emplace_back(name), m_Index);
}

const std::string& PropertyId::Name() const
{
    return PropertyNames().Names[m_Index];
}

// Keeps a bare pointer: the shader must outlive the material.
Material::Material(std::string_view shader) : m_Name(shader), m_Shader(&Shader::Named(shader)) {}

std::shared_ptr<Material> Material::Load(std::string_view path)
{
    static Catalogue s_Catalogue = ReadCatalogue();
    const auto known = s_Catalogue.find(path);
    if (known != s_Catalogue.end())
        return known->second;
    MaterialLog.Error("There is no material ", path, " in Content/Materials.json.");
    return s_Catalogue.emplace(path, std::make_shared<Material>("plain")).first->second;
}

std::shared_ptr<Material> Material::Copy() const
{
    // Textures stay shared with the original, but copying an `Edition` draws a new number, so the
    // copy is not mistaken for it.
    return std::make_shared<Material>(*this);
}

const Material::Value* Material::Find(PropertyId property) const
{
    // The pointer returned holds only until a new property is added, since that may move the
    // values.
    const auto found = std::ranges::find(m_Values, property, &Value::Property);
    return found == m_Values.end() ? nullptr : &*found;
}

const Material::Value* Material::MainPicture() const
{
    static const PropertyId s_MainPicture("_MainTex");
    return Find(s_MainPicture);
}

void Material::Set(PropertyId property, float value)
{
    Set(property, glm::vec4(value, 0.0f, 0.0f, 0.0f));
}

/// Whoever sets the same again changes nothing.
template <class T>
void Material::Change(PropertyId property, T Value::* part, T value)
{
    // Numbers, picture and frame of one property are separate parts, and setting one leaves the
    // others. A property new to this material counts as a change even when its value equals the
    // default.
    auto present = std::ranges::find(m_Values, property, &Value::Property);
    if (present == m_Values.end())
        present = m_Values.insert(present, Value{property});
    else if ((*present).*part == value)
        return;
    (*present).*part = std::move(value);
    m_Edition.Renew();
}

void Material::Set(PropertyId property, const glm::vec4& value)
{
    Change(property, &Value::Numbers, value);
}

void Material::Set(PropertyId property, std::shared_ptr<Texture> texture)
{
    Change(property, &Value::Picture, std::move(texture));
}

void Material::SetTextureFrame(PropertyId property, const glm::vec2& scale, const glm::vec2& offset)
{
    Change(property, &Value::Frame, glm::vec4(scale, offset));
}

bool Material::Has(PropertyId property) const
{
    return Find(property) != nullptr || m_Shader->Find(property) != nullptr;
}

float Material::Float(PropertyId property) const
{
    return Vector(property).x;
}

glm::vec4 Material::Vector(PropertyId property) const
{
    if (const Value* value = Find(property))
        return value->Numbers;
    // What is not set here falls back to the shader's default, then to zeros.
    const Shader::Property* known = m_Shader->Find(property);
    return known == nullptr ? glm::vec4(0.0f) : known->Default;
}

void Material::Switch(std::string_view keyword, bool on)
{
    // In order, so that the same switches always find the same program.
    const auto place = std::lower_bound(m_Switches.begin(), m_Switches.end(), keyword);
    // `place` is where the keyword is or belongs, so it serves for inserting and erasing alike.
    // `IsSwitched` relies on that order.
    const bool isOn = place != m_Switches.end() && *place == keyword;
    if (isOn == on)
        return;
    if (on)
        m_Switches.emplace(place, keyword);
    else
        m_Switches.erase(place);
    m_Edition.Renew();
}

bool Material::IsSwitched(std::string_view keyword) const
{
    return std::binary_search(m_Switches.begin(), m_Switches.end(), keyword);
}

std::uint64_t Material::LastChange() const
{
    std::uint64_t last = m_Edition.Number();
    // New pixels in a texture do not touch `m_Edition`, so the textures are asked too: with 40
    // here and 57 in a texture the answer is 57.
    for (const Value& value : m_Values)
        if (value.Picture != nullptr)
            last = std::max(last, value.Picture->LastChange());
    return last;
}

}
