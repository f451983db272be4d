#pragma once

#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "Packages/Services/AnyObject.h"

namespace Orlamet
{

/// Finds objects by the classes and interfaces they have:
///     context.ServiceLocator().Get(m_ChestService);
///     Guard::ThrowIfNull(m_ChestService);
/// Look-ups never fail: what is missing is none. They take a few nanoseconds, so nobody needs to keep a list of their
/// own.
class ILocator
{
public:
    virtual ~ILocator() = default;

    /// Nothing is taken out again, and the same object may be entered twice; but scene objects and components are not
    /// found any more once they are destroyed.
    virtual void Register(AnyObject dependency, std::string name = {}) = 0;
    void Register(const std::vector<AnyObject>& dependencies)
    {
        for (const AnyObject& dependency : dependencies)
            Register(dependency);
    }

    template <class T>
    bool Has() const
    {
        return Get<T>() != nullptr;
    }
    /// The one that was registered first.
    template <class T>
    T* Get() const
    {
        for (const Found& found : Find(QueryFor<T>()))
            if (!found.Source->Object.IsGone())
                return static_cast<T*>(found.Object);
        return nullptr;
    }
    template <class T>
    void Get(T*& dependency) const
    {
        dependency = Get<T>();
    }
    /// The first one of that name; without a name, the first that has none.
    template <class T>
    T* Get(std::string_view name) const
    {
        for (const Found& found : Find(QueryFor<T>()))
            if (!found.Source->Object.IsGone() && found.Source->Name == name)
                return static_cast<T*>(found.Object);
        return nullptr;
    }
    /// All, in the order of their registration.
    template <class T>
    std::vector<T*> GetAll() const
    {
        std::vector<T*> all;
        for (const Found& found : Find(QueryFor<T>()))
            if (!found.Source->Object.IsGone())
                all.push_back(static_cast<T*>(found.Object));
        return all;
    }

protected:
    struct Registration
    {
        AnyObject Object;
        std::string Name;
    };
    struct Found
    {
        void* Object; // as the class that was asked for
        const Registration* Source;
    };
    struct Query
    {
        int Index; // counts the classes that were ever asked for
        const std::type_info& Class;
        void* (*Cast)(const AnyObject&);
    };

    virtual const std::vector<Found>& Find(const Query& query) const = 0;

private:
    template <class T>
    static const Query& QueryFor()
    {
        using Own = std::remove_const_t<T>;
        static const Query query{NextIndex(), typeid(Own),
                                 [](const AnyObject& object) -> void* { return object.As<Own>(); }};
        return query;
    }
    static int NextIndex();
};

}
