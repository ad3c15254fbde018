// What a player would call a fault of a screen, one a line, with the path of the node.
#pragma once
#include <map>
#include <string>
#include <vector>

namespace gallery {

// Texts that need more room than they have, or stand outside the screen.
std::vector<std::string> FindCutTexts();
// Texts that had to shrink below what is read without effort.
std::vector<std::string> FindSmallTexts();
// Things to touch that partly cover each other. One inside another, larger one is meant so.
std::vector<std::string> FindOverlappingTouchAreas();
// Buttons and toggles that say nothing about the sound of a click.
std::vector<std::string> FindSilentButtons();
// What lies over a part of a button, takes its touches and does nothing with them.
std::vector<std::string> FindLostTouches();
// Where a touch beside the content does not close a window that says "Tap outside to close".
std::vector<std::string> FindGroundThatDoesNotClose();
// Shown labels without a text and shown pictures without a sprite, where the code is to put one: their names begin with
// "m_". A place may have a reason to be empty; it is named by a pattern for the end of its path.
using Reasons = std::map<std::string, std::string>;
std::vector<std::string> FindEmptyPlaces(const Reasons& mayBeEmpty = {});
// Texts that are written over others.
std::vector<std::string> FindTextsOnTexts();

}  // namespace gallery
