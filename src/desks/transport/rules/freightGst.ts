import { timesOver } from '#/billing/rounding'
import type { LorryReceiptBody } from './lorryReceipt'

type Party = LorryReceiptBody['billTo']

/**
 * The party pays the tax itself only when it is registered. So has to be whoever the bill names: in the return a
 * reverse charge stands under a GSTIN, and without one the transporter would owe the tax.
 */
export const paysGstItself = (
  { gstPaidBy, billTo }: Pick<LorryReceiptBody, 'gstPaidBy' | 'billTo'>,
  hasGstin: (party: Party) => boolean,
): boolean => gstPaidBy !== 'TRANSPORTER' && hasGstin(gstPaidBy) && hasGstin(billTo)

/** Of each amount by itself, in equal halves, as the bill has it. */
export const freightGstPaise = (amounts: readonly number[], rateBps: number): number =>
  amounts.reduce((sum, paise) => {
    const tax = timesOver(paise, rateBps, 10_000)
    return sum + tax - (tax % 2)
  }, 0)
