// What the resource layer hands out, and to whom.
#pragma once
#include "engine/Asset.h"
#include "engine/Node.h"

using GoRef = engine::Ref<engine::Node>;  // an instance of a template

using OnAssetLoaded = engine::Handler<engine::AssetRef>;
using OnNodeLoaded = engine::Handler<GoRef>;
using OnProgress = engine::Handler<float>;  // from 0 to 1
