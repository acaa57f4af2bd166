import { shareOf, signedMilli } from './measures'

interface EscalationPart {
  name: string
  /** Of an index: its share of the value, and where it stood at the base date. */
  weightBps?: number
  baseIndex?: string
  /** Of a material: what a unit cost then. */
  baseRatePaise?: number
}

/** How the price of the work follows indices, or what materials cost. */
export interface EscalationFormula {
  kind: 'INDEX' | 'MATERIAL'
  /** Of an index formula, the share that does not move. */
  fixedBps?: number
  parts: readonly EscalationPart[]
}

/** What somebody typed of one part for a bill. */
export interface EscalationNow {
  name: string
  currentIndex?: string
  qty?: string
  currentRatePaise?: number
}

export const ESCALATION_MAX_PARTS = 8

const nameOf = (text: string): string => text.trim().toLowerCase()
const isWhole = (value: number | undefined): value is number => Number.isInteger(value)

/** Why a formula cannot be reckoned with, in English; null when it can. */
export function formulaProblem(formula: EscalationFormula | null | undefined): string | null {
  if (!formula) return null
  const { kind, parts, fixedBps = 0 } = formula
  if (kind !== 'INDEX' && kind !== 'MATERIAL') return 'Pick a formula kind'
  if (parts.length === 0 || parts.length > ESCALATION_MAX_PARTS) return 'A formula has 1 to 8 parts'
  for (const [at, part] of parts.entries()) {
    const problem = partProblem(kind, part, parts.slice(0, at))
    if (problem) return `Part ${at + 1}: ${problem}`
  }
  if (kind === 'MATERIAL') return null
  if (!isWhole(fixedBps) || fixedBps < 0 || fixedBps > 9000) {
    return 'The part that does not move must be between 0 and 90%'
  }
  const sum = parts.reduce((bps, { weightBps = 0 }) => bps + weightBps, fixedBps)
  return sum === 10_000
    ? null
    : `The fixed part and the shares must add up to 100% (they add up to ${sum / 100}%)`
}

function partProblem(
  kind: EscalationFormula['kind'],
  { name, weightBps, baseIndex, baseRatePaise }: EscalationPart,
  earlier: readonly EscalationPart[],
): string | null {
  if (!name.trim()) return 'give it a name'
  if (earlier.some((one) => nameOf(one.name) === nameOf(name))) {
    return `"${name.trim()}" is listed twice`
  }
  if (kind === 'MATERIAL') {
    return isWhole(baseRatePaise) && baseRatePaise > 0 ? null : 'the base rate must be more than 0'
  }
  if (!isWhole(weightBps) || weightBps <= 0 || weightBps > 10_000) {
    return 'the share must be between 0 and 100%'
  }
  return (signedMilli(baseIndex) ?? 0) > 0 ? null : 'the base index must be more than 0'
}

interface Escalated {
  paise: number
  rows: readonly { name: string; paise: number }[]
}

/** What today's figures add to the value of the work; below zero where prices fell. */
export function escalationPaise(
  valuePaise: number,
  formula: EscalationFormula,
  now: readonly EscalationNow[],
): Escalated | { problem: string } {
  const problem = formulaProblem(formula)
  if (problem) return { problem }
  const rows: { name: string; paise: number }[] = []
  for (const part of formula.parts) {
    const typed = now.find(({ name }) => nameOf(name) === nameOf(part.name))
    const paise =
      formula.kind === 'INDEX' ? byIndex(valuePaise, part, typed) : byMaterial(part, typed)
    if (typeof paise === 'string') return { problem: paise }
    rows.push({ name: part.name, paise })
  }
  return { paise: rows.reduce((sum, row) => sum + row.paise, 0), rows }
}

function byIndex(
  valuePaise: number,
  { name, weightBps = 0, baseIndex }: EscalationPart,
  typed: EscalationNow | undefined,
): number | string {
  const index = signedMilli(typed?.currentIndex) ?? 0
  if (index <= 0) return `Type today's index for "${name}"`
  const base = signedMilli(baseIndex) ?? 0
  // The whole of it is divided once: the value, its share and the move can pass what a number holds.
  const product = BigInt(valuePaise) * BigInt(weightBps) * BigInt(index - base)
  const over = 10_000n * BigInt(base)
  const size = product < 0n ? -product : product
  const paise = Number((2n * size + over) / (2n * over))
  return product < 0n ? 0 - paise : paise
}

function byMaterial(
  { name, baseRatePaise = 0 }: EscalationPart,
  typed: EscalationNow | undefined,
): number | string {
  const milli = signedMilli(typed?.qty)
  if (milli === null || milli < 0) return `Type the quantity of "${name}" used on this bill`
  const rate = typed?.currentRatePaise
  if (!isWhole(rate) || rate <= 0) return `Type today's rate for "${name}"`
  return shareOf(milli, rate - baseRatePaise, 1000)
}
