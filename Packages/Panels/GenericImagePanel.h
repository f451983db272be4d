#pragma once

#include "Engine/UI/Image.h"
#include "Packages/Panels/RecyclablePrefabPanel.h"

namespace Orlamet
{

/// Shows so many copies of one picture: stars of a rank, marks of progress.
class GenericImagePanel : public RecyclablePrefabPanel<Engine::Image>
{
protected:
    void SetupPrefab(Engine::Image& instance, int index) override {}

private:
    BOOST_DESCRIBE_CLASS(GenericImagePanel, (RecyclablePrefabPanel<Engine::Image>), (Create), (), ())
};

}
