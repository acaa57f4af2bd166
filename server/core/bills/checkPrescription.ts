import { indiaDay } from '#/billing/indiaDay'
import { prescriptionProblem } from '#/billing/prescription'
import { buyerLicenceOf, buyerLicenceState } from '#/sell/bill/rules/buyerLicence'
import { tradeFor } from '#/trade/rules/templateFor'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { textOf } from '../books/bills'
import { businessOf } from '../business/business'
import { contacts } from '../parties/parties'
import { preferencesOf } from '../settings/preferences'
import type { Bill } from './bills'

type Prescribed = Pick<Bill, 'contactId' | 'invoiceDate' | 'lines'> & {
  patientName?: unknown
  doctorName?: unknown
  doctorRegNo?: unknown
}

/**
 * The editor of a new bill asks for the prescription. A finished bill, and one that is made from a quotation or
 * a challan, have no room for a doctor: without this strong medicine would leave on them unseen.
 */
export function checkPrescription(
  shop: Shop,
  before: Pick<Prescribed, 'lines'>,
  after: Prescribed,
): void {
  // A clinic's own doctor prescribes what it sells.
  if (tradeFor(businessOf(shop).industryType) !== 'pharmacy') return
  const added = after.lines.filter(
    (line) =>
      !before.lines.some(({ id, productId }) => id === line.id && productId === line.productId),
  )
  const { patientName, doctorName, doctorRegNo } = after
  const buyer = contacts(shop.whole).find(after.contactId)
  const problem = prescriptionProblem(
    added.map(({ drugSchedule }) => drugSchedule),
    {
      patientName: textOf(patientName) ?? '',
      doctorName: textOf(doctorName) ?? '',
      doctorRegNo: textOf(doctorRegNo) ?? '',
    },
    {
      scheduleH: preferencesOf(shop).tradePrefs?.['bill.scheduleHRx'] === true,
      buyerLicence: buyerLicenceState(
        buyerLicenceOf(buyer?.['tradeFields']),
        indiaDay(after.invoiceDate),
      ),
    },
  )
  if (!problem) return
  refuse(
    422,
    'NO_PRESCRIPTION',
    'This medicine needs a prescription. Sell it on a new bill, with its patient and doctor.',
  )
}
