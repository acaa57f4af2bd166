import { type CashWarning, cashWarningOf } from '#/billing/cashLimits'
import { indiaDay } from '#/billing/indiaDay'
import { formatPaise } from '#/billing/units'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { partiesFor } from '../banking/debts'
import type { Income } from '../expenses/entries'
import { oldestDue } from '../expenses/setOff'
import { owedInAllBy } from '../figures/owedInAll'
import { takeMoney } from '../held/takeMoney'
import { calledSo, toldApart } from '../parties/calledSo'
import { meantBy } from '../parties/meantBy'
import { seesParty } from '../parties/parties'
import { checkNoPayout } from '../restaurant/paidOut'
import { allocate } from './apply'
import { checkMayLower } from './receivedMoney'

const onlyOne = <One>(those: readonly One[]): One | undefined =>
  those.length === 1 ? those[0] : undefined

/**
 * What a customer owes was earned with its bill: as other income it is earned twice, and he is asked for it again. Takes it
 * as his payment, and tells whose it is; null for what is earned only now.
 * @param paysDebt as `payOwed` has it
 */
export function takeOwed(
  shop: Shop,
  came: Pick<Income, 'partyName' | 'mode' | 'day' | 'totalPaise'>,
  paysDebt: boolean | null | undefined,
): { paidBy: string; cashWarning: CashWarning | null } | null {
  const { partyName, mode: source, day: receivedOn, totalPaise: amountPaise } = came
  // Who could not take a payment is told no sum, either.
  if (paysDebt === undefined || paysDebt === false || !partyName) return null
  if (!shop.can('payments.write')) return null
  const sees = seesParty(shop)
  const parties = partiesFor(shop, 'in').filter(({ id }) => sees(id))
  const called = calledSo(parties, partyName)
  const payer =
    called.length > 0
      ? called.find(({ id }) => owedInAllBy(shop, id) > 0)
      : onlyOne(meantBy(shop, parties, partyName).filter(({ id }) => owedInAllBy(shop, id) > 0))
  if (!payer) {
    if (!paysDebt) return null
    return refuse(
      409,
      'NOTHING_OWED',
      `${partyName} owes you nothing any more. If this was for something else, save it again.`,
    )
  }
  const { id: contactId } = payer
  const name = toldApart(payer, called)
  if (!paysDebt) {
    const owedPaise = owedInAllBy(shop, contactId)
    const aheadPaise = amountPaise - owedPaise
    refuse(
      409,
      'PAYS_DEBT',
      aheadPaise > 0
        ? `${name} owes you ${formatPaise(owedPaise)}. Does this pay it, and ${formatPaise(aheadPaise)} ahead?`
        : `${name} owes you ${formatPaise(owedPaise)}. Does this pay it?`,
    )
  }
  checkNoPayout(shop, contactId)
  // On another day it is in no drawer that is open now.
  if (receivedOn !== indiaDay(shop.madeAt())) checkMayLower(shop)
  const money = { contactId, amountPaise, source, reference: null, receivedOn }
  const payment = takeMoney(shop, money)
  const parts = oldestDue(shop, money)
  if (parts.length > 0) allocate(shop, payment.id, parts)
  return { paidBy: name, cashWarning: cashWarningOf(payment) }
}
