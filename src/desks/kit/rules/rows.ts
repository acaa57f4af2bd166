import { trk } from '#/i18n/tr'
import type { Field } from './fields'
import {
  type Body,
  bodyOf,
  type Fields,
  isChanged,
  type Raw,
  rawOf,
  type Start,
  stopperOf,
} from './form'

export interface RowsField<Of extends Fields> extends Field<
  readonly Body<Of, 'POST /'>[],
  readonly Raw[],
  'rows'
> {
  readonly isNeeded: true
  /** The boxes of one row. */
  readonly fields: Of
  /** A row as it begins. */
  readonly blank: Raw
  /** Whether somebody has filled it in: what is missing in any other is not asked for. */
  readonly isFilled: (row: Raw) => boolean
}

const NOTHING: ReadonlySet<string> = new Set()

/**
 * Rows that are all alike, as the accessories of a vehicle. One that nobody has filled in is not sent.
 * @param telling the boxes that make a row one, where the others are carried over from the row above
 */
export function rows<const Of extends Fields>(
  label: string,
  fields: Of,
  first: Start<Of> = {},
  telling?: readonly (keyof Of & string)[],
): RowsField<Of> {
  const blank = rawOf(fields, first)
  const looked = telling
    ? Object.fromEntries(Object.entries(fields).filter(([name]) => telling.includes(name)))
    : fields
  const isFilled = (row: Raw) => isChanged(looked, row, blank)
  const faultIn = (all: readonly Raw[]) =>
    all
      .filter(isFilled)
      .map((raw) => stopperOf(fields, { raw, away: NOTHING }))
      .find((fault) => fault !== null) ?? null
  return {
    kind: 'rows',
    label,
    fields,
    blank,
    isFilled,
    isNeeded: true,
    empty: [],
    ask: trk('Type it again.'),
    read: (all) =>
      faultIn(all)
        ? undefined
        : all
            .filter(isFilled)
            .map((raw) => bodyOf('POST /', fields, { raw, first: blank, away: NOTHING })),
    write: (all) => all.map((row) => rawOf(fields, row)),
    faultIn,
  } as RowsField<Of>
}
