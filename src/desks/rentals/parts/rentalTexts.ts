import { indiaClock } from '#/billing/indiaDay'
import { tr, trf } from '#/i18n/tr'
import type { DocTag } from '#/ui/doc/Tag'
import { fmtDay } from '#/ui/doc/fmtDay'
import { shownName } from '#/masters/parties/rules/partyName'
import { statusWord } from '../rules/words'

/**
 * Null, undefined and an empty name all give the general word.
 */
export const customerText = (name: string | null | undefined): string =>
  name ? shownName(name) : tr('Customer')

/** "27 Nov 2026 16:00", in India. */
export const timeText = (at: string | null | undefined): string =>
  at ? `${fmtDay(at)} ${indiaClock(at)}` : '—'

export const spanText = (from: string | null | undefined, to: string | null | undefined): string =>
  trf('{0} to {1}', timeText(from), timeText(to))

/**
 * Quantities are printed as they come: "Chair × 50, Item × 2", where the second line has no name.
 */
export const goodsText = (lines: readonly { name?: string | null; quantity: string }[]): string =>
  lines.map(({ name, quantity }) => `${name || tr('Item')} × ${quantity}`).join(', ')

/**
 * The label is translated here, after the status is looked up.
 */
export function statusTag(status: string): DocTag {
  const [label, tone] = statusWord(status)
  return { label: tr(label), tone }
}
