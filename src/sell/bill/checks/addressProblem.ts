/*
 * Holds back a bill while its customer's place is needed and missing. Document kind, taxable total
 * and the buyer's place decide together. A bill without a customer passes, and a line without
 * amounts is left out of the taxable total.
 */
import {
  ADDRESS_NEEDED_WORDS,
  isAddressMissing,
  placeOfBuyer,
  taxableTotal,
} from '#/billing/buyerAddress'
import { tr } from '#/i18n/tr'
import { offlineDocumentKind } from '#/store/numbers/documentKind'
import type { BillCheck, BillFacts } from './BillCheck'

/** Whether the bill waits for where its customer lives. */
export const lacksAddress = ({ draft: { customer, options }, shop, bill }: BillFacts): boolean =>
  customer !== null &&
  isAddressMissing(
    offlineDocumentKind(shop.seller, bill.day),
    taxableTotal(
      bill.totals.totalPaise,
      bill.views.flatMap(({ amounts, rateBps }) =>
        amounts ? [{ gstRateBps: rateBps ?? 0, lineTotalPaise: amounts.totalPaise }] : [],
      ),
      options,
    ),
    placeOfBuyer(customer),
  )

export const addressProblem: BillCheck = (facts) =>
  lacksAddress(facts) ? tr(ADDRESS_NEEDED_WORDS) : null
