// A book of the shelf. Its place there is its first value.
#pragma once
#include "ui/UIEventItem.h"

class TakeBookItem : public UIEventItem<TakeBookItem> {
public:
    void CreateEffect(std::int32_t index);
    void DestroyEff();
    // Comes out of the shelf and drops away.
    void DoTween(Handler<> taken);
    // Stands in the shelf again.
    void ResetPos();

protected:
    void ScriptGenerator() override;

private:
    Ref<Image> m_imgBook;
    Ref<Node> m_tfEff, m_goEff;
};
