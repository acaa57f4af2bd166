/*
 * Records material issued to a site and lost there, and sums it up by material against the loss
 * that is allowed. Quantities are stored as text and reckoned in whole thousandths, so no
 * fractions are added up. Cancelled rows stay in the list but count in no sum. Money is worked out
 * for everyone and withheld at the end from those who may not read reports.
 */
import { z } from 'zod'
import { nearestOver, timesOver, timesOverDown } from '#/billing/rounding'
import { lineSubtotalPaise } from '#/billing/units'
import { measureMilli, milliText } from '#/desks/projects/rules/measures'
import type { WastageEntry, WastageList } from '#/desks/projects/types/works'
import { bps, day, paise, text } from '#server/frame/input'
import type { Records, Saved } from '#server/frame/records'
import { refuse } from '#server/frame/refusal'
import type { Shop } from '#server/frame/shop'
import { words } from '#server/frame/typedInput'
import { openProject, projects } from '../projects'
import { refuseDayToCome } from '../../documents/dayToCome'

/** Material that went to the site, and what of it was lost there. */
interface Wastage {
  projectId: string
  day: string
  material: string
  unit: string
  /**
   * Text with up to three decimals, as it was typed. It is turned into thousandths only for
   * reckoning.
   */
  issuedQty: string
  wastedQty: string
  /**
   * A share of the issued quantity in basis points: 300 lets 3% be lost.
   */
  allowedBps: number
  ratePaise: number | null
  note: string | null
  cancelReason: string | null
}

const entries = (shop: Shop): Records<Wastage> =>
  shop.records<Wastage>('siteWastage', 'Wastage row')

/**
 * Takes "2" and "2.5", but not ".5", "-1" or "2.1234". Zero passes here, and it is addWastage that
 * refuses it for what was issued.
 */
const qty = z
  .string()
  .trim()
  .regex(/^\d{1,8}(\.\d{1,3})?$/, 'Type the quantity as a number, like 2 or 2.5.')

export const wastageInput = z.object({
  day,
  material: text(120),
  unit: text(10),
  issuedQty: qty,
  wastedQty: qty,
  allowedBps: bps.default(0),
  ratePaise: paise.min(1).nullable().default(null),
  note: words(300).default(null),
})

/**
 * A text that cannot be read as a measure counts as zero, so one such row does not spoil a sum.
 */
const milli = (text: string): number => measureMilli(text) ?? 0

/** What it cost is told to whoever sees costs. */
const sent = (shop: Shop, { ratePaise, ...entry }: Saved<Wastage>): WastageEntry => ({
  id: entry.id,
  day: entry.day,
  material: entry.material,
  unit: entry.unit,
  issuedQty: entry.issuedQty,
  wastedQty: entry.wastedQty,
  allowedBps: entry.allowedBps,
  ...(ratePaise !== null && shop.can('reports.read') && { ratePaise }),
  ...(entry.note && { note: entry.note }),
  cancelled: entry.cancelReason !== null,
  cancelReason: entry.cancelReason,
})

const sum = (all: readonly Wastage[], part: (entry: Wastage) => number): number =>
  all.reduce((total, entry) => total + part(entry), 0)

/** Null where nobody wrote down what anything had cost. */
const lossOf = (all: readonly Wastage[]): number | null =>
  all.every(({ ratePaise }) => ratePaise === null)
    ? null
    : sum(all, ({ wastedQty, ratePaise }) => lineSubtotalPaise(milli(wastedQty), ratePaise ?? 0))

