import { useEffect, useMemo, useState } from 'react'
import { previewInvoice } from '../../../billing/client'
import { knowsTradeFields } from '../../../billing/invoiceBody'
import type { PricedPreview } from '../../../billing/pricedPreview'
import { heldBusiness } from '../../../store/sync/business'
import type { BillDraft } from '../draft/BillDraft'
import type { Bill } from '../estimate/Bill'
import type { BillShop } from '../estimate/BillShop'
import { previewBody } from '../estimate/previewBody'

const PAUSE_MS = 400

/** The bill as the server prices it. */
export interface BillPreview {
  priced: PricedPreview
  /** The lines in the order in which they were sent. */
  rowIds: readonly string[]
}

/** Asks once typing has paused. What comes for an earlier bill is dropped. */
export function usePreview(draft: BillDraft, shop: BillShop, bill: Bill): BillPreview | null {
  const [answer, setAnswer] = useState<{ asked: string; preview: BillPreview } | null>(null)
  const body = useMemo(
    () => previewBody(draft, shop, bill, knowsTradeFields(heldBusiness())),
    [draft, shop, bill],
  )
  const text = body && JSON.stringify(body)

  useEffect(() => {
    if (!body || !text) return undefined
    let isWanted = true
    const rowIds = draft.rows.map(({ rowId }) => rowId)
    const ask = async () => {
      // Without an answer the phone's own estimate stands alone.
      const priced = await previewInvoice(body).catch(() => null)
      if (isWanted && priced) setAnswer({ asked: text, preview: { priced, rowIds } })
    }
    const timer = setTimeout(() => void ask(), PAUSE_MS)
    return () => {
      isWanted = false
      clearTimeout(timer)
    }
    // The text says it all: a bill that is the same is not asked for again.
  }, [text]) // oxlint-disable-line react/exhaustive-deps

  return answer && answer.asked === text ? answer.preview : null
}
