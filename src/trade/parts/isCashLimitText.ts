import { isWaitingForBill } from '#/store/sync/paymentWords'

/**
 * Whether the server refused cash for being too much of it, which no second try will change. A refusal
 * is kept in the language of that day; the amount and the law's section read the same in each.
 */
export const isCashLimitText = (text: string | null | undefined): boolean =>
  Boolean(text?.includes('₹2,00,000') && text.includes('269ST')) && !isWaitingForBill(text ?? null)
