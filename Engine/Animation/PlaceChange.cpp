/*
 * Puts the additions of the living PlaceChanges onto their places in the Layout stage and takes
 * them off in the End stage. Changes enter and leave a global list as they are made and destroyed.
 */
#include "Engine/Animation/PlaceChange.h"

#include "Engine/Objects/Frames.h"

namespace Engine::Detail
{

namespace
{
std::vector<PlaceChange*> g_Changes;
}

struct PlaceChangeSteps
{
    static void AddAll()
    {
        for (PlaceChange* change : g_Changes)
            change->Add();
    }
    static void TakeAllAway()
    {
        // Backwards, because each rest includes the changes added before it. Growths of 1 and 2 on
        // a scale of 1 remember 1 and 2; forwards, the scale would end at 2.
        for (std::size_t i = g_Changes.size(); i-- > 0;)
            g_Changes[i]->TakeAway();
    }

    FrameStep Before{Frames::Stage::Layout, &AddAll};
    FrameStep After{Frames::Stage::End, &TakeAllAway};
};

namespace
{
const PlaceChangeSteps g_Steps;
}

PlaceChange::PlaceChange(Place& place, bool stays) : m_Place(&place), m_Stays(stays)
{
    g_Changes.push_back(this);
}

PlaceChange::~PlaceChange()
{
    // Off the list first, so what stays is not taken away again.
    std::erase(g_Changes, this);
    if (m_Stays)
        Add();
}

void PlaceChange::Add()
{
    Place* place = m_Place.Get();
    if (!place)
        return;
    m_Rest = {place->LocalPosition(), place->LocalRotation(), place->LocalScale()};
    if (m_Now.Move != glm::vec3(0.0f))
        place->SetLocalPosition(m_Rest->Position + m_Now.Move);
    m_Shown = place->LocalPosition();
    if (m_Now.Turn != glm::vec3(0.0f))
        place->SetLocalRotation(m_Rest->Rotation * glm::quat(glm::radians(m_Now.Turn)));
    if (m_Now.Growth != glm::vec3(0.0f))
        place->SetLocalScale(m_Rest->Scale + m_Now.Growth);
}

void PlaceChange::TakeAway()
{
    if (Place* place = m_Place.Get(); place && m_Rest)
    {
        // With rest 10 and move 5, an untouched 15 returns to exactly 10; if the layout made it
        // 20, 15 remains.
        const glm::vec3 position = place->LocalPosition();
        if (m_Now.Move != glm::vec3(0.0f)) // the layout may have moved it meanwhile
            place->SetLocalPosition(position == m_Shown ? m_Rest->Position : position - m_Now.Move);
        if (m_Now.Turn != glm::vec3(0.0f))
            place->SetLocalRotation(m_Rest->Rotation);
        if (m_Now.Growth != glm::vec3(0.0f))
            place->SetLocalScale(m_Rest->Scale);
    }
    m_Rest.reset();
}

}
