/*
 * Registers the two described sheet loader types with the engine.
 */
#include "Packages/Tables/Table.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Orlamet::SheetLoaderBase);
ENGINE_TYPE(Orlamet::CustomSheetLoader);
