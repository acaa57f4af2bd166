import type { Cut, ReceivedRolls, RollFilter } from '#/desks/retail/garments/client'
import type { ClothRoll, RollSummary, UnitKind } from '#/desks/retail/garments/types'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { products } from '../items/items'
import { onHandOf, signedMillis, signedQuantity } from '../stock/stock'
import { wholesaleSettings } from './wholesaleSettings'

/** Thousandths of a metre. */
interface KeptCut {
  measured: number
  /** As the rule of its day counted it. */
  debited: number
  at: string
}

interface Kept {
  productId: string
  rollNo: string
  unitKind: UnitKind
  supplierName: string | null
  shade: string | null
  dyeLot: string | null
  /** As it came. What is left is worked out from its cuts, so that the two always add up. */
  millis: number
  cuts: KeptCut[]
}

const rolls = (shop: Shop): Records<Kept> => shop.records<Kept>('clothRoll', 'Roll')

const leftOn = ({ millis, cuts }: Kept): number =>
  cuts.reduce((left, { debited }) => left - debited, millis)

const metres = (text: string): number => signedMillis(text) ?? 0

/** Tells how a roll stands by the limit that holds now. */
function statusFinder(shop: Shop): (roll: Kept) => ClothRoll['status'] {
  const limit = metres(wholesaleSettings(shop).fentBelowMetres)
  return (roll) => {
    const left = leftOn(roll)
    if (left === 0) return 'USED'
    return left < limit ? 'FENT' : 'LIVE'
  }
}

const METRES: ReadonlySet<string> = new Set(['MTR', 'RMT', 'M'])

/** Null for cloth that is counted otherwise, such as in whole pieces. */
const stockMetres = (shop: Shop, productId: string, unit: string | null | undefined) =>
  METRES.has((unit ?? '').trim().toUpperCase()) ? signedQuantity(onHandOf(shop, productId)) : null

type Listed = Saved<Kept> & Pick<ClothRoll, 'status'>

function summaryOf(shop: Shop, productId: string, own: readonly Listed[]): RollSummary {
  const item = products(shop).find(productId)
  const isWhole = ({ status, cuts }: Listed) => status === 'LIVE' && cuts.length === 0
  const sum = (some: readonly Listed[]) => some.reduce((total, roll) => total + leftOn(roll), 0)
  return {
    productId,
    itemName: item?.name ?? '—',
    wholeRolls: own.filter(isWhole).length,
    partMetres: signedQuantity(sum(own.filter((roll) => !isWhole(roll)))),
    totalMetres: signedQuantity(sum(own)),
    fentRolls: own.filter(({ status }) => status === 'FENT').length,
    stockMetres: stockMetres(shop, productId, item?.unit),
  }
}

const isFound = ({ rollNo, shade, dyeLot }: Kept, search: string): boolean =>
  [rollNo, shade, dyeLot].some((text) => text?.toLowerCase().includes(search))

/** The rolls of one status, the newest first, and what there is of each cloth in all. */
export function listRolls(shop: Shop, { status, q = '' }: RollFilter) {
  const statusOf = statusFinder(shop)
  const all: Listed[] = rolls(shop)
    .list({ newestFirst: true })
    .map((roll) => ({ ...roll, status: statusOf(roll) }))
  const inStock = Map.groupBy(
    all.filter((roll) => roll.status !== 'USED'),
    ({ productId }) => productId,
  )
  const nameOf = new Map(
    [...new Set(all.map(({ productId }) => productId))].map((id) => [
      id,
      products(shop).find(id)?.name ?? '',
    ]),
  )
  const search = q.trim().toLowerCase()
  return {
    summary: [...inStock]
      .map(([productId, own]) => summaryOf(shop, productId, own))
      .toSorted((a, b) => a.itemName.localeCompare(b.itemName)),
    items: all
      .filter((roll) => roll.status === status && isFound(roll, search))
      .map((roll): ClothRoll => ({
        id: roll.id,
        rollNo: roll.rollNo,
        unitKind: roll.unitKind,
        itemName: nameOf.get(roll.productId) ?? '',
        shade: roll.shade,
        dyeLot: roll.dyeLot,
        supplierName: roll.supplierName,
        length: signedQuantity(roll.millis),
        remaining: signedQuantity(leftOn(roll)),
        status: roll.status,
      })),
  }
}

export function receiveRolls(shop: Shop, { productId, supplierName, rolls: came }: ReceivedRolls) {
  const { id } = products(shop).get(productId)
  return {
    items: came.map(({ rollNo, length, unitKind, shade, dyeLot }) => {
      const roll = rolls(shop).add({
        productId: id,
        rollNo,
        unitKind,
        supplierName: supplierName ?? null,
        shade: shade ?? null,
        dyeLot: dyeLot ?? null,
        millis: metres(length),
        cuts: [],
      })
      return { id: roll.id, rollNo }
    }),
  }
}

/** Counted in whole steps. A cut that is nearer to none than to one still takes cloth: it counts as one. */
function counted(measured: number, shop: Shop): number {
  const { cutStepMetres, cutMode } = wholesaleSettings(shop)
  const step = metres(cutStepMetres)
  if (step === 0) return measured
  const steps = measured / step
  return step * Math.max(1, cutMode === 'UP' ? Math.ceil(steps) : Math.round(steps))
}

/** Cuts a length off a roll. The last cut takes what is left, never more. */
export function cutRoll(shop: Shop, id: string, length: string): Cut {
  const roll = rolls(shop).get(id)
  const measured = metres(length)
  const left = leftOn(roll)
  if (measured > left) {
    refuse(409, 'NOT_THAT_LONG', `Only ${signedQuantity(left)} m are left on ${roll.rollNo}.`)
  }
  const debited = Math.min(left, counted(measured, shop))
  rolls(shop).change(id, { cuts: [...roll.cuts, { measured, debited, at: shop.db.stamp() }] })
  return {
    measured: signedQuantity(measured),
    debited: signedQuantity(debited),
    remaining: signedQuantity(left - debited),
  }
}

export function removeRoll(shop: Shop, id: string): void {
  rolls(shop).remove(rolls(shop).get(id).id)
}
