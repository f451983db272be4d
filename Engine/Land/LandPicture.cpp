/*
 * Builds the corners of a picture that can float, burn, smoke and change into another. Build
 * compares the current piece with the one last shown, keeps the old one for a short cross-fade,
 * and adds old piece, new piece and flames in this order. Animate calls Changed only while
 * something moves. AddAir stands apart, as its smoke and light go over everything else, and it
 * relies on the piece that Build has set.
 */
#include "Engine/Land/LandPicture.h"

#include <glm/gtc/constants.hpp>

#include "Engine/Art/Look.h"
#include "Engine/Art/Sprite.h"
#include "Engine/Land/Pieces.h"
#include "Engine/Objects/Place.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

namespace
{

constexpr double CrossFadeSeconds = 0.4;
// Four of a piece's pixels, in tiles.
constexpr float FloatHeight = 4.0f / Piece::PixelsPerTile;
constexpr float FloatSeconds = 1.6f;
constexpr float FlamesASecond = 12.0f;
constexpr int Puffs = 4;
constexpr float PuffSeconds = 3.0f;
constexpr glm::vec2 PuffWay{0.6f, 1.0f};

}

float LandPicture::Clock() const
{
    // 24 seconds hold 15 waves of 1.6 and 8 puffs of 3, so neither jumps when the clock starts
    // over. The small range also keeps the float exact enough after a long run.
    constexpr double round = 24.0; // all the motions fit into it
    return static_cast<float>(std::fmod(Time::Real() + static_cast<double>(Id()) * 0.618, round));
}

void LandPicture::Animate()
{
    // A fade counts as well, since it is Build that moves it on and ends it.
    if (m_Floats || m_Fading || (m_Shown && !m_Shown->Flames.empty()))
        Changed();
}

void LandPicture::Build(std::vector<Vertex>& corners, const Colour& tint, float scale)
{
    const Piece* piece = Picture() ? &Pieces::Of(*Picture()) : nullptr;
    // No picture counts as a change too, so the old one fades out to nothing. The first picture
    // has none to fade from and is whole at once. A change during a fade drops the older of the
    // two.
    if (piece != m_Shown)
    {
        m_Fading = std::exchange(m_Shown, piece);
        m_FadeBegan = Time::Real();
    }
    const auto faded = static_cast<float>((Time::Real() - m_FadeBegan) / CrossFadeSeconds);
    if (faded >= 1.0f)
        m_Fading = nullptr;

    // One of the two is always whole, or the ground would shine through.
    if (m_Fading)
        AddPiece(corners, *m_Fading, tint.WithAlpha(tint.A * std::min(2.0f - 2.0f * faded, 1.0f)), scale);
    if (!m_Shown)
        return;
    // At a quarter of the time the new piece has half its alpha over a whole old one; at half time
    // both are whole; at three quarters the old one is down to half.
    const Colour shown = m_Fading ? tint.WithAlpha(tint.A * std::min(2.0f * faded, 1.0f)) : tint;
    AddPiece(corners, *m_Shown, shown, scale);
    AddFlames(corners, shown);
}

void LandPicture::AddPiece(std::vector<Vertex>& corners, const Piece& piece, const Colour& tint, float scale) const
{
    const SpriteFrame& frame = piece.Picture().Frame(m_Size * scale / Piece::PixelsPerTile);
    const Area area{piece.Rectangle().Low * m_Size, piece.Rectangle().High * m_Size};
    const auto add = [&](float rise, const Colour& upper, const Colour& lower) {
        const glm::vec2 way(0.0f, rise);
        AddQuad(corners, PlaceInWorld(), {area.Low + way, area.High + way},
                Paint(frame, Pack(upper * tint), Pack(lower * tint)));
    };

    if (m_Inlay.empty())
    {
        const float wave = m_Floats ? std::sin(Clock() * glm::two_pi<float>() / FloatSeconds) : 0.0f;
        return add(wave * FloatHeight, Colour::White, Colour::White);
    }
    // An inlay is the same picture three times: a shadow slightly lower, a gleam one pixel higher,
    // and the tinted one over both, which leaves only their rims to see. It does not float.
    const Colour shadow = Colour::Black.WithAlpha(0.8f);
    const Colour gleam = Colour::White.WithAlpha(0.55f);
    const IconTint& inlay = Look::Tint(m_Inlay);
    add(-0.035f * (area.High.y - area.Low.y), shadow, shadow);
    add(1.0f / Piece::PixelsPerTile, gleam, gleam);
    add(0.0f, inlay.Upper, inlay.Lower);
}

void LandPicture::AddFlames(std::vector<Vertex>& corners, const Colour& tint) const
{
    static const std::span<const Piece* const> s_Flames = Pieces::OfKind("flame");
    auto step = static_cast<std::size_t>(Clock() * FlamesASecond);
    for (const glm::vec3& flame : m_Shown->Flames)
    {
        // The third number of a flame is its size, not a height.
        const glm::vec2 foot = PlaceInWorld() * glm::vec3(glm::vec2(flame) * m_Size, 1.0f);
        AddStamp(corners, {s_Flames[step % s_Flames.size()], foot, flame.z * m_Size, false, tint});
        // The next flame is three pictures further on in the loop.
        step += 3;
    }
}

void LandPicture::AddAir(std::vector<Vertex>& corners, const Light& fire) const
{
    if (!m_Shown)
        return;
    static const Piece& s_Smoke = Pieces::Of(*Sprite::Load("map/fx/smoke"));
    const glm::vec2 foot = Owner().GetPlace().Position();
    for (const glm::vec2& source : m_Shown->Smoke)
        for (int puff = 0; puff < Puffs; puff++)
        {
            // The four puffs are a quarter of a round apart, so one starts every 0.75 seconds. The
            // source's own x shifts it against the others.
            const float age = glm::fract(Clock() / PuffSeconds + static_cast<float>(puff) / Puffs + source.x);
            // Comes quickly and goes slowly: the alpha peaks at an age of 1/7 with 6/7. It is zero
            // at both ends, which hides the jump back to the source.
            const Colour tint = Colour::White.WithAlpha(std::min(age * 6.0f, 1.0f - age));
            AddStamp(corners,
                     {&s_Smoke, foot + source * m_Size + PuffWay * age, glm::mix(0.55f, 1.3f, age), false, tint});
        }
    for (const glm::vec3& flame : m_Shown->Flames)
        AddLight(corners, foot + glm::vec2(flame) * m_Size, fire);
}

}

ENGINE_TYPE(Engine::LandPicture);
ENGINE_TYPE(Engine::LandLamp);
ENGINE_TYPE(Engine::Foothold);
