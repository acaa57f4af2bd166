interface Country {
  code: string
  name: string
  money: { currency: string; symbol: string; minorUnits: number; locale: string }
  /** First month of the fiscal year, 1 to 12. */
  yearStartMonth: number
  utcOffsetMinutes: number
  timeZone: string
  taxId: { name: string; length: number }
  itemCode: { name: string; minDigits: number; maxDigits: number }
  taxHeads: string
  /** Scheme and host of the default server, without a path. */
  apiOrigin: string
}

export const COUNTRIES: Readonly<Record<string, Country>> = {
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
    apiOrigin: process.env.EXPO_PUBLIC_API_ORIGIN ?? 'http://127.0.0.1:8787',
  },
}

export const DEFAULT_COUNTRY = 'IN'

let home = DEFAULT_COUNTRY

export const isCountryCode = (code: unknown): code is string =>
  typeof code === 'string' && Object.hasOwn(COUNTRIES, code)

export function countryOf(code: unknown): Country {
  const row = COUNTRIES[isCountryCode(code) ? code : DEFAULT_COUNTRY]
  if (!row) throw new Error('The country table lacks its default row')
  return row
}

export function setHomeCountry(code: unknown): void {
  if (isCountryCode(code)) home = code
}

export const homeCountry = (): Country => countryOf(home)

/** The first calendar year of the fiscal year that contains the time. */
export function yearOf(time: number = Date.now(), country: Country = homeCountry()): number {
  const there = new Date(time + country.utcOffsetMinutes * 60_000)
  const year = there.getUTCFullYear()
  return there.getUTCMonth() + 1 >= country.yearStartMonth ? year : year - 1
}

export function itemCodeShapeOk(
  text: string | null | undefined,
  country: Country = homeCountry(),
): boolean {
  const code = (text ?? '').trim()
  const { minDigits, maxDigits } = country.itemCode
  return /^\d+$/.test(code) && code.length >= minDigits && code.length <= maxDigits
}
