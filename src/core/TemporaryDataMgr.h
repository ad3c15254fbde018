// What was shown once and need not be shown again before the program's next start.
#pragma once
#include <set>
#include <string>

#include "core/Singleton.h"

class TemporaryDataMgr : public Singleton<TemporaryDataMgr> {
public:
    // Whether the mark was set already; sets it unless told otherwise.
    bool CheckMark(const std::string& markStr, bool needMark = true) {
        const bool known = m_markList.contains(markStr);
        if (needMark) MarkData(markStr);
        return known;
    }
    void MarkData(const std::string& markStr) { m_markList.insert(markStr); }

private:
    std::set<std::string> m_markList;
};
