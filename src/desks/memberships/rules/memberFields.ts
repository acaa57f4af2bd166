import { fieldsAt } from '#/trade/rules/fieldsAt'
import { profileFor } from '#/trade/rules/profileFor'
import type { TradeFieldDef, TradeValues } from '#/trade/rules/tradeField'
import type { EnrolmentFields, EnrolmentSection } from './enrolment'

/** The name of a plan says it. */
const NOT_SHOWN = ['packageName']

/** Picked from the shop's own lists. */
export const PICKED: readonly string[] = ['classBatch', 'area']

/** What is kept of each member of a kind. Of the others on a plan nothing is asked where it has room for one. */
export const memberFieldsOf = (
  section: EnrolmentSection,
  seats: number,
  values: EnrolmentFields | null,
): TradeFieldDef[] =>
  fieldsAt(profileFor('services', [section]), 'enrolment').filter(
    ({ key }) =>
      !NOT_SHOWN.includes(key) &&
      (key !== 'familyMembers' || seats > 1 || Boolean(values?.['familyMembers'])),
  )

/** All fields of an enrolment are texts. */
export function asTexts(values: TradeValues | null): EnrolmentFields | null {
  const texts = Object.entries(values ?? {}).map(([key, value]) => [key, String(value)] as const)
  return texts.length > 0 ? Object.fromEntries(texts) : null
}
