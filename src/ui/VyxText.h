// The label that code puts texts together from.
#pragma once
#include "engine/Label.h"

class VyxText : public engine::Label {
public:
    void SetActive(bool active) { Owner().SetActive(active); }
};
