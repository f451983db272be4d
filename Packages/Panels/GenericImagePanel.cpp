/*
 * Holds only the panel's ENGINE_TYPE line; its behaviour comes from headers.
 */
#include "Packages/Panels/GenericImagePanel.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Orlamet::GenericImagePanel);
