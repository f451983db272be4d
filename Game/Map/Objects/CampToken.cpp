/*
 * Dresses a camp's token in its faction's art, swaps icon for bust, and writes its power.
 */
#include "Game/Map/Objects/CampToken.h"

#include "Engine/Drawing/SpriteView.h"
#include "Engine/Drawing/WorldLabel.h"
#include "Game/Cards/Fraction.h"
#include "Packages/Utilities/Text/NumberTexts.h"

namespace Vardun
{

ENGINE_TYPE(CampToken);

void CampToken::Show(const Fraction* faction, const Engine::Sprite* bust, float power)
{
    // Without a faction, body and field keep the pictures they have.
    if (faction)
    {
        m_Body->SetPicture(faction->Art("tokens/token"));
        m_Field->SetPicture(faction->Art("hero-field"));
    }
    m_Icon->SetActive(!bust);
    m_Field->Owner().SetActive(bust != nullptr);
    m_Bust->SetPicture(bust);
    m_Power->SetText(Orlamet::ToLargeNumberString(power));
}

}
