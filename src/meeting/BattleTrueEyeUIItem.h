// One of the seeing mirrors: what its camera sees, or nothing.
#pragma once
#include "ui/UIWindowWidget.h"

namespace engine {
class Texture;
}

class BattleTrueEyeUIItem : public UIWindowWidget {
public:
    void SetView(std::shared_ptr<engine::Texture> texture);
    void SetViewHideState(bool isHide);

protected:
    void ScriptGenerator() override;

private:
    Ref<Node> m_goView, m_goBlock;
    Ref<RawImage> m_rawView;
};
