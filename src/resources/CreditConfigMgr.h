// From which credit score on a player may do what.
#pragma once
#include "core/Singleton.h"
#include "core/VyxMath.h"
#include "resources/ResDictionary.h"
#include "resources/Social.h"

// Answers credit questions from one parameter table, keyed by FuncID. The named getters pass their
// own function id through Score, which rounds what GetParamByFuncType finds. The constructor sets
// the key function before any lookup can happen.
class CreditConfigMgr : public Singleton<CreditConfigMgr> {
public:
    CreditConfigMgr() {
        m_dictCreditParamCfg.Init([](const ResDef::CreditParamConfig& row) { return row.FuncID; });
    }
    std::int32_t NormalMatchNeedScore() { return Score(ResDef::CREDIT_FUNC_FORBID_MATCH_NORMAL); }
    std::int32_t RankMatchNeedScore() { return Score(ResDef::CREDIT_FUNC_FORBID_MATCH_RANK); }
    std::int32_t CustomMatchNeedScore() { return Score(ResDef::CREDIT_FUNC_FORBID_MATCH_CUSTOM); }
    std::int32_t NormalGradeNeedScore() { return Score(ResDef::CREDIT_FUNC_NORMAL_GRADE_NEED_VAL); }
    std::int32_t BestGradeNeedScore() { return Score(ResDef::CREDIT_FUNC_BEST_GRADE_NEED_VAL); }
    std::int32_t OneDayRecoverLimit() { return Score(ResDef::CREDIT_FUNC_RECOVER_PER_REASON); }
    std::int32_t MaxCreditVal() { return Score(ResDef::CREDIT_FUNC_MAX_CREDIT); }

    // 0 without a row.
    float GetParamByFuncType(std::int32_t type) {
        // The row may be missing, so it is tested before FuncVal is read.
        auto row = m_dictCreditParamCfg.Get(type, true);
        return row ? row->FuncVal : 0;
    }

private:
    // The table holds floats while scores are whole numbers, so the value is rounded, not cut off.
    // A missing row therefore gives a threshold of 0.
    std::int32_t Score(std::int32_t type) { return VyxMath::RoundToInt(GetParamByFuncType(type)); }
    ResDictionary<std::int32_t, ResDef::CreditParamConfig> m_dictCreditParamCfg;
};
