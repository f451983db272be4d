#pragma once

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>
#include <glm/vec2.hpp>
#include <glm/vec4.hpp>

#include "Engine/Objects/Component.h"

namespace Engine
{

class SceneObject;
class UIPlace;

/// Says how much room something would like to have.
class IWishesSize
{
public:
    virtual ~IWishesSize() = default;
    /// Negative: no wish. The height may depend on the width that the rectangle has by then.
    virtual glm::vec2 WishedSize() = 0;
    /// Grows when the wish may have changed.
    virtual std::uint32_t WishVersion() const = 0;
};

/// What an object wishes in place of its contents, along the axes that are set (-1 is unset).
class LayoutItem : public Component
{
public:
    glm::vec2 Wish() const { return m_Wish; }
    glm::vec2 Least() const { return m_Least; }
    /// Its share of the room that is left over; 0 takes none.
    glm::vec2 Grow() const { return m_Grow; }
    /// Layouts leave it alone.
    bool IsIgnored() const { return m_IsIgnored; }
    void SetIgnored(bool ignored) { m_IsIgnored = ignored; }
    std::uint32_t Version() const { return m_Version; }

private:
    glm::vec2 m_Wish{-1.0f};
    glm::vec2 m_Least{-1.0f};
    glm::vec2 m_Grow{0.0f};
    bool m_IsIgnored = false;
    std::uint32_t m_Version = 1;

    BOOST_DESCRIBE_CLASS(LayoutItem, (Component), (), (), (m_Wish, m_Least, m_Grow, m_IsIgnored))
};

enum class LayoutAlign
{
    UpperLeft,
    UpperCentre,
    UpperRight,
    MiddleLeft,
    MiddleCentre,
    MiddleRight,
    LowerLeft,
    LowerCentre,
    LowerRight
};

BOOST_DESCRIBE_ENUM(LayoutAlign, UpperLeft, UpperCentre, UpperRight, MiddleLeft, MiddleCentre, MiddleRight, LowerLeft,
                    LowerCentre, LowerRight)

/// Arranges the active children of its object whenever something about them has changed, once a frame before drawing.
class Layout : public Component, public IWishesSize
{
public:
    /// Makes sizes and places valid inside the frame, for this object and all below it.
    static void LayOutNow(SceneObject& root);

    const glm::vec4& Padding() const { return m_Padding; }

    glm::vec2 WishedSize() override;
    std::uint32_t WishVersion() const override;

    void SwitchedOn() override;
    void SwitchedOff() override;

protected:
    friend class LayoutPass;

    struct Child
    {
        UIPlace* Place;
        glm::vec2 Wish;
        glm::vec2 Grow;
    };

    virtual float ContentAlong(int axis, std::vector<Child>& children) = 0;
    virtual void Arrange(int axis, std::vector<Child>& children, float room) = 0;

    void PlaceChild(Child& child, int axis, float from, float size);
    /// 0 at the left or top, 1 at the right or bottom.
    float AlignAlong(int axis) const;

    glm::vec4 m_Padding{0.0f}; // left, bottom, right, top
    glm::vec2 m_Spacing{0.0f};
    LayoutAlign m_Align = LayoutAlign::MiddleCentre;
    bool m_SizesWidth = false; // gives children the width they wish; else they keep theirs
    bool m_SizesHeight = false;
    bool m_FillsWidth = false; // gives them all the room there is across, and shares what is left along
    bool m_FillsHeight = false;
    bool m_FitsWidth = false; // takes the size of its contents itself
    bool m_FitsHeight = false;

private:
    bool Fits(int axis) const { return axis == 0 ? m_FitsWidth : m_FitsHeight; }
    void CollectChildren(std::vector<Child>& children, int axis) const;
    void Run(int axis);

    std::uint64_t m_Seen[2] = {};
    std::uint32_t m_Version = 1;

    BOOST_DESCRIBE_CLASS(Layout, (Component, IWishesSize), (),
                         (m_Padding, m_Spacing, m_Align, m_SizesWidth, m_SizesHeight, m_FillsWidth, m_FillsHeight,
                          m_FitsWidth, m_FitsHeight),
                         ())
};

/// Children one after the other, along x (Row) or downward (Column).
class Line : public Layout
{
protected:
    explicit Line(int axis) : m_Axis(axis) {}

    float ContentAlong(int axis, std::vector<Child>& children) override;
    void Arrange(int axis, std::vector<Child>& children, float room) override;

private:
    int m_Axis;

    BOOST_DESCRIBE_CLASS(Line, (Layout), (), (), ())
};

class Row : public Line
{
public:
    Row() : Line(0) {}

    BOOST_DESCRIBE_CLASS(Row, (Line), (), (), ())
};

class Column : public Line
{
public:
    Column() : Line(1) {}

    BOOST_DESCRIBE_CLASS(Column, (Line), (), (), ())
};

/// Children in cells of one size, row after row from the upper left.
class Grid : public Layout
{
public:
    void SetColumns(int columns) { m_Columns = columns; }

protected:
    float ContentAlong(int axis, std::vector<Child>& children) override;
    void Arrange(int axis, std::vector<Child>& children, float room) override;

private:
    int ColumnsFor(float width, std::size_t count) const;

    glm::vec2 m_Cell{100.0f};
    int m_Columns = 0; // 0: as many as fit

    BOOST_DESCRIBE_CLASS(Grid, (Layout), (), (), (m_Cell, m_Columns))
};

}
