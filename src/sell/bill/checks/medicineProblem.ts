import { prescriptionProblem } from '#/billing/prescription'
import { tr } from '#/i18n/tr'
import { asksForLicence, buyerLicenceOf, buyerLicenceState } from '../rules/buyerLicence'
import type { BillCheck } from './BillCheck'

/** Medicines that the law sells only against a prescription. */
export const medicineProblem: BillCheck = ({ draft, shop, bill }) => {
  if (!bill.modes.pharmacy) return null
  const { patientAddress } = draft.options.tradeFields ?? {}
  const problem = prescriptionProblem(
    draft.rows.map(({ product }) => product?.drugSchedule),
    draft.options,
    {
      scheduleH: shop.trade.prefOn('bill.scheduleHRx'),
      buyerLicence: buyerLicenceState(buyerLicenceOf(draft.customer?.tradeFields), bill.day),
      asksForLicence: asksForLicence(shop.trade, draft.customer),
      // The address has a box only where the shop's trade shows one.
      ...(shop.trade.fieldOn('header.patientAddress') && {
        patientAddress: typeof patientAddress === 'string' ? patientAddress : '',
      }),
    },
  )
  return problem && tr(problem)
}
