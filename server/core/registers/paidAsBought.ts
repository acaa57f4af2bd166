import { daysApart } from '#/billing/lawDays'
import { formatPaise } from '#/billing/units'
import { PAID_BY, type PaidBy } from '#/desks/kit/rules/paidBy'
import type { Saved } from '../../frame/records'
import type { Shop } from '../../frame/shop'
import { linesOf } from '../banking/statementLines'
import { isYearClosed } from '../books/closedYears'
import type { Expense } from '../expenses/entries'
import type { FindOwed, Owed } from '../expenses/payOwed'
import { NameBook, soundsIn } from '../guide/names/NameBook'
import { isCalled } from '../parties/calledSo'
import { isCash, putBack, uncounted } from '../till/shiftRecords'
import { oldItems } from './oldItems'
import { type UsedVehicle, usedVehicles } from './usedVehicles'

/** Who writes down the purchase and what it cost does so within some days. */
const MOST_DAYS = 31

const OLD_VEHICLE =
  /\b(old|used|second) ?(hand )?(scooter|bike|car|vehicle)|(पुरान|जून).*(स्कूटर|बाइक|गाड़ी)|જૂન.*(સ્કૂટર|બાઇક|ગાડી|કાર)/i

const isSeller = (known: string, typed: string): boolean =>
  isCalled(known, typed) ||
  new NameBook([{ id: known, names: [known] }], { areParties: true }).find(soundsIn(typed)).length >
    0

/** Whether an expense may be the price of what somebody sold, or handed in, on a day. */
const isFor = ({ partyName, category, day }: Expense, seller: string, cameOn: string): boolean =>
  Math.abs(daysApart(cameOn, day)) <= MOST_DAYS &&
  (partyName ? isSeller(seller, partyName) : OLD_VEHICLE.test(category ?? ''))

const isMeant = (bought: UsedVehicle, spent: Expense) =>
  bought.source === 'PRIVATE' &&
  !bought.exchanged &&
  isFor(spent, bought.sellerName, bought.purchasedOn)

/** The money left as the expense says: from that drawer, or that account. */
function payAs(shop: Shop, bought: Saved<UsedVehicle>, spent: Expense): undefined {
  const { id, purchasePaise, purchasedOn, paidFromShiftId } = bought
  // Money that was no cash left no drawer, also where one was counted with it.
  const isCounted =
    isCash(shop, spent) && Boolean(paidFromShiftId) && !uncounted(shop, paidFromShiftId)
  // What the bank or a counted drawer has told of is known better than by whoever types it here.
  if (isCounted || isYearClosed(shop, purchasedOn) || linesOf(shop, id).length > 0) return
  const { mode, bankAccountId, drawerShiftId = paidFromShiftId ?? null } = spent
  const shiftId = isCash(shop, spent) ? drawerShiftId : null
  putBack(shop, paidFromShiftId, purchasePaise)
  putBack(shop, shiftId, -purchasePaise)
  const paidBy: PaidBy = PAID_BY.find(([way]) => way === mode)?.[0] ?? 'BANK'
  usedVehicles(shop).change(id, { paidBy, bankAccountId, paidFromShiftId: shiftId })
}

/** What its owner's new one has taken off its bill: no money left for it. */
function handedInFor(shop: Shop, spent: Expense, paise: number): Owed | null {
  const item = oldItems(shop.whole)
    .list({ where: { source: 'BILL', valuePaise: paise } })
    .find(({ status, partyName, entryDate }) => {
      return status !== 'VOID' && partyName && isFor(spent, partyName, entryDate)
    })
  if (!item) return null
  return {
    name: item.partyName ?? '',
    owedPaise: paise,
    question: `${formatPaise(paise)} for what was handed in came off bill ${item.invoiceNumber} already. Is this the same money?`,
    isBooked: true,
    paise,
    pay: () => undefined,
  }
}

/** The register of used vehicles has booked what was paid for one: as an expense, too, it would be paid twice. */
export const paidAsBought: FindOwed = ({ shop, spent, leftPaise: paise }) => {
  const { gstRateBps, tdsPaise, vehicleNo } = spent
  if (gstRateBps > 0 || tdsPaise > 0 || vehicleNo || !shop.can('purchases.write')) return null
  const bought = usedVehicles(shop)
    .list({ where: { purchasePaise: paise } })
    .find((one) => isMeant(one, spent))
  if (!bought) return handedInFor(shop, spent, paise)
  return {
    name: bought.sellerName,
    owedPaise: paise,
    question: `${formatPaise(paise)} for ${bought.chassisNo} stands in the used vehicles register already. Is this the same money?`,
    isBooked: true,
    paise,
    pay: () => payAs(shop, bought, spent),
  }
}
