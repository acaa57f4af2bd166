import { at, type Source, Visitor } from './sources'

/** What Hermes has of `Intl`. */
const INTL = new Set(['Collator', 'DateTimeFormat', 'NumberFormat'])

const LACKING = new Set(['Array.fromAsync', 'RegExp.escape'])

/**
 * What Hermes, the phone's engine, does not have while browsers and Node do: a phone stops there.
 * Typed arrays, which only the types know, are refused by `typedArrays.d.ts`.
 */
export function engineFaults(source: Source): string[] {
  const faults: string[] = []
  const refuse = (offset: number, what: string, instead = '') =>
    faults.push(`${at(source, offset)} phones have no ${what}${instead}`)

  new Visitor({
    MemberExpression({ object, property, computed, start }) {
      const name =
        computed && property.type === 'Literal'
          ? property.value
          : !computed && property.type === 'Identifier' && property.name
      if (typeof name !== 'string') return
      if (name === 'toSorted') refuse(property.start, 'toSorted', ': use [...list].sort(…)')
      if (object.type !== 'Identifier') return
      const whole = `${object.name}.${name}`
      if (LACKING.has(whole) || (object.name === 'Intl' && !INTL.has(name))) refuse(start, whole)
    },
    Literal(literal) {
      if ('regex' in literal && literal.regex.flags.includes('v')) {
        refuse(literal.start, 'flag v in a regular expression', ': use u')
      }
    },
  }).visit(source.program)
  return faults
}
