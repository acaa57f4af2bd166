import { trk } from '#/i18n/tr'

/** What every kind of field has in common. */
interface AnyField {
  readonly kind: string
  readonly label: string
  readonly isNeeded: boolean
  readonly empty: unknown
  readonly ask: string
  /** What an empty one asks for. */
  readonly missing?: string
  /** Of a field made of boxes, the one that is wrong. */
  readonly faultIn?: (raw: never) => Fault | null
}

/** A box that stops the save, and what to do about it. In English. */
export interface Fault {
  label: string
  ask: string
}

interface Reads {
  read: (raw: never) => unknown
  write: (value: never) => unknown
}

/** The boxes of a form, by the names that their values have in what is sent. */
export type Fields = Readonly<Record<string, AnyField & Reads>>

type ValueIn<Of extends Reads> = Exclude<ReturnType<Of['read']>, null | undefined>

/** What the boxes say: null where one is empty, or cannot be read. */
export type Values<Of extends Fields> = {
  readonly [Name in keyof Of]:
    | ValueIn<Of[Name]>
    | (Of[Name] extends { kind: 'choice' | 'rows' } ? never : null)
}

/** Of a row that is there from the start, some boxes may still be empty. */
type Begun<Value> = Value extends readonly (infer Row extends object)[]
  ? readonly { readonly [Name in keyof Row]?: Row[Name] | null }[]
  : never

/** What is known before anybody types. */
export type Start<Of extends Fields> = {
  readonly [Name in keyof Of]?:
    | ValueIn<Of[Name]>
    | (Of[Name] extends { kind: 'rows' } ? Begun<ValueIn<Of[Name]>> : never)
    | null
    | undefined
}

type NeededIn<Of extends Fields> = {
  [Name in keyof Of]: Of[Name] extends { isNeeded: true } ? Name : never
}[keyof Of]

type Whole<Of extends Fields> = {
  [Name in keyof Of]: ValueIn<Of[Name]> | (Name extends NeededIn<Of> ? never : null)
}

/** The write that a form makes: its method, and the path with the id of its record. */
export type Write = `${'POST' | 'PUT' | 'PATCH'} /${string}`

/**
 * Where the path names no record, the form does: its id, or "new". What is typed for one customer, and the key
 * of a press without an answer, must not turn up under the next.
 */
export type RecordOf<Sends extends string> =
  Nothing extends Record<Sends, 1> ? { record?: string | undefined } : { record: string }

/** It has all names of a pattern, such as `PATCH /rentals/${string}`, but not one name. */
type Nothing = { readonly nothing?: never }

/**
 * What is sent: of a new record all that is filled in, of a changed one what was changed, with null for what
 * was emptied. A `PUT` takes the whole record.
 */
export type Body<Of extends Fields, Sends extends Write> = Sends extends `POST ${string}`
  ? { [Name in NeededIn<Of>]: ValueIn<Of[Name]> } & {
      [Name in Exclude<keyof Of, NeededIn<Of>>]?: ValueIn<Of[Name]>
    }
  : Sends extends `PATCH ${string}`
    ? Partial<Whole<Of>>
    : Whole<Of>

/** What the boxes hold, as it is typed and chosen. */
export type Raw = Readonly<Record<string, unknown>>

const read = (field: AnyField & Reads, raw: unknown): unknown => field.read(raw as never)

/** The boxes as a form begins: with what is known, else empty. */
export function rawOf(fields: Fields, start: Readonly<Record<string, unknown>>): Raw {
  const entries = Object.entries(fields).map(([name, field]) => {
    const value = start[name]
    return [name, value === null || value === undefined ? field.empty : field.write(value as never)]
  })
  return Object.fromEntries(entries)
}

export const valuesOf = <Of extends Fields>(fields: Of, raw: Raw): Values<Of> =>
  Object.fromEntries(
    Object.entries(fields).map(([name, field]) => [name, read(field, raw[name]) ?? null]),
  ) as Values<Of>

export const same = (a: unknown, b: unknown): boolean =>
  a === b || JSON.stringify(a) === JSON.stringify(b)

export const isChanged = (fields: Fields, raw: Raw, first: Raw): boolean =>
  Object.keys(fields).some((name) => !same(raw[name], first[name]))

export function faultOf(field: AnyField & Reads, raw: unknown): Fault | null {
  const { label, ask, isNeeded, missing = trk('Fill this in.'), faultIn } = field
  if (faultIn) return faultIn(raw as never)
  const value = read(field, raw)
  if (value === undefined) return { label, ask }
  return value === null && isNeeded ? { label, ask: missing } : null
}

interface Filled {
  raw: Raw
  /** As the form began. */
  first: Raw
  /** The boxes that another choice has taken away: they count as empty. */
  away: ReadonlySet<string>
}

/** The first box that stops the save. */
export function stopperOf(fields: Fields, { raw, away }: Omit<Filled, 'first'>): Fault | null {
  for (const [name, field] of Object.entries(fields)) {
    const fault = away.has(name) ? null : faultOf(field, raw[name])
    if (fault) return fault
  }
  return null
}

/** What is sent of boxes that can all be read. */
export function bodyOf<Of extends Fields, Sends extends Write>(
  sends: Sends,
  fields: Of,
  { raw, first, away }: Filled,
): Body<Of, Sends> {
  const body: Record<string, unknown> = {}
  for (const [name, field] of Object.entries(fields)) {
    const held = away.has(name) ? field.empty : raw[name]
    const value = read(field, held) ?? null
    if (sends.startsWith('POST') ? value === null : isUnchanged(sends, held, first[name])) continue
    body[name] = value
  }
  return body as Body<Of, Sends>
}

/** What is not sent of a change stays as it is, also what another device has saved there since. */
const isUnchanged = (sends: Write, held: unknown, began: unknown): boolean =>
  sends.startsWith('PATCH') && same(held, began)
