import { trf, trk } from '#/i18n/tr'
import { isValueObject } from '#/trade/rules/cleanTradeFields'
import { labelOf, type TriLabel } from '#/trade/rules/triLabel'
import type { ItemPlan } from './itemPlan'

/** What a trade calls the ways in which its variants differ. */
export function axisWords({ axes }: Pick<ItemPlan, 'axes'>, lang: string) {
  if (!axes) return { first: 'Size', second: 'Colour', title: 'Sizes & colours' }
  const first = labelOf(axes[0], lang)
  const second = axes[1] && labelOf(axes[1], lang)
  return { first, second, title: second === null ? first : `${first} & ${second}` }
}

const ANY_BATCH = trk('Track batches and expiry - for anything with a shelf life.')
const ANY_SERIAL = trk('Track serial numbers - for anything with its own serial number.')

const SHOP_WORDS = {
  batch: ANY_BATCH,
  serial: trk(
    'Track serial numbers - for mobiles, TVs and anything with its own serial or IMEI number.',
  ),
}

const SWITCH_WORDS: Readonly<Partial<Record<string, { batch: string; serial: string }>>> = {
  pharmacy: {
    batch: trk('Track batches and expiry - every strip carries a batch number and an expiry date.'),
    serial: ANY_SERIAL,
  },
  kirana: {
    batch: trk('Track batches and expiry - packed food, oil and dairy with a date on the pack.'),
    serial: ANY_SERIAL,
  },
  automobile: {
    batch: trk('Track made / batch date - for oil, batteries and tyres that carry a date.'),
    serial: trk(
      'Track serial numbers - for batteries, meters and parts that carry their own number.',
    ),
  },
  retail: SHOP_WORDS,
  other: SHOP_WORDS,
}

/** Said under the two switches while they are off; to be translated. */
export const switchWords = (trade: string | null): { batch: string; serial: string } =>
  SWITCH_WORDS[trade ?? ''] ?? { batch: ANY_BATCH, serial: ANY_SERIAL }

const MOST_EXTRA_UNITS = 4

/** The trade's units, and a few that the shop uses besides. */
export function unitChips(
  { units }: Pick<ItemPlan, 'units'>,
  extra: readonly string[] = [],
): string[] {
  const known = units.map((unit) => unit.toUpperCase())
  const others = new Set(extra.map((unit) => unit.trim().toUpperCase()))
  const isNew = (unit: string) => unit !== '' && !known.includes(unit)
  return [...units, ...[...others].filter(isNew).slice(0, MOST_EXTRA_UNITS)]
}

export const slabLabel = (bps: number): string => `${bps / 100}%`

/** Null for a record that carries none, or something else in their place. */
export function itemTradeFieldsOf(
  item: { tradeFields?: unknown } | null | undefined,
): Readonly<Record<string, unknown>> | null {
  const fields = item?.tradeFields
  return isValueObject(fields) ? fields : null
}

/** To be translated. */
export const serialWord = (trade: string | null): 'Serial numbers' | 'Serial / IMEI' =>
  trade === 'automobile' ? 'Serial numbers' : 'Serial / IMEI'

const SERIAL_PREF = {
  label: ['Serial numbers', 'सीरियल नंबर', 'સીરિયલ નંબર'],
  about: ['Serial number tracking', 'सीरियल नंबर ट्रैकिंग', 'સીરિયલ નંબર ટ્રેકિંગ'],
} satisfies Record<string, TriLabel>

/** In place of the switch's own words, which speak of phones. */
export const serialPrefWords = (
  trade: string | null,
  lang: string,
): { label: string; about: string } | null =>
  trade === 'automobile'
    ? { label: labelOf(SERIAL_PREF.label, lang), about: labelOf(SERIAL_PREF.about, lang) }
    : null

/** Whether the shop's items carry barcodes; null while it has not said. */
export function barcodeAnswerOf(
  preferences: Readonly<Record<string, unknown>> | null | undefined,
): boolean | null {
  const answer = preferences?.['itemBarcodeAnswer']
  return typeof answer === 'boolean' ? answer : null
}

interface Numbered {
  serialNumbers?: readonly unknown[] | null
  tradeFields?: unknown
}

/** Which pieces a saved line sold, for whoever comes back with one. Where a trade tells its facts, a vehicle's is there. */
export function piecesText({ serialNumbers, tradeFields }: Numbered): string | null {
  const isVehicle = typeof tradeFields === 'object' && tradeFields && 'vChassisNo' in tradeFields
  if (!serialNumbers?.length || isVehicle) return null
  return trf('Serial numbers — {0}', serialNumbers.join(', '))
}
