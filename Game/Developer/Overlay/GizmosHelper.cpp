/*
 * Draws a line of the world in screen space, a thick one as several thin ones side by side.
 */
#include "Game/Developer/Overlay/GizmosHelper.h"

#include <imgui.h>

#include "Engine/Debug/Logger.h"
#include "Engine/Drawing/Camera.h"

namespace Vardun
{

void GizmosHelper::DrawLine(const glm::vec3& from, const glm::vec3& to, float width)
{
    const Engine::Camera* camera = Engine::Camera::Main();
    if (!camera)
        return Engine::Logger::Plain().Error("Camera.current is null");
    // The camera counts from the bottom and Dear ImGui from the top, hence `height - y`.
    const auto height = static_cast<float>(camera->PixelSize().y);
    for (const auto& [start, end] : Strands({camera->WorldToScreen(from), camera->WorldToScreen(to)}, width))
        ImGui::GetBackgroundDrawList()->AddLine({start.x, height - start.y}, {end.x, height - end.y}, IM_COL32_WHITE);
}

std::vector<GizmosHelper::Line> GizmosHelper::Strands(const Line& line, float width)
{
    constexpr float widest = 1000.0f;
    // Put as a negation, the test also turns away NaN, for which both comparisons are false.
    if (!(width > -1.0f && width <= widest))
        return {};
    const auto gaps = static_cast<int>(std::ceil(width));
    if (gaps == 0)
        return {line};

    const glm::vec2 way = line[1] - line[0];
    // Normalizing a way of no length would give NaN; with zero, the strands all fall on one spot.
    const glm::vec2 along = glm::length(way) > 0.00001f ? glm::normalize(way) : glm::vec2(0.0f);
    const glm::vec2 across = glm::vec2(along.y, -along.x) * 0.99f * width;
    std::vector<Line> strands;
    for (int strand = 0; strand <= gaps; strand++)
    {
        // Width 3 gives 3 gaps and 4 strands, at -1.485, -0.495, 0.495 and 1.485: less than a
        // pixel apart, so no gap shows.
        const glm::vec2 offset = across * (static_cast<float>(strand) / static_cast<float>(gaps) - 0.5f);
        strands.push_back({line[0] + offset, line[1] + offset});
    }
    return strands;
}

}
