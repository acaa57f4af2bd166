import { tr, trc } from '#/i18n/tr'
import { faultOf, type Fields, type Raw, type Values } from './rules/form'

/** What a box of the kit is drawn from. */
export interface Box<Of extends Fields[string]> {
  field: Of
  label: string
  value: ReturnType<Of['write']>
  onChange: (value: ReturnType<Of['write']>) => void
  /** What is wrong with it. */
  problem: string | undefined
}

/** What boxes come from: a form, or one row of it. */
export interface BoxSource<Of extends Fields> {
  fields: Of
  /** For a box: `<TextBox {...form.of('name')} />`. What is not drawn for another choice counts as empty. */
  of: <Name extends keyof Of & string>(name: Name) => Box<Of[Name]>
  /** What the boxes say now. */
  values: Values<Of>
}

interface Held {
  raw: Raw
  /** The save was pressed: what is missing is said, too. */
  isTried: boolean
  type: (changes: Raw) => void
}

const changers = new WeakMap<Held['type'], Map<string, (next: unknown) => void>>()

/** Always the same one for a box: else all boxes of a form were drawn again for a letter in one of them. */
function changerOf(type: Held['type'], name: string): (next: unknown) => void {
  let known = changers.get(type)
  if (!known) changers.set(type, (known = new Map()))
  let changer = known.get(name)
  if (!changer) known.set(name, (changer = (next) => type({ [name]: next })))
  return changer
}

/** Where one English word is two in another language, a field says which: "person|Age". */
export function labelOf({ label }: { readonly label: string }): string {
  const [meaning = '', word] = label.split('|')
  return word === undefined ? tr(label) : trc(meaning, word)
}

export function boxOf<Of extends Fields, Name extends keyof Of & string>(
  fields: Of,
  name: Name,
  { raw, isTried, type }: Held,
): Box<Of[Name]> {
  const field = fields[name]!
  const value = raw[name] as ReturnType<Of[Name]['write']>
  const fault = faultOf(field, value)
  // What was typed is said to be wrong at once, what is missing after a press.
  const isWrong = fault?.ask === field.ask && field.read(value as never) !== null
  const isSaid = isTried || (isWrong && !isOnItsWay(value))
  return {
    field,
    label: labelOf(field),
    value,
    onChange: changerOf(type, name),
    problem: fault && isSaid ? tr(fault.ask) : undefined,
  }
}

/** "12." becomes "12.50". */
const isOnItsWay = (value: unknown): boolean => typeof value === 'string' && value.endsWith('.')
