import { LANGUAGES, tr, trk } from '../../i18n/tr'

const BILL_NOT_SYNCED = trk('The bill could not sync, so this payment has not been applied: ')

export const waitsForBill = (reason: string): string => tr(BILL_NOT_SYNCED) + reason

/** Whether a payment is in error for its bill's sake alone, whatever the language was then. */
export const isWaitingForBill = (syncError: string | null): boolean =>
  LANGUAGES.some(({ code }) => syncError?.startsWith(tr(BILL_NOT_SYNCED, code)))
