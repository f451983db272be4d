/*
 * Turns a content document into a tree of ObjectPlans, without making any objects yet. The
 * constructor lays the document on Root; Lay then applies a used template, the styles and the
 * object's own keys in that order, and calls itself for children. Simple values are read into the
 * plan at once, while components and events only gather layers to be read later. Those layers
 * point into the store's documents and into m_Sources, so both must stay in place while the plan
 * is used. Mistakes go to the store's report and the laying goes on.
 */
#include "Engine/Content/TemplatePlan.h"

#include "Engine/Content/ContentReader.h"
#include "Engine/Content/TemplateLoader.h"
#include "Engine/Objects/Component.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

// Climbs the parents up to `root`, which itself gives an empty path: for Title in Panel in the
// root, Panel gives "Panel" and Title "Panel/Title". If `root` is not above this object, the climb
// ends at the topmost one, whose name is left out too.
std::string ObjectPlan::PathBelow(const ObjectPlan& root) const
{
    if (this == &root || !Parent)
        return {};
    const std::string above = Parent->PathBelow(root);
    return above.empty() ? Name : above + "/" + Name;
}

// Takes one name off the path at each step, and the first child of that name wins. Without a
// slash, `name` is the whole path and the search ends here.
ObjectPlan* ObjectPlan::Find(std::string_view path)
{
    const std::string_view name = path.substr(0, path.find('/'));
    const auto found = std::ranges::find(Children, name, [](const auto& child) { return child->Name; });
    if (found == Children.end())
        return nullptr;
    return name.size() == path.size() ? found->get() : (*found)->Find(path.substr(name.size() + 1));
}

TemplatePlan::TemplatePlan(ContentStore& store, const std::string& path) : m_Store(store)
{
    LayTemplate(Root, path);
}

void TemplatePlan::LayTemplate(ObjectPlan& object, const std::string& path)
{
    const JsonValue* document = m_Store.Document(path);
    // If A uses B and B uses A, the second A is found here and left out, which ends the recursion.
    // Using one template twice side by side is no circle, since it leaves the list when it is
    // done.
    if (std::ranges::find(m_Using, path) != m_Using.end())
        return m_Store.Report(path, {}, "It uses itself");
    m_Using.push_back(path);
    // Only a default: a "name" key, laid afterwards, replaces it. A child that just uses
    // "UI/Button" is called "Button".
    if (object.Name.empty())
        object.Name = path.substr(path.rfind('/') + 1);
    // The layers keep this address. A deque does not move its elements when it grows at the end,
    // as a vector would.
    Lay(object, {document, &m_Sources.emplace_back(path, &object)});
    m_Using.pop_back();
}

void TemplatePlan::Lay(ObjectPlan& object, const PlanLayer& layer)
{
    const auto& [json, source] = layer;
    if (!json->If<JsonValue::Members>())
    {
        if (!json->IsNone())
            Report(object, *source, "An object is written as {…}");
        return;
    }

    if (const JsonValue* used = json->Find("use"))
    {
        const std::string path = TemplateLoader::FullPath(used->Text());
        if (m_Store.FindFile(path))
            LayTemplate(object, path);
        else
            Report(object, *source, "There is no template \"" + used->Text() + "\"");
    }
    if (const JsonValue* styles = json->Find("style"))
        for (const JsonValue& style : styles->If<std::string>() ? JsonValue::List{*styles} : styles->Items())
        {
            const JsonValue* sheet = m_Store.Document("Styles");
            const JsonValue* look = sheet ? sheet->Find(style.Text()) : nullptr;
            if (look)
                Lay(object, {look, &m_Sources.emplace_back("Styles", &object)});
            else
                Report(object, *source, "There is no style \"" + style.Text() + "\"");
        }

    // Counted after the template and the styles but before the own keys, so that an entry changes
    // only components from earlier layers and not one that a neighbouring key has just added.
    const std::size_t inherited = object.Parts.size();
    for (const auto& [key, value] : json->All())
        if (const std::size_t colon = key.find(':'); colon != key.npos)
            LayBelow(object, key.substr(0, colon), key.substr(colon + 1), {&value, source});
        else
            LayEntry(object, key, {&value, source}, inherited);
}

void TemplatePlan::LayEntry(ObjectPlan& object, const std::string& key, const PlanLayer& layer, std::size_t inherited)
{
    // A capital letter marks a component. The cast is needed because isupper is undefined for
    // negative chars, which bytes beyond ASCII may be.
    if (!key.empty() && std::isupper(static_cast<unsigned char>(key[0])))
        LayParts(object, key, layer, inherited);
    else
        LayKey(object, key, layer);
}

// The layer keeps its source, so a report still names the file that wrote the entry. The
// components the child has by now all count as inherited.
void TemplatePlan::LayBelow(ObjectPlan& object, const std::string& path, const std::string& key, const PlanLayer& layer)
{
    if (ObjectPlan* below = object.Find(path))
        LayEntry(*below, key, layer, below->Parts.size());
    else
        Report(object, *layer.Source, "There is no child \"" + path + "\" to be changed");
}