/** One material: what the contract lets the shop lose, and how much more went. */
function reckoned(own: readonly Wastage[]) {
  // Say 100 were issued at 300 bps with 5 lost, and 50 at 200 bps with 1 lost. That is 150,000
  // thousandths issued and 6,000 wasted. Allowed is (100,000 × 300 + 50,000 × 200) / 10,000 =
  // 4,000, so 2,000 are over, which is a quantity of 2.
  const issued = sum(own, ({ issuedQty }) => milli(issuedQty))
  const wasted = sum(own, ({ wastedQty }) => milli(wastedQty))
  // Each row has its own allowance: they are added up before anything is rounded.
  const allowed = nearestOver(
    sum(own, ({ issuedQty, allowedBps }) => milli(issuedQty) * allowedBps),
    10_000,
  )
  // Losing less than allowed gives zero, not a credit.
  const over = Math.max(0, wasted - allowed)
  const lossPaise = lossOf(own)
  // The loss beyond the allowance is a share of the whole loss: ₹600 lost with 2 of 6 over makes
  // ₹200. Dividing by at least 1 keeps a material with no waste from dividing by zero. Name and
  // unit come from the first row, which exists because a group has at least one, and is the newest
  // because the list is.
  return {
    lossPaise,
    overLossPaise: lossPaise === null ? null : timesOver(lossPaise, over, Math.max(1, wasted)),
    row: {
      material: own[0]!.material,
      unit: own[0]!.unit,
      issuedQty: milliText(issued),
      wastedQty: milliText(wasted),
      wastageBps: timesOver(wasted, 10_000, Math.max(1, issued)),
      allowedBps: timesOverDown(allowed, 10_000, Math.max(1, issued)),
      allowedQty: milliText(allowed),
      over: over > 0,
      overQty: milliText(over),
    },
  }
}

/**
 * Null means that no cost is known, which differs from a cost of zero. One known amount is enough
 * for a total, with the unknown ones counted as zero; an empty list gives null.
 */
const total = (all: readonly (number | null)[]): number | null =>
  all.every((paise) => paise === null) ? null : all.reduce<number>((a, b) => a + (b ?? 0), 0)

export function wastageList(shop: Shop, projectId: string): WastageList {
  projects(shop).get(projectId)
  const all = entries(shop).list({ where: { projectId }, newestFirst: true })
  // The list below still shows the cancelled rows; only the sums leave them out.
  const counted = all.filter(({ cancelReason }) => cancelReason === null)
  // The same material in another unit is a group of its own, since bags and kilos cannot be added.
  // Capitals make no difference: "Cement" and "cement" in one unit go together.
  const materials = Map.groupBy(counted, ({ material, unit }) =>
    `${material}|${unit}`.toLowerCase(),
  )
  const each = [...materials.values()].map(reckoned)
  // Null here can mean either that no cost was written down or that the asker may not see it.
  const told = (paise: number | null) => (shop.can('reports.read') ? paise : null)
  return {
    items: all.map((entry) => sent(shop, entry)),
    summary: each.map(({ row, lossPaise }) => ({ ...row, lossPaise: told(lossPaise) })),
    totalLossPaise: told(total(each.map(({ lossPaise }) => lossPaise))),
    overLossPaise: told(total(each.map(({ overLossPaise }) => overLossPaise))),
  }
}

export function addWastage(
  shop: Shop,
  projectId: string,
  entry: z.output<typeof wastageInput>,
): WastageEntry {
  openProject(shop, projectId)
  refuseDayToCome(shop, entry.day)
  const issued = milli(entry.issuedQty)
  if (issued === 0) refuse(422, 'NOTHING_ISSUED', 'Write how much was issued.')
  // Losing all that was issued is allowed; only more than that is refused.
  if (milli(entry.wastedQty) > issued) {
    refuse(422, 'WASTED_MORE', 'More was wasted than was issued.')
  }
  return sent(shop, entries(shop).add({ ...entry, projectId, cancelReason: null }))
}

export function cancelWastage(shop: Shop, id: string, cancelReason: string): WastageEntry {
  // The old reason is read under another name, because the new one comes in as a parameter.
  const { projectId, cancelReason: before } = entries(shop).get(id)
  projects(shop).get(projectId)
  if (before !== null) refuse(409, 'CANCELLED', 'This row is cancelled already.')
  return sent(shop, entries(shop).change(id, { cancelReason }))
}
