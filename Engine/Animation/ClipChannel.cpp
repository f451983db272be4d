/*
 * Gives clips access to values of live objects by name. A plain name is looked up in a table of
 * kinds, each with functions that find the target, read it and write it; a name with a dot means a
 * component and one of its fields, or its switch. Find settles this once and keeps the target with
 * either the kind or the field, and Get and Set then go straight there. Numbers, switches and
 * colours all travel in the four numbers of a ChannelValue, pictures in its pointer. Get and Set
 * need a target that still lives, which callers check with IsThere.
 */
#include "Engine/Animation/ClipChannel.h"

#include "Engine/Content/ContentReader.h"
#include "Engine/Drawing/SpriteView.h"
#include "Engine/Numbers/Colour.h"
#include "Engine/Types/ValueType.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"

namespace Engine
{

namespace
{

// A single number travels in x; the other three stay 0, so that comparing two values works.
ChannelValue Number(float value)
{
    return {glm::vec4(value, 0.0f, 0.0f, 0.0f)};
}

Object* PlaceOf(SceneObject& object)
{
    return &object.GetPlace();
}

// Null for an object whose place is not a UIPlace, so that Width and Height are then not found at
// all.
Object* UIPlaceOf(SceneObject& object)
{
    return dynamic_cast<UIPlace*>(&object.GetPlace());
}

template <class T>
Object* PartOf(SceneObject& object)
{
    return object.Get<T>();
}

template <int Axis>
ChannelValue PositionOf(const Object& target)
{
    // On a UIPlace, X and Y count from the anchors. Z has no anchored counterpart and is the local
    // position everywhere.
    if constexpr (Axis < 2)
        if (const auto* place = dynamic_cast<const UIPlace*>(&target))
            return Number(place->AnchoredPosition()[Axis]);
    return Number(static_cast<const Place&>(target).LocalPosition()[Axis]);
}

template <int Axis>
void SetPosition(Object& target, const ChannelValue& value)
{
    // Must choose the same way as PositionOf, or a value that was read and written back would move
    // the object.
    if constexpr (Axis < 2)
        if (auto* place = dynamic_cast<UIPlace*>(&target))
        {
            // Reads the whole position and replaces one axis, so that separate tracks for X and Y
            // do not undo each other.
            glm::vec2 position = place->AnchoredPosition();
            position[Axis] = value.Numbers.x;
            return place->SetAnchoredPosition(position);
        }
    auto& place = static_cast<Place&>(target);
    glm::vec3 position = place.LocalPosition();
    position[Axis] = value.Numbers.x;
    place.SetLocalPosition(position);
}

template <int Axis>
ChannelValue ScaleAlong(const Object& target)
{
    return Number(static_cast<const Place&>(target).LocalScale()[Axis]);
}

template <int Axis>
void SetScale(Object& target, const ChannelValue& value)
{
    auto& place = static_cast<Place&>(target);
    glm::vec3 scale = place.LocalScale();
    scale[Axis] = value.Numbers.x;
    place.SetLocalScale(scale);
}

template <int Axis>
ChannelValue SizeOf(const Object& target)
{
    return Number(static_cast<const UIPlace&>(target).Size()[Axis]);
}

template <int Axis>
void SetSize(Object& target, const ChannelValue& value)
{
    static_cast<UIPlace&>(target).ResizeAlong(Axis, value.Numbers.x);
}

// A FadeGroup goes before a drawable on the same object; only without one does the clip change the
// drawable's own alpha. Null if there is neither.
Object* FadingOf(SceneObject& object)
{
    if (auto* group = object.Get<FadeGroup>())
        return group;
    return object.Get<Drawable>();
}

ChannelValue AlphaOf(const Object& target)
{
    // The target may be either of the two that FadingOf returns, so its type is tested again here.
    const auto* group = dynamic_cast<const FadeGroup*>(&target);
    return Number(group ? group->Alpha() : static_cast<const Drawable&>(target).Tint().A);
}

void SetAlpha(Object& target, const ChannelValue& value)
{
    if (auto* group = dynamic_cast<FadeGroup*>(&target))
        group->SetAlpha(value.Numbers.x);
    else
        static_cast<Drawable&>(target).SetAlpha(value.Numbers.x);
}

ChannelValue ColourOf(const Object& target)
{
    const Colour& tint = static_cast<const Drawable&>(target).Tint();
    return {glm::vec4(tint.R, tint.G, tint.B, tint.A)};
}

void SetColour(Object& target, const ChannelValue& value)
{
    const glm::vec4& tint = value.Numbers;
    static_cast<Drawable&>(target).SetTint({tint.x, tint.y, tint.z, tint.w});
}

// The first of Image, Icon and SpriteView that the object has. PictureOf and SetPicture rely on it
// being one of these three, as they cast to SpriteView once the other two are ruled out.
Object* PicturedOf(SceneObject& object)
{
    if (auto* image = object.Get<Image>())
        return image;
    if (auto* icon = object.Get<Icon>())
        return icon;
    return object.Get<SpriteView>();
}

ChannelValue PictureOf(const Object& target)
{
    if (const auto* image = dynamic_cast<const Image*>(&target))
        return {{}, image->Picture()};
    if (const auto* icon = dynamic_cast<const Icon*>(&target))
        return {{}, icon->Picture()};
    return {{}, static_cast<const SpriteView&>(target).Picture()};
}

void SetPicture(Object& target, const ChannelValue& value)
{
    if (auto* image = dynamic_cast<Image*>(&target))
        image->SetPicture(value.Picture);
    else if (auto* icon = dynamic_cast<Icon*>(&target))
        icon->SetPicture(value.Picture);
    else
        static_cast<SpriteView&>(target).SetPicture(value.Picture);
}

// Each row holds the name, then how to find the target, read it and write it. The readers and
// writers cast without a check, so they may only be given what the same row's first function
// returned. "Scale" reads the X axis alone: an object scaled by 2 and 3 gives 2.
const ClipChannel::Kind Kinds[] = {
    {"X", &PlaceOf, &PositionOf<0>, &SetPosition<0>},
    {"Y", &PlaceOf, &PositionOf<1>, &SetPosition<1>},
    {"Z", &PlaceOf, &PositionOf<2>, &SetPosition<2>},
    {"Turn", &PlaceOf, [](const Object& target) { return Number(static_cast<const Place&>(target).LocalTurn()); },
     [](Object& target, const ChannelValue& value) { static_cast<Place&>(target).SetLocalTurn(value.Numbers.x); }},
    {"Scale", &PlaceOf, &ScaleAlong<0>,
     [](Object& target, const ChannelValue& value) { static_cast<Place&>(target).SetLocalScale(value.Numbers.x); }},
    {"ScaleX", &PlaceOf, &ScaleAlong<0>, &SetScale<0>},
    {"ScaleY", &PlaceOf, &ScaleAlong<1>, &SetScale<1>},
    {"Width", &UIPlaceOf, &SizeOf<0>, &SetSize<0>},
    {"Height", &UIPlaceOf, &SizeOf<1>, &SetSize<1>},
    {"Alpha", &FadingOf, &AlphaOf, &SetAlpha},
    {"Colour", &PartOf<Drawable>, &ColourOf, &SetColour},
    {"Fill", &PartOf<Image>,
     [](const Object& target) { return Number(static_cast<const Image&>(target).FillAmount()); },
     [](Object& target, const ChannelValue& value) { static_cast<Image&>(target).SetFillAmount(value.Numbers.x); }},
    {"Picture", &PicturedOf, &PictureOf, &SetPicture},
    {"Active", [](SceneObject& object) -> Object* { return &object; },
     [](const Object& target) { return Number(static_cast<const SceneObject&>(target).IsActive()); },
     [](Object& target, const ChannelValue& value) {
         // A fade can pass values in between: 0.4 is off, 0.6 is on, and exactly 0.5 is still off.
         static_cast<SceneObject&>(target).SetActive(value.Numbers.x > 0.5f);
     }},
};

// Stands outside the table because it has no way to find a target: ClipChannel::Find has already
// chosen the component when it takes this one.
const ClipChannel::Kind ComponentSwitch{
    "On", nullptr, [](const Object& target) { return Number(static_cast<const Component&>(target).IsOn()); },
    [](Object& target, const ChannelValue& value) { static_cast<Component&>(target).SetOn(value.Numbers.x > 0.5f); }};

bool IsColour(const ValueType& type)
{
    return type.Kind == ValueKind::Record && type.Class == &TypeOf<Colour>();
}

// Other kinds of field are refused by Find, which lets Get and Set treat whatever is no number and
// no switch as a colour.
bool CanMove(const ValueType& type)
{
    return type.Kind == ValueKind::Real || type.Kind == ValueKind::Integer || type.Kind == ValueKind::Bool ||
           IsColour(type);
}

}

std::optional<ClipChannel> ClipChannel::Find(SceneObject& object, std::string_view name)
{
    ClipChannel channel;
    // "Dissolve.Progress" is split at the first dot into the type "Dissolve" and the part
    // "Progress".
    const std::size_t dot = name.find('.');
    if (dot == std::string_view::npos)
    {
        const auto* kind = std::ranges::find(Kinds, name, &Kind::Name);
        if (kind == std::end(Kinds))
            return std::nullopt;
        channel.m_Kind = kind;
        // May be null, if the object has no such part; the last line of this method then returns
        // none.
        channel.m_Target = kind->Find(object);
    }
    else if (const Type* type = Types::Named(name.substr(0, dot)))
    {
        for (Component* component : object.Components())
            if (component->GetType().Is(*type))
            {
                const std::string_view part = name.substr(dot + 1);
                channel.m_Target = component;
                // Tested before the fields, so a field called "On" cannot be reached by a clip.
                if (part == ComponentSwitch.Name)
                    channel.m_Kind = &ComponentSwitch;
                else
                    channel.m_Field = ContentReader::FieldCalled(component->GetType(), part);
                // Refuses a field of a kind that clips cannot move, and a part that is neither a
                // field nor the switch.
                if (channel.m_Field ? !CanMove(*channel.m_Field->Value) : !channel.m_Kind)
                    return std::nullopt;
                // Only the first component of that type counts, even if the object has several.
                break;
            }
    }
    return channel.m_Target ? std::optional(channel) : std::nullopt;
}

ChannelValue ClipChannel::Get() const
{
    if (m_Kind)
        return m_Kind->Get(*m_Target);
    // The field was looked up in the component's actual type, so it is applied to the start of the
    // whole object. The cast to void finds that; the Object part may lie elsewhere in it.
    const void* value = m_Field->In(dynamic_cast<const void*>(m_Target.Get()));
    const ValueType& type = *m_Field->Value;
    // Real covers both float and double, told apart by their size.
    if (type.Kind == ValueKind::Real)
        return Number(type.Size == sizeof(double) ? static_cast<float>(*static_cast<const double*>(value))
                                                  : *static_cast<const float*>(value));
    if (type.Kind == ValueKind::Integer)
        return Number(static_cast<float>(WholeNumberIn(value, type)));
    if (type.Kind == ValueKind::Bool)
        return Number(*static_cast<const bool*>(value));
    const auto& colour = *static_cast<const Colour*>(value);
    return {glm::vec4(colour.R, colour.G, colour.B, colour.A)};
}

void ClipChannel::Set(const ChannelValue& channelValue) const
{
    if (m_Kind)
        return m_Kind->Set(*m_Target, channelValue);
    void* value = m_Field->In(dynamic_cast<void*>(m_Target.Get()));
    const ValueType& type = *m_Field->Value;
    const glm::vec4& numbers = channelValue.Numbers;
    // The double has to be ruled out first, since writing a float into it would fill only half of
    // its bytes.
    if (type.Kind == ValueKind::Real && type.Size == sizeof(double))
        *static_cast<double*>(value) = numbers.x;
    else if (type.Kind == ValueKind::Real)
        *static_cast<float*>(value) = numbers.x;
    else if (type.Kind == ValueKind::Integer)
        SetWholeNumber(value, type, static_cast<std::int64_t>(std::round(numbers.x)));
    else if (type.Kind == ValueKind::Bool)
        *static_cast<bool*>(value) = numbers.x > 0.5f;
    else
        *static_cast<Colour*>(value) = {numbers.x, numbers.y, numbers.z, numbers.w};
    // The field was written directly, past any setter, so a drawable has to be told that something
    // changed.
    if (auto* drawable = dynamic_cast<Drawable*>(m_Target.Get()))
        drawable->Refresh();
}

}
