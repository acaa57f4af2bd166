import { previewInvoice } from '#/billing/client'
import type { PricedPreview } from '#/billing/pricedPreview'
import { trk } from '#/i18n/tr'
import { useAsked } from './useAsked'

const TYPING_MS = 400

const price = (body: string): Promise<PricedPreview> => previewInvoice(JSON.parse(body) as object)

/** What the server makes of a bill, before anybody saves it. */
export const usePriced = (body: object | null, isOn: boolean) =>
  useAsked(body && JSON.stringify(body), {
    ask: price,
    isOn,
    waitMs: TYPING_MS,
    failed: trk('Could not price this bill.'),
  })
