import { getLang } from '#/i18n/tr'
import { labelOf, type TriLabel } from '#/trade/rules/triLabel'

/** All at hand, whichever language is loaded: a payment in error is recognised by its words. */
const BILL_NOT_SYNCED: TriLabel = [
  'The bill could not sync, so this payment has not been applied: ',
  'बिल सिंक नहीं हो सका, इसलिए यह भुगतान उस पर नहीं लगा: ',
  'બિલ સિંક ન થઈ શક્યું, તેથી આ ચુકવણી તેના પર લાગી નથી: ',
]

export const waitsForBill = (reason: string): string => labelOf(BILL_NOT_SYNCED, getLang()) + reason

/** Whether a payment is in error for its bill's sake alone, whatever the language was then. */
export const isWaitingForBill = (syncError: string | null): boolean =>
  BILL_NOT_SYNCED.some((words) => syncError?.startsWith(words))
