// A player's medals, one of them large.
#pragma once
#include "progression/DisplayMedal.h"
#include "progression/PlayerPageBase.h"

class MainMedal;
class MedalVerticalGroup;

class PersonMedalPage : public PlayerPageBase {
public:
    // Neither show type matters to this page; only whether it has been shown before.
    void OnPageShowed(std::int32_t oldShowType, std::int32_t newShowType) override;

protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;

private:
    void RefreshMedals();
    void RefreshMainMedal(std::uint32_t medalId);
    void RefreshAllMedal();
    const MedalList& Medals() const;

    // Set by the first showing, so that the lists are not built again on later ones.
    bool m_init = false;
    // Filled only on another player's page; one's own medals are read from MedalDataMgr.
    MedalList m_otherPlayerMedals;
    // 0 until a medal has been shown large; then the first of the list is taken.
    std::uint32_t m_currentMedalId = 0;
    Ref<Node> m_tfContent, m_itemMedalGroup;
    Ref<MainMedal> m_mainMedal;
    std::vector<Ref<MedalVerticalGroup>> m_medalGroups;
};
