import { isMandiBill } from '#/documents/sales/credit/rules/mandi'
import { tr } from '#/i18n/tr'
import { keepsStock } from '#/trade/rules/keepsStock'
import type { ServerInvoice } from '../client'

/** Its goods have left the shop already. */
export const isOnChallan = (origin: ServerInvoice['origin']): boolean => origin === 'CHALLAN'

/** What nobody can take back once a draft is issued. */
export function whatFollows({ origin }: ServerInvoice, trade: string | null): string {
  if (isMandiBill(origin)) {
    return tr(
      "it cannot be edited after — a mistake is fixed with a credit note. The farmers' goods are not your stock, so nothing comes out of inventory.",
    )
  }
  return keepsStock(trade) && !isOnChallan(origin)
    ? tr('stock goes out, and it cannot be edited after — a mistake is fixed with a credit note.')
    : tr('it cannot be edited after — a mistake is fixed with a credit note.')
}
