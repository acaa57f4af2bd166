import { convertChallan } from '#/documents/sales/client'
import { tr } from '#/i18n/tr'
import { BtnRow } from '#/ui/doc/BtnRow'
import { BillButton } from './BillButton'

interface ChallanBillProps {
  /** The delivery challan with which the goods of a desk have left. */
  challanId: string
  invoiceId?: string | null | undefined
}

/** What left on a challan is not billed yet: from where it was sent, the way leads to its bill. */
export const ChallanBill = ({ challanId, invoiceId = null }: ChallanBillProps) => (
  <BtnRow>
    <BillButton
      item={{ id: challanId, invoiceId }}
      sends={`POST /delivery-challans/${challanId}/convert-to-invoice`}
      make={(keyed) => convertChallan(challanId, keyed)}
      label={tr('Make the bill')}
    />
  </BtnRow>
)
