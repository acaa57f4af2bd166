/*
 * Groups the days' sold lines by document and keeps the documents that carry farmers' produce or a
 * charge of the yard. Produce value is summed at once, while charges are summed head by head when
 * a report calls for one.
 */
import { sumOf } from '#/billing/sumOf'
import { CHARGE_WORDS } from '#/desks/mandi/rules/chargeWords'
import type { ChargeHead } from '#/desks/mandi/types/settings'
import type { Shop } from '#server/frame/shop'
import { soldLines } from '../../books/books'
import type { Days, Sold } from '../../books/voucher'
import { CHARGE_HEADS } from '../charges'

interface Billed {
  contactId: string
  lines: readonly Sold[]
  producePaise: number
  charged: (head: ChargeHead) => number
}

/**
 * Charges are told apart by name alone: a charge line whose name differs from the head's word does
 * not count under that head.
 */
const isCharged = ({ isCharge, name }: Sold, head: ChargeHead): boolean =>
  isCharge && name === CHARGE_WORDS[head]

const isOfYard = (line: Sold): boolean =>
  line.isFarmers === true || CHARGE_HEADS.some((head) => isCharged(line, head))

/** What buyers were billed on some days, and below zero what notes gave back. A draft charges nobody yet. */
export const billedIn = (shop: Shop, days: Days): Billed[] =>
  [...Map.groupBy(soldLines(shop, days), ({ documentId }) => documentId).values()]
    .filter((lines) => lines.some(isOfYard))
    .map((lines) => ({
      contactId: lines[0]!.contactId,
      lines,
      producePaise: sumOf(lines, (line) => (line.isFarmers ? line.netPaise : 0)),
      charged: (head) => sumOf(lines, (line) => (isCharged(line, head) ? line.netPaise : 0)),
    }))
