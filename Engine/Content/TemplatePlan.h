#pragma once

#include <deque>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>

#include "Engine/Types/JsonValue.h"
#include "Engine/Types/Type.h"

namespace Engine
{

class Component;
class ContentStore;
class SceneObject;
struct ObjectPlan;

/// Where something was written: references in it start at the object that the file describes.
struct WrittenIn
{
    std::string File;
    ObjectPlan* Root;
};

/// One of the places that say something about a thing: a used template, then a style, then the file itself. Later ones
/// change what earlier ones said.
struct PlanLayer
{
    const JsonValue* Json;
    const WrittenIn* Source;
};

enum class UIAnchor
{
    Centre,
    Center = Centre,
    TopLeft,
    Top,
    TopRight,
    Left,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
    StretchTop,
    StretchMiddle,
    StretchBottom,
    StretchLeft,
    StretchCentre,
    StretchCenter = StretchCentre,
    StretchRight,
    Fill
};

BOOST_DESCRIBE_ENUM(UIAnchor, Centre, Center, TopLeft, Top, TopRight, Left, Right, BottomLeft, Bottom, BottomRight,
                    StretchTop, StretchMiddle, StretchBottom, StretchLeft, StretchCentre, StretchCenter, StretchRight,
                    Fill)

/// The short form of a UIPlace.
struct PlaceForm
{
    UIAnchor Anchor = UIAnchor::Centre;
    glm::vec2 At{0.0f};
    glm::vec2 Size{100.0f};
    std::optional<glm::vec2> Pivot; // none: the anchor's own corner or edge
    glm::vec4 Inset{0.0f};          // left, bottom, right, top; where it is stretched

    BOOST_DESCRIBE_CLASS(PlaceForm, (), (Anchor, At, Size, Pivot, Inset), (), ())
};

struct PartPlan
{
    const Type* Class;
    std::vector<PlanLayer> Layers;
    Component* Made = nullptr;
    std::vector<const Field*> Given;
};

/// An object as all layers together describe it.
struct ObjectPlan
{
    std::string Name;
    ObjectPlan* Parent = nullptr;
    std::string Tag;
    int Layer = 0;
    bool IsActive = true;

    std::optional<PlaceForm> OnCanvas;
    std::optional<glm::vec3> At;
    std::optional<float> Turn;
    std::optional<glm::vec3> Scale;

    std::vector<PartPlan> Parts;
    std::vector<std::pair<std::string, PlanLayer>> Events;
    std::vector<std::unique_ptr<ObjectPlan>> Children;
    SceneObject* Made = nullptr;

    /// "Panel/Title" below another object.
    std::string PathBelow(const ObjectPlan& root) const;
    ObjectPlan* Find(std::string_view path);
};

/// Lays a template, what it uses and its styles over each other.
class TemplatePlan
{
public:
    TemplatePlan(ContentStore& store, const std::string& path);

    ObjectPlan Root;

private:
    void LayTemplate(ObjectPlan& object, const std::string& path);
    void Lay(ObjectPlan& object, const PlanLayer& layer);
    /// A component or another key. `inherited` components were there before this layer.
    void LayEntry(ObjectPlan& object, const std::string& key, const PlanLayer& layer, std::size_t inherited);
    /// "Panel/Title:Label" is the entry "Label" of a child that is there already.
    void LayBelow(ObjectPlan& object, const std::string& path, const std::string& key, const PlanLayer& layer);
    void LayKey(ObjectPlan& object, const std::string& key, const PlanLayer& layer);
    void ReadLayerName(ObjectPlan& object, const PlanLayer& layer);
    void LayParts(ObjectPlan& object, const std::string& name, const PlanLayer& layer, std::size_t inherited);
    void LayChildren(ObjectPlan& object, const PlanLayer& layer);

    template <class T>
    void ReadKey(const ObjectPlan& object, const std::string& key, const PlanLayer& layer, T& value);
    void Report(const ObjectPlan& object, const WrittenIn& source, const std::string& what);

    ContentStore& m_Store;
    std::deque<WrittenIn> m_Sources;
    std::vector<std::string> m_Using; // the templates under way, to find circles
};

}
