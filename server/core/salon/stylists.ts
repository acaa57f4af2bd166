import type { Call } from '../../frame/area'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import type { Bill } from '../bills/bills'
import { editedInput, editIssued } from '../bills/edit'
import type { LineInput } from '../bills/input'
import { noteEdit } from '../changes/edits'
import { noteVersion } from '../changes/history'
import { fieldsOf } from '../reports/trade/billFacts'
import { confirmedReason } from '../settings/confirmed'
import { type Sitting, sittings } from './sittings'
import { equalShares, visitBills } from './visits'

type Lines = Sitting['lines']

const peopleOf = (lines: Lines): string[] => [
  ...new Set(lines.flatMap(({ stylist }) => stylist ?? [])),
]

/** Equal shares are shared anew; one that was typed goes to whoever is named in the place of its owner. */
function tipsOf({ tipPaise, tips, lines: before }: Sitting, after: Lines): Sitting['tips'] {
  const equal = equalShares(tipPaise, peopleOf(before))
  const paiseOf = (of: Sitting['tips'], name: string | null) =>
    of.find((one) => one.name === name)?.paise
  if (tips.every(({ name, paise }) => paise === paiseOf(equal, name))) {
    return equalShares(tipPaise, peopleOf(after))
  }
  const sums = new Map<string | null, number>()
  for (const { name, paise } of tips) {
    const own = after.filter((_, at) => before[at]?.stylist === name)
    const isStill = own.length === 0 || own.some(({ stylist }) => stylist === name)
    const heir = isStill ? name : own[0]!.stylist
    sums.set(heir, (sums.get(heir) ?? 0) + paise)
  }
  return Array.from(sums, ([name, paise]) => ({ name, paise }))
}

/** The lines of its bill, each with who did it now. Other services may have been written between them. */
function billed(shop: Shop, bill: Saved<Bill>, before: Lines, after: Lines): LineInput[] {
  const { lines } = editedInput(shop, bill, {})
  const left = new Set(lines)
  const named = new Map<LineInput, string | null>()
  for (const [at, { serviceItemId, stylist }] of after.entries()) {
    const own = [...left].find((line) => line.serviceItemId === serviceItemId)
    if (!own) continue
    left.delete(own)
    if (stylist !== before[at]?.stylist) named.set(own, stylist)
  }
  return lines.map((line) =>
    named.has(line)
      ? { ...line, tradeFields: { ...fieldsOf(line), doneBy: named.get(line) } }
      : line,
  )
}

/**
 * Puts right who did each service of a visit, also once it is paid. On an issued bill that changes who earns the
 * commission: the shop's rules for such a bill are asked, and its history tells.
 */
export function changeStylists(
  call: Pick<Call, 'shop' | 'user' | 'header'>,
  id: string,
  stylists: readonly (string | null)[],
): void {
  const { shop } = call
  const visit = sittings(shop).get(id)
  const lines = visit.lines.map((line, at) => ({ ...line, stylist: stylists[at]?.trim() || null }))
  if (lines.every(({ stylist }, at) => stylist === visit.lines[at]?.stylist)) return
  const after = sittings(shop).change(id, { lines, tips: tipsOf(visit, lines) })
  const before = visitBills.billOf(shop, visit)
  if (before?.status !== 'ISSUED') return visitBills.follow(shop, after)
  const reason = confirmedReason(call, 'edit')
  const bill = editIssued(shop, before.id, { lines: billed(shop, before, visit.lines, lines) })
  noteEdit(shop, bill.id, bill.updatedAt)
  noteVersion(call, 'invoice', 'edit', bill, { before, reason })
}
