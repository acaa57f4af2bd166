import { isIsoDate } from '#/billing/calendarDay'
import { percentToBps } from '#/billing/typedFields'
import { paiseToInput, plainAmount, rupeesToPaise } from '#/billing/units'
import { trk } from '#/i18n/tr'

/** How a box is typed into. */
export type TextKind = 'words' | 'lines' | 'capitals' | 'phone' | 'whole' | 'decimal' | 'signed'

/**
 * One box of a form: its name, how it is typed, and what is read from it. `Value` is what is sent, `Raw` what
 * the box holds; a field without a `Raw` of its own holds text.
 */
export interface Field<Value, Raw = string, Kind extends string = string> {
  readonly kind: Kind
  readonly label: string
  /** Nothing is saved while it is empty. */
  readonly isNeeded: boolean
  readonly empty: Raw
  /** Null for an empty box, undefined for what cannot be read. */
  readonly read: (raw: Raw) => Value | null | undefined
  readonly write: (value: Value) => Raw
  /** What to type, for whoever typed something else. */
  readonly ask: string
  readonly most?: number
}

type Needed<Of> = Omit<Of, 'isNeeded'> & { readonly isNeeded: true; readonly missing?: string }

/**
 * Nothing is saved without it: its value is never null.
 * @param missing what an empty box asks for, where "Fill this in." says too little
 */
export const needed = <Of extends { readonly isNeeded: boolean }>(
  field: Of,
  missing?: string,
): Needed<Of> => ({
  ...field,
  isNeeded: true,
  ...(missing !== undefined && { missing }),
})

const typed =
  <Kind extends TextKind, Value>(
    kind: Kind,
    ask: string,
    read: (text: string) => Value | null | undefined,
    write: (value: Value) => string,
  ) =>
  (label: string, most?: number): Field<Value, string, Kind> & { readonly isNeeded: false } => ({
    kind,
    label,
    isNeeded: false,
    empty: '',
    read: (raw) => (raw.trim() === '' ? null : (read(raw.trim()) ?? undefined)),
    write,
    ask,
    ...(most !== undefined && { most }),
  })

const asIs = (text: string): string => text
const ANY_TEXT = trk('Type it again.')

/** Of at most so many characters, as all kinds of text. */
export const words = typed('words', ANY_TEXT, asIs, asIs)
/** Room for several lines. */
export const lines = typed('lines', ANY_TEXT, asIs, asIs)
/** Numbers of papers, vehicles and parts. */
export const capitals = typed('capitals', ANY_TEXT, (text) => text.toUpperCase(), asIs)
export const phone = typed('phone', ANY_TEXT, asIs, asIs)

const wholeNumber = (text: string): number | undefined =>
  /^\d{1,12}$/.test(text) ? Number(text) : undefined

/** 26.5 is refused: it is neither 26 nor 265. */
export const whole = typed(
  'whole',
  trk('Type a whole number, like 26.'),
  wholeNumber,
  (value: number) => String(value),
)

/** Sent in paise. */
export const money = typed(
  'decimal',
  trk('Type the amount in rupees, like 1500 or 1500.50.'),
  rupeesToPaise,
  paiseToInput,
)

/** A weight, a length or a count with at most three decimals, sent as text: "12.5". */
export const quantity = typed(
  'decimal',
  trk('Type the quantity, like 10 or 10.250.'),
  (text) => {
    const plain = plainAmount(text)
    return /^\d{1,9}(\.\d{1,3})?$/.test(plain) ? plain : undefined
  },
  asIs,
)

/** Sent as text: "10.25". */
export const grams = (label: string) =>
  asking(trk('Type the weight in grams, like 10.250.'), quantity(label))

/** Sent in basis points. */
export const percent = typed(
  'decimal',
  trk('Type a percent from 0 to 100, like 12 or 12.5.'),
  percentToBps,
  (bps: number) => String(bps / 100),
)

