#include "Engine/Types/Type.h"

#include <cxxabi.h>

namespace Engine
{

namespace
{

struct Fact
{
    const Type* Class;
    std::type_index Kind;
    const void* Value;
};

/// Entries are made before main, in any order, so everything they need is made on first use.
struct Registry
{
    std::vector<Type*> All;
    std::vector<Fact> Facts;
    std::unordered_multimap<std::string_view, const Type*> ByName;
    std::unordered_map<std::type_index, const Type*> ByInfo;
    std::size_t Indexed = 0;
    int LastIndex = 0;
};

Registry& TheRegistry()
{
    static auto* registry = new Registry(); // outlives everything that is destroyed at the end of the process
    return *registry;
}

Registry& Indexed()
{
    Registry& registry = TheRegistry();
    for (; registry.Indexed < registry.All.size(); registry.Indexed++)
    {
        const Type* type = registry.All[registry.Indexed];
        registry.ByName.emplace(type->Name(), type);
        registry.ByInfo.emplace(type->Info(), type);
    }
    return registry;
}

template <class Condition>
const Type* FindNamed(std::string_view name, Condition condition)
{
    const Registry& registry = Indexed();
    for (auto [type, end] = registry.ByName.equal_range(name); type != end; ++type)
        if (condition(*type->second))
            return type->second;
    if (name.find('.') != std::string_view::npos)
        for (const Type* type : registry.All)
            if (name.ends_with(type->Name()) && type->FullName() == name && condition(*type))
                return type;
    return nullptr;
}

}

std::string Type::FullName() const
{
    int status = 0;
    std::unique_ptr<char, void (*)(void*)> text(abi::__cxa_demangle(m_Info->name(), nullptr, nullptr, &status),
                                                std::free);
    std::string name = text ? text.get() : m_Info->name();
    for (std::size_t at = 0; (at = name.find("::", at)) != std::string::npos;)
        name.replace(at, 2, ".");
    return name;
}

void Type::Description::AddBase(const BaseClass& base, bool hasMembers)
{
    if (hasMembers && !base.Class->IsDescribed())
        throw std::logic_error(base.Class->FullName() + " lacks its ENGINE_TYPE");
    Bases.push_back(base);
    if (base.IsVirtual)
        return;
    const Description& inherited = base.Class->Described();
    FormerNames.insert(FormerNames.end(), inherited.FormerNames.begin(), inherited.FormerNames.end());
    for (const Field& field : inherited.Fields)
        Fields.emplace_back(field).Offset += base.Offset;
    for (const Operation& operation : inherited.Operations)
        Operations.emplace_back(operation).Offset += base.Offset;
}

void Type::Description::AddField(const Field& field)
{
    Fields.push_back(field);
}

void Type::Description::AddOperation(const Operation& operation)
{
    Operations.push_back(operation);
}

void Type::Description::AddFormerName(const StoredName& name)
{
    FormerNames.push_back(name);
}

std::shared_ptr<void> Type::MakeShared() const
{
    if (m_MakeShared)
        return m_MakeShared();
    return m_Make ? std::shared_ptr<void>(m_Make(), m_Delete) : nullptr;
}

const Type::Description& Type::Described() const
{
    if (!m_Description)
    {
        auto* description = new Description(); // kept for as long as the process lives, like the type itself
        if (m_Describe)
            m_Describe(*description);
        m_Description = description;
    }
    return *m_Description;
}

std::span<const BaseClass> Type::Bases() const
{
    return Described().Bases;
}

std::span<const Field> Type::Fields() const
{
    return Described().Fields;
}

std::span<const Operation> Type::Operations() const
{
    return Described().Operations;
}

const Field* Type::FindField(std::string_view name) const
{
    // From the end: a derived class's member hides one of its base.
    const auto& fields = Described().Fields;
    const auto found = std::find_if(fields.rbegin(), fields.rend(), [&](const Field& f) { return f.Name == name; });
    if (found != fields.rend())
        return &*found;
    const auto& former = Described().FormerNames;
    const auto old = std::ranges::find(former, name, &StoredName::Stored);
    return old == former.end() || old->Member == name ? nullptr : FindField(old->Member);
}

const Operation* Type::FindOperation(std::string_view name) const
{
    const auto& all = Described().Operations;
    const auto found = std::find_if(all.rbegin(), all.rend(), [&](const Operation& o) { return o.Name == name; });
    return found == all.rend() ? nullptr : &*found;
}

bool Type::Is(const Type& other) const
{
    if (this == &other)
        return true;
    return std::ranges::any_of(Bases(), [&](const BaseClass& base) { return base.Class->Is(other); });
}

void* Type::Upcast(void* object, const Type& base) const
{
    if (this == &base)
        return object;
    for (const BaseClass& direct : Bases())
        if (!direct.IsVirtual)
            if (void* found = direct.Class->Upcast(static_cast<char*>(object) + direct.Offset, base))
                return found;
    return nullptr;
}

int Type::Index() const
{
    if (m_Index < 0)
        m_Index = TheRegistry().LastIndex++;
    return m_Index;
}

void Types::Enter(Type& type, const char* name)
{
    const char* colon = std::strrchr(name, ':');
    type.m_Name = colon ? colon + 1 : name;
    TheRegistry().All.push_back(&type);
}

void Types::Attach(const Type& type, const std::type_info& fact, const void* value)
{
    TheRegistry().Facts.push_back({&type, fact, value});
}

const Type* Types::Named(std::string_view name)
{
    return FindNamed(name, [](const Type&) { return true; });
}

const Type* Types::Named(std::string_view name, const Type& base)
{
    return FindNamed(name, [&](const Type& type) { return type.Is(base); });
}

const Type* Types::Of(const std::type_info& info)
{
    const Registry& registry = Indexed();
    const auto found = registry.ByInfo.find(info);
    return found == registry.ByInfo.end() ? nullptr : found->second;
}

std::vector<const Type*> Types::DerivedFrom(const Type& base)
{
    std::vector<const Type*> result;
    for (const Type* type : TheRegistry().All)
        if (type->CanBeMade() && type->Is(base))
            result.push_back(type);
    std::ranges::stable_sort(result, {}, &Type::Name);
    return result;
}

std::span<const Type* const> Types::All()
{
    return TheRegistry().All;
}

const void* Types::FactOf(const Type& type, const std::type_info& fact)
{
    for (const Fact& entry : TheRegistry().Facts)
        if (entry.Class == &type && entry.Kind == fact)
            return entry.Value;
    for (const BaseClass& base : type.Bases())
        if (const void* found = FactOf(*base.Class, fact))
            return found;
    return nullptr;
}

std::vector<const Type*> Types::WithFact(const std::type_info& fact)
{
    std::vector<const Type*> result;
    for (const Type* type : TheRegistry().All)
        if (FactOf(*type, fact))
            result.push_back(type);
    std::ranges::stable_sort(result, {}, &Type::Name);
    return result;
}

}
