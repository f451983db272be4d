/*
 * Starts the music list named in Connection when its screen is shown on top.
 */
#include "Packages/Components/SoundFader.h"

#include "Engine/Sound/Sounds.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

void SoundFader::OnShow(bool isOnTop)
{
    if (isOnTop)
        Engine::Sounds::PlayMusic(Connection, true);
}

}

ENGINE_TYPE(Orlamet::SoundFader);
