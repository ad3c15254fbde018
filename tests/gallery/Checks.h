// What a player would call a fault of a screen, one a line, with the path of the node.
#pragma once
#include <string>
#include <vector>

namespace gallery {

// Texts that need more room than they have, or stand outside the screen.
std::vector<std::string> FindCutTexts();
// Texts that had to shrink below what is read without effort.
std::vector<std::string> FindSmallTexts();
// Things to touch that partly cover each other. One inside another, larger one is meant so.
std::vector<std::string> FindOverlappingTouchAreas();

}  // namespace gallery
