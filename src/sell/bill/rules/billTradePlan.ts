import { fieldsAt } from '#/trade/rules/fieldsAt'
import { HELPER_FIELDS } from '#/trade/rules/helperFields'
import type { TradeFieldDef } from '#/trade/rules/tradeField'
import type { DocKind } from '#/trade/rules/tradeProfile'
import type { TradeView } from '#/trade/rules/tradeView'
import type { FieldValues } from '#/trade/rules/withField'
import { isGiven } from './given'

type Fields = readonly TradeFieldDef[]

/** The boxes that a document shows for the shop's trade, by the chip that holds them. */
export interface BillTradePlan {
  readonly vehicle: Fields
  readonly mechanic: Fields
  readonly agent: Fields
  readonly quote: Fields
  readonly emi: Fields
  readonly exchange: Fields
  readonly restaurant: Fields
  /** Asked for on the patient's card, not behind a chip. */
  readonly patientMore: Fields
  readonly other: Fields
  readonly rx: Fields
  readonly oldGold: Fields
  readonly kyc: Fields
  /** Asked for on every line. */
  readonly line: Fields
  /** The vehicle's chip shows all its boxes at once. */
  readonly vehicleMore: boolean
}

const VEHICLE_TOO = ['jobCardNo', 'nextServiceDate', 'nextServiceKm', 'hypothecation']
const HELPERS: readonly string[] = HELPER_FIELDS
const PHARMACIST = 'pharmacistName'
const ELSEWHERE = [...VEHICLE_TOO, ...HELPERS, PHARMACIST]

const isColumn = ({ store }: TradeFieldDef): boolean => store?.startsWith('column:') ?? false

export function billTradePlan(
  trade: TradeView,
  header: FieldValues,
  docKind: DocKind = 'invoice',
): BillTradePlan {
  // A value that is there stays in sight after its field was switched off: it is still printed.
  const seen = fieldsAt(trade.profile, 'header', docKind).filter(
    ({ key, hidden }) => !hidden && (trade.fieldOn(`header.${key}`) || isGiven(header?.[key])),
  )
  const inGroup = (group: TradeFieldDef['group']) => seen.filter((field) => field.group === group)
  return {
    vehicle: seen.filter(({ key, group }) => group === 'vehicle' || VEHICLE_TOO.includes(key)),
    mechanic: seen.filter(({ key }) => HELPERS.includes(key)),
    agent: inGroup('agent'),
    quote: inGroup('quote'),
    emi: inGroup('emi'),
    exchange: inGroup('exchange'),
    restaurant: inGroup('restaurant').filter(
      ({ key, readOnly }) => !readOnly || isGiven(header?.[key]),
    ),
    patientMore: seen.filter(
      (field) => (field.group === 'patient' && !isColumn(field)) || field.key === PHARMACIST,
    ),
    other: seen.filter(({ key, group }) => !group && !ELSEWHERE.includes(key)),
    rx: inGroup('rx'),
    oldGold: inGroup('oldGold').filter(({ readOnly }) => !readOnly),
    kyc: inGroup('kyc'),
    line: fieldsAt(trade.profile, 'line', docKind).filter(
      ({ key, hidden, readOnly }) => !hidden && !readOnly && trade.fieldOn(`line.${key}`),
    ),
    vehicleMore: trade.prefOn('bill.vehicleMore'),
  }
}

const CHIPS = [
  'vehicle',
  'mechanic',
  'agent',
  'quote',
  'emi',
  'exchange',
  'restaurant',
  'other',
  'rx',
  'oldGold',
  'kyc',
] as const satisfies (keyof BillTradePlan)[]

export const hasHeaderChips = (plan: BillTradePlan): boolean =>
  CHIPS.some((group) => plan[group].length > 0)
