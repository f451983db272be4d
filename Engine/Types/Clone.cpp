/*
 * Replaces the shared records inside a copied value by copies of their own. DetachValue descends
 * by kind, and DetachPointer copies each record once, remembering it in m_Copies by the address of
 * the original. Weak pointers are only collected in m_Weak on the way and redirected when the walk
 * of Detach ends. CloneWholeAsset sends all fields through one GraphCopy, so a record shared by
 * two fields is shared in the new asset as well.
 */
#include "Engine/Types/Clone.h"

#include "Engine/Content/Asset.h"

namespace Engine
{

// A weak pointer whose target was not copied keeps pointing to the original.
void GraphCopy::Detach(void* value, const ValueType& type)
{
    DetachValue(value, type);
    for (const auto& [pointer, pointerType] : std::exchange(m_Weak, {}))
        if (const auto found = m_Copies.find(pointerType->Whole(pointer).Address); found != m_Copies.end())
            pointerType->Hold(pointer, found->second.Object, *found->second.Class);
}

void GraphCopy::DetachValue(void* value, const ValueType& type)
{
    switch (type.Kind)
    {
    case ValueKind::Link:
        Relink(value, type);
        break;
    case ValueKind::List:
    case ValueKind::Map:
    case ValueKind::Optional: {
        std::pair context{this, &type.Element()};
        // Asked once for the whole container, as its elements have one type.
        if (HasParts(*context.second))
            type.Walk(value, &context, [](void* data, const void*, void* element) {
                const auto& [self, elementType] = *static_cast<decltype(context)*>(data);
                self->DetachValue(element, *elementType);
            });
        break;
    }
    case ValueKind::Record:
        for (const Field& field : type.Class->Fields())
            if (HasParts(*field.Value))
                DetachValue(field.In(value), *field.Value);
        break;
    case ValueKind::Shared:
        DetachPointer(value, type);
        break;
    case ValueKind::Weak:
        m_Weak.emplace_back(value, &type);
        break;
    default:
        break;
    }
}

void GraphCopy::DetachPointer(void* pointer, const ValueType& type)
{
    const auto [original, real] = type.Whole(pointer);
    if (!original || !real || !real->CanBeMade() || !IsPart(*real))
        return;
    const auto [entry, isNew] = m_Copies.try_emplace(original, Copy{nullptr, real});
    if (!isNew)
        return type.Hold(pointer, entry->second.Object, *real);
    // The copy is entered before its fields are walked, which ends cycles: if A leads to B and B
    // back to A, the second visit to A finds this entry.
    const std::shared_ptr<void> copy = entry->second.Object = real->MakeShared();
    for (const Field& field : real->Fields())
        if (field.Value->Copy)
        {
            field.Value->Copy(field.In(copy.get()), field.In(original));
            DetachValue(field.In(copy.get()), *field.Value);
        }
    // The pointer is changed last because until now it still helps to keep the original alive
    // while its fields are read. The local copy is used since the recursion may have grown the map
    // and invalidated the iterator.
    type.Hold(pointer, copy, *real);
}

std::unique_ptr<Asset> CloneWholeAsset(const Asset& asset)
{
    const Type* type = TypeOfObject(asset);
    if (!type || !type->CanBeMade())
        throw std::logic_error("The asset " + asset.Name() + " is of a class that cannot be made");
    void* whole = type->Make();
    std::unique_ptr<Asset> copy(static_cast<Asset*>(type->Upcast(whole, TypeOf<Asset>())));
    GraphCopy parts;
    // Field offsets count from the start of the whole object, which need not be where its Asset
    // part lies.
    const void* original = dynamic_cast<const void*>(&asset);
    for (const Field& field : type->Fields())
        if (field.Value->Copy)
        {
            field.Value->Copy(field.In(whole), field.In(original));
            parts.Detach(field.In(whole), *field.Value);
        }
    copy->SetName(asset.Name());
    copy->FieldsReady();
    return copy;
}

}
