import type { FieldPlace, TradeFieldDef } from '../rules/tradeField'
import { ENROLMENT_FIELDS } from './fields/enrolment'
import type { FieldBody } from './fields/fieldBody'
import { HEADER_FIELDS } from './fields/header'
import { ITEM_FIELDS } from './fields/item'
import { LINE_FIELDS } from './fields/line'
import { PARTY_FIELDS } from './fields/party'
import { PURCHASE_HEADER_FIELDS, PURCHASE_LINE_FIELDS } from './fields/purchase'

const BY_PLACE = {
  header: HEADER_FIELDS,
  line: LINE_FIELDS,
  item: ITEM_FIELDS,
  party: PARTY_FIELDS,
  purchaseHeader: PURCHASE_HEADER_FIELDS,
  purchaseLine: PURCHASE_LINE_FIELDS,
  enrolment: ENROLMENT_FIELDS,
} as const satisfies Record<FieldPlace, Record<string, FieldBody>>

type Tables = typeof BY_PLACE

/** The keys that are defined at a place: a profile that lists another does not compile. */
export type FieldKey<Place extends FieldPlace> = keyof Tables[Place] & string

/** "place.key" of a defined field. */
export type DefinedRef = { [Place in FieldPlace]: `${Place}.${FieldKey<Place>}` }[FieldPlace]

/** Every trade field by "place.key". */
export const FIELDS: Readonly<Partial<Record<string, TradeFieldDef>>> = Object.fromEntries(
  Object.entries<Record<string, FieldBody>>(BY_PLACE).flatMap(([place, fields]) =>
    Object.entries(fields).map(([key, body]) => [`${place}.${key}`, { key, ...body }]),
  ),
)
