/*
 * Runs Dear ImGui on top of the game's own drawing and shares the input with it. `Watch` receives
 * the SDL events, passing most on and keeping key presses and releases in lists. `EachFrame` gives
 * the presses to the parts and blocks the game's input as needed. `AfterDrawing` creates the
 * context on its first call, lets the working parts draw, feeds in the releases and has `Paint`
 * turn the result into quads.
 */
#include "Game/Developer/Overlay/DebugOverlay.h"

#include <SDL.h>
#include <backends/imgui_impl_sdl.h>
#include <imgui.h>

#include "Engine/Drawing/Painter.h"
#include "Engine/Drawing/Texture.h"
#include "Engine/Drawing/Window.h"

namespace Vardun
{

ENGINE_TYPE(DebugOverlay);

namespace
{

constexpr float LetterHeight = 20.0f;

std::shared_ptr<Engine::Texture> FontOf(ImFontAtlas& fonts)
{
    ImFontConfig letters;
    letters.SizePixels = LetterHeight;
    fonts.AddFontDefault(&letters);
    Engine::Pixels pixels;
    unsigned char* bytes = nullptr;
    fonts.GetTexDataAsRGBA32(&bytes, &pixels.Width, &pixels.Height);
    // The bytes belong to the atlas, so they are copied, four for each pixel.
    pixels.Bytes.assign(bytes, bytes + 4 * pixels.Width * pixels.Height);
    return Engine::Texture::FromPixels(pixels);
}

/// Dear ImGui counts from the top.
Engine::Vertex CornerOf(const ImDrawVert& corner, float height)
{
    const ImVec4 tint = ImGui::ColorConvertU32ToFloat4(corner.col);
    return {.Position = {corner.pos.x, height - corner.pos.y},
            .Picture = {corner.uv.x, corner.uv.y},
            .Tint = Engine::Pack(Engine::Colour{tint.x, tint.y, tint.z, tint.w})};
}

}

void DebugOverlay::Created()
{
    SDL_AddEventWatch(&Watch, this);
}

void DebugOverlay::Destroyed()
{
    // SDL finds the watch by the same pair of function and pointer; left in place, it would call
    // into a destroyed overlay.
    SDL_DelEventWatch(&Watch, this);
    m_Block.reset();
    if (!m_Gui)
        return;
    // The backend shuts down on the current context, so that is set first and destroyed last.
    ImGui::SetCurrentContext(m_Gui);
    ImGui_ImplSDL2_Shutdown();
    ImGui::DestroyContext(m_Gui);
}

int DebugOverlay::Watch(void* overlay, SDL_Event* event)
{
    DebugOverlay& self = *static_cast<DebugOverlay*>(overlay);
    if (event->type == SDL_KEYDOWN && !event->key.repeat)
        self.m_Keys.push_back(event->key.keysym.sym);
    // Releases wait until a frame has been built. A key tapped between two frames would otherwise
    // be up again before Dear ImGui saw it down.
    if (self.m_Gui && event->type == SDL_KEYUP)
        self.m_Released.push_back(*event);
    else if (self.m_Gui)
        ImGui_ImplSDL2_ProcessEvent(event);
    return 0;
}

void DebugOverlay::EachFrame()
{
    // The list is emptied before the parts run, so a key that arrives meanwhile waits for the next
    // frame and does not disturb the loop.
    for (const int key : std::exchange(m_Keys, {}))
        for (IOverlayPart* part : Owner().GetAllBelow<IOverlayPart>())
            part->OnKey(key);

    const bool wantsInput = m_Gui && (ImGui::GetIO().WantCaptureMouse || ImGui::GetIO().WantTextInput);
    // The block is made or dropped only when the wish changes, and is otherwise held from frame to
    // frame.
    if (wantsInput != static_cast<bool>(m_Block))
        m_Block = wantsInput ? std::make_unique<Engine::InputBlock>() : nullptr;
    // SDL sends typed text only while its text input is active.
    if (m_Gui && ImGui::GetIO().WantTextInput && !SDL_IsTextInputActive())
        SDL_StartTextInput();
}

void DebugOverlay::Open()
{
    m_Gui = ImGui::CreateContext();
    ImGui::SetCurrentContext(m_Gui);
    // Without a file name, Dear ImGui neither loads nor saves its window layout.
    ImGui::GetIO().IniFilename = nullptr;
    ImGui::GetIO().ConfigFlags |= ImGuiConfigFlags_NoMouseCursorChange;
    // Reading the pixels also builds the atlas, which has to happen before the first `NewFrame`.
    m_Font = FontOf(*ImGui::GetIO().Fonts);
    ImGui_ImplSDL2_InitForOpenGL(Engine::Window::Handle(), nullptr);
}

void DebugOverlay::AfterDrawing(Engine::Painter& painter, Engine::Camera&)
{
    if (!m_Gui)
        Open();
    ImGui_ImplSDL2_NewFrame();
    ImGui::NewFrame();
    for (IOverlayPart* part : Owner().GetAllBelow<IOverlayPart>())
        if (dynamic_cast<Engine::Component*>(part)->IsWorking())
            part->OnGui();
    for (const SDL_Event& release : std::exchange(m_Released, {}))
        ImGui_ImplSDL2_ProcessEvent(&release);
    ImGui::Render();
    Paint(painter, *ImGui::GetDrawData());
}

/// The painter knows quads: a triangle is one whose last two corners are the same.
void DebugOverlay::Paint(Engine::Painter& painter, const ImDrawData& data)
{
    const float height = data.DisplaySize.y;
    painter.Begin(nullptr, Engine::ViewOf({{0.0f, 0.0f}, {data.DisplaySize.x, height}}));
    for (const ImDrawList* list : std::span(data.CmdLists, static_cast<std::size_t>(data.CmdListsCount)))
        for (const ImDrawCmd& command : list->CmdBuffer)
        {
            m_Corners.clear();
            for (unsigned triangle = 0; triangle < command.ElemCount; triangle += 3)
                for (const unsigned corner : {0u, 1u, 2u, 2u})
                {
                    // The indices come in threes: for the second triangle they are 3, 4, 5 and
                    // again 5, counted from `IdxOffset`.
                    const ImDrawIdx index = list->IdxBuffer[static_cast<int>(command.IdxOffset + triangle + corner)];
                    m_Corners.push_back(CornerOf(list->VtxBuffer[index], height));
                }
            const ImVec4& cut = command.ClipRect;
            // The clip holds left, top, right and bottom from above, so top and bottom change
            // places: at height 600, 100 to 250 becomes 350 to 500.
            const Engine::Area clip{{cut.x, height - cut.w}, {cut.z, height - cut.y}};
            painter.Add({.Corners = m_Corners, .Own = m_Font.get(), .Clip = &clip});
        }
    painter.End();
}

}
