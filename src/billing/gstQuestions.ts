import type { GstAnswerOption } from './rateBook'

/** What the server asks where a code alone does not tell the GST rate. */
export interface GstQuestion {
  kind: 'HSN' | 'SAC'
  /** Asked for the codes that begin with it … */
  prefix: string
  /** … but for none that begins with one of these. */
  except: readonly string[]
  question?: string
  options: readonly GstAnswerOption[]
}

const digitsOf = (code: string | null | undefined): string => (code ?? '').replace(/\D/g, '')

export const kindOf = (code: string): 'HSN' | 'SAC' => (code.startsWith('99') ? 'SAC' : 'HSN')

export function questionFor(
  questions: readonly GstQuestion[],
  code: string | null | undefined,
  kind: 'HSN' | 'SAC',
): GstQuestion | null {
  const digits = digitsOf(code)
  let closest: GstQuestion | null = null
  for (const question of questions) {
    if (question.kind !== kind || !digits.startsWith(question.prefix)) continue
    if (!closest || question.prefix.length > closest.prefix.length) closest = question
  }
  return closest?.except.some((prefix) => digits.startsWith(prefix)) ? null : closest
}

export const answers = (question: GstQuestion, variant: string | null | undefined): boolean =>
  Boolean(variant) && question.options.some((option) => option.variant === variant)

/** The question that must be answered before the item can go to the server. */
export function owedQuestion(
  questions: readonly GstQuestion[],
  item: { hsnCode: string | null; gstVariant: string | null },
): GstQuestion | null {
  const digits = digitsOf(item.hsnCode)
  const question = digits ? questionFor(questions, digits, kindOf(digits)) : null
  return question && !answers(question, item.gstVariant) ? question : null
}

type Way = 'packed' | 'loose'

const wayOf = (variant: string | undefined): Way | null =>
  variant === 'packed' || variant === 'loose' ? variant : null

/** The answer not chosen where goods are sold either packed or loose: many shops sell both ways. */
export function otherWay(
  question: GstQuestion,
  variant: string | null | undefined,
): { option: GstAnswerOption; way: Way } | null {
  const [first, second, ...more] = question.options
  if (!first || !second || more.length > 0 || !answers(question, variant)) return null
  const [chosen, other] = first.variant === variant ? [first, second] : [second, first]
  const [chosenWay, ownWay] = [wayOf(chosen.variant), wayOf(other.variant)]
  const way = ownWay ?? (chosenWay && (chosenWay === 'packed' ? 'loose' : 'packed'))
  return way && { option: other, way }
}

/** A motor-spares shop sells no bicycle parts and no bicycle tyres, so it need not be asked. */
export const motorSparesAnswer = (
  trade: string | null,
  code: string | null | undefined,
  question: GstQuestion,
): 'default' | null =>
  trade === 'automobile' && /^(8714|4011)/.test(digitsOf(code)) && answers(question, 'default')
    ? 'default'
    : null

export const tableServiceAnswer = (
  trade: string | null,
  servedAtTables: boolean,
  question: GstQuestion,
): 'default' | null =>
  trade === 'restaurant' && servedAtTables && answers(question, 'default') ? 'default' : null

export function hsnTooShort(code: string | null | undefined, digitsRequired: number): boolean {
  const { length } = digitsOf(code)
  return digitsRequired === 6 && length >= 1 && length <= 5
}
