/*
 * Works out from the server's entry and the table whether a head is owned and whether its time has
 * run out.
 */
#include "PlayerHeadItemParam.h"

#include "core/TimeUtil.h"
#include "protocol/Heads.h"
#include "resources/Items.h"

bool PlayerHeadItemParam::IsActive() const { return m_headEntry && m_headEntry->IsActive == 1; }

bool PlayerHeadItemParam::OutTime() const {
    // A ValidTime below 1 marks a head without a time limit.
    if (!IsActive() || !m_headConfig || m_headConfig->ValidTime < 1) return false;
    // Added in 64 bits, so the sum cannot overflow. Active since 1000 and valid for 600, a head is
    // over from second 1600 on, that second included.
    return std::int64_t{m_headEntry->ActiveTime} + m_headConfig->ValidTime <= TimeUtil::GetServerSeconds();
}
