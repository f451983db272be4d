#pragma once

#include "Packages/Visuals/MoveableGraphic.h"

namespace Orlamet
{

/// Two layers that take turns at being seen.
class ScrollableMonoBackground : public Engine::Component
{
public:
    Engine::Ref<MoveableGraphic> BackgroundFront;
    Engine::Ref<MoveableGraphic> BackgroundBack;
    std::vector<SpriteArray> ScrollSprites; // item after item, again and again
    float MoveSpeed = 1.0f;
    float FadeTime = 1.0f;
    float Opacity = 1.0f;

    MoveableGraphic& GetVisibleBack() const { return m_Front ? *BackgroundFront : *BackgroundBack; }
    MoveableGraphic& GetHiddenBack() const { return m_Front ? *BackgroundBack : *BackgroundFront; }
    void SetVisbleIndex(int index) const { Fill(GetVisibleBack(), index); }
    void SetHiddenIndex(int index) const { Fill(GetHiddenBack(), index); }
    int TrimIndex(int index) const;
    void FadeSwitch();
    void Move(const glm::vec2& slide, float shift) const;

    void FirstFrame() override { FadeOver(0.0f); }

private:
    void Fill(MoveableGraphic& layer, int index) const;
    void FadeOver(float time) const;

    bool m_Front = true;

    BOOST_DESCRIBE_CLASS(ScrollableMonoBackground, (Engine::Component),
                         (BackgroundFront, BackgroundBack, ScrollSprites, MoveSpeed, FadeTime, Opacity), (), ())
};

/// Beside a scroll area: gives its backgrounds another picture for each item, and may let them slide along.
class BackgroundScroller : public Engine::Component
{
public:
    bool HorizontalScroll = false;
    bool VerticalScroll = false;
    bool MoveBackgorunds = false;
    bool ContainerSizeShift = false; // items begin one view earlier
    std::vector<Engine::Ref<ScrollableMonoBackground>> Backgrounds;
    int Count = 0;
    int ItemSize = 0;
    int CurrentIndex = 0;

    /// With the area's normalised position.
    virtual void OnIndexChanged(glm::vec2 index);
    virtual void NextObject() { ChangeTo(std::max(std::min(CurrentIndex + 1, Count - 1), CurrentIndex)); }
    virtual void Previousobject() { ChangeTo(std::max(CurrentIndex - 1, 0)); }
    virtual void FadeSwitch();
    void MoveBackground(const glm::vec2& slide, float shift) const;
    /// From where to where the present item reaches.
    glm::vec2 GetSliderInterval() const;
    /// Of the last change: 1 forward, -1 back, 0 beyond the ends.
    int MoveDirection() const { return m_MoveDirection; }

    void FirstFrame() override;

private:
    /// False beyond the ends.
    bool Follow(float position);
    void ChangeTo(int index);

    float m_Step = 0.0f;  // the share of the whole way that an item takes
    float m_Shift = 0.0f; // and the view
    int m_MoveDirection = 0;

    BOOST_DESCRIBE_CLASS(BackgroundScroller, (Engine::Component),
                         (HorizontalScroll, VerticalScroll, MoveBackgorunds, ContainerSizeShift, Backgrounds, Count,
                          ItemSize, CurrentIndex),
                         (), ())
};

}
