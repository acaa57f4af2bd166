import { refuse } from '../../frame/refusal'
import { isInstalment } from '../banking/debts'
import type { PaidElsewhere } from '../expenses/paidElsewhere'
import { isCalled, saysNothing } from '../expenses/saysNothing'
import { isModuleOn } from '../settings/modules'
import { balanceOf, type Loan, loans } from './loans'

const INSTALMENT = /\b(emi|loan|instal+ment)|कि[सश]्त|હપ્ત/i

const LOAN = /\bloan|लोन|कर्ज|લોન|ઉછીના/i

/** What says no more of a loan than that it is paid back. */
const PAID_BACK =
  'loan personal gold bank business hand repaid repay repayment return returned given back part लोन कर्ज कर्ज़ वापस लौटाया चुकाया दिया લોન ઉછીના પરત પાછા પાછી આપ્યા આપી ચૂકવી'

/** Of a loan's instalment the interest alone is a cost, and of any other part of it nothing. */
export const paidAsInstalment: PaidElsewhere = (shop, spent) => {
  const { partyName, category, totalPaise, gstRateBps, contractProjectId } = spent
  if (gstRateBps > 0 || contractProjectId) return
  if (!shop.can('banking.write') || !isModuleOn(shop, 'banking')) return
  const running = loans(shop).list({ where: { status: 'ACTIVE' } })
  const isNamed = ({ lenderName }: Loan): boolean => isCalled(lenderName, partyName ?? '')
  const due = running.filter((loan) => isInstalment(totalPaise, loan))
  const named = due.find(isNamed)
  const loan = INSTALMENT.test(category ?? '') ? (named ?? due[0]) : saysNothing(spent) && named
  if (loan) {
    refuse(
      409,
      'PAID_ELSEWHERE',
      `This is the instalment of your loan from ${loan.lenderName}. Record it there, under Loans. If this was for something else, type what for.`,
    )
  }
  if (!LOAN.test(category ?? '') || !saysNothing(spent, PAID_BACK)) return
  const lent = running.find((one) => isNamed(one) && balanceOf(shop, one).outstandingPaise > 0)
  if (!lent) return
  refuse(
    409,
    'PAID_ELSEWHERE',
    `This pays back your loan from ${lent.lenderName}. Record it there, under Loans. If it was interest or a fee alone, type that.`,
  )
}
