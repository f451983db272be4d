#pragma once

#include "Engine/Art/Sprite.h"
#include "Engine/Content/Asset.h"
#include "Packages/Utilities/Text/LocalizedTermId.h"

namespace Vardun
{

struct CharacterDialogLine
{
    Orlamet::LocalizedTermId DialogLineLoc;
    bool IsPlayer = false; // spoken from the left

    BOOST_DESCRIBE_CLASS(CharacterDialogLine, (), (DialogLineLoc, IsPlayer), (), ())
};

/// A talk between two: the player's side on the left, the other on the right. Icons are busts, and may be none.
struct CharacterDialogData
{
    std::vector<CharacterDialogLine> DialogLines;
    const Engine::Sprite* PlayerIcon = nullptr;
    Orlamet::LocalizedTermId PlayerNameLoc;
    const Engine::Sprite* OpponentIcon = nullptr;
    Orlamet::LocalizedTermId OpponentNameLoc;

    BOOST_DESCRIBE_CLASS(CharacterDialogData, (),
                         (DialogLines, PlayerIcon, PlayerNameLoc, OpponentIcon, OpponentNameLoc), (), ())
};

class CharacterDialogDefinition final : public Engine::Asset
{
public:
    CharacterDialogData DialogData;

private:
    BOOST_DESCRIBE_CLASS(CharacterDialogDefinition, (Engine::Asset), (DialogData), (), ())
};

}
