#pragma once

#include <memory>
#include <unordered_map>

#include "Engine/Types/ValueType.h"

namespace Engine
{

/// Makes a value that was copied member by member independent of its original: the shared records it points to are
/// copied, too, each once, so that shared and circular references lead to the same places in the copy.
class GraphCopy
{
public:
    virtual ~GraphCopy() = default;
    void Detach(void* value, const ValueType& type);

protected:
    /// Whether there may be anything to detach in values of a type.
    virtual bool HasParts(const ValueType& type) const { return true; }
    /// Whether a shared record is copied; else the copy shares it with the original.
    virtual bool IsPart(const Type& shared) const { return true; }
    virtual void Relink(void* link, const ValueType& type) {}

private:
    void DetachValue(void* value, const ValueType& type);
    void DetachPointer(void* pointer, const ValueType& type);

    struct Copy
    {
        std::shared_ptr<void> Object;
        const Type* Class;
    };
    std::unordered_map<const void*, Copy> m_Copies;
    std::vector<std::pair<void*, const ValueType*>> m_Weak; // they follow what others have copied
};

/// A copy of a record or of what a shared pointer leads to, with everything reachable. Assets and scene objects are not
/// copied.
template <class T>
T CloneGraph(const T& value)
{
    T copy = value;
    GraphCopy().Detach(&copy, ValueTypeOf<T>());
    return copy;
}

class Asset;
std::unique_ptr<Asset> CloneWholeAsset(const Asset& asset);

/// The described fields of an asset, in a new one of its true class that nobody else knows. Assets it refers to are
/// shared.
template <class T>
std::unique_ptr<T> CloneAsset(const T& asset)
{
    return std::unique_ptr<T>(dynamic_cast<T*>(CloneWholeAsset(asset).release()));
}

}
