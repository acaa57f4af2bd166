import { type Fields, rawOf, type Start, stopperOf, type Values, valuesOf } from './form'

/** What boxes hold that a form keeps as one value, as it is typed and chosen. */
export type Typed<Of extends Fields> = {
  readonly [Name in keyof Of]: ReturnType<Of[Name]['write']>
}

const NOTHING: ReadonlySet<string> = new Set()

export const typedOf = <Of extends Fields>(fields: Of, start: Start<Of>): Typed<Of> =>
  // Each field writes what its box holds.
  rawOf(fields, start) as Typed<Of>

/** What they say, or the first sentence that asks for something else, in English. */
export const readTyped = <Of extends Fields>(
  fields: Of,
  typed: Typed<Of>,
): { values: Values<Of>; problem: string | null } => ({
  values: valuesOf(fields, typed),
  problem: stopperOf(fields, { raw: typed, away: NOTHING })?.ask ?? null,
})
