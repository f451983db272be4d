/*
 * Draws short status texts in yellow on a dark box at the top of the window. The shared drawing
 * asks the derived type for its text on each pass and leaves out the box when there is none. The
 * timer and tier views borrow a pointer handed to the first such view in the scenes, so a call
 * made while there is none is lost. The account number is static and needs no view to be there.
 */
#include "Game/Developer/Overlay/StatusLines.h"

#include <imgui.h>

#include "Engine/Objects/Scenes.h"
#include "Engine/Text/Format.h"
#include "Game/Core/Time/DebugTimeService.h"
#include "Game/Economy/Shop/Store/PurchaseTierService.h"

namespace Vardun
{

ENGINE_TYPE(StatusLine);
ENGINE_TYPE(TimerDebugView);
ENGINE_TYPE(PlayerPurchaseTierDebugView);
ENGINE_TYPE(AccountOverrideDebugView);

void StatusLine::OnGui()
{
    constexpr ImU32 yellow = IM_COL32(255, 235, 4, 255);
    constexpr float margin = 10.0f;
    const std::string text = Text();
    if (text.empty())
        return;
    const ImVec2 size = ImGui::CalcTextSize(text.c_str());
    const ImVec2 from(m_Gap, 0.0f);
    // The margin counts on both sides: with a gap of 10, a text of 100 by 13 gets a box from x 10
    // to 130 that is 33 high, and itself starts at (20, 10).
    const ImVec2 to(m_Gap + size.x + 2.0f * margin, size.y + 2.0f * margin);
    ImDrawList& sheet = *ImGui::GetBackgroundDrawList();
    sheet.AddRectFilled(from, to, IM_COL32(0, 0, 0, 178));
    sheet.AddRect(from, to, yellow);
    sheet.AddText({m_Gap + margin, margin}, yellow, text.c_str());
}

void TimerDebugView::SetTimer(const Orlamet::ITimeService* timeProvider)
{
    if (auto* view = Engine::Scenes::First<TimerDebugView>())
        view->m_TimeProvider = timeProvider;
}

std::string TimerDebugView::Text() const
{
    if (!m_TimeProvider)
        return {};
    return Engine::Format("W {0} Time: {1} {2}", m_TimeProvider->Now().IsoWeek(), m_TimeProvider->UtcNow().Text("D"),
                          m_TimeProvider->UtcNow().Text("T"));
}

void PlayerPurchaseTierDebugView::Show(IPurchaseTierService& service)
{
    if (auto* view = Engine::Scenes::First<PlayerPurchaseTierDebugView>())
        view->m_PurchaseTierService = &service;
}

std::string PlayerPurchaseTierDebugView::Text() const
{
    if (!m_PurchaseTierService)
        return {};
    return Engine::Format("T: {0} P: {1}", m_PurchaseTierService->GetPurchaseTier(),
                          m_PurchaseTierService->GetPoints());
}

std::string AccountOverrideDebugView::Text() const
{
    return s_AccountOverride < 0 ? std::string() : Engine::Format("AO: {0}", s_AccountOverride);
}

}
