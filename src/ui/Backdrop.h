// The picture behind a full-screen window. It is drawn larger than the usual phone, so that it fills a tablet, too; on a
// screen longer than that it grows.
#pragma once
#include "engine/Component.h"

class Backdrop : public engine::Component {
public:
    static void Fields(auto field) { field("margin", &Backdrop::m_margin); }

protected:
    void OnEnable() override;

private:
    float m_margin = 0;  // how far it reaches beyond the screen at least, in canvas units
};
