/*
 * Builds scenes and templates as trees of objects in three passes. Begin turns the plan of a file
 * into objects with bare components at once, a queued step fills their fields, and a further step,
 * queued by that one, checks the components. So a reference can lead to an object of the tree, or
 * to another template, whose fields are still unread. The plan connects the passes: making writes
 * the created pointers into it, and filling relies on them.
 */
#include "Engine/Content/TemplateLoader.h"

#include "Engine/Content/ContentReader.h"
#include "Engine/Content/TemplatePlan.h"
#include "Engine/Events/BoundEvent.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/UI/UIPlace.h"

namespace Engine
{

namespace
{

constexpr std::string_view Folder = "Templates/";

bool IsEvent(const Field& field)
{
    return field.Value->Kind == ValueKind::Record && field.Value->Class == &TypeOf<BoundCalls>();
}

/// Reads the fields of components. References are paths below the object that the file describes.
class PartReader : public ContentReader
{
public:
    // Faults are reported under the file that the layer was written in, which need not be the
    // template being built.
    PartReader(ContentStore& store, ObjectPlan& object, const WrittenIn& source)
        : ContentReader(store, source.File), m_Object(object), m_Source(source)
    {
    }

    void Fill(PartPlan& part, const JsonValue& json)
    {
        // Tells ReadMember that the next members belong to the component itself.
        m_Part = &part;
        const Step step(*this, part.Class->Name());
        // "on" switches the component unless its class has a field of that name, which is then
        // read like the others. A value that does not equal true switches it off.
        if (const JsonValue* on = json.Find("on"); on && !FieldCalled(*part.Class, "on"))
            part.Made->SetOn(*on == true);
        ReadMembers(json, dynamic_cast<void*>(part.Made), *part.Class);
    }

    void FillEvent(const std::string& name, const JsonValue& json)
    {
        // The first component in the order of the plan that has such an event takes it; later ones
        // are not looked at. m_Part is null here, so the field is not noted in Given, which
        // matters for links alone.
        for (PartPlan& part : m_Object.Parts)
            if (const Field* field = FieldCalled(*part.Class, name); field && IsEvent(*field))
            {
                const Step step(*this, name);
                return ReadMember(json, field->In(dynamic_cast<void*>(part.Made)), *field);
            }
        Report("No component has an event \"" + name + "\"");
    }

private:
    const Field* FindField(const Type& type, std::string_view name) const override
    {
        // Fill has dealt with "on" by then, so a class without such a field is no reason for a
        // report.
        return name == "on" ? FieldCalled(type, name) : ContentReader::FindField(type, name);
    }

    void ReadMember(const JsonValue& json, void* value, const Field& field) override
    {
        // Noted before reading, so a link whose path fails still counts as given, and FillObjects
        // does not look for a substitute by name.
        if (m_Part)
            m_Part->Given.push_back(&field);
        PartPlan* part = std::exchange(m_Part, nullptr); // what lies deeper is no field of the component
        ContentReader::ReadMember(json, value, field);
        m_Part = part;
    }

    void ReadShortly(const JsonValue& json, void* record, const Type& type) override
    {
        if (&type == &TypeOf<BoundCalls>())
            ReadCalls(json, *static_cast<BoundCalls*>(record));
        else
            ContentReader::ReadShortly(json, record, type);
    }

    void ReadLink(const JsonValue& json, void* link, const ValueType& type) override
    {
        const auto* path = json.If<std::string>();
        // "Templates/…" leads to another file and goes through the store. The rest stays within
        // the tree: "Panel/Button" means that object or its first component that fits,
        // "Panel/Button:Image" its component of the class Image, and ":Image" that component of
        // the root.
        if (!path || path->starts_with(Folder))
            return ContentReader::ReadLink(json, link, type);
        const std::size_t colon = path->find(':');
        SceneObject& object = ObjectAt(std::string_view(*path).substr(0, colon));
        if (colon == path->npos)
        {
            if (!LinkToPart(link, type, object))
                Fail("needs a " + type.Class->FullName() + ", and \"" + *path + "\" has none");
        }
        else if (!type.LinkTo(link, PartOf(object, path->substr(colon + 1))))
            Fail("needs a " + type.Class->FullName() + ", and \"" + *path + "\" is none");
    }

