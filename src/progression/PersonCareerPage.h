// A player's divisions, and how matches went.
#pragma once
#include <array>

#include "progression/PlayerPageBase.h"

class DivisionSimpleStarNode;

class PersonCareerPage : public PlayerPageBase {
protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;

private:
    struct Division {
        Ref<Image> badge;
        Ref<Label> name, stage;
        Ref<DivisionSimpleStarNode> stars;
        void Show(std::int32_t id, std::int32_t starCnt) const;
    };
    void BindDivision(Division& division, const std::string& which);
    void InitCareerPageByOther(std::shared_ptr<OtherPlayerData> pd);
    void InitCareerPageBySelf();
    void InitPageDisplay(const RoleBaseInfo& role);

    using Statistics = std::array<Ref<Label>, 4>;  // wins, and the parts of all matches, as villager and as wolf
    static void Show(const Statistics& texts, const RoleBaseInfo& role, std::int32_t matchType);

    Ref<Label> m_textRoleID;
    Division m_curDivision, m_bestDivision;
    Statistics m_normal, m_ranked;
};
