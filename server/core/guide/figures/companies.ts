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
  const insurer = companyMeant(
    claims.map((claim) => keyOf(claim.insurer)),
    spoken,
  )
  const own = claims.filter((claim) => insurer && keyOf(claim.insurer) === insurer)
  const name = loans[0]?.financer ?? own[0]?.insurer
  if (!name) return null
  const paise = allOf(loans) + sumOf(own, ({ duePaise }) => duePaise)
  return say(asked, 'owes', name, rupeeDigits(paise))
}