    SceneObject& ObjectAt(std::string_view path) const
    {
        // The root is that of the layer's source and not of the whole tree, so a file's paths keep
        // their meaning when it is used inside another one.
        SceneObject* root = m_Source.Root->Made;
        SceneObject* object = path.empty() || path == "." ? root : root->Child(path);
        if (!object)
            Fail("leads nowhere: \"" + std::string(path) + "\"");
        return *object;
    }

    Component* PartOf(const SceneObject& object, const std::string& name) const
    {
        const Type* type = Types::Named(name);
        // An unknown class is a failure here, while a known class that the object lacks gives null
        // and leaves the decision to the caller.
        if (!type)
            Fail("names no class: \"" + name + "\"");
        const auto found =
            std::ranges::find_if(object.Components(), [&](Component* c) { return c->GetType().Is(*type); });
        return found == object.Components().end() ? nullptr : *found;
    }

    void ReadCalls(const JsonValue& json, BoundCalls& event)
    {
        std::vector<BoundCall> calls;
        const auto* items = json.If<JsonValue::List>();
        // A list that starts with a string is one call with its constant: ["Door.Open", 2]. A list
        // of several calls therefore has to start with an item that is itself a list, as in
        // [["Door.Open", 2], "Lamp.Light"]. An empty list means no calls.
        if (items && (items->empty() || !items->front().If<std::string>()))
            for (const JsonValue& item : *items)
                calls.push_back(ReadCall(item, event.Argument()));
        else
            calls.push_back(ReadCall(json, event.Argument()));
        // Set after the loop, so a call that fails leaves the event with the calls it had.
        event.SetCalls(std::move(calls));
    }

    /// "Class.Operation" or "Path:Class.Operation", alone or in a list with a constant.
    BoundCall ReadCall(const JsonValue& json, const ValueType* argument)
    {
        const JsonValue::List& items = json.Items();
        const std::string text = (items.empty() ? json : items[0]).Text();
        // In "Panel/Door:Hinge.Turn" the colon is at 10, the class starts at 11 and the dot is at
        // 16, which gives "Hinge" and "Turn". The last dot counts, so a class name may contain
        // dots itself. A dot before the colon alone, as in "a.b:Turn", names no operation.
        const std::size_t colon = text.find(':');
        const std::size_t dot = text.rfind('.');
        const std::size_t name = colon == text.npos ? 0 : colon + 1;
        if (dot == text.npos || dot < name)
            Fail("should name an operation, as \"Class.Operation\" does");

        SceneObject* object = colon == text.npos ? m_Object.Made : &ObjectAt(std::string_view(text).substr(0, colon));
        Component* target = PartOf(*object, text.substr(name, dot - name));
        // Without a path the search climbs from this object through its parents, and the nearest
        // one with such a component is taken. With a path that one object has to have it.
        while (!target && colon == text.npos && (object = object->Parent()))
            target = PartOf(*object, text.substr(name, dot - name));
        if (!target)
            Fail("finds no " + text.substr(name, dot - name));

        BoundCall call{target, target->GetType().FindOperation(std::string_view(text).substr(dot + 1)), nullptr};
        if (!call.Operation)
            Fail("finds no operation \"" + text + "\"");
        const ValueType* wanted = call.Operation->Argument;
        if (items.size() > 1)
        {
            // Refused when the operation takes no argument, when its type cannot be made on its
            // own, or when it is a link.
            if (!wanted || !wanted->New || wanted->Kind == ValueKind::Link)
                Fail("gives \"" + text + "\" a constant that it cannot take");
            // The deleter comes from the argument's type, as shared_ptr<void> could not know how
            // to destroy the value.
            const std::shared_ptr<void> constant(wanted->New(), wanted->Delete);
            Read(items[1], constant.get(), *wanted);
            call.Constant = constant;
        }
        else if (wanted && wanted != argument)
            Fail("should give \"" + text + "\" a constant");
        return call;
    }

    void Report(std::string_view what) const override
    {
        m_Store.Report(m_File, m_Object.PathBelow(*m_Source.Root), what);
    }

