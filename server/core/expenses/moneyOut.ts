import type { z } from 'zod'
import type { Call } from '../../frame/area'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { accountAfter, checkTakesMoney } from '../banking/accounts'
import { checkTds, refuseTds } from '../banking/tds'
import { STAYS_WORDS } from '../mandi/farmerMoney'
import { checkCharged } from '../projects/projects'
import { fromDrawerHere, isCash } from '../till/shiftRecords'
import { sentExpense } from './answers'
import { type Expense, expenses, type Typed } from './entries'
import { type expenseInput, gstinOf, keptBack, withTax } from './input'
import { checkIsCost } from './notEarned'
import { checkPaysNothing, checkStaysOnSite, isSamePayment } from './paidFor'
import { complete, paysOwed, type Spend } from './payOwed'
import { checkNotSetOff } from './setOff'
import { debtPaid, isForSame } from './taxPaid'

type Sent = Partial<z.output<typeof expenseInput>>

/** What was sent, laid over what stood there. */
function typedOver(shop: Shop, before: Typed<Expense>, sent: Sent): Typed<Expense> {
  const { taxablePaise = before.taxablePaise, gstRateBps = before.gstRateBps } = sent
  const { category = before.category, vendorName: partyName = before.partyName } = sent
  const { paymentSource: mode = before.mode, itcDecision = before.itcDecision } = sent
  const { contractProjectId = before.contractProjectId, vehicleNo = before.vehicleNo } = sent
  const isRenamed = partyName !== before.partyName
  // Who had none when it was entered may have got one since.
  const vendorGstin = (isRenamed ? null : before.vendorGstin) ?? gstinOf(shop, partyName)
  // Of a sum that was paid as a whole the tax is what is left of it.
  const isSameSum = taxablePaise === before.taxablePaise && gstRateBps === before.gstRateBps
  const gstPaise = isSameSum ? before.gstPaise : undefined
  const bankAccountId = accountAfter(shop, before, { mode, bankAccountId: sent.bankAccountId })
  // What had left a drawer once left no other one since.
  const isNewHere = !isCash(shop, before) && !before.drawerShiftId
  const after: Typed<Expense> = {
    ...before,
    ...withTax(shop, taxablePaise, gstRateBps, vendorGstin?.slice(0, 2), gstPaise),
    ...(sent.tdsPaise !== undefined && keptBack(sent)),
    ...(isNewHere && fromDrawerHere(shop, { mode, bankAccountId, day: before.day })),
    category,
    partyName,
    vendorGstin,
    mode,
    bankAccountId,
    itcDecision,
    contractProjectId,
    vehicleNo,
  }
  // What of it was tax depends on what was owed then, and stays.
  const isAsPaid = isForSame(shop, before, after) && after.totalPaise === before.totalPaise
  if (isAsPaid) return after
  return { ...after, paidDebt: debtPaid(shop, { ...after, paise: after.totalPaise }, before) }
}

/** What an entry has paid, or was set against, it goes on paying. */
function checkMayChange(shop: Shop, before: Saved<Expense>, after: Expense): void {
  checkStaysOnSite(shop, before, after.contractProjectId)
  if (after.totalPaise !== before.totalPaise || after.mode !== before.mode) {
    checkNotSetOff(shop, { expenseId: before.id })
  }
  if (isSamePayment(before, after)) return
  if (before.farmerId) refuse(409, 'FARMER_PAYMENT', STAYS_WORDS)
  checkPaysNothing(shop, before)
}

/** Books so much of a sum as the cost that was typed. */
const spendAs =
  (shop: Shop, typed: Expense): Spend =>
  (paise, usual) => {
    const isWhole = paise === typed.totalPaise
    if (!isWhole && typed.tdsPaise > 0) refuseTds()
    const category = typed.category ?? usual ?? null
    const spent = { ...typed, ...(!isWhole && withTax(shop, paise, 0)), category, isNew: null }
    return expenses(shop).add({ ...spent, paidDebt: debtPaid(shop, { ...spent, paise }) })
  }

/** Books an expense, or what it pays. */
export function moneyOut(
  call: Pick<Call, 'shop' | 'user' | 'log'>,
  before: Saved<Expense> | Expense,
  sent: Sent,
) {
  const { shop, log } = call
  checkCharged(shop, sent.contractProjectId)
  // One that was switched off since keeps what it has paid.
  if (sent.bankAccountId !== before.bankAccountId) {
    checkTakesMoney(shop, sent.bankAccountId, before.day)
  }
  const after = typedOver(shop, before, sent)
  const { partyName, tdsPaise, totalPaise } = after
  const { tdsOverrideCode, tdsOverrideReason } = sent
  checkTds(call, { amountPaise: totalPaise, tdsPaise, tdsOverrideCode, tdsOverrideReason })
  if ('id' in before) checkMayChange(shop, before, after)
  const done = complete(shop, expenses(shop), [before, after], sent, {
    find: (there, spent) => paysOwed(there, spent, spendAs(there, spent)),
    shiftId: before.drawerShiftId,
    gone: partyName
      ? `Nothing is owed to ${partyName} any more. If this was for something else, save it again.`
      : 'This is paid already. If it was for something else, save it again.',
    // What it was called before may be put right in all else.
    check: () => after.category !== before.category && checkIsCost(shop, after),
  })
  if ('saved' in done) return sentExpense(shop, done.saved)
  log({ summary: 'paid what was owed', subject: done.paid.paidTo, amountPaise: totalPaise })
  return { ...done.paid, totalPaise }
}
