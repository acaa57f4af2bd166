import { daysApart } from '#/billing/lawDays'
import { formatPaise } from '#/billing/units'
import { PAID_BY, type PaidBy } from '#/desks/kit/rules/paidBy'
import type { Shop } from '../../frame/shop'
import { isYearClosed } from '../books/closedYears'
import type { Expense } from '../expenses/entries'
import type { FindOwed } from '../expenses/payOwed'
import { NameBook, soundsIn } from '../guide/names/NameBook'
import { isCalled } from '../parties/calledSo'
import { isCashOfToday, paidOutHere, putBack } from '../till/shiftRecords'
import { type UsedVehicle, usedVehicles } from './usedVehicles'

/** Who writes down the purchase and what it cost does so within some days. */
const MOST_DAYS = 31

const OLD_VEHICLE =
  /\b(old|used|second) ?(hand )?(scooter|bike|car|vehicle)|(पुरान|जून).*(स्कूटर|बाइक|गाड़ी)|જૂન.*(સ્કૂટર|બાઇક|ગાડી|કાર)/i

const isSeller = (known: string, typed: string): boolean =>
  isCalled(known, typed) ||
  new NameBook([{ id: known, names: [known] }], { areParties: true }).find(soundsIn(typed)).length >
    0

const isMeant = (bought: UsedVehicle, { partyName, category, totalPaise, day }: Expense) =>
  bought.source === 'PRIVATE' &&
  !bought.exchanged &&
  bought.purchasePaise === totalPaise &&
  Math.abs(daysApart(bought.purchasedOn, day)) <= MOST_DAYS &&
  (partyName ? isSeller(bought.sellerName, partyName) : OLD_VEHICLE.test(category ?? ''))

/** The money left as the expense says: from that drawer, or that account. */
function payAs(shop: Shop, id: string, { mode, bankAccountId, day }: Expense): undefined {
  const { purchasePaise, purchasedOn, paidFromShiftId } = usedVehicles(shop).get(id)
  if (isYearClosed(shop, purchasedOn)) return
  const paidBy: PaidBy = PAID_BY.find(([way]) => way === mode)?.[0] ?? 'BANK'
  putBack(shop, paidFromShiftId, purchasePaise)
  const isFromHere = isCashOfToday(shop, { mode, bankAccountId, day })
  usedVehicles(shop).change(id, {
    paidBy,
    bankAccountId,
    paidFromShiftId: isFromHere ? paidOutHere(shop, purchasePaise) : null,
  })
}

/** The register of used vehicles has booked what was paid for one: as an expense, too, it would be paid twice. */
export const paidAsBought: FindOwed = ({ shop, spent, leftPaise: paise }) => {
  const { gstRateBps, tdsPaise, vehicleNo } = spent
  if (gstRateBps > 0 || tdsPaise > 0 || vehicleNo || !shop.can('purchases.write')) return null
  const bought = usedVehicles(shop)
    .list({ where: { purchasePaise: paise } })
    .find((one) => isMeant(one, spent))
  if (!bought) return null
  return {
    name: bought.sellerName,
    owedPaise: paise,
    question: `${formatPaise(paise)} for ${bought.chassisNo} stands in the used vehicles register already. Is this the same money?`,
    paise,
    pay: () => payAs(shop, bought.id, spent),
  }
}