void TemplatePlan::LayKey(ObjectPlan& object, const std::string& key, const PlanLayer& layer)
{
    // Lay has already dealt with the first two, and LayChildren with "remove".
    if (key == "use" || key == "style" || key == "remove")
        return;
    // An entry of "children" may be named "Panel/Title"; LayChildren uses the front part to find
    // the parent, and only "Title" is the name.
    if (key == "name")
        object.Name = layer.Json->Text().substr(layer.Json->Text().rfind('/') + 1);
    else if (key == "active")
        ReadKey(object, key, layer, object.IsActive);
    else if (key == "layer" && layer.Json->If<std::string>())
        ReadLayerName(object, layer);
    else if (key == "layer")
        ReadKey(object, key, layer, object.Layer);
    else if (key == "tag")
        ReadKey(object, key, layer, object.Tag);
    else if (key == "place")
    {
        // An earlier layer's place is kept and read over, while "at", "turn" and "scale" start
        // afresh from their defaults in each layer.
        PlaceForm& place = object.OnCanvas ? *object.OnCanvas : object.OnCanvas.emplace();
        if (layer.Json->If<std::string>())
            ReadKey(object, key, layer, place.Anchor);
        else
            ReadKey(object, key, layer, place);
    }
    else if (key == "at")
        ReadKey(object, key, layer, object.At.emplace(0.0f));
    else if (key == "turn")
        ReadKey(object, key, layer, object.Turn.emplace(0.0f));
    else if (key == "scale")
        ReadKey(object, key, layer, object.Scale.emplace(1.0f));
    else if (key == "children")
        LayChildren(object, layer);
    else if (key.size() > 2 && key.starts_with("on") && std::isupper(static_cast<unsigned char>(key[2])))
        object.Events.emplace_back(key, layer);
    else
        Report(object, *layer.Source, "An object has no \"" + key + "\"");
}

void TemplatePlan::ReadLayerName(ObjectPlan& object, const PlanLayer& layer)
{
    try
    {
        object.Layer = Layers::Named(layer.Json->Text());
    }
    catch (const std::invalid_argument& error)
    {
        Report(object, *layer.Source, error.what());
    }
}

// Matches the entries of a list to the components present by their order: with two present and
// three entries, the first two gain a layer and the third makes a new component. A single object
// counts as a list of one.
void TemplatePlan::LayParts(ObjectPlan& object, const std::string& name, const PlanLayer& layer, std::size_t inherited)
{
    const Type* type = Types::Named(name, TypeOf<Component>());
    if (!type)
        return Report(object, *layer.Source, "There is no component \"" + name + "\"");

    // What is there already is meant first: of this very class, else of one that derives from it.
    std::vector<std::size_t> present;
    for (std::size_t i = 0; i < inherited; i++)
        if (object.Parts[i].Class == type)
            present.push_back(i);
    // Runs on only while no component of the very class was found, so `present` holds either exact
    // matches or derived ones, never a mixture. It holds indices, as the push_back below may move
    // the parts.
    for (std::size_t i = 0; i < inherited && (present.empty() || object.Parts[present[0]].Class != type); i++)
        if (object.Parts[i].Class->Is(*type))
            present.push_back(i);

    const auto* several = layer.Json->If<JsonValue::List>();
    for (std::size_t i = 0; i < (several ? several->size() : 1); i++)
    {
        const PlanLayer part{several ? &(*several)[i] : layer.Json, layer.Source};
        // A faulty entry still uses up its position, so the entries after it keep their
        // counterparts.
        if (!part.Json->If<JsonValue::Members>())
            Report(object, *layer.Source, name + " should be {…}");
        else if (i < present.size())
            object.Parts[present[i]].Layers.push_back(part);
        else if (type->CanBeMade())
            object.Parts.push_back({type, {part}});
        else
            Report(object, *layer.Source, "No " + name + " can be made: it is abstract");
    }
}

void TemplatePlan::LayChildren(ObjectPlan& object, const PlanLayer& layer)
{
    // Two entries called "Coin" in one list therefore give two children, even though the first one
    // exists by the time the second is read.
    std::unordered_set<const ObjectPlan*> isMeant; // each entry of the list means another child
    for (const JsonValue& json : layer.Json->Items())
    {
        std::string name = json["name"].Text();
        ObjectPlan* parent = &object;
        if (const std::size_t slash = name.rfind('/'); slash != name.npos)
        {
            parent = object.Find(std::string_view(name).substr(0, slash));
            name.erase(0, slash + 1);
        }
        // Without a parent the object's own children stand in, merely so that `present` can be
        // compared; the branch below reports the entry before anything is changed.
        auto& children = parent ? parent->Children : object.Children;
        const auto present = std::ranges::find_if(children, [&](const auto& child) {
            return !name.empty() && child->Name == name && !isMeant.contains(child.get());
        });
        const bool isRemoved = json["remove"] == true;
        if (!parent || (isRemoved && present == children.end()))
            Report(object, *layer.Source, "There is no child \"" + json["name"].Text() + "\" to be changed");
        else if (isRemoved)
            children.erase(present);
        else
        {
            // Children are held by pointer, so their addresses, which Parent, WrittenIn and
            // isMeant keep, survive the growth of the list.
            ObjectPlan& child =
                present != children.end() ? **present : *children.emplace_back(std::make_unique<ObjectPlan>());
            // Set before the child is laid, because a report from within needs the way up to the
            // root.
            child.Parent = parent;
            isMeant.insert(&child);
            Lay(child, {&json, layer.Source});
        }
    }
}

template <class T>
void TemplatePlan::ReadKey(const ObjectPlan& object, const std::string& key, const PlanLayer& layer, T& value)
{
    try
    {
        ContentReader(m_Store, layer.Source->File).Read(*layer.Json, &value, ValueTypeOf<T>());
    }
    catch (const JsonError& error)
    {
        Report(object, *layer.Source, "\"" + key + "\" does not fit: " + error.what());
    }
}

void TemplatePlan::Report(const ObjectPlan& object, const WrittenIn& source, const std::string& what)
{
    // The path starts at the object the source file describes, so a mistake in a used template
    // reads the same wherever it is used.
    m_Store.Report(source.File, object.PathBelow(*source.Root), what);
}

}

ENGINE_TYPE(Engine::PlaceForm);
