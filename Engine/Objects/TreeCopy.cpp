/*
 * Copies a scene object with its components and children, and turns links among the copied objects
 * toward the copies. It takes two passes: Shell builds the whole tree of twins and notes each one
 * in its original's m_Twin, then CopyFields fills in the values and redirects links by those
 * notes. A plan made once for a class sorts its fields into those that may hold links and those
 * that need no second look. The plans and m_Twin are shared state, so copies must be made one
 * after another.
 */
#include "Engine/Objects/Place.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Types/Clone.h"

namespace Engine
{

namespace
{

bool HoldsLinks(const ValueType& value);

/// Whether a class has links to scene objects somewhere: only then its fields are looked through after copying.
bool HoldsLinks(const Type& type)
{
    static std::unordered_map<const Type*, bool> known;
    const auto [entry, isNew] = known.emplace(&type, false); // a class that holds itself is no reason by itself
    if (isNew)
    {
        const bool holds = std::ranges::any_of(type.Fields(), [](const Field& f) { return HoldsLinks(*f.Value); });
        // Looked up again instead of written through the entry: the recursion may have added
        // classes, and a rehash makes older iterators invalid.
        known[&type] = holds;
        return holds;
    }
    return entry->second;
}

bool HoldsLinks(const ValueType& value)
{
    switch (value.Kind)
    {
    case ValueKind::Link:
        return true;
    case ValueKind::List:
    case ValueKind::Map:
    case ValueKind::Optional:
        return HoldsLinks(value.Element());
    case ValueKind::Record:
        return HoldsLinks(*value.Class);
    case ValueKind::Shared: // its true class is known when it is copied
        return true;
    default:
        return false;
    }
}

struct CopyPlan
{
    std::vector<const Field*> Plain;
    std::vector<const Field*> Linking;
    bool IsMade = false;
};

// Made on first use and kept by the type's index. The plans are held by pointer, so a reference
// handed out stays good when a larger index resizes the vector.
const CopyPlan& PlanFor(const Type& type)
{
    static std::vector<std::unique_ptr<CopyPlan>> plans;
    const auto index = static_cast<std::size_t>(type.Index());
    if (index >= plans.size())
        plans.resize(index + 16);
    if (!plans[index])
    {
        plans[index] = std::make_unique<CopyPlan>();
        // Fields whose type has no Copy are left out; they keep what the new component gave them.
        for (const Field& field : type.Fields())
            if (field.Value->Copy)
                (HoldsLinks(*field.Value) ? plans[index]->Linking : plans[index]->Plain).push_back(&field);
    }
    return *plans[index];
}

}

class TreeCopy : private GraphCopy
{
public:
    SceneObject& Make(const SceneObject& source)
    {
        SceneObject& copy = Shell(source);
        // Waits until Shell has paired the whole tree, as a link may point to a component or child
        // that comes later in it.
        for (const auto& [from, to] : m_Components)
            CopyFields(*from, *to);
        // A twin left here would make the next copy turn its links toward the objects of this one.
        for (Object* original : m_Originals)
            original->m_Twin = nullptr;
        return copy;
    }

private:
    SceneObject& Shell(const SceneObject& source)
    {
        auto* copy = new SceneObject(source.Name, source.m_Place->GetType());
        copy->Tag = source.Tag;
        copy->Layer = source.Layer;
        copy->m_IsActive = source.m_IsActive;
        Pair(source, *copy);
        for (Component* component : source.m_Components)
        {
            // The constructor has already made the place, of the type it was given, so only the
            // others are attached.
            Component& twin = component == source.m_Place ? *copy->m_Place : copy->Attach(component->GetType());
            twin.m_IsOn = component->m_IsOn;
            Pair(*component, twin);
            m_Components.emplace_back(component, &twin);
        }
        copy->m_Children.reserve(source.m_Children.size());
        // Doomed children get no twin, so Relink leaves links to them as they are.
        for (const SceneObject* child : source.m_Children)
            if (!child->IsDoomed())
            {
                SceneObject& twin = Shell(*child);
                twin.m_Parent = copy;
                copy->m_Children.push_back(&twin);
            }
        return *copy;
    }

    void Pair(const Object& original, Object& copy)
    {
        const_cast<Object&>(original).m_Twin = &copy;
        m_Originals.push_back(const_cast<Object*>(&original));
    }

    void CopyFields(const Component& from, Component& to)
    {
        const CopyPlan& plan = PlanFor(from.GetType());
        // A cast to void gives the address of the whole object, which can differ from that of its
        // Component base when a class has several bases.
        const void* source = dynamic_cast<const void*>(&from);
        void* target = dynamic_cast<void*>(&to);
        for (const Field* field : plan.Plain)
            field->Value->Copy(field->In(target), field->In(source));
        for (const Field* field : plan.Linking)
        {
            field->Value->Copy(field->In(target), field->In(source));
            Detach(field->In(target), *field->Value);
        }
    }

    /// Turns links to copied objects toward the copies.
    void Relink(void* link, const ValueType& type) override
    {
        // An object outside the copied tree has no twin: the copy goes on sharing it with the
        // source.
        if (const Object* object = type.LinkedObject(link); object && object->m_Twin)
            type.LinkTo(link, object->m_Twin);
    }
    bool HasParts(const ValueType& type) const override { return HoldsLinks(type); }
    bool IsPart(const Type& shared) const override { return HoldsLinks(shared); }

    std::vector<Object*> m_Originals;
    std::vector<std::pair<Component*, Component*>> m_Components;
};

SceneObject& MakeTemplateCopy(const SceneObject& source)
{
    return TreeCopy().Make(source);
}

SceneObject& MakeCopy(const SceneObject& source, SceneObject* parent, Keep keep, Copied copied)
{
    SceneObject& copy = TreeCopy().Make(source);
    // Comes before Adopt, so that the copy is already inactive when it is handed to the scene.
    if (copied == Copied::Inactive)
        copy.SetActive(false);
    const WorldPose pose = source.GetPlace().Pose();
    Scenes::Adopt(copy, parent, keep == Keep::WorldPlace ? &pose : nullptr);
    return copy;
}

}
