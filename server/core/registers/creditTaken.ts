import { marginFactsOf, marginNeedsOverride } from '#/billing/marginScheme'
import { RULE_OVERRIDES } from '#/billing/ruleOverrides'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { type Bill, bills } from '../bills/bills'
import type { Deed } from '../bills/followers'
import { fieldOf, fieldsOf } from '../reports/trade/billFacts'
import { tellAccountant } from '../settings/rulesSetAside'
import { type UsedVehicle, usedVehicles, withChassis } from './usedVehicles'

/** Vehicles that some lines sell on the margin alone, though the register says that their tax was taken back. */
const soldAgainstCredit = ({ whole: shop }: Shop, lines: readonly object[]): UsedVehicle[] =>
  lines.flatMap((line) => {
    const facts = marginFactsOf(fieldsOf(line))
    const chassisNo = fieldOf(line, 'vChassisNo').toUpperCase()
    // Whoever says himself that it was has been warned, and the accountant hears of it.
    if (!chassisNo || !facts || marginNeedsOverride(facts)) return []
    // Bought back, it is the last of its entries that is sold.
    const vehicle = withChassis(usedVehicles(shop).list(), chassisNo).at(-1)
    return vehicle?.itcClaimed ? vehicle : []
  })

/** The margin scheme is not for a vehicle whose tax was taken back, whatever the bill says of that. */
export function checkCreditSaid(shop: Shop, _billId: string, lines: readonly object[]): void {
  const [vehicle] = soldAgainstCredit(shop, lines)
  if (!vehicle) return
  refuse(
    409,
    'CREDIT_TAKEN',
    `Input tax credit was taken on ${vehicle.chassisNo}, says the used vehicles register. Take the tick off that says none was.`,
  )
}

function tell(shop: Shop, bill: Saved<Bill>): void {
  if (bill.documentType !== 'TAX_INVOICE') return
  for (const { chassisNo } of soldAgainstCredit(shop, bill.lines)) {
    const about = [bill.invoiceNumber, chassisNo].filter(Boolean).join(' · ')
    tellAccountant(shop, RULE_OVERRIDES.USED_VEHICLE_MARGIN_ITC, { reason: '—', about })
  }
}

/** One that was issued without a signal was not refused. */
export function tellOfCredit(shop: Shop, bill: Saved<Bill>, deed: Deed): void {
  if (deed === 'issued') tell(shop, bill)
}

/** The bill was written before anybody entered the vehicle. */
export function tellOfLateEntry(shop: Shop, invoiceId: string | undefined): void {
  const bill = invoiceId ? bills(shop.whole).find(invoiceId) : null
  if (bill) tell(shop, bill)
}
