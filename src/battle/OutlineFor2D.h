// A flat model shows its outline by another picture: "body_o" in place of "body".
#pragma once
#include "engine/Node.h"

class OutlineFor2D {
public:
    void OnModelCreate(engine::Node& go) {
        m_goBody = go.Find("body");
        m_goBodyOutline = go.Find("body_o");
        if (m_goBodyOutline) m_goBodyOutline->SetActive(false);
    }
    void OnModelDestroy() { m_goBody = m_goBodyOutline = nullptr; }
    // False: the model has no such pictures.
    bool ShowOutline(bool show) const {
        if (!m_goBody || !m_goBodyOutline) return false;
        m_goBody->SetActive(!show);
        m_goBodyOutline->SetActive(show);
        return true;
    }

private:
    engine::Ref<engine::Node> m_goBody, m_goBodyOutline;
};
