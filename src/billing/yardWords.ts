/*
 * Rewords the server's texts on loose and packed goods into the terms of a market yard. The
 * functions recognise a server text by how it begins, not by equality, and hand back any text they
 * do not know unchanged, so they can be run over every label, question or explanation. The
 * openings below must therefore match the server's English letter for letter; a changed word there
 * lets the counter wording through.
 */
import { trk } from '../i18n/tr'

/**
 * A market yard sells by auction and in bags, which the server's words for shop counters do not fit.
 */

export const YARD_LOOSE = trk('Loose, or in bags over 25 kg, sold at the auction')
export const YARD_PACKED = trk('Labelled retail pack of 25 kg or less')
export const YARD_QUESTION = trk(
  'Is it sold in labelled retail packs of 25 kg or less? Loose goods and bags over 25 kg are not.',
)

const PACKED_EXPLAINED = trk(
  'Labelled retail pack of 25 kg or less (it carries a Legal Metrology label)',
)

const LOOSE = 'Loose, weighed or measured at the counter'
const LOOSE_MORE = ' — sold from bulk for the customer, not a sealed labelled pack'
const PACKED = 'Pre-packaged and labelled'
const PACKED_MORE =
  ' — a sealed pack of up to 25 kg or 25 litres that must carry a label (brand, weight, MRP) under the Legal Metrology rules'

export function yardLabel(label: string): string {
  if (label.startsWith(LOOSE)) return YARD_LOOSE
  return label.startsWith(PACKED) ? YARD_PACKED : label
}

export const yardQuestion = (question: string): string =>
  question.startsWith('Is it sold pre-packaged and labelled') ? YARD_QUESTION : question

const without = (text: string, start: string): string =>
  text.startsWith(start) ? text.slice(start.length) : text

/**
 * Swaps the known opening and, if it follows directly, the known explanation, but keeps whatever
 * comes after. LOOSE + LOOSE_MORE gives just YARD_LOOSE, while LOOSE + ' (5%)' gives YARD_LOOSE +
 * ' (5%)'.
 */
export function yardExplain(text: string): string {
  if (text.startsWith(LOOSE)) return YARD_LOOSE + without(text.slice(LOOSE.length), LOOSE_MORE)
  if (!text.startsWith(PACKED)) return text
  return PACKED_EXPLAINED + without(text.slice(PACKED.length), PACKED_MORE)
}

/** How an item is sold in the yard, once its question is answered. */
export function yardSaleTag(gstVariant: string | null | undefined, nil: boolean): string | null {
  if (!gstVariant) return null
  return nil ? trk('Loose or in bags') : trk('Labelled retail pack')
}
