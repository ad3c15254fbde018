// The listeners of one event, called in the order in which they were added.
#pragma once
#include <algorithm>
#include <cstdint>
#include <vector>

#include "engine/Handler.h"

class DEventDelegateBase {
public:
    virtual ~DEventDelegateBase() = default;

protected:
    explicit DEventDelegateBase(std::int32_t eventType) : m_eventType(eventType) {}
    static void ReportRepeated();
    void ReportMissing() const;

    std::int32_t m_eventType;
    // A flag, not a depth: when a listener sends the same event again, the inner delivery ends by applying all pending
    // changes, and the rest of the outer one walks over the changed list.
    bool m_isExcute = false;
};

template <class... Args> class DEventDelegateData : public DEventDelegateBase {
public:
    using Listener = engine::Handler<Args...>;
    explicit DEventDelegateData(std::int32_t eventType) : DEventDelegateBase(eventType) {}

    bool AddHandler(Listener handler) {
        if (std::find(m_listExist.begin(), m_listExist.end(), handler) != m_listExist.end()) return ReportRepeated(), false;
        (m_isExcute ? m_addList : m_listExist).push_back(std::move(handler));
        return true;
    }
    void RmvHandler(const Listener& handler) {
        if (m_isExcute) m_deleteList.push_back(handler);
        else if (!Erase(handler)) ReportMissing();
    }
    void Callback(const Args&... args) {
        struct Delivery {  // a listener may leave by an exception
            DEventDelegateData& event;
            ~Delivery() { event.CheckModify(); }
        } delivery{*this};
        m_isExcute = true;
        for (std::size_t i = 0; i < m_listExist.size(); ++i) m_listExist[i](args...);
    }

private:
    void CheckModify() {
        m_isExcute = false;
        for (Listener& handler : m_addList) m_listExist.push_back(std::move(handler));
        m_addList.clear();
        for (const Listener& handler : m_deleteList) Erase(handler);
        m_deleteList.clear();
    }
    bool Erase(const Listener& handler) {
        auto found = std::find(m_listExist.begin(), m_listExist.end(), handler);
        if (found == m_listExist.end()) return false;
        m_listExist.erase(found);
        return true;
    }
    std::vector<Listener> m_listExist, m_addList, m_deleteList;
};
