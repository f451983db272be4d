#pragma once

#include "Engine/Art/Sprite.h"
#include "Engine/Content/Asset.h"
#include "Engine/Content/AssetLink.h"
#include "Engine/Drawing/Material.h"
#include "Engine/Numbers/Curve.h"
#include "Packages/Persistence/SerializableTime.h"

namespace Vardun
{

/// What moving on the maps costs, how the player gets new movement points, and how the way ahead looks.
class MapMovementPointsSettings : public Engine::Asset
{
public:
    Orlamet::SerializableTimeSpan MapMovementPointsRefillTime;
    int RecoveryCount = 0;
    int MaxMovementPoints = 200;
    int StepCost = 0;
    int AdRefillMovementPoints = 50;
    int AdRefillCooldownMinutes = 10;
    int BulkRefillMovementPoints = 0;
    float BulkRefillGemCostMultiplierNormal = 0.0f;
    Engine::AssetLink<Engine::Material> PathPreviewMaterial;
    Engine::AssetLink<Engine::Material> PathConfirmedMaterial;
    Engine::AssetLink<Engine::Sprite> CrossPreviewSprite;
    Engine::AssetLink<Engine::Sprite> CrossConfirmedSprite;
    Engine::Curve LoadCostsNormalCurve;

    /// For authors: fills that curve from a column of numbers on the clipboard.
    void LoadCostsNormal();

private:
    BOOST_DESCRIBE_CLASS(MapMovementPointsSettings, (Engine::Asset),
                         (MapMovementPointsRefillTime, RecoveryCount, MaxMovementPoints, StepCost,
                          AdRefillMovementPoints, AdRefillCooldownMinutes, BulkRefillMovementPoints,
                          BulkRefillGemCostMultiplierNormal, PathPreviewMaterial, PathConfirmedMaterial,
                          CrossPreviewSprite, CrossConfirmedSprite, LoadCostsNormalCurve),
                         (), ())
};

}
