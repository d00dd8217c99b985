/*
 * Passes the mail records and replies to RECORDS. Both namespaces are opened because the names
 * stand there unqualified.
 */
#include "net/messages/mail.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Mail;
using namespace Tarvex::Common::O::Response;

RECORDS(MailListParam, GetMailListResponse, GetMailBodyAttachItem, GetMailBody, GetMailBodyResponse,
        GetMailAttachItemResponse, GetMailAttachItemAllResponse, SendMailResponse, DeleteMailResponse,
        CheckMainUrgencyQuestMailResponse)
