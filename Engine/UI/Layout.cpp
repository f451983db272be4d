/*
 * Gives the children of layout groups their sizes and places, once a frame and on demand through
 * LayOutNow. A pass sorts the layouts by depth and runs each for the widths and then for the
 * heights; a run compares a sum over its inputs with the last one and goes on only if they differ.
 * It then collects the children's wishes, fits its own size if asked to, and lets Line or Grid
 * arrange them through PlaceChild. Layouts wish for sizes themselves, so a group inside a group is
 * measured by recursion.
 */
#include "Engine/UI/Layout.h"

#include "Engine/Objects/Frames.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/UIPlace.h"

namespace Engine
{

namespace
{

std::vector<Layout*> g_Layouts; // in the order of switching on

int DepthOf(const Layout& layout)
{
    int depth = 0;
    for (const SceneObject* object = layout.Owner().Parent(); object; object = object->Parent())
        depth++;
    return depth;
}

// Order counts: two children that change places give another sum, so the layout runs again.
void Mix(std::uint64_t& sum, std::uint64_t value)
{
    sum = (sum ^ value) * 1099511628211ull;
    // Multiplying carries changes upward only; the shift brings them back to the low bits.
    sum ^= sum >> 29;
}

void Mix(std::uint64_t& sum, float value)
{
    // Takes the bits as they are, so the smallest change of a size counts.
    Mix(sum, static_cast<std::uint64_t>(std::bit_cast<std::uint32_t>(value)));
}

// Children that are inactive, doomed or ignored take no room and leave no gap. A child without a
// LayoutItem takes part.
bool TakesPart(const SceneObject& child)
{
    if (!child.IsActive() || child.IsDoomed())
        return false;
    const auto* item = child.Get<LayoutItem>();
    return !item || !item->IsIgnored();
}

}

/// Lays out parents before children, first all widths, then all heights: the height of a text follows from its width.
class LayoutPass
{
public:
    static void Run() { Run(g_Layouts); }

