// A change of the credit score.
#pragma once
#include "ui/UIWindowWidget.h"

namespace net {
struct CSCreditRecordEntry;
}

class CreditInfoUIRecordItem : public UIWindowWidget {
public:
    // Overwrites all three labels, so a row can be reused for another entry.
    void UpdateItem(const net::CSCreditRecordEntry& entry);

protected:
    void ScriptGenerator() override;

private:
    Ref<Label> m_textDate, m_textValue, m_textReason;
};
