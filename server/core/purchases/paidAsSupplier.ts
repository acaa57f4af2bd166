import { formatPaise } from '#/billing/units'
import { categoryKey } from '#/documents/purchases/expenses/rules/categories'
import { GOODS_EXPENSE } from '#/trade/data/common'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import type { Debt } from '../banking/debt'
import { debtsTo, isPaidAsCost, partiesFor, takesAhead, totalOf } from '../banking/debts'
import { isForBank } from '../banking/paidToOwnBank'
import type { PaidElsewhere } from '../expenses/paidElsewhere'
import { saysNothing } from '../expenses/saysNothing'
import { isFarmerMoney } from '../mandi/farmerMoney'
import { isFarmer } from '../mandi/owedToFarmers'
import { calledSo } from '../parties/calledSo'
import type { Contact } from '../parties/parties'
import { isModuleOn } from '../settings/modules'
import { purchaseBills } from './bills'

/** Whoever is owed, of all who have this name, and what for. Milk is paid by whole payment cycles alone. */
function owedTo(shop: Shop, called: readonly Saved<Contact>[], typed: string) {
  for (const party of [...called, null]) {
    const name = party?.displayName ?? typed
    const debts = debtsTo(shop, { contactId: party?.id ?? null, name })
    const owed = debts.filter(({ kind }) => kind !== 'milk')
    if (owed.length > 0) return { party, name, owed }
  }
  return null
}

/** "Milk" says nothing of whoever is owed for milk: as a cost it would be paid again with the bill. */
const goodsOn = (owed: readonly Debt[]): string =>
  owed
    .flatMap(({ bill }) => bill?.lines ?? [])
    .map(({ description }) => categoryKey(description))
    .join(' ')

/** Likewise what the form offers for goods. */
const OFFERED = new Set(Object.values(GOODS_EXPENSE).flat().map(categoryKey))

const ADVANCE = /advance|एडवांस|એડવાન્સ/i

const NOBODY = { party: null, name: '', owed: [] }

/** Suppliers and farmers are paid on their bills and pattis. */
export const paidAsSupplier: PaidElsewhere = (shop, spent) => {
  const { partyName, category, gstRateBps, vehicleNo, contractProjectId } = spent
  if (!partyName || gstRateBps > 0 || vehicleNo || contractProjectId) return
  // Who could not pay there is told no sum, either.
  if (!shop.can('purchases.write')) return
  const called = calledSo(partiesFor(shop, 'out'), partyName)
  const isUnsaid = saysNothing(spent) || isForBank(category)
  const isForGoods = isUnsaid || OFFERED.has(categoryKey(category ?? ''))
  // Every bill is read for what is owed: for rent and wages nobody waits for that.
  const sellsHere = ({ id: contactId }: Saved<Contact>) =>
    purchaseBills(shop).first({ contactId }) !== null
  if (!isForGoods && !called.some(sellsHere)) return
  const { party, name, owed } = owedTo(shop, called, partyName) ?? NOBODY
  if (!isForGoods && !saysNothing(spent, goodsOn(owed))) return
  const pattis = owed.filter(({ kind }) => kind === 'patti')
  if (pattis.length > 0) {
    const numbers = pattis.map(({ number }) => number).join(', ')
    refuse(
      409,
      'PAID_ELSEWHERE',
      `${name} is owed ${formatPaise(totalOf(pattis))}. Pay it on patti ${numbers}. If this was for something else, type what for.`,
    )
  }
  const isAhead = owed.length === 0 && ADVANCE.test(category ?? '')
  const isEarlier = owed.length > 0 && owed.every(({ isOpening }) => isOpening)
  const farmer = called.find(
    ({ id }) =>
      (isAhead || isFarmerMoney(category) || (isEarlier && id === party?.id)) && isFarmer(shop, id),
  )
  if (farmer) {
    refuse(
      409,
      'PAID_ELSEWHERE',
      `${farmer.displayName} is a farmer. Pay him on the “Farmer's page”, which opens from his lots and pattis: there his account counts it. If this was for something else, type what for.`,
    )
  }
  if (!isModuleOn(shop, 'purchases')) return
  const supplier = isAhead && called.find((one) => takesAhead(shop, one))
  if (supplier && !isPaidAsCost(shop, { contactId: supplier.id, name: partyName })) {
    refuse(
      409,
      'PAID_ELSEWHERE',
      `Give ${supplier.displayName} the advance on their page under Suppliers: their next bill takes it off. If none is to come, type what this was for.`,
    )
  }
  if (owed.length === 0) return
  // A bill may carry a typed name alone: then it is on nobody's page.
  const isOnPage =
    party && party.type !== 'CUSTOMER' && owed.every(({ bill }) => !bill || bill.contactId)
  // Many buy such goods for cash each morning, beside a bill that is still open, and have said what for.
  if (!isUnsaid) {
    refuse(
      409,
      'PAID_ELSEWHERE',
      isOnPage
        ? `${name} is owed ${formatPaise(totalOf(owed))}. Pay it on their page under Suppliers. If you bought new goods with it, type “new” before what it was for.`
        : `${name} is owed ${formatPaise(totalOf(owed))}. Pay it on the bill, under Purchases. If you bought new goods with it, type “new” before what it was for.`,
    )
  }
  refuse(
    409,
    'PAID_ELSEWHERE',
    isOnPage
      ? `${name} is owed ${formatPaise(totalOf(owed))}. Pay it on their page under Suppliers. If this was for something else, type what for.`
      : `${name} is owed ${formatPaise(totalOf(owed))}. Pay it on the bill, under Purchases. If this was for something else, type what for.`,
  )
}
