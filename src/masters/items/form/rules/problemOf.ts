/*
 * Decides whether a draft can be saved, and if not, names one block and the sentence to show
 * there. `problemOf` goes through the checks in a fixed order and stops at the first that fails,
 * so the order is also the order in which a user meets the problems. The GST result is worked out
 * beforehand and must belong to the same draft.
 */
import { HSN_RE } from '#/billing/taxCodes'
import { percentToBps, typedPaise } from '#/billing/typedFields'
import { trk } from '#/i18n/tr'
import type { DraftGst } from '#/masters/items/gst/rules/gstOfDraft'
import { needsCode } from '#/trade/rules/needsCode'
import { needsPrice } from '#/trade/rules/needsPrice'
import type { ItemDraft } from './itemDraft'
import { pricingOf } from './pricingText'
import { stockProblem } from './stockText'

/** What the draft is saved as. */
export interface DraftKind {
  isNew: boolean
  /** A size or colour of another item. */
  isVariant: boolean
  keepsStock: boolean
  /** A shop without a registration may leave out the code, and has no rates. */
  hasGst: boolean
  trade: string | null
}

export interface DraftProblem {
  /** The block that has to be mended; it shows the sentence where it stands. */
  at: 'name' | 'hsn' | 'price' | 'cess' | 'pricing' | 'gst' | 'stock'
  /** To be translated. */
  text: string
}

const cessProblem = ({ cess }: ItemDraft): string | null =>
  cess.trim() !== '' && percentToBps(cess) === null
    ? trk('Use a percentage like 12 or 12.5.')
    : null

/**
 * `lotOnly` must be exactly true; a missing field or any other value counts as no.
 */
export const stockKindOf = (draft: ItemDraft, isNew: boolean) => ({
  isNew,
  tracksBatches: draft.tracksBatches,
  tracksSerials: draft.tracksSerials,
  lotOnly: draft.extras.tradeFields?.['lotOnly'] === true,
})

/** The first thing that keeps a draft from being saved. */
export function problemOf(draft: ItemDraft, gst: DraftGst, kind: DraftKind): DraftProblem | null {
  const { name, size, colour, price, unit } = draft
  if (kind.isVariant) {
    if (!size.trim() && !colour.trim()) {
      return {
        at: 'name',
        text: trk(
          'Fill in at least one — it is what tells this apart from the main item on a bill.',
        ),
      }
    }
  }
  // A new variant may leave the name empty, since its size or colour was checked above. An
  // existing one needs both.
  if (!(kind.isVariant && kind.isNew) && !name.trim()) {
    return { at: 'name', text: trk('An item needs a name') }
  }
  const isTaxed = kind.hasGst && needsCode(kind.trade, draft.extras)
  // An empty code passes where none is needed, but a partly typed one such as "10063" does not.
  // Liquor skips this check.
  if (!draft.isLiquor && !HSN_RE.test(gst.code) && (isTaxed || gst.code !== '')) {
    return {
      at: 'hsn',
      text: isTaxed
        ? trk('HSN is required on every GST invoice — 4, 6 or 8 digits.')
        : trk('HSN code must be 4, 6 or 8 digits'),
    }
  }
  const paise = typedPaise(price)
  // Where a price is needed, 0 is refused like blank text. Elsewhere blank and 0 both pass, and
  // only unreadable text is refused.
  if (needsPrice(kind.trade, draft.extras) ? !paise : price.trim() !== '' && paise === null) {
    return { at: 'price', text: trk('Type the selling price in rupees, like 45 or 45.50.') }
  }
  const cess = cessProblem(draft)
  if (cess) return { at: 'cess', text: cess }
  const { problem } = pricingOf(draft.pricing, unit)
  if (problem) return { at: 'pricing', text: problem }
  // Comes before the missing rate, because an open question also leaves the rate null and its
  // sentence tells the user what to do.
  if (kind.hasGst && gst.question && !gst.answer) {
    return {
      at: 'gst',
      text: trk('Answer the GST question above to save — this HSN has more than one rate.'),
    }
  }
  if (isTaxed && gst.rateBps === null) return { at: 'gst', text: trk('Choose its GST rate.') }
  const stock = kind.keepsStock ? stockProblem(draft.stock, stockKindOf(draft, kind.isNew)) : null
  return stock ? { at: 'stock', text: stock } : null
}
