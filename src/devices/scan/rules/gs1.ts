/** What a pack's code says beside its item: the elements of a GS1 code that a shop uses. */
export interface Gs1Data {
  /** 14 digits. */
  gtin: string
  batch: string | null
  /** "YYYY-MM-DD", as is `mfg`, the day of making. */
  expiry: string | null
  mfg: string | null
  serial: string | null
}

const SEPARATOR = '\u001d'

/** How many characters the value of each identifier has. */
const FIXED: Readonly<Record<string, number>> = {
  '00': 18,
  '01': 14,
  '02': 14,
  '11': 6,
  '12': 6,
  '13': 6,
  '15': 6,
  '16': 6,
  '17': 6,
  '20': 2,
}

/** How many it has at most, ended by a separator or by the code's end. */
const VARIABLE: Readonly<Record<string, number>> = {
  '10': 20,
  '21': 20,
  '22': 20,
  '30': 8,
  '37': 8,
  '240': 30,
  '241': 30,
  '242': 6,
  '250': 30,
  '251': 30,
  '253': 30,
  '254': 20,
  '400': 30,
  '420': 20,
  '421': 15,
  '8004': 30,
}

const SHORTEST = 18

type Element = readonly [identifier: string, value: string]

/** "(01)08901234567894(10)B7", as printed below a code. */
function bracketed(text: string): Element[] | null {
  const found = [...text.matchAll(/\((\d{2,4})\)([^(]*)/g)]
  const covered = found.reduce((length, [all]) => length + all.length, 0)
  if (covered !== text.length) return null
  return found.map(([, identifier = '', value = '']) => [
    identifier,
    value.replaceAll(SEPARATOR, ''),
  ])
}

function elementAt(text: string, start: number): Element | null {
  const identifier = [2, 3, 4]
    .map((length) => text.slice(start, start + length))
    .find((one) => Object.hasOwn(FIXED, one) || Object.hasOwn(VARIABLE, one))
  if (identifier === undefined) return null
  const from = start + identifier.length
  const fixed = FIXED[identifier]
  if (fixed !== undefined) {
    const value = text.slice(from, from + fixed)
    return value.length === fixed ? [identifier, value] : null
  }
  const separator = text.indexOf(SEPARATOR, from)
  const value = text.slice(from, separator < 0 ? undefined : separator)
  return value && value.length <= (VARIABLE[identifier] ?? 0) ? [identifier, value] : null
}

/** As scanners give it. */
function plain(text: string): Element[] | null {
  const found: Element[] = []
  for (let i = 0; i < text.length;) {
    if (text[i] === SEPARATOR) {
      i++
      continue
    }
    const element = elementAt(text, i)
    if (!element) return null
    found.push(element)
    i += element[0].length + element[1].length
  }
  return found
}

/** Six digits YYMMDD as "YYYY-MM-DD". Day 00 stands for the month's last. */
export function gs1Date(digits: string): string | null {
  const [, yy, mm, dd] = /^(\d\d)(\d\d)(\d\d)$/.exec(digits) ?? []
  if (!yy || !mm || !dd) return null
  const month = Number(mm)
  if (month < 1 || month > 12) return null
  const last = new Date(Date.UTC(2000 + Number(yy), month, 0)).getUTCDate()
  const day = Number(dd) || last
  return day > last ? null : `20${yy}-${mm}-${String(day).padStart(2, '0')}`
}

/** Null for a code that names an item alone, or none. */
export function parseGs1(code: string): Gs1Data | null {
  const text = code.replace(/^\s*\][a-z]\d/i, '').trim()
  if (text.length < SHORTEST) return null
  const elements = text.startsWith('(') ? bracketed(text) : plain(text)
  const valueOf = (identifier: string) => elements?.find(([one]) => one === identifier)?.[1]
  const gtin = valueOf('01') ?? valueOf('02')
  if (!gtin || !/^\d{14}$/.test(gtin)) return null
  const batch = valueOf('10')?.trim().toUpperCase() || null
  const expiry = gs1Date(valueOf('17') ?? '')
  const serial = valueOf('21')?.trim() || null
  if (!batch && !expiry && !serial) return null
  return { gtin, batch, expiry, mfg: gs1Date(valueOf('11') ?? ''), serial }
}

/** What an item keeps of its pack's code: the next pack has another serial number. */
export const itemCodeIn = (code: string): string =>
  parseGs1(code)?.gtin.replace(/^0/, '') ?? code.trim()

/** "YYYY-MM-DD" as expiry fields are typed: "MM/YYYY". */
export const expiryAsMonthYear = (day: string): string => `${day.slice(5, 7)}/${day.slice(0, 4)}`
