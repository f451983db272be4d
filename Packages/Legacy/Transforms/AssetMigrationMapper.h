#pragma once

#include <deque>
#include <functional>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/ValueType.h"

namespace Orlamet
{

class TransformAnimator;
class TransformAnimatorUltimate;

/// Members by a path of their names: "GlobalTimeSettings.EaseCurve". Throws std::invalid_argument when there is no such
/// member, or when it holds something else than a T.
class ExpressionsExtenstions
{
public:
    template <class T, class Whole>
    static const T& GetPropertyValue(const Whole& object, std::string_view propertyPath)
    {
        return *static_cast<T*>(Find(const_cast<Whole*>(&object), Engine::TypeOf<Whole>(), propertyPath, typeid(T)));
    }
    template <class T, class Whole>
    static void SetPropertyValue(Whole& object, std::string_view propertyPath, T value)
    {
        *static_cast<T*>(Find(&object, Engine::TypeOf<Whole>(), propertyPath, typeid(T))) = std::move(value);
    }

private:
    static void* Find(void* object, const Engine::Type& type, std::string_view path, const std::type_info& wanted);
};

/// Which value of an older component goes into which member of its successor.
template <class FromT, class ToT>
class AssetMigrationRule
{
public:
    template <class T>
    AssetMigrationRule& From(T FromT::* member)
    {
        m_FromMember = [member](const FromT& from, ToT& to, std::string_view path) {
            ExpressionsExtenstions::SetPropertyValue(to, path, from.*member);
        };
        return *this;
    }
    AssetMigrationRule& To(std::string propertyPath)
    {
        m_ToMember = std::move(propertyPath);
        return *this;
    }
    void Apply(const FromT& from, ToT& to) const { m_FromMember(from, to, m_ToMember); }

private:
    std::function<void(const FromT&, ToT&, std::string_view)> m_FromMember;
    std::string m_ToMember;
};

/// All rules for one pair of components. A class that derives from it makes them in its constructor.
template <class FromT, class ToT>
class AssetMigrationMapper
{
public:
    std::deque<AssetMigrationRule<FromT, ToT>> Rules;

    void Apply(const FromT& from, ToT& to) const
    {
        for (const auto& rule : Rules)
            rule.Apply(from, to);
    }

protected:
    AssetMigrationRule<FromT, ToT>& CreateMap() { return Rules.emplace_back(); }
};

class TransofmAnimatorMapper final : public AssetMigrationMapper<TransformAnimator, TransformAnimatorUltimate>
{
public:
    TransofmAnimatorMapper();
};

struct ObjectField
{
    Engine::Ref<Engine::SceneObject> Target;
    std::string Field;

    BOOST_DESCRIBE_CLASS(ObjectField, (), (Target, Field), (), ())
};

/// An object whose component is gone, and the members that referred to it.
struct MissingComponent
{
    Engine::Ref<Engine::SceneObject> MissingIn;
    std::vector<ObjectField> Fields;

    BOOST_DESCRIBE_CLASS(MissingComponent, (), (MissingIn, Fields), (), ())
};

/// What a migration has left to be mended by hand.
class MissingComponents : public Engine::Component
{
public:
    std::vector<MissingComponent> Missings;

private:
    BOOST_DESCRIBE_CLASS(MissingComponents, (Engine::Component), (Missings), (), ())
};

}
