/*
 * Turns the status of an estimate into the label and tone of its tag.
 */
import { tr, trc } from '#/i18n/tr'
import type { DocTag } from '#/ui/doc/Tag'
import type { EstimateStatus } from '#/documents/sales/client'

export function statusTag(status: EstimateStatus): DocTag {
  // Built inside the call so that tr runs anew each time; the Record type refuses to compile when
  // a status has no tag.
  const tags: Record<EstimateStatus, DocTag> = {
    DRAFT: { label: tr('Draft'), tone: 'wait' },
    SENT: { label: tr('Sent'), tone: 'wait' },
    ACCEPTED: { label: tr('Accepted'), tone: 'done' },
    CONVERTED: { label: trc('sale', 'Billed'), tone: 'done' },
    DECLINED: { label: tr('Declined'), tone: 'bad' },
    EXPIRED: { label: tr('Expired'), tone: 'off' },
    CANCELLED: { label: tr('Cancelled'), tone: 'off' },
  }
  return tags[status]
}
