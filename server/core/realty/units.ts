import type { RealtyKind } from '#/desks/realty/types'
import type { Records, Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'

/** A flat, a shop or a plot that is sold once. */
export interface Unit {
  projectName: string
  block: string | null
  unitNo: string
  floor: string | null
  kind: RealtyKind
  /** In hundredths of a square foot. */
  carpetSqftX100: number | null
  ratePerSqftPaise: number | null
  agreementPaise: number
  affordable: boolean
  metro: boolean
  amongHomes?: boolean
  affordableReason: string | null
  siteStateCode: string | null
  reraNo: string | null
  notes: string | null
  status: 'AVAILABLE' | 'BOOKED' | 'POSSESSED'
  buyerContactId: string | null
  bookedOn: string | null
  /** Of the certificate that says that the building is complete. */
  completionOn: string | null
  possessionOn: string | null
}

/** A part of the price, which is billed by itself. `DeskBills` writes its `invoiceId`. */
export interface Stage {
  unitId: string
  no: number
  label: string
  shareBps: number
  amountPaise: number
  dueOn: string | null
  invoiceId: string | null
  /** The builder had billed it before he began here. */
  billedBefore?: boolean
}

export type SavedUnit = Saved<Unit>
export type SavedStage = Saved<Stage>

export const isBilled = ({ invoiceId, billedBefore }: Stage): boolean =>
  billedBefore === true || invoiceId !== null

export const units = (shop: Shop): Records<Unit> => shop.records<Unit>('realtyUnit', 'Unit')

export const stages = (shop: Shop): Records<Stage> => shop.records<Stage>('realtyStage', 'Stage')

export const REALTY_INDEX = `
  CREATE INDEX IF NOT EXISTS realtyStage_by_unit
    ON records (business_id, json_extract(data, '$.unitId')) WHERE kind = 'realtyStage';`

const inOrder = (all: SavedStage[]): SavedStage[] => all.toSorted((a, b) => a.no - b.no)

export const stagesOf = (shop: Shop, unitId: string): SavedStage[] =>
  inOrder(stages(shop).list({ where: { unitId } }))

/** The stages of all units, read at once. */
export const stagesByUnit = (shop: Shop): ReadonlyMap<string, SavedStage[]> =>
  Map.groupBy(inOrder(stages(shop).list()), ({ unitId }) => unitId)
