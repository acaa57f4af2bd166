import { randomUUID } from 'node:crypto'
import type { Saved } from '../../frame/records'
import { isInstalment } from '../banking/debts'
import type { FindOwed, Owed, Payee } from '../expenses/payOwed'
import { isCalled } from '../parties/calledSo'
import { isModuleOn } from '../settings/modules'
import { isCash } from '../till/shiftRecords'
import { balanceOf, clearsLoan, type Loan, loans, type Paid, repay } from './loans'

/** The loans of whoever is named, or all where nobody is. */
function loansOf({ shop, spent }: Payee): Saved<Loan>[] {
  const { partyName, gstRateBps, contractProjectId, tdsPaise } = spent
  // Nothing is kept back from a lender.
  if (gstRateBps > 0 || contractProjectId || tdsPaise > 0) return []
  if (!shop.can('banking.write') || !isModuleOn(shop, 'banking')) return []
  return loans(shop)
    .list({ where: { status: 'ACTIVE' } })
    .filter(({ lenderName }) => !partyName || isCalled(lenderName, partyName))
    .filter((loan) => balanceOf(shop, loan).outstandingPaise > 0)
}

const repaid = (
  { shop, spent }: Payee,
  loan: Saved<Loan>,
  { kind, paise, question }: Pick<Paid, 'kind'> & Pick<Owed, 'paise' | 'question'>,
): Owed => ({
  name: loan.lenderName,
  owedPaise: 0,
  question,
  paise,
  pay: (amountPaise) => {
    const { day: paymentDate, bankAccountId } = spent
    const way = { ...(bankAccountId && { bankAccountId }), isCash: isCash(shop, spent) }
    repay(shop, loan, { kind, amountPaise, paymentDate, key: randomUUID(), ...way })
  },
})

/** Of a loan's instalment the interest alone is a cost. */
export const paidAsInstalment: FindOwed = (payee) => {
  const { shop, spent, leftPaise: paise } = payee
  const loan = loansOf(payee).find(
    (one) => isInstalment(paise, one) || (spent.partyName && clearsLoan(shop, one, paise)),
  )
  return loan
    ? repaid(payee, loan, {
        kind: 'EMI',
        paise,
        question: `Is this the instalment of your loan from ${loan.lenderName}?`,
      })
    : null
}

/** Of any other sum for a lender, nothing is, but for what he gets beyond his money. */
export const paidAsLoan: FindOwed = (payee) => {
  const [loan] = payee.spent.partyName ? loansOf(payee) : []
  if (!loan) return null
  const { outstandingPaise } = balanceOf(payee.shop, loan)
  return repaid(payee, loan, {
    // A part of an instalment pays its interest first.
    kind: payee.leftPaise < loan.emiPaise ? 'EMI' : 'PREPAYMENT',
    paise: Math.min(payee.leftPaise, outstandingPaise),
    question: `Does this pay back your loan from ${loan.lenderName}?`,
  })
}
