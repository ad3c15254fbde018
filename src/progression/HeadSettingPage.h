// All heads and photos that the player can wear, or could.
#pragma once
#include "ui/UIWindowWidget.h"

class HeadSettingItem;

class HeadSettingPage : public UIWindowWidget {
protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override { InitList(); }

private:
    void InitList();

    std::uint64_t m_chosen = 0;  // stays so when a head is unlocked
    Ref<Node> m_tfContent, m_goHeadItem;
    std::vector<Ref<HeadSettingItem>> m_headSettingItems;
};