    static void Run(const std::vector<Layout*>& layouts)
    {
        // Static to reuse its memory, so a pass must not start another one while it runs.
        static std::vector<std::pair<int, Layout*>> ordered;
        ordered.clear();
        for (Layout* layout : layouts)
            ordered.emplace_back(DepthOf(*layout), layout);
        // Layouts of equal depth may come in any order, since none of them lies inside another.
        std::ranges::sort(ordered, {}, [](const auto& entry) { return entry.first; });
        // The axis is the outer loop so that the widths at every depth are settled before the
        // first height is asked for.
        for (int axis = 0; axis < 2; axis++)
            for (const auto& [depth, layout] : ordered)
                layout->Run(axis);
    }
};

namespace
{
const FrameStep g_LayoutStep(Frames::Stage::Layout, [] { LayoutPass::Run(); });
}

void Layout::LayOutNow(SceneObject& root)
{
    // Layouts above the root are not run, so the root's own size counts as it is now.
    LayoutPass::Run(root.GetAllBelow<Layout>());
}

void Layout::SwitchedOn()
{
    g_Layouts.push_back(this);
    // WishVersion starts from this number, so a layout further up notices the switching on and
    // measures again.
    m_Version++;
    m_Seen[0] = m_Seen[1] = 0;
}

void Layout::SwitchedOff()
{
    std::erase(g_Layouts, this);
}

// A fingerprint of what the wish rests on, not a counter. A nested layout answers with its own
// fingerprint, so a change deep down reaches the layouts above it.
std::uint32_t Layout::WishVersion() const
{
    std::uint64_t sum = m_Version;
    for (const SceneObject* child : Owner().Children())
    {
        if (!TakesPart(*child))
            continue;
        Mix(sum, child->Id());
        for (Component* component : child->Components())
            if (const auto* item = Detail::CastComponent<LayoutItem>(component))
                Mix(sum, static_cast<std::uint64_t>(item->Version()));
            else if (const auto* wish = Detail::CastComponent<IWishesSize>(component))
                Mix(sum, static_cast<std::uint64_t>(wish->WishVersion()));
            else if (const auto* place = Detail::CastComponent<UIPlace>(component))
            {
                // The size counts and the position does not, so placing a child does not by itself
                // ask for another run.
                const glm::vec2 size = place->Size();
                Mix(sum, size.x);
                Mix(sum, size.y);
            }
    }
    // Folds the upper half into the lower, or the cast would drop its changes.
    return static_cast<std::uint32_t>(sum ^ sum >> 32);
}

// Fills one entry for each child that takes part, for one axis at a time. The wish starts as the
// present size; contents replace it, a LayoutItem's own wish goes before the contents, and its
// least size is the floor. Contents that wish 80 under a least size of 100 give 100.
void Layout::CollectChildren(std::vector<Child>& children, int axis) const
{
    const bool sizes = axis == 0 ? m_SizesWidth : m_SizesHeight;
    children.clear();
    for (SceneObject* child : Owner().Children())
    {
        auto* place = dynamic_cast<UIPlace*>(&child->GetPlace());
        if (!place || !TakesPart(*child))
            continue;
        Child entry{place, place->Size(), glm::vec2(0.0f)};
        const auto* item = child->Get<LayoutItem>();
        float wish = -1.0f; // who fits itself to its contents will have done so when this pass ends
        // If this layout does not size its children, it still asks nested layouts that fit
        // themselves: they run later in the pass, so their present size may be out of date.
        for (Component* component : child->Components())
            if (auto* wisher = Detail::CastComponent<IWishesSize>(component); wisher && component->IsOn())
                if (const auto* layout = Detail::CastComponent<Layout>(component);
                    sizes || (layout && layout->Fits(axis)))
                    wish = std::max(wish, wisher->WishedSize()[axis]);
        if (sizes && item && item->Wish()[axis] >= 0.0f)
            wish = item->Wish()[axis];
        if (wish >= 0.0f)
            entry.Wish[axis] = wish;
        if (item)
        {
            entry.Wish[axis] = std::max(entry.Wish[axis], item->Least()[axis]);
            entry.Grow = item->Grow();
        }
        // Filling gives a share of 1 to children that have none of their own. An item's share
        // above 0 stays as it is, so 0.25 is not raised to 1.
        if (axis == 0 ? m_FillsWidth : m_FillsHeight)
            entry.Grow[axis] = std::max(entry.Grow[axis], item && item->Grow()[axis] > 0.0f ? 0.0f : 1.0f);
        children.push_back(entry);
    }
}

glm::vec2 Layout::WishedSize()
{
    // A local list, because collecting calls WishedSize of nested layouts while the lists further
    // out, also the static one in Run, are still being filled.
    std::vector<Child> children;
    glm::vec2 size;
    for (int axis = 0; axis < 2; axis++)
    {
        CollectChildren(children, axis);
        // Padding is left, bottom, right, top, so an axis and the axis plus 2 are its two sides.
        size[axis] = ContentAlong(axis, children) + m_Padding[axis] + m_Padding[axis + 2];
    }
    return size;
}

void Layout::Run(int axis)
{
    auto* place = dynamic_cast<UIPlace*>(&Owner().GetPlace());
    if (!place)
        return;
    // Sums up the children and the own size, since a group that was resized has to arrange again
    // even if its children are unchanged.
    const auto look = [&] {
        std::uint64_t sum = 1 + static_cast<std::uint64_t>(WishVersion());
        Mix(sum, place->Size().x);
        Mix(sum, place->Size().y);
        return sum;
    };
    if (look() == m_Seen[axis])
        return;
    static std::vector<Child> children;
    CollectChildren(children, axis);
    // Fitting comes before Arrange, whose room is read from the new size.
    if (Fits(axis))
        place->ResizeAlong(axis, ContentAlong(axis, children) + m_Padding[axis] + m_Padding[axis + 2]);
    Arrange(axis, children, place->Size()[axis] - m_Padding[axis] - m_Padding[axis + 2]);
    // Looked at again, because arranging may have changed sizes that are in the sum; the earlier
    // sum would cause a needless run next time.
    m_Seen[axis] = look();
}

float Layout::AlignAlong(int axis) const
{
    const int align = static_cast<int>(m_Align);
    // Relies on the order of LayoutAlign, three to a row: LowerCentre is 7, so 7 % 3 = 1 gives 0.5
    // across and 7 / 3 = 2 gives 1 down.
    return 0.5f * static_cast<float>(axis == 0 ? align % 3 : align / 3);
}

// Takes from as the distance from the left or top padding, for both axes.
void Layout::PlaceChild(Child& child, int axis, float from, float size)
{
    UIPlace& place = *child.Place;
    const bool sizes = axis == 0 ? m_SizesWidth || m_FillsWidth : m_SizesHeight || m_FillsHeight;
    // Children are held at the upper left corner, so that they stay in place when the group grows.
    glm::vec2 low = place.AnchorLow();
    glm::vec2 high = place.AnchorHigh();
    const float corner = axis == 0 ? 0.0f : 1.0f;
    if (low[axis] != corner || high[axis] != corner)
    {
        // With anchors apart, the size depends on them, so it is read before they move and
        // restored after.
        const float present = place.Size()[axis];
        low[axis] = high[axis] = corner;
        place.SetAnchors(low, high);
        place.ResizeAlong(axis, present);
    }
    if (sizes || child.Grow[axis] > 0.0f)
        place.ResizeAlong(axis, size);
    glm::vec2 position = place.AnchoredPosition();
    const float pivot = place.Pivot()[axis];
    // Heights count upward, so the way down is negative. With a top padding of 10, from 20, size
    // 40 and pivot 0.5 the position is -(10 + 20 + 20) = -50.
    position[axis] = axis == 0 ? m_Padding.x + from + size * pivot : -(m_Padding.w + from + size * (1.0f - pivot));
    place.SetAnchoredPosition(position);
}

float Line::ContentAlong(int axis, std::vector<Child>& children)
{
    float sum = 0.0f;
    for (const Child& child : children)
        sum = axis == m_Axis ? sum + child.Wish[axis] : std::max(sum, child.Wish[axis]);
    // Gaps lie between children: widths 30, 50 and 20 with a spacing of 5 make 110. Without the
    // check for empty, the unsigned size() - 1 would wrap round.
    if (axis == m_Axis && !children.empty())
        sum += m_Spacing[axis] * static_cast<float>(children.size() - 1);
    return sum;
}

void Line::Arrange(int axis, std::vector<Child>& children, float room)
{
    const float align = AlignAlong(axis);
    if (axis != m_Axis)
    {
        for (Child& child : children)
        {
            const float size = child.Grow[axis] > 0.0f ? room : child.Wish[axis];
            PlaceChild(child, axis, (room - size) * align, size);
        }
        return;
    }
    // Negative if the children need more than there is. They are not shrunk then; the overhang is
    // shared out by the alignment, half to either side when centred.
    const float left = room - ContentAlong(axis, children);
    float grow = 0.0f;
    for (const Child& child : children)
        grow += child.Grow[axis];
    float at = grow > 0.0f && left > 0.0f ? 0.0f : left * align;
    for (Child& child : children)
    {
        float size = child.Wish[axis];
        // With 60 left and shares of 1 and 2, the children gain 20 and 40.
        if (grow > 0.0f && left > 0.0f)
            size += left * child.Grow[axis] / grow;
        PlaceChild(child, axis, at, size);
        at += size + m_Spacing[axis];
    }
}

int Grid::ColumnsFor(float width, std::size_t count) const
{
    if (m_Columns > 0)
        return m_Columns;
    // The last cell needs no gap, so one gap is added to the width: (320 + 10 + 0.01) / (100 + 10)
    // gives 3 columns. The 0.01 keeps a rounding error from losing a column, and the divisor is at
    // least 1 against a division by zero.
    const int fitting = static_cast<int>((width + m_Spacing.x + 0.01f) / std::max(1.0f, m_Cell.x + m_Spacing.x));
    // The inner max keeps the upper limit from falling below the lower one when there are no
    // children.
    return std::clamp(fitting, 1, std::max(1, static_cast<int>(count)));
}

float Grid::ContentAlong(int axis, std::vector<Child>& children)
{
    if (children.empty())
        return 0.0f;
    // The width is read for both axes, since the number of rows follows from it. This is why the
    // widths have to be settled first.
    const float width = static_cast<UIPlace&>(Owner().GetPlace()).Size().x - m_Padding.x - m_Padding.z;
    const int columns = ColumnsFor(width, children.size());
    const int count = static_cast<int>(children.size());
    // Rows are rounded up: 7 children in 3 columns give (7 + 2) / 3 = 3 rows.
    const int lines = axis == 0 ? std::min(columns, count) : (count + columns - 1) / columns;
    return static_cast<float>(lines) * (m_Cell[axis] + m_Spacing[axis]) - m_Spacing[axis];
}

void Grid::Arrange(int axis, std::vector<Child>& children, float room)
{
    const float width = static_cast<UIPlace&>(Owner().GetPlace()).Size().x - m_Padding.x - m_Padding.z;
    const int columns = ColumnsFor(width, children.size());
    const float start = (room - ContentAlong(axis, children)) * AlignAlong(axis);
    for (std::size_t i = 0; i < children.size(); i++)
    {
        const int index = static_cast<int>(i);
        // In 3 columns, index 4 lands in column 1 and row 1, counted from 0.
        const int line = axis == 0 ? index % columns : index / columns;
        // A share above 0 makes PlaceChild resize the child, even in a grid that neither sizes nor
        // fills.
        children[i].Grow[axis] = 1.0f; // cells decide the size
        PlaceChild(children[i], axis, start + static_cast<float>(line) * (m_Cell[axis] + m_Spacing[axis]),
                   m_Cell[axis]);
    }
}

}

ENGINE_TYPE(Engine::LayoutItem);
ENGINE_TYPE(Engine::Layout);
// Grid casts its owner's place to UIPlace unchecked and counts on this need.
ENGINE_FACT(Engine::Layout, (Engine::Needs{{&Engine::TypeOf<Engine::UIPlace>()}}));
ENGINE_TYPE(Engine::Line);
ENGINE_TYPE(Engine::Row);
ENGINE_TYPE(Engine::Column);
ENGINE_TYPE(Engine::Grid);
