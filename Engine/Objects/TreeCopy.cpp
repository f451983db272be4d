#include "Engine/Objects/Place.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Types/ValueType.h"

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
        return HoldsLinks(*value.Element());
    case ValueKind::Record:
    case ValueKind::Shared:
        return HoldsLinks(*value.Class);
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

const CopyPlan& PlanFor(const Type& type)
{
    static std::vector<std::unique_ptr<CopyPlan>> plans;
    const auto index = static_cast<std::size_t>(type.Index());
    if (index >= plans.size())
        plans.resize(index + 16);
    if (!plans[index])
    {
        plans[index] = std::make_unique<CopyPlan>();
        for (const Field& field : type.Fields())
            if (field.Value->Copy)
                (HoldsLinks(*field.Value) ? plans[index]->Linking : plans[index]->Plain).push_back(&field);
    }
    return *plans[index];
}

}

class TreeCopy
{
public:
    SceneObject& Make(const SceneObject& source)
    {
        SceneObject& copy = Shell(source);
        for (const auto& [from, to] : m_Components)
            CopyFields(*from, *to);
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
            Component& twin = component == source.m_Place ? *copy->m_Place : copy->Attach(component->GetType());
            twin.m_IsOn = component->m_IsOn;
            Pair(*component, twin);
            m_Components.emplace_back(component, &twin);
        }
        copy->m_Children.reserve(source.m_Children.size());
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
        const void* source = dynamic_cast<const void*>(&from);
        void* target = dynamic_cast<void*>(&to);
        for (const Field* field : plan.Plain)
            field->Value->Copy(field->In(target), field->In(source));
        for (const Field* field : plan.Linking)
        {
            field->Value->Copy(field->In(target), field->In(source));
            Relink(*field->Value, field->In(target));
        }
    }

    /// Turns links to copied objects toward the copies.
    void Relink(const ValueType& type, void* value)
    {
        switch (type.Kind)
        {
        case ValueKind::Link:
            if (const Object* object = type.LinkedObject(value); object && object->m_Twin)
                type.LinkTo(value, object->m_Twin);
            break;
        case ValueKind::List:
        case ValueKind::Map:
        case ValueKind::Optional: {
            std::pair context{this, type.Element()};
            type.Walk(value, &context, [](void* data, const void*, void* element) {
                const auto& [self, elementType] = *static_cast<decltype(context)*>(data);
                self->Relink(*elementType, element);
            });
            break;
        }
        case ValueKind::Record:
            for (const Field& field : type.Class->Fields())
                if (HoldsLinks(*field.Value))
                    Relink(*field.Value, field.In(value));
            break;
        case ValueKind::Shared:
            OwnRecord(type, value);
            break;
        default:
            break;
        }
    }

    /// A shared record with links cannot be shared by the copy: it gets one of its own.
    void OwnRecord(const ValueType& type, void* pointer)
    {
        const auto [record, real] = type.Whole(pointer);
        if (!record || !real || !real->CanBeMade())
            return;
        void* own = real->Make();
        for (const Field& field : real->Fields())
            if (field.Value->Copy)
            {
                field.Value->Copy(field.In(own), field.In(record));
                Relink(*field.Value, field.In(own));
            }
        type.Own(pointer, own, *real);
    }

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
    if (copied == Copied::Inactive)
        copy.SetActive(false);
    const WorldPose pose = source.GetPlace().Pose();
    Scenes::Adopt(copy, parent, keep == Keep::WorldPlace ? &pose : nullptr);
    return copy;
}

}
