/*
 * Picks the sentence that tells what issuing a draft does to stock and to later edits. A mandi
 * bill is settled first; for other bills the stock question and the edit lock together choose one
 * of four texts.
 */
import { isMandiBill } from '#/documents/sales/credit/rules/mandi'
import { tr } from '#/i18n/tr'
import { keepsStock } from '#/trade/rules/keepsStock'
import type { ServerInvoice } from '../client'

/** Its goods have left the shop already. */
export const isOnChallan = (origin: ServerInvoice['origin']): boolean => origin === 'CHALLAN'

/** What issuing a draft does, and what nobody can take back after it. */
export function whatFollows(
  { origin, editLock }: Pick<ServerInvoice, 'origin' | 'editLock'>,
  trade: string | null,
): string {
  if (isMandiBill(origin)) {
    return tr(
      "it cannot be edited after — a mistake is fixed with a credit note. The farmers' goods are not your stock, so nothing comes out of inventory.",
    )
  }
  const takesStock = keepsStock(trade) && !isOnChallan(origin)
  // A missing lock counts as editable, so the text warns of finality only when a lock says so.
  if (!editLock || editLock.editable) {
    return takesStock ? tr('and stock goes out.') : tr('and counts in your books.')
  }
  return takesStock
    ? tr('stock goes out, and it cannot be edited after — a mistake is fixed with a credit note.')
    : tr('it cannot be edited after — a mistake is fixed with a credit note.')
}
