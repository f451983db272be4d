#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Objects/Place.h"

namespace Engine::Detail
{

/// What comes on top of a place: a way, turns in degrees, more size.
struct Addition
{
    glm::vec3 Move{0.0f};
    glm::vec3 Turn{0.0f};
    glm::vec3 Growth{0.0f};
};

/// Adds to a place only while the frame is laid out and drawn, so that it never disturbs those who read or move it.
class PlaceChange : public Change
{
public:
    PlaceChange(Place& place, bool stays);
    /// What stays is added for good.
    ~PlaceChange() override;

    void Show(float share) final { m_Now = At(share); }

protected:
    virtual Addition At(float share) const = 0;

private:
    friend struct PlaceChangeSteps;

    struct Spot
    {
        glm::vec3 Position;
        glm::quat Rotation;
        glm::vec3 Scale;
    };

    void Add();
    void TakeAway();

    Ref<Place> m_Place;
    Addition m_Now;
    std::optional<Spot> m_Rest; // while it is added
    glm::vec3 m_Shown{0.0f};
    bool m_Stays;
};

template <class Function>
Tween AddTo(Place& place, float seconds, bool stays, Function at)
{
    class Adding final : public PlaceChange
    {
    public:
        Adding(Place& place, bool stays, Function at) : PlaceChange(place, stays), m_At(std::move(at)) {}

    private:
        Addition At(float share) const override { return m_At(share); }

        Function m_At;
    };
    return Tween(std::make_unique<Adding>(place, stays, std::move(at)), seconds, &place);
}

}
