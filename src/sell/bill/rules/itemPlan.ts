import { startsInBatches } from '#/trade/rules/startsInBatches'
import { fieldsAt } from '#/trade/rules/fieldsAt'
import type { TradeFieldDef } from '#/trade/rules/tradeField'
import type { ItemBlock, PrefKey, TradeProfile } from '#/trade/rules/tradeProfile'

/** What an item keeps in fields of its own, not among its trade fields. */
export const COLUMN_FIELDS = [
  'brand',
  'saltComposition',
  'drugSchedule',
  'articleNo',
  'season',
  'gender',
] as const

/** Shown at once, offered under "More options", or never. */
export type BlockState = 'on' | 'more' | 'off'

/** What the item form asks in a trade. */
export interface ItemPlan {
  readonly barcode: boolean
  readonly pricing: BlockState
  readonly stockRule: BlockState
  readonly otherUnits: BlockState
  readonly batch: BlockState
  /** How the switch stands on a new item. */
  readonly batchDefault: boolean
  readonly serial: BlockState
  readonly variants: BlockState
  readonly cess: BlockState
  readonly columns: Readonly<Record<(typeof COLUMN_FIELDS)[number], boolean>>
  readonly autoPart: boolean
  readonly fields: readonly TradeFieldDef[]
  readonly units: readonly string[]
  readonly slabsBps: readonly number[]
  readonly axes: TradeProfile['variantAxes']
  /** There is a box of the trade's own to show. */
  readonly anything: boolean
}

const columnsBy = (isOn: (column: string) => boolean): ItemPlan['columns'] => ({
  brand: isOn('brand'),
  saltComposition: isOn('saltComposition'),
  drugSchedule: isOn('drugSchedule'),
  articleNo: isOn('articleNo'),
  season: isOn('season'),
  gender: isOn('gender'),
})

export const NO_PLAN: ItemPlan = {
  barcode: false,
  pricing: 'off',
  stockRule: 'off',
  otherUnits: 'off',
  batch: 'off',
  batchDefault: false,
  serial: 'off',
  variants: 'off',
  cess: 'off',
  columns: columnsBy(() => false),
  autoPart: false,
  fields: [],
  units: [],
  slabsBps: [],
  axes: null,
  anything: false,
}

/** @param hasBarcodes what the shop answered when it was asked; null while it has not been */
export function itemPlan(
  profile: TradeProfile,
  prefOn: (key: PrefKey) => boolean,
  hasBarcodes: boolean | null = null,
): ItemPlan {
  const has = (block: ItemBlock) => profile.itemBlocks.includes(block)
  const block = (name: ItemBlock, isOn: boolean): BlockState =>
    has(name) ? (isOn ? 'on' : 'more') : 'off'

  const autoPart = profile.item.includes('autoPart.*')
  const columns = columnsBy(
    (column) => profile.item.includes(column) && !(column === 'brand' && autoPart),
  )
  const fields = fieldsAt(profile, 'item').filter(
    // The part's own record has its warranty.
    ({ key }) => !(autoPart && key === 'warrantyMonths'),
  )
  return {
    barcode: has('barcode') && hasBarcodes !== false,
    pricing: block('mrp', profile.labelFields.includes('mrp')),
    stockRule: block('stockRule', false),
    otherUnits: block('otherUnits', profile.prefs['line.shade'] === true || prefOn('item.units')),
    batch: block('batch', prefOn('item.batch')),
    batchDefault: startsInBatches(profile, prefOn),
    serial: block('serial', prefOn('item.serial')),
    variants: block('variants', prefOn('item.variants')),
    cess: has('cess') && prefOn('item.cess') ? 'on' : 'off',
    columns,
    autoPart,
    fields,
    units: [...profile.units],
    slabsBps: [...profile.gstSlabsBps],
    axes: profile.variantAxes,
    anything: autoPart || fields.length > 0 || Object.values(columns).includes(true),
  }
}
