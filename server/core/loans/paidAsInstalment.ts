import { refuse } from '../../frame/refusal'
import { isInstalment } from '../banking/debts'
import type { PaidElsewhere } from '../expenses/paidElsewhere'
import { isCalled, saysNothing } from '../expenses/saysNothing'
import { isModuleOn } from '../settings/modules'
import { loans } from './loans'

const INSTALMENT = /\b(emi|loan|instal+ment)|कि[सश]्त|હપ્ત/i

/** Of a loan's instalment the interest alone is a cost. */
export const paidAsInstalment: PaidElsewhere = (shop, spent) => {
  const { partyName, category, totalPaise, gstRateBps, contractProjectId } = spent
  if (gstRateBps > 0 || contractProjectId) return
  if (!shop.can('banking.write') || !isModuleOn(shop, 'banking')) return
  const due = loans(shop)
    .list({ where: { status: 'ACTIVE' } })
    .filter((loan) => isInstalment(totalPaise, loan))
  const named = due.find(({ lenderName }) => isCalled(lenderName, partyName ?? ''))
  const loan = INSTALMENT.test(category ?? '') ? (named ?? due[0]) : saysNothing(spent) && named
  if (!loan) return
  refuse(
    409,
    'PAID_ELSEWHERE',
    `This is the instalment of your loan from ${loan.lenderName}. Record it there, under Loans. If this was for something else, type what for.`,
  )
}
