// Brings the resource layer up, so that everything in the package is found: what the start-up does before its first scene.
#pragma once

class ResourceStart {
public:
    // The service, the names and the folders; built-in assets can be loaded from now on. Once.
    static void Register();
    // The bundles of the data folder and of the package. False when the package cannot be used.
    static bool OpenBundles();
};
