/*
 * Registers both types here, where the button and the label are fully declared.
 */
#include "Packages/Utilities/Components/NestedComponent.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Label.h"

ENGINE_TYPE(Orlamet::NestedButton);
ENGINE_TYPE(Orlamet::NestedLabel);