/** By how much a price goes up, or down: "-20" is sent as −2000 basis points. */
export const change = typed(
  'signed',
  trk('Type a percent, like 10 or -20.'),
  (text) => {
    const size = percentToBps(text.replace(/^[-+]/, ''))
    return size === null ? undefined : text.startsWith('-') ? 0 - size : size
  },
  (bps: number) => String(bps / 100),
)

/** A time of the day, sent as it is typed: "17:30". */
export const time = typed(
  'words',
  trk('Type the time like 17:30.'),
  (text) => (/^([01]?\d|2[0-3]):[0-5]\d$/.test(text) ? text : undefined),
  asIs,
)

/** A figure that may be so much and no more. */
export const atMost = <Of extends { readonly read: (raw: string) => number | null | undefined }>(
  most: number,
  field: Of,
): Of => ({
  ...field,
  read: (raw: string) => {
    const value = field.read(raw)
    return typeof value === 'number' && value > most ? undefined : value
  },
})

/** A figure that says something only above zero, as what is paid. */
export const aboveZero = <Of extends { readonly read: (raw: string) => number | null | undefined }>(
  field: Of,
): Of => ({ ...field, read: (raw: string) => field.read(raw) || (raw.trim() ? undefined : null) })

/** For a server that reads figures as text: sent as "1500.50". */
export const asText = <Value, Kind extends string>(
  field: Field<Value, string, Kind>,
): Field<string, string, Kind> & { readonly isNeeded: false } => ({
  ...field,
  isNeeded: false,
  read: (raw) => {
    const value = field.read(raw)
    if (value === undefined) return undefined
    return value === null ? null : field.write(value)
  },
  write: asIs,
})

/** Sent as text, in rupees. */
export const rupees = (label: string) => asText(money(label))

/** With another sentence for what cannot be read. */
export const asking = <Of extends { readonly ask: string }>(ask: string, field: Of): Of => ({
  ...field,
  ask,
})

/** "YYYY-MM-DD", chosen in a calendar. */
export const day = (
  label: string,
): Field<string, string, 'day'> & { readonly isNeeded: false } => ({
  kind: 'day',
  label,
  isNeeded: false,
  empty: '',
  read: (raw) => (raw === '' ? null : isIsoDate(raw) ? raw : undefined),
  write: asIs,
  ask: trk('Choose a day.'),
})

/** One of a few, as chips. `words` are what they are called, in their order. */
export interface Choice<Value extends string | boolean> extends Field<Value, Value, 'choice'> {
  readonly isNeeded: true
  readonly words: readonly (readonly [Value, string])[]
  /** Of what the words are said, where that changes another language's. */
  readonly meaning: string
  /** The ways in which money comes in: the shop may not take all of them. */
  readonly isMoneyIn?: boolean
}

export const choice = <Value extends string | boolean>(
  label: string,
  words: readonly (readonly [Value, string])[],
  first: NoInfer<Value>,
  meaning = '',
): Choice<Value> => ({
  kind: 'choice',
  label,
  words,
  meaning,
  isNeeded: true,
  empty: first,
  read: (raw) => raw,
  write: (value) => value,
  ask: '',
})

export const moneyIn = <Value extends string>(field: Choice<Value>): Choice<Value> => ({
  ...field,
  isMoneyIn: true,
})

/** Whatever a part of its own fills in: a party, a list of rows. */
export const other = <Value>(
  label: string,
): Field<Value, Value | null, 'other'> & { readonly isNeeded: false } => ({
  kind: 'other',
  label,
  isNeeded: false,
  empty: null,
  read: (raw) => raw,
  write: (value) => value,
  ask: trk('Fill this in.'),
})

/** A part of its own that holds what is typed in another shape than is sent: rows, a party, a day with its time. */
export const own = <Value, Raw>(
  label: string,
  ask: string,
  empty: Raw,
  read: (raw: Raw) => Value | null | undefined,
  write: (value: Value) => Raw,
): Field<Value, Raw, 'other'> & { readonly isNeeded: false } => ({
  kind: 'other',
  isNeeded: false,
  label,
  ask,
  empty,
  read,
  write,
})
