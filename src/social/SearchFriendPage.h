// Four recommended players, or the one that was searched for.
#pragma once
#include "ui/ChildPageBase.h"

class FriendAddItem;
struct ContactsData;

class SearchFriendPage : public ChildPageBase {
protected:
    void ScriptGenerator() override;
    void RegisterEvent() override;
    void OnCreate() override;

private:
    // Also the handler of UpdateRecommonFriend, so it must stand being called again and again.
    void Init();
    void UpdateSearchData(std::shared_ptr<ContactsData> data);
    void OnClickFindBtn();
    void OnClickRefreshBtn();

    Ref<InputField> m_inputName;
    Ref<Node> m_tfRoot;
    // Shared by recommendations and search result; whichever event came last decides the number of
    // rows.
    std::vector<Ref<FriendAddItem>> m_friendItems;
};
