/*
 * Lays the looser spellings that designers may use over the plain JSON reader and turns paths into
 * pointers. Reading goes from a member to its value and from there to the method for records,
 * assets or links. What a method throws through Fail ends at the enclosing ReadMember, which
 * reports it, so the next field can still be read. Targets come from the store and may still have
 * unread fields, so the code here takes their address and class and leaves their contents alone.
 */
#include "Engine/Content/ContentReader.h"

#include "Engine/Art/Look.h"
#include "Engine/Content/AssetLink.h"
#include "Engine/Content/ContentSource.h"
#include "Engine/Objects/SceneObject.h"

namespace Engine
{

namespace
{

// A static inside a function exists as soon as the first ContentSource asks for it, whichever
// source file is initialised first.
std::unordered_map<std::type_index, ContentSource::Function>& Sources()
{
    static auto* sources = new std::unordered_map<std::type_index, ContentSource::Function>(); // filled before main
    return *sources;
}

}

void ContentSource::Enter(const std::type_info& pointer, Function function)
{
    // A second source for the same pointer type replaces the first.
    Sources()[pointer] = std::move(function);
}

const ContentSource::Function* ContentSource::For(const ValueType& type)
{
    const auto found = Sources().find(*type.Info);
    return found == Sources().end() ? nullptr : &found->second;
}

bool ContentReader::IsCalled(const Field& field, std::string_view name)
{
    // Strips "m_" or "_", then compares the first letter without regard to case and the rest
    // exactly: "text" and "Text" mean m_Text, "teXt" does not. The checks of size and emptiness
    // come before plain[0], as a field called just "m_" leaves nothing.
    std::string_view plain = field.Name;
    plain.remove_prefix(plain.starts_with("m_") ? 2 : plain.starts_with('_') ? 1 : 0);
    return plain.size() == name.size() && !name.empty() && std::toupper(plain[0]) == std::toupper(name[0]) &&
           plain.substr(1) == name.substr(1);
}

const Field* ContentReader::FieldCalled(const Type& type, std::string_view name)
{
    if (const Field* exact = type.FindField(name))
        return exact;
    const auto fields = type.Fields();
    // Searched from the back, so the last field wins where two fit, as m_Text and _text both do
    // for "text".
    const auto found = std::find_if(fields.rbegin(), fields.rend(), [&](const Field& f) { return IsCalled(f, name); });
    return found == fields.rend() ? nullptr : &*found;
}

const Field* ContentReader::FindField(const Type& type, std::string_view name) const
{
    const Field* field = FieldCalled(type, name);
    if (!field)
    {
        const std::string way = Way();
        Report((way.empty() ? "" : way + ": ") + std::string(type.Name()) + " has no field \"" + std::string(name) +
               "\"");
    }
    return field;
}

void ContentReader::ReadMember(const JsonValue& json, void* value, const Field& field)
{
    // One bad value costs its own field. What was written into the field before the throw is not
    // rolled back.
    try
    {
        Read(json, value, *field.Value);
    }
    catch (const std::exception& error)
    {
        Report(error.what());
    }
}

void ContentReader::ReadRecord(const JsonValue& json, void* record, const Type& type)
{
    const std::string& text = json.Text();
    // Text without a leading "#" is tried as a colour's name first; an unknown name goes on to the
    // ordinary reading.
    const bool isName = &type == &TypeOf<Colour>() && !text.empty() && text[0] != '#';
    const Colour* named = isName ? Look::Find(text) : nullptr;
    if (named)
        *static_cast<Colour*>(record) = *named;
    else
        JsonReader::ReadRecord(json, record, type);

    // While checking, the link's path is read into a throwaway pointer, so a path that leads
    // nowhere fails now and not at first use. The link itself stays as it is.
    if (m_Store.IsChecking && &type == &TypeOf<AssetLinkBase>())
    {
        const auto& link = *static_cast<const AssetLinkBase*>(record);
        const std::unique_ptr<void, void (*)(void*)> pointer(link.Pointer().New(), link.Pointer().Delete);
        if (link.HasPath())
            Read(link.Path(), pointer.get(), link.Pointer());
    }
}

void ContentReader::ReadShortly(const JsonValue& json, void* record, const Type& type)
{
    const auto fields = type.Fields();
    const auto* items = json.If<JsonValue::List>();
    const bool isNumber = json.If<std::int64_t>() || json.If<double>();
    // This case comes first, so a record whose only field is a list takes [1, 2] whole. Otherwise
    // [1, 2] for three fields sets the first two and leaves the third, and a plain 2 fills three
    // real fields with 2 each.
    if (fields.size() == 1)
        Read(json, fields[0].In(record), *fields[0].Value);
    else if (items && items->size() <= fields.size())
        for (std::size_t i = 0; i < items->size(); i++)
        {
            const Step step(*this, fields[i].Name);
            Read((*items)[i], fields[i].In(record), *fields[i].Value);
        }
    else if (isNumber && !fields.empty() &&
             std::ranges::all_of(fields, [](const Field& f) { return f.Value->Kind == ValueKind::Real; }))
        for (const Field& field : fields)
            Read(json, field.In(record), *field.Value);
    else
        JsonReader::ReadShortly(json, record, type);
}

void ContentReader::ReadSharedByPath(const JsonValue& json, void* pointer, const ValueType& type)
{
    const auto* path = json.If<std::string>();
    const auto* source = ContentSource::For(type);
    // An empty path leaves the pointer as it was, whereas ReadAsset clears it.
    if (!path || !source)
        JsonReader::ReadSharedByPath(json, pointer, type);
    else if (!path->empty() && !(*source)(*path, pointer))
        Fail("leads nowhere: \"" + *path + "\"");
}

void ContentReader::ReadAsset(const JsonValue& json, void* pointer, const ValueType& type)
{
    // Cleared first, so a path that fails leaves null and not the default.
    type.PointTo(pointer, nullptr);
    const auto* path = json.If<std::string>();
    if (json.IsNone() || (path && path->empty()))
        return;
    if (json.If<JsonValue::Members>())
        return MakeInside(json, pointer, type);
    if (!path)
        Fail("should be a path");
    if (const auto* source = ContentSource::For(type))
    {
        if (!(*source)(*path, pointer))
            Fail("leads nowhere: \"" + *path + "\"");
        return;
    }
    const ContentStore::File* file = m_Store.FindAsset(*path);
    if (!file)
        Fail("leads nowhere: \"" + *path + "\"");
    // The dynamic_cast finds the start of the complete object, from which Upcast reaches the class
    // that the field wants. Null means that the asset is of an unrelated class.
    void* target = file->Class->Upcast(dynamic_cast<void*>(file->Asset.get()), *type.Class);
    if (!target)
        Fail("should be a " + type.Class->FullName() + ", and \"" + *path + "\" is a " + file->Class->FullName());
    type.PointTo(pointer, target);
}

/// An asset that only this one refers to stands where its path would.
void ContentReader::MakeInside(const JsonValue& json, void* pointer, const ValueType& type)
{
    const Type& real = NamedType(json, *type.Class);
    if (!real.CanBeMade() || !real.Is(TypeOf<Asset>()))
        Fail("needs a \"type\": " + real.FullName() + " cannot be made");
    void* whole = real.Make();
    // The store becomes the owner; the field merely points. Members are read at once, within the
    // outer asset's filling, so this asset's FieldsReady is queued before that of the outer one.
    Asset* asset = m_Store.Keep(std::unique_ptr<Asset>(static_cast<Asset*>(real.Upcast(whole, TypeOf<Asset>()))));
    type.PointTo(pointer, real.Upcast(whole, *type.Class));
    ReadMembers(json, whole, real, true);
    m_Store.Ready(*asset, m_File);
}

void ContentReader::ReadLink(const JsonValue& json, void* link, const ValueType& type)
{
    type.LinkTo(link, nullptr);
    const auto* path = json.If<std::string>();
    if (json.IsNone() || (path && path->empty()))
        return;
    // A value that is no string ends in the same failure, so path can be used below.
    SceneObject* object = path ? m_Store.FindTemplate(*path) : nullptr;
    if (!object)
        Fail("leads nowhere: \"" + json.Text() + "\"");
    if (!LinkToPart(link, type, *object))
        Fail("needs a " + type.Class->FullName() + ", and \"" + *path + "\" has none");
}

bool ContentReader::LinkToPart(void* link, const ValueType& type, SceneObject& object)
{
    // LinkTo both tests and sets, so the search stops at the first that accepts: the object
    // itself, then its components in order.
    return type.LinkTo(link, &object) ||
           std::ranges::any_of(object.Components(), [&](Component* part) { return type.LinkTo(link, part); });
}

void ContentReader::Report(std::string_view what) const
{
    m_Store.Report(m_File, {}, what);
}

}
