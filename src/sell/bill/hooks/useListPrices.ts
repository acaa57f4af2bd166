import { useCallback, useState } from 'react'
import { withTimeout } from '../../../auth/parts/withTimeout'
import { previewInvoice } from '../../../billing/client'
import { knowsTradeFields } from '../../../billing/invoiceBody'
import { heldBusiness } from '../../../store/sync/business'
import type { BillDraft } from '../draft/BillDraft'
import type { BillShop } from '../estimate/BillShop'
import { deriveBill } from '../estimate/deriveBill'
import { type ListPrices, listPricesFrom } from '../estimate/listPrices'
import { previewBody } from '../estimate/previewBody'

/** Longer than that nobody holds up a queue: the prices that are on the screen stand. */
const WAIT_MS = 3000

/** The prices of the bill's list, kept while the server is asked anew: a price told is not taken back. */
export function useListPrices() {
  const [listPrices, setListPrices] = useState<ListPrices | null>(null)

  /** Before a bill is saved whose prices may not have come yet. */
  const askListPrices = useCallback(
    async (draft: BillDraft, shop: BillShop): Promise<ListPrices | null> => {
      if (!draft.options.priceListId) return null
      const bill = deriveBill(draft, shop)
      const body = previewBody(draft, shop, bill, knowsTradeFields(heldBusiness()))
      const priced =
        body && (await withTimeout(previewInvoice(body), WAIT_MS, 'slow').catch(() => null))
      if (!priced) return shop.listPrices
      const prices = listPricesFrom(draft, bill, priced)
      setListPrices(prices)
      return prices
    },
    [],
  )
  return { listPrices, setListPrices, askListPrices }
}