    ObjectPlan& m_Object;
    const WrittenIn& m_Source;
    PartPlan* m_Part = nullptr;
};

/// The nearest object below that is called like the field and has what it wants.
void LinkByName(const Field& field, void* link, const SceneObject& above)
{
    // Goes down level by level, so a near object wins over a deeper one; the starting object
    // itself is not tried. For m_Title a child called "Title" without a fitting part is passed
    // over, and the search goes on below it. When nothing fits, the link stays as it is.
    std::vector<const SceneObject*> level{&above};
    while (!level.empty())
    {
        std::vector<const SceneObject*> next;
        for (const SceneObject* object : level)
            for (SceneObject* child : object->Children())
            {
                if (ContentReader::IsCalled(field, child->Name) &&
                    ContentReader::LinkToPart(link, *field.Value, *child))
                    return;
                next.push_back(child);
            }
        level = std::move(next);
    }
}

SceneObject& MakeObjects(ObjectPlan& plan, SceneObject* parent)
{
    // A child of an object on the canvas gets a UIPlace even when its own plan has no form for
    // one.
    const bool isOnCanvas = plan.OnCanvas || (parent && dynamic_cast<UIPlace*>(&parent->GetPlace()));
    auto* object = new SceneObject(plan.Name, isOnCanvas ? TypeOf<UIPlace>() : TypeOf<Place>());
    object->Tag = plan.Tag;
    object->Layer = plan.Layer;
    if (parent)
        object->SetParent(parent, Keep::LocalPlace);
    // The object has its place from the start, so a part that describes the place uses that one
    // and adds no second.
    for (PartPlan& part : plan.Parts)
        part.Made = object->GetPlace().GetType().Is(*part.Class) ? &object->GetPlace() : &object->Add(*part.Class);
    plan.Made = object;
    for (const auto& child : plan.Children)
        MakeObjects(*child, object);
    // Comes after the components and children have been made.
    object->SetActive(plan.IsActive);
    return *object;
}

/// Which part of the parent's rectangle an anchor means, from its lower left corner.
std::pair<glm::vec2, glm::vec2> SharesOf(UIAnchor anchor)
{
    constexpr glm::vec2 None{0.0f};
    constexpr glm::vec2 All{1.0f};
    // Each pair is the low and the high corner, in shares from 0 to 1 with y going upwards. Equal
    // values on an axis pin it to a point, different ones stretch it: StretchTop runs from (0, 1)
    // to (1, 1), along the whole upper edge.
    const auto point = [](float x, float y) { return std::pair(glm::vec2(x, y), glm::vec2(x, y)); };
    const auto row = [](float y) { return std::pair(glm::vec2(0.0f, y), glm::vec2(1.0f, y)); };
    const auto column = [](float x) { return std::pair(glm::vec2(x, 0.0f), glm::vec2(x, 1.0f)); };
    switch (anchor)
    {
    case UIAnchor::TopLeft:
        return point(0.0f, 1.0f);
    case UIAnchor::Top:
        return point(0.5f, 1.0f);
    case UIAnchor::TopRight:
        return point(1.0f, 1.0f);
    case UIAnchor::Left:
        return point(0.0f, 0.5f);
    case UIAnchor::Right:
        return point(1.0f, 0.5f);
    case UIAnchor::BottomLeft:
        return point(0.0f, 0.0f);
    case UIAnchor::Bottom:
        return point(0.5f, 0.0f);
    case UIAnchor::BottomRight:
        return point(1.0f, 0.0f);
    case UIAnchor::StretchTop:
        return row(1.0f);
    case UIAnchor::StretchMiddle:
        return row(0.5f);
    case UIAnchor::StretchBottom:
        return row(0.0f);
    case UIAnchor::StretchLeft:
        return column(0.0f);
    case UIAnchor::StretchCentre:
        return column(0.5f);
    case UIAnchor::StretchRight:
        return column(1.0f);
    case UIAnchor::Fill:
        return {None, All};
    // What is not listed above means the middle.
    default:
        return point(0.5f, 0.5f);
    }
}

void SetPlace(UIPlace& place, const PlaceForm& form)
{
    const auto [low, high] = SharesOf(form.Anchor);
    place.SetAnchors(low, high);
    // Without a pivot of its own, the rectangle turns about the middle of its anchors: (1, 1) for
    // TopRight, (0.5, 1) for StretchTop. It is set before the loop, which reads it back.
    place.SetPivot(form.Pivot.value_or((low + high) * 0.5f));
    glm::vec2 at = form.At;
    glm::vec2 size = form.Size;
    const glm::vec2 lower(form.Inset.x, form.Inset.y);
    const glm::vec2 upper(-form.Inset.z, -form.Inset.w);
    // On a stretched axis the insets replace the size. With 10 on the left, 30 on the right and
    // the pivot at 0.5, the size becomes -30 - 10 = -40 and the position moves by 10 - 20 = -10.
    // In a parent 200 wide that is 160 wide, from 10 to 170.
    for (int axis = 0; axis < 2; axis++)
        if (low[axis] != high[axis])
        {
            size[axis] = upper[axis] - lower[axis];
            at[axis] += lower[axis] + size[axis] * place.Pivot()[axis];
        }
    place.SetSizeBeyondAnchors(size);
    place.SetAnchoredPosition(at);
}

void FillObjects(ContentStore& store, ObjectPlan& plan)
{
    // Layers are read in order, so a later one writes over the fields that it names too. Each gets
    // a reader of its own, because paths and reports depend on where it was written.
    for (PartPlan& part : plan.Parts)
        for (const PlanLayer& layer : part.Layers)
            PartReader(store, plan, *layer.Source).Fill(part, *layer.Json);
    for (const auto& [name, layer] : plan.Events)
        PartReader(store, plan, *layer.Source).FillEvent(name, *layer.Json);
    // Runs after the layers, when Given is complete, so that the search by name touches just the
    // links that no layer mentioned.
    for (const PartPlan& part : plan.Parts)
        for (const Field& field : part.Class->Fields())
            if (field.Value->Kind == ValueKind::Link && std::ranges::find(part.Given, &field) == part.Given.end())
                LinkByName(field, field.In(dynamic_cast<void*>(part.Made)), *plan.Made);

    Place& place = plan.Made->GetPlace();
    // A UIPlace that merely follows from the parent has no form and is left as it is.
    if (auto* onCanvas = dynamic_cast<UIPlace*>(&place); onCanvas && plan.OnCanvas)
        SetPlace(*onCanvas, *plan.OnCanvas);
    // Applied after the canvas form, so position, turn and scale have the last word where the plan
    // gives them.
    if (plan.At)
        place.SetLocalPosition(*plan.At);
    if (plan.Turn)
        place.SetLocalTurn(*plan.Turn);
    if (plan.Scale)
        place.SetLocalScale(*plan.Scale);
    for (const auto& child : plan.Children)
        FillObjects(store, *child);
}

void CheckObjects(ContentStore& store, const std::string& path, const SceneObject& object)
{
    // Caught for each component, so one fault does not hide those of the others.
    for (Component* component : object.Components())
        try
        {
            component->CheckFields();
        }
        catch (const std::exception& error)
        {
            const std::string way = object.Path();
            // Cuts off the root's name: "Menu/Panel/Button" becomes "Panel/Button". For "Menu"
            // alone, find gives npos, min makes it 3, and substr(4) is empty, so the report names
            // just the file.
            store.Report(path, std::string_view(way).substr(std::min(way.find('/'), way.size() - 1) + 1),
                         std::string(component->GetType().Name()) + ": " + error.what());
        }
    for (const SceneObject* child : object.Children())
        CheckObjects(store, path, *child);
}

}

std::string TemplateLoader::FullPath(std::string_view path)
{
    // "Popups/Settings" becomes "Templates/Popups/Settings"; a path that starts so already is
    // kept.
    return (path.starts_with(Folder) ? "" : std::string(Folder)) + std::string(path);
}

SceneObject* TemplateLoader::Begin(ContentStore& store, const std::string& path)
{
    // Shared, because the plan has to outlive this call and a std::function needs a step that can
    // be copied.
    const auto plan = std::make_shared<TemplatePlan>(store, path);
    SceneObject* root = &MakeObjects(plan->Root, nullptr);
    store.FillLater([&store, plan, path, root] {
        FillObjects(store, plan->Root);
        // Queued from within the filling, so it cannot come before it. It holds the root and not
        // the plan, which is freed with the fill step.
        store.CheckLater([&store, path, root] { CheckObjects(store, path, *root); });
    });
    return root;
}

}
