// Brings the resource layer up, so that everything in the package is found.
#pragma once

class ResourceStart {
public:
    // The service, and where things lie. Built-in assets can be loaded from now on.
    static void Register();
    // The bundles of the data folder and of the package. False when the package cannot be used.
    static bool OpenBundles();
};
