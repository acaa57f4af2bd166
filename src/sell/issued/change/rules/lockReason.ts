import { tr } from '#/i18n/tr'
import type { ServerInvoice } from './issuedBill'

/** Why a finished bill may not change any more; null while it may. */
export const lockReason = ({ editLock }: Pick<ServerInvoice, 'editLock'>): string | null =>
  editLock && !editLock.editable
    ? editLock.reason || tr('This bill can no longer be edited — make a credit / debit note.')
    : null
