import { sumOf } from '#/billing/sumOf'
import { formatPaise } from '#/billing/units'
import { refuse } from '../../frame/refusal'
import type { FindOwed, Payee } from '../expenses/payOwed'
import { isCalled } from '../parties/calledSo'
import { payHire } from './payHire'
import { type UnpaidHire, unpaidHires } from './unpaidHires'

const hiresOf = ({ shop, spent }: Payee): UnpaidHire[] => {
  const { partyName, gstRateBps, contractProjectId } = spent
  return partyName && gstRateBps === 0 && !contractProjectId
    ? unpaidHires(shop).filter(({ ownerName }) => isCalled(ownerName, partyName))
    : []
}

const owedOn = (hires: readonly UnpaidHire[]): number => sumOf(hires, ({ owedPaise }) => owedPaise)

/** The parts of a hire bill that a sum pays, in their order: the advance, the balance, or both. */
function partsPaid(
  { advancePaid, advancePaise, balancePaise, owedPaise }: UnpaidHire,
  paise: number,
) {
  const open = [
    ...(advancePaid || advancePaise === 0
      ? []
      : [{ part: 'ADVANCE' as const, paise: advancePaise }]),
    ...(balancePaise === 0 ? [] : [{ part: 'BALANCE' as const, paise: balancePaise }]),
  ]
  return paise === owedPaise ? open : open.filter((one) => one.paise === paise).slice(0, 1)
}

/** The owner of a hired lorry is paid on its hire bill. */
export const paidAsHire: FindOwed = (payee) => {
  const { shop, spent, leftPaise } = payee
  const hires = hiresOf(payee)
  // The bill reckons its own tax, and its parts are without it.
  const gotPaise = leftPaise - spent.tdsPaise
  const bill = hires.find((one) => partsPaid(one, gotPaise).length > 0)
  if (!bill) return null
  return {
    name: bill.ownerName,
    owedPaise: owedOn(hires),
    each: hires.flatMap(({ parts, owedPaise }) => [owedPaise, ...parts]),
    paise: leftPaise,
    pay: () => {
      for (const { part } of partsPaid(bill, gotPaise)) payHire(shop, bill.id, { ...spent, part })
    },
  }
}

/** Any other sum would leave a part that no hire bill has. */
export const paidAsPartOfHire: FindOwed = (payee) => {
  const hires = hiresOf(payee)
  const [bill] = hires
  if (!bill) return null
  const { ownerName, number, advancePaid } = bill
  const owed = formatPaise(bill.owedPaise)
  return {
    name: ownerName,
    owedPaise: owedOn(hires),
    paise: payee.leftPaise,
    pay: () =>
      refuse(
        409,
        'PAID_ELSEWHERE',
        advancePaid
          ? `${ownerName} is owed ${owed}. Pay it on hire bill ${number}. For a part of it, cancel its advance under Expenses, then that bill, and make it again with all that he got as the advance. If this was for something else, type what for.`
          : `${ownerName} is owed ${owed}. Pay it on hire bill ${number}. For a part of it, cancel that bill and make it again with this advance. If this was for something else, type what for.`,
      ),
  }
}
