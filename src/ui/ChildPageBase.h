// A page of a tabbed window, and the values that all pages of one window share.
#pragma once
#include <any>
#include <array>
#include <memory>

#include "UIWindowWidget.h"

class ChildPageSharData {
public:
    const std::any& Param1() const { return m_arrParams[0]; }
    const std::any& Param2() const { return m_arrParams[1]; }
    const std::any& Param3() const { return m_arrParams[2]; }
    void SetParam(std::size_t paramIdx, std::any param) {
        if (paramIdx < m_arrParams.size()) m_arrParams[paramIdx] = std::move(param);
    }

private:
    std::array<std::any, 3> m_arrParams;
};

class ChildPageBase : public UIWindowWidget {
public:
    void InitData(std::shared_ptr<ChildPageSharData> shareObjData) { m_shareObjData = std::move(shareObjData); }
    // After each switch to one of its tabs, with the ids of both.
    virtual void OnPageShowed(std::int32_t /*oldShowType*/, std::int32_t /*newShowType*/) {}
    virtual void RefreshCurrentChildPage() {}

protected:
    const std::any& ShareData1() const { return m_shareObjData->Param1(); }
    const std::any& ShareData2() const { return m_shareObjData->Param2(); }
    const std::any& ShareData3() const { return m_shareObjData->Param3(); }
    std::shared_ptr<ChildPageSharData> m_shareObjData;
};
