#pragma once

#include "Engine/Art/Sprite.h"
#include "Packages/ScriptableAssets/PersistentStateScriptableObject.h"

namespace Orlamet
{

/// A picture of the player's own, whose path is kept on this device. Only PNG and JPEG files in the data folder are
/// shown, of a reasonable size.
class PathBasedGraphic final : public PersistentString
{
public:
    static constexpr Engine::StoredName StoredNames[] = {{"Default", "_Default"}};

    /// The default as long as there is no other.
    const Engine::Sprite* Graphic() const;
    /// Relative to the data folder. A picture that cannot be shown leaves the one before.
    void SetImagePath(const std::string& path) const;

    void FieldsReady() override;

private:
    void LoadGraphic() const;

    const Engine::Sprite* Default = nullptr;
    mutable std::shared_ptr<const Engine::Sprite> m_Graphic;

    BOOST_DESCRIBE_CLASS(PathBasedGraphic, (PersistentString), (), (), (Default))
};

}
