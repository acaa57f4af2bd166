import { rupeeDigits } from '#/assistant/rules/rupees'
import { sumOf } from '#/billing/sumOf'
import { loansOf } from '../../deals/paidAsDeal'
import { insurersOwe } from '../../jobs/insurerShare'
import { allOf, companyMeant, keyOf } from '../../payments/fromCompany'
import { type Asked, say } from '../Asked'

/** What a finance company or an insurer has still to pay for customers: it is nobody of the shop's list. */
export function companyOwes(asked: Asked, spoken: string | null): string | null {
  const { shop, today } = asked
  if (!spoken || shop.isLimited || !asked.can('payments.read')) return null
  const came = {
    category: null,
    partyName: spoken,
    mode: 'BANK',
    day: today,
    totalPaise: 0,
  } as const
  const loans = loansOf(shop, spoken, came)
  const claims = insurersOwe(shop)
  const [loan] = loans
  // "Bajaj" may be a lender and an insurer: what both owe would be told of one.
  const company = loan
    ? keyOf(loan.financer)
    : companyMeant(
        claims.map(({ insurer }) => keyOf(insurer)),
        spoken,
      )
  const own = claims.filter(({ insurer }) => company && keyOf(insurer) === company)
  const name = loan?.financer ?? own[0]?.insurer
  if (!name) return null
  const paise = allOf(loans) + sumOf(own, ({ duePaise }) => duePaise)
  return say(asked, 'owes', name, rupeeDigits(paise))
}
