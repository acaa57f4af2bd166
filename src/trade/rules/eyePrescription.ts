import { isValueObject } from './cleanTradeFields'

/** An eye prescription among the trade fields of a customer or a bill. */
export const RX_KEYS = [
  'rxRightSph',
  'rxRightCyl',
  'rxRightAxis',
  'rxRightAdd',
  'rxLeftSph',
  'rxLeftCyl',
  'rxLeftAxis',
  'rxLeftAdd',
  'rxPd',
  'rxBy',
  'rxDate',
] as const

export type RxKey = (typeof RX_KEYS)[number]
export type Rx = Readonly<Partial<Record<RxKey, string | number>>>

/** An earlier prescription, and the day another took its place. */
export interface RxHistoryEntry {
  readonly rx: Rx
  readonly replacedOn: string | null
}

const HISTORY = 'rxHistory'
const RX_HISTORY_MAX = 10
/** What the customer's record can hold. */
const RX_HISTORY_CHARS = 4000

/** What a record's trade fields say beside prescriptions. */
export const besideRx = (tradeFields: unknown): Record<string, unknown> => {
  const ofEyes: readonly string[] = [...RX_KEYS, HISTORY]
  return Object.fromEntries(
    Object.entries(fieldsOf(tradeFields)).filter(([key]) => !ofEyes.includes(key)),
  )
}

const fieldsOf = (value: unknown): Readonly<Record<string, unknown>> =>
  isValueObject(value) ? value : {}

/** The prescription in a record's fields; empty where there is none. */
export function rxOf(value: unknown): Rx {
  const fields = fieldsOf(value)
  const given = RX_KEYS.flatMap((key): [RxKey, string | number][] => {
    const one = fields[key]
    if (typeof one === 'string') return one.trim() ? [[key, one.trim()]] : []
    return typeof one === 'number' && Number.isFinite(one) ? [[key, one]] : []
  })
  return Object.fromEntries(given)
}

const textOfRx = (value: unknown): string =>
  JSON.stringify(Object.entries(rxOf(value)).map(([key, one]) => [key, String(one)]))

export const rxSame = (a: unknown, b: unknown): boolean => textOfRx(a) === textOfRx(b)

const isEmpty = (rx: Rx): boolean => Object.keys(rx).length === 0

/** The newest first. A history that cannot be read counts as none. */
export function rxHistoryOf(tradeFields: unknown): RxHistoryEntry[] {
  const text = fieldsOf(tradeFields)[HISTORY]
  if (typeof text !== 'string' || text.trim() === '') return []
  let entries: unknown
  try {
    entries = JSON.parse(text)
  } catch {
    return []
  }
  if (!Array.isArray(entries)) return []
  return entries.flatMap((entry: unknown) => {
    const rx = rxOf(entry)
    const { replacedOn } = fieldsOf(entry)
    return isEmpty(rx)
      ? []
      : [{ rx, replacedOn: typeof replacedOn === 'string' ? replacedOn : null }]
  })
}

/**
 * The customer's trade fields with this prescription, the one it replaces moved to the history; null
 * when there is nothing new to save.
 */
export function rxSaveFor(
  tradeFields: unknown,
  rx: unknown,
  replacedOn: string,
): Record<string, unknown> | null {
  const next = rxOf(rx)
  const old = rxOf(tradeFields)
  if (isEmpty(next) || rxSame(old, next)) return null

  const earlier = [
    ...(isEmpty(old) ? [] : [{ rx: old, replacedOn }]),
    // Going back to an old prescription leaves no second copy of it.
    ...rxHistoryOf(tradeFields).filter((entry) => !rxSame(entry.rx, next)),
  ]
  const entries = earlier
    .slice(0, RX_HISTORY_MAX)
    .map((entry) => ({ ...entry.rx, ...(entry.replacedOn && { replacedOn: entry.replacedOn }) }))
  while (JSON.stringify(entries).length > RX_HISTORY_CHARS) entries.pop()

  return {
    ...besideRx(tradeFields),
    ...next,
    ...(entries.length > 0 && { [HISTORY]: JSON.stringify(entries) }),
  }
}

/** One eye on one line, such as "-1.25 / -0.50 x 90 add +2.00". */
export function rxEyeText(rx: Rx, side: 'Right' | 'Left'): string {
  const [sph, cyl, axis, add] = (['Sph', 'Cyl', 'Axis', 'Add'] as const).map(
    (part) => rx[`rx${side}${part}`],
  )
  if ([sph, cyl, axis, add].every((one) => one === undefined)) return ''
  const line = `${sph ?? '-'} / ${cyl ?? '-'} x ${axis ?? '-'}`
  return add === undefined ? line : `${line} add ${add}`
}
