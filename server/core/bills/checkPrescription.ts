import { indiaDay } from '../../../src/billing/indiaDay'
import { prescriptionProblem } from '../../../src/billing/prescription'
import { buyerLicenceOf, buyerLicenceState } from '../../../src/sell/bill/rules/buyerLicence'
import { tradeFor } from '../../../src/trade/rules/templateFor'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { textOf } from '../books/bills'
import { businessOf } from '../business'
import { contacts } from '../parties'
import { preferencesOf } from '../preferences'
import type { Bill } from './bills'

type Prescribed = Pick<Bill, 'contactId' | 'invoiceDate' | 'lines'> & {
  patientName?: unknown
  doctorName?: unknown
  doctorRegNo?: unknown
}

/** A finished bill has no room for a doctor: without this a strong medicine could be added to it unseen. */
export function checkPrescription(shop: Shop, before: Prescribed, after: Prescribed): void {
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
      ...{ patientName: textOf(patientName) ?? '', doctorName: textOf(doctorName) ?? '' },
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
