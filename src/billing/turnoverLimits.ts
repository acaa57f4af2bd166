const LAKH_PAISE = 10_000_000

export const EINVOICE_LIMIT_PAISE = 500 * LAKH_PAISE

/** The share of each limit, in per cent, from which a shop is warned. */
export const WARN_FROM_PERCENT = { REGISTRATION: 70, COMPOSITION: 90, EINVOICE: 80 } as const

/** Uttarakhand, Sikkim, Arunachal Pradesh, Nagaland, Manipur, Mizoram, Tripura, Meghalaya. */
export const COMPOSITION_75_LAKH_STATES: readonly string[] = [
  '05',
  '11',
  '12',
  '13',
  '14',
  '15',
  '16',
  '17',
]

/** The same and Puducherry and Telangana. */
export const GOODS_20_LAKH_STATES: readonly string[] = [...COMPOSITION_75_LAKH_STATES, '34', '36']

export const SPECIAL_10_LAKH_STATES: readonly string[] = ['13', '14', '15', '16']

const isIn = (states: readonly string[], stateCode: string | null | undefined): boolean =>
  states.includes((stateCode ?? '').trim())

/** The turnover above which a shop must register for GST. */
export function registrationLimitPaise(
  stateCode: string | null | undefined,
  sellsGoods: boolean,
): number {
  if (sellsGoods) return (isIn(GOODS_20_LAKH_STATES, stateCode) ? 20 : 40) * LAKH_PAISE
  return (isIn(SPECIAL_10_LAKH_STATES, stateCode) ? 10 : 20) * LAKH_PAISE
}

/** The turnover up to which a shop may stay under the composition scheme. */
export function compositionLimitPaise(
  stateCode: string | null | undefined,
  suppliesServices: boolean,
): number {
  if (suppliesServices) return 50 * LAKH_PAISE
  return (isIn(COMPOSITION_75_LAKH_STATES, stateCode) ? 75 : 150) * LAKH_PAISE
}

export const compositionLapsed = (turnoverPaise: number, limitPaise: number): boolean =>
  turnoverPaise > limitPaise

export const itc04Cadence = (turnoverCrore: number | null | undefined): 'HALF_YEARLY' | 'YEARLY' =>
  (turnoverCrore ?? 0) > 5 ? 'HALF_YEARLY' : 'YEARLY'
