/*
 * Takes money for an open project ahead of its bills and passes it to takeAdvance together with
 * the tax terms of the work. The project supplies the customer and the reference, and its bill of
 * quantities the GST rate. Whether the tax is intra-state follows from the shop's state and that
 * of the site.
 */
import { indiaDay } from '#/billing/indiaDay'
import { isIntraStateSupply } from '#/billing/placeOfSupply'
import type { Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { chargesGst } from '../bills/chargesGst'
import { businessOf } from '../business/business'
import type { MoneyTaken } from '../held/takeMoney'
import { services } from '../items/items'
import { takeAdvance } from '../orders/advances'
import type { Payment } from '../payments/payments'
import { boqOf } from './boq'
import { openProject, type SavedProject } from './projects'
import { stateOf, WORKS_RATE_BPS } from './raContents'

interface Taken extends Pick<
  MoneyTaken,
  'amountPaise' | 'source' | 'receivedOn' | 'instrumentNo' | 'bankAccountId'
> {
  siteStateCode?: string | null | undefined
}

/** What the work of a project bears: an advance for it has the same inside. */
function rateOf(shop: Shop, { id }: SavedProject): number {
  if (!chargesGst(shop)) return 0
  // Lines that were left out do not count. A line whose service is not found, or has no rate,
  // counts at the works rate.
  const rates = boqOf(shop, id)
    .filter(({ isActive }) => isActive)
    .map(
      ({ serviceItemId }) =>
        services(shop).find(serviceItemId ?? '')?.defaultGstRateBps ?? WORKS_RATE_BPS,
    )
  // The highest rate holds for the whole advance: lines at 500 and 1800 give 1800. The length
  // check matters, as Math.max of nothing is -Infinity.
  return rates.length > 0 ? Math.max(...rates) : WORKS_RATE_BPS
}

/** Money for a project before its work is billed: RA bills recover it piece by piece. */
export function takeProjectAdvance(
  shop: Shop,
  id: string,
  { siteStateCode, ...money }: Taken,
): Saved<Payment> {
  const project = openProject(shop, id)
  // Today itself passes, and so does money sent without a day.
  if (money.receivedOn && money.receivedOn > indiaDay(shop.madeAt())) {
    refuse(
      422,
      'DAY_TO_COME',
      'An advance that has not come in yet cannot be taken: use today or an earlier day',
    )
  }
  const { contactId, code: reference } = project
  // An empty state code falls back to the project's state too, which ?? would not do.
  const state = siteStateCode || stateOf(shop, project)
  return takeAdvance(
    shop,
    { ...money, kind: 'project', sourceId: id, reference, contactId },
    {
      kind: 'SERVICES',
      gstRateBps: rateOf(shop, project),
      intraState: isIntraStateSupply(businessOf(shop).stateCode, state, null),
      reviewText: null,
    },
  )
}
