// The whole map, over the screen of the match.
#pragma once
#include "AlphaPulse.h"
#include "MiniMapUIWidget.h"
#include "ui/UISys.h"

class MiniMapUI : public UIWindow {
public:
    void Init(MiniMapType type, bool centerSelf);
    ModalType GetModalType() const override { return ModalType::NoneType; }

protected:
    void ScriptGenerator() override;
    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    Ref<Node> m_tfRoot;
    Ref<Label> m_textTips;
    Ref<MiniMapUIWidget> m_miniMapUiWidget;
    bool m_showTips = false;
    AlphaPulse m_pulse;
};

// How many players are in each room.
class MiniMapUIAdmin : public MiniMapUI {
public:
    bool IsFullScreen() const override { return true; }
    ModalType GetModalType() const override { return ModalType::NormalType; }
};
