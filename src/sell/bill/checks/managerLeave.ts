import { formatPaise } from '#/billing/units'
import { trf } from '#/i18n/tr'
import type { PosAction } from '#/sell/till/rules/roleCan'
import { dotted } from '#/ui/dotted'
import { nameOf } from '../draft/billRow'
import { typedTerms } from '../draft/typedTerms'
import type { BillCheck, BillFacts } from './BillCheck'
import { givenOnBill, givenProblem } from './givenProblem'
import { repriceProblem } from './repriceProblem'

const unlessAllowed =
  (check: BillCheck): BillCheck =>
  (facts) =>
    facts.draft.termsAllowed === typedTerms(facts.draft) ? null : check(facts)

const ASKED = [
  ['priceChange', unlessAllowed(repriceProblem)],
  ['discountOverCap', unlessAllowed(givenProblem)],
] as const satisfies [PosAction, BillCheck][]

/** Where the till asks a manager, its form for longer bills does, too. */
export const managerProblem: BillCheck = (facts) => {
  for (const [, check] of ASKED) {
    const problem = check(facts)
    if (problem) return problem
  }
  return null
}

/** What a manager would have to allow before the bill can be saved; null where something else is in the way. */
export const askedOfManager = (facts: BillFacts, problem: string | null): PosAction | null =>
  (problem !== null && ASKED.find(([, check]) => check(facts) === problem)?.[0]) || null

/** For the manager, who does not see the bill: which prices are others, and how much is taken off in all. */
export function termsInWords(facts: BillFacts): string {
  const { draft, bill } = facts
  const prices = draft.rows.flatMap((row, i) => {
    const { pricePaise = null, cataloguePaise = null } = bill.views[i] ?? {}
    return pricePaise === null || cataloguePaise === null || pricePaise === cataloguePaise
      ? []
      : `${nameOf(row)}: ${formatPaise(cataloguePaise)} → ${formatPaise(pricePaise)}`
  })
  const { givenPaise } = givenOnBill(facts)
  return dotted([...prices, givenPaise > 0 && trf('Discount: {0}', formatPaise(givenPaise))])
}
