import { boxOf, type BoxSource } from './boxOf'
import { type Fields, valuesOf } from './rules/form'
import type { Typed } from './rules/group'

/**
 * The boxes of a part that a form keeps as one value, such as the insurance of a vehicle:
 * `<Boxes of={groupOf(INSURANCE, value, onChange)} names={['policy', 'surveyor']} />`.
 */
export const groupOf = <Of extends Fields>(
  fields: Of,
  value: Typed<Of>,
  onChange: (value: Typed<Of>) => void,
): BoxSource<Of> => ({
  fields,
  of: (name) =>
    boxOf(fields, name, {
      raw: value,
      isTried: false,
      type: (changes) => onChange({ ...value, ...changes }),
    }),
  values: valuesOf(fields, value),
})
