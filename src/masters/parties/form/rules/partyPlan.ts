import type { Customer } from '#/store/records/Customer'
import { cleanTradeFields } from '#/trade/rules/cleanTradeFields'
import { fieldAt } from '#/trade/rules/fieldsAt'
import type { TradeFieldDef, TradeValues } from '#/trade/rules/tradeField'
import { tradeFieldsProblemIn } from '#/trade/rules/tradeFieldsProblem'
import type { TradeProfile } from '#/trade/rules/tradeProfile'

/** What the shop's trade adds to the form of a party. */
export interface PartyPlan {
  fields: readonly TradeFieldDef[]
  /** The switch for those who bring work. */
  mechanic: boolean
  mason: boolean
  /** At which of the shop's price lists they buy. */
  priceLevel: boolean
  none: boolean
}

/** These have a control of their own. */
const APART: readonly string[] = ['isMechanic', 'isMason', 'priceListId']

export function partyPlan(
  profile: Pick<TradeProfile, 'party'>,
  fieldOn: (ref: string) => boolean,
  type: string,
  /** Also a shop that is no wholesaler may have made some. */
  hasPriceLists = false,
): PartyPlan {
  const [isCustomer, isSupplier] = [type !== 'VENDOR', type !== 'CUSTOMER']
  const isServed = ({ party }: TradeFieldDef): boolean =>
    !party || (party === 'customer' ? isCustomer : isSupplier)
  const fields = profile.party
    .filter((key) => !APART.includes(key) && fieldOn(`party.${key}`))
    .flatMap((key) => fieldAt('party', key) ?? [])
    .filter((field) => !field.hidden && isServed(field))
  const offers = (key: string) => isCustomer && profile.party.includes(key)
  const [mechanic, mason, wholesale] = APART.map(offers) as [boolean, boolean, boolean]
  const priceLevel = wholesale || (isCustomer && hasPriceLists)
  const none = fields.length === 0 && !mechanic && !mason && !priceLevel
  return { fields, mechanic, mason, priceLevel, none }
}

const onlyPlanned = ({ fields }: PartyPlan, values: unknown): TradeValues | null => {
  const clean = Object.entries(cleanTradeFields('party', values) ?? {})
  const planned = clean.filter(([key]) => fields.some((field) => field.key === key))
  return planned.length > 0 ? Object.fromEntries(planned) : null
}

export const partyTradeFields = onlyPlanned

/** The first thing wrong with what was typed, as a sentence. */
export const partyTradeProblem = (
  profile: TradeProfile,
  plan: PartyPlan,
  values: unknown,
): string | null => tradeFieldsProblemIn(profile, 'party', null, onlyPlanned(plan, values))

/** What the form holds of it. */
export interface PartyTrade {
  tradeFields: TradeValues | null
  /** Empty for normal prices. */
  priceListId: string
}

export const partyTradeOf = (party?: Customer): PartyTrade => ({
  tradeFields: cleanTradeFields('party', party?.tradeFields),
  priceListId: party?.priceListId ?? '',
})

/**
 * What the record keeps after an edit: what the form does not show, such as earlier prescriptions or the
 * fields of another trade, stays as it is.
 */
export function tradeFieldsToSave(
  plan: PartyPlan,
  saved: unknown,
  typed: TradeValues | null,
): TradeValues | null {
  const others = Object.entries(cleanTradeFields('party', saved) ?? {}).filter(
    ([key]) => !plan.fields.some((field) => field.key === key),
  )
  return cleanTradeFields('party', { ...Object.fromEntries(others), ...onlyPlanned(plan, typed) })
}
