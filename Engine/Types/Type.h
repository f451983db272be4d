#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

namespace Engine
{

class Object;
class Type;
struct ValueType;

/// A class may give the spelling that stored data use for members whose names C++ has taken or forbids:
/// `static constexpr StoredName StoredNames[] = {{"Default", "_Default"}};`
/// FormerNames, written the same way, are what data from earlier versions call them: accepted when reading.
struct StoredName
{
    std::string_view Member;
    std::string_view Stored;
};

/// A described member: where it lies in an object and what it holds.
struct Field
{
    std::string_view Name; // as stored data and content spell it
    const ValueType* Value;
    std::ptrdiff_t Offset; // from the object's beginning, also for members of base classes
    const Type* Declarer;

    void* In(void* object) const { return static_cast<char*>(object) + Offset; }
    const void* In(const void* object) const { return static_cast<const char*>(object) + Offset; }
};

/// A described public operation with at most one argument: content binds events to it.
struct Operation
{
    std::string_view Name;
    const ValueType* Argument; // none: takes nothing
    void (*Call)(void* object, const void* argument);
    std::ptrdiff_t Offset; // of the declaring class in the object
};

/// A direct base class.
struct BaseClass
{
    const Type* Class;
    std::ptrdiff_t Offset;
    bool IsVirtual; // interfaces that interfaces extend: no fields are read through them
};

/// What is known of a class at run time. There is one object for each class, so types are compared and kept by address.
/// `ENGINE_TYPE` (Engine/Types/Describe.h) enters the description; a class without one has no name, fields or
/// instances, but can still be asked for and compared.
class Type
{
public:
    constexpr explicit Type(const std::type_info& info) : m_Info(&info) {}
    Type(const Type&) = delete;

    /// "SettingsPopup": reaches saved data, so it is the name in the source, never the compiler's.
    std::string_view Name() const { return m_Name; }
    /// With its namespaces: "Vardun.SettingsPopup".
    std::string FullName() const;
    const std::type_info& Info() const { return *m_Info; }

    /// This class or one that derives from it.
    bool Is(const Type& other) const;
    std::span<const BaseClass> Bases() const;

    /// Base classes first, each in declared order.
    std::span<const Field> Fields() const;
    /// By its present name, else by a former one.
    const Field* FindField(std::string_view name) const;
    std::span<const Operation> Operations() const;
    const Operation* FindOperation(std::string_view name) const;

    /// A default instance; none for abstract classes and those without a default constructor.
    void* Make() const { return m_Make ? m_Make() : nullptr; }
    void Delete(void* object) const { m_Delete(object); }
    std::shared_ptr<void> MakeShared() const;
    bool CanBeMade() const { return m_Make != nullptr; }
    /// The same for scene objects and components; none for other classes.
    Object* MakeObject() const { return m_MakeObject ? m_MakeObject() : nullptr; }

    /// False when it was never entered, so that nothing is known of its members.
    bool IsDescribed() const { return m_Describe != nullptr; }

    /// Classes with `std::string Text() const` and `static std::optional<T> Parse(std::string_view)` can be given as
    /// text wherever a value is read. Without described members they are written so, too.
    bool HasText() const { return m_ToText != nullptr; }
    std::string ToText(const void* value) const { return m_ToText(value); }
    bool FromText(std::string_view text, void* value) const { return m_FromText && m_FromText(text, value); }

    /// The address of the base within the object, none when it is no base.
    void* Upcast(void* object, const Type& base) const;

    /// A small number for tables by type.
    int Index() const;
    /// Which of a component's hooks the class has made its own (see Component).
    std::uint32_t Hooks() const { return m_Hooks; }

private:
    friend class Types;

    struct Description
    {
        std::vector<BaseClass> Bases;
        std::vector<Field> Fields;
        std::vector<Operation> Operations;
        std::vector<StoredName> FormerNames; // of fields

        /// With its fields, operations and former names, unless it is virtual.
        void AddBase(const BaseClass& base, bool hasMembers);
        void AddField(const Field& field);
        void AddOperation(const Operation& operation);
        void AddFormerName(const StoredName& name);
    };

    const Description& Described() const;

    const std::type_info* m_Info;
    std::string_view m_Name;
    void* (*m_Make)() = nullptr;
    std::shared_ptr<void> (*m_MakeShared)() = nullptr; // only of classes that hand out shared pointers to themselves
    Object* (*m_MakeObject)() = nullptr;
    void (*m_Delete)(void*) = nullptr;
    void (*m_Describe)(Description&) = nullptr;
    std::string (*m_ToText)(const void*) = nullptr;
    bool (*m_FromText)(std::string_view, void*) = nullptr;
    std::uint32_t m_Hooks = 0;
    mutable int m_Index = -1;
    mutable const Description* m_Description = nullptr;

    template <class T>
    friend struct TypeEntry;
    template <class T>
    friend struct DescribeClass;
};

namespace Detail
{

template <class T>
inline constinit Type TypeStorage{typeid(T)};

template <class T, class As = void>
As* NewOf()
{
    return new T();
}

template <class T>
void DeleteOf(void* value)
{
    delete static_cast<T*>(value);
}

}

template <class T>
const Type& TypeOf()
{
    return Detail::TypeStorage<std::remove_cv_t<T>>;
}

/// All classes that were entered by name.
class Types
{
public:
    /// By short name, or by full name where two namespaces share one.
    static const Type* Named(std::string_view name);
    /// The same among the classes that derive from a base.
    static const Type* Named(std::string_view name, const Type& base);
    /// The type of a polymorphic object as it really is; none when its class was not entered.
    static const Type* Of(const std::type_info& info);
    /// Every entered class that derives from the given one (itself included when it can be made), ordered by name.
    static std::vector<const Type*> DerivedFrom(const Type& base);
    static std::span<const Type* const> All();

    /// Facts are constants attached to a class with `ENGINE_FACT`.
    static const void* FactOf(const Type& type, const std::type_info& fact);
    static std::vector<const Type*> WithFact(const std::type_info& fact);

private:
    template <class T>
    friend struct TypeEntry;
    template <class F>
    friend struct FactEntry;

    static void Enter(Type& type, const char* name);
    static void Attach(const Type& type, const std::type_info& fact, const void* value);
};

/// The fact of a kind that stands at the class itself or at its nearest base.
template <class F>
const F* FactOf(const Type& type)
{
    return static_cast<const F*>(Types::FactOf(type, typeid(F)));
}

template <class T>
const Type* TypeOfObject(const T& object)
{
    return Types::Of(typeid(object));
}

}
