/*
 * Opens the page behind a mail's link in MailLinkUI, but only if the link is a web address;
 * otherwise it just logs a warning.
 */
#include "social/MailLinkParam.h"

#include "engine/Log.h"
#include "engine/Phone.h"
#include "social/MailLinkUI.h"
#include "ui/UISys.h"

// Other players write mails, too.
void MailLinkParam::LinkOnClick() {
    if (!engine::IsWebAddress(m_url)) return engine::LogWarning("a link in a mail leads to no web page");
    UISys::Mgr().ShowWindow<MailLinkUI>()->Init("", m_url);
}
