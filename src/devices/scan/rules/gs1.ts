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

/** Each stands once on a medicine's pack. The dates have their length, the others end where they may. */
const DATES = ['11', '17']
const ON_MEDICINE = ['01', '10', '21', ...DATES]

/** Every way to part a code without separators. */
function partings(text: string, before: readonly Element[] = []): (readonly Element[])[] {
  if (text === '') return [before]
  const identifier = text.slice(0, 2)
  const isKnown = ON_MEDICINE.includes(identifier) && !before.some(([one]) => one === identifier)
  if (!isKnown) return []
  const rest = text.slice(2)
  const fixed = FIXED[identifier]
  const longest = Math.min(fixed ?? VARIABLE[identifier] ?? 0, rest.length)
  const found: (readonly Element[])[] = []
  for (let length = fixed ?? 1; length <= longest; length++) {
    const value = rest.slice(0, length)
    if (DATES.includes(identifier) && !gs1Date(value)) continue
    found.push(...partings(rest.slice(length), [...before, [identifier, value]]))
  }
  return found
}

const datesIn = (elements: readonly Element[]): number =>
  elements.filter(([identifier]) => DATES.includes(identifier)).length

/**
 * Some readers leave the separators out, and a batch then seems to run on for longer than any does. No batch has a date
 * in it by chance; what can be parted in two ways even so is not read, since a wrong batch is worse than none.
 */
function unseparated(text: string): Element[] | null {
  const all = text.includes(SEPARATOR) ? [] : partings(text)
  const most = Math.max(1, ...all.map(datesIn))
  const [first, ...others] = all.filter((elements) => datesIn(elements) === most)
  if (!first) return null
  return first.filter(([identifier, value]) =>
    others.every((other) => other.some((one) => one[0] === identifier && one[1] === value)),
  )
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
  const elements = text.startsWith('(') ? bracketed(text) : (plain(text) ?? unseparated(text))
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
