import { useEffect, useMemo, useState } from 'react'
import { previewInvoice } from '#/billing/client'
import { knowsTradeFields } from '#/billing/invoiceBody'
import type { PricedPreview } from '#/billing/pricedPreview'
import { heldBusiness } from '#/store/sync/business'
import type { BillDraft } from '../draft/BillDraft'
import type { Bill } from '../estimate/Bill'
import type { BillShop } from '../estimate/BillShop'
import { previewBody } from '../estimate/previewBody'

const PAUSE_MS = 400

/** The bill as the server prices it. Asks once typing has paused; what comes for an earlier bill is dropped. */
export function usePreview(draft: BillDraft, shop: BillShop, bill: Bill): PricedPreview | null {
  const [answer, setAnswer] = useState<{ asked: string; priced: PricedPreview } | null>(null)
  const body = useMemo(
    () => previewBody(draft, shop, bill, knowsTradeFields(heldBusiness())),
    [draft, shop, bill],
  )
  const text = body && JSON.stringify(body)

  useEffect(() => {
    if (!body || !text) return undefined
    let isWanted = true
    const ask = async () => {
      // Without an answer the phone's own estimate stands alone.
      const priced = await previewInvoice(body).catch(() => null)
      if (isWanted && priced) setAnswer({ asked: text, priced })
    }
    const timer = setTimeout(() => void ask(), PAUSE_MS)
    return () => {
      isWanted = false
      clearTimeout(timer)
    }
    // The text says it all: a bill that is the same is not asked for again.
  }, [text]) // oxlint-disable-line react/exhaustive-deps

  return answer && answer.asked === text ? answer.priced : null
}
