import { settings } from '../platform/settings'

export interface Country {
  code: string
  name: string
  money: {
    /** ISO 4217. */
    currency: string
    symbol: string
    minorUnits: number
    /** For grouping digits and for dates. */
    locale: string
  }
  /** The fiscal year's first month, 1 to 12. */
  yearStartMonth: number
  utcOffsetMinutes: number
  timeZone: string
  /** The tax id of a business. */
  taxId: { name: string; length: number }
  /** The tax code of an item. */
  itemCode: { name: string; minDigits: number; maxDigits: number }
  taxHeads: 'IN_GST'
  /** Scheme and host of the server that a build without its own `apiBaseUrl` asks. */
  apiOrigin: string
}

export const COUNTRIES = {
  IN: {
    code: 'IN',
    name: 'India',
    money: { currency: 'INR', symbol: '₹', minorUnits: 100, locale: 'en-IN' },
    yearStartMonth: 4,
    utcOffsetMinutes: 330,
    timeZone: 'Asia/Kolkata',
    taxId: { name: 'GSTIN', length: 15 },
    itemCode: { name: 'HSN/SAC', minDigits: 4, maxDigits: 8 },
    taxHeads: 'IN_GST',
    apiOrigin: settings.apiOrigin,
  },
} as const satisfies Record<string, Country>

export type CountryCode = keyof typeof COUNTRIES

export const DEFAULT_COUNTRY: CountryCode = 'IN'

let home: CountryCode = DEFAULT_COUNTRY

export const isCountryCode = (code: unknown): code is CountryCode =>
  typeof code === 'string' && Object.hasOwn(COUNTRIES, code)

export const countryOf = (code: unknown): Country =>
  COUNTRIES[isCountryCode(code) ? code : DEFAULT_COUNTRY]

/** The country that the signed-in business works in; a code that is not known changes nothing. */
export function setHomeCountry(code: unknown): void {
  if (isCountryCode(code)) home = code
}

export const homeCountry = (): Country => COUNTRIES[home]

/** The calendar year in which the fiscal year of that moment began. */
export function yearOf(time: number = Date.now(), country: Country = homeCountry()): number {
  const local = new Date(time + country.utcOffsetMinutes * 60_000)
  const started = local.getUTCMonth() + 1 >= country.yearStartMonth
  return local.getUTCFullYear() - (started ? 0 : 1)
}

/** Whether the text could be an item's tax code: digits only, as many as the country's codes have. */
export function itemCodeShapeOk(
  text: string | null | undefined,
  country: Country = homeCountry(),
): boolean {
  const code = (text ?? '').trim()
  const { minDigits, maxDigits } = country.itemCode
  return /^\d+$/.test(code) && code.length >= minDigits && code.length <= maxDigits
}
