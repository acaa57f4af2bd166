import { sumOf } from '#/billing/sumOf'
import { formatPaise } from '#/billing/units'
import { NameBook, soundsIn } from '../guide/names/NameBook'
import type { PaidAs } from './paidAsIncome'

/** What a company owes in one place, such as a loan or a claim. */
export interface OwedBy {
  paise: number
  pay: (paise: number) => void
}

/** What a company pays a dealer for its loans and policies is earned, and so is what his own bank pays on his savings. */
export const EARNED = /commission|incentive|pay-?out|interest|कमीशन|ब्याज|કમિશન|વ્યાજ/i

const LENDER = /\bfinance\b|फा[इय]न(ें|ैं|ान्|ेन्)स|ફા[ઇઈય]ના?ન્સ/i
const INSURER = /\b(insurance|assurance)\b|इ(ं|न्)श्यो?रे(ं|न्)?स|बीमा|ઇન્સ્યો?રન્સ|વીમા/i

/** What tells no company from another of its kind. */
const KIND = new RegExp(
  `^\\s*m/s\\b|\\b(the|general|company|co|pvt|private|ltd|limited)\\b|${LENDER.source}|${INSURER.source}`,
  'gi',
)

const kindOf = (name: string) => {
  const lends = LENDER.test(name)
  return lends === INSURER.test(name) ? null : lends ? 'lender' : 'insurer'
}

export const keyOf = (name: string | null | undefined): string => (name ?? '').trim().toLowerCase()

/**
 * The one of them that is meant: "Tapti", "તાપ્તી" or "Tapti Finance Ltd" is Tapti Finance.
 * @param usual what they are where their names don't say it. Many a house lends and insures: what SBI General Insurance
 *   sends pays no loan of SBI.
 */
export function companyMeant(
  companies: Iterable<string>,
  typed: string,
  usual?: 'lender' | 'insurer',
): string | undefined {
  const known = [...new Set(companies)].filter(Boolean)
  if (known.includes(keyOf(typed))) return keyOf(typed)
  const sounds = soundsIn(typed.replace(KIND, ''))
  const wanted = kindOf(typed)
  const fitting = known.filter((id) => !wanted || (kindOf(id) ?? usual ?? wanted) === wanted)
  const book = new NameBook(
    fitting.map((id) => ({ id, names: [id] })),
    { areParties: true },
  )
  const [found, ...others] = sounds.length > 0 ? book.find(sounds) : []
  return others.length === 0 ? found?.id : undefined
}

/** A transfer is mostly for one of them; else it pays the oldest first. */
export function payInTurn(owed: readonly OwedBy[], totalPaise: number): void {
  const same = owed.find(({ paise }) => paise === totalPaise)
  let leftPaise = totalPaise
  for (const { paise, pay } of same ? [same] : owed) {
    const part = Math.min(paise, leftPaise)
    leftPaise -= part
    if (part > 0) pay(part)
  }
}

export const allOf = (owed: readonly OwedBy[]): number => sumOf(owed, ({ paise }) => paise)

/**
 * A company's money, where it may pay what it owes.
 * @param refuseMore for a sum that is more than that
 */
export function paidByCompany(
  name: string,
  owed: readonly OwedBy[],
  totalPaise: number,
  refuseMore: () => never,
): PaidAs {
  const owedPaise = allOf(owed)
  return {
    name,
    question: `${name} owes you ${formatPaise(owedPaise)}. Does this pay it?`,
    pay: () => {
      if (totalPaise > owedPaise) refuseMore()
      payInTurn(owed, totalPaise)
      return null
    },
  }
}
