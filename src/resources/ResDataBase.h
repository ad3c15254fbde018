// A table that is read when somebody first looks into it. One that could not be read is empty, and not tried again.
#pragma once
#include "resources/ResBinUtil.h"

template <class T> class ResDataBase {
public:
    virtual ~ResDataBase() = default;
    const TableList<T>& RawList() {
        CheckLoad();
        return m_rawList;
    }

protected:
    void InitBase(const std::string& fileName) { m_fileName = fileName; }
    void ClearBase() {
        m_loaded = false;
        m_rawList.clear();
    }
    void CheckLoad() {
        if (m_loaded) return;
        m_loaded = true;
        m_rawList = LoadFromFile(m_fileName).value_or(TableList<T>());
    }
    virtual OptionalTableList<T> LoadFromFile(const std::string& fileName) = 0;

private:
    std::string m_fileName = T::kRecord.name;
    TableList<T> m_rawList;
    bool m_loaded = false;
};
