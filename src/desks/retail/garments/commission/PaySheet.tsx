/*
 * Ties the shared payment form to one salesman: what the form hands to pay is joined with the
 * userId and posted, with keyed passed on unchanged to the request.
 */
import { PayCommission } from '#/desks/kit/PayCommission'
import { tr } from '#/i18n/tr'
import { type SalesmanRow, settleSalesmanCommission } from './client'

interface PaySheetProps {
  row: SalesmanRow
  onClose: () => void
}

export const PaySheet = ({ row: { userId, name, duePaise }, onClose }: PaySheetProps) => (
  <PayCommission
    record={userId}
    name={name}
    duePaise={duePaise}
    sends="POST /garments/commission/settle"
    pay={(paid, keyed) => settleSalesmanCommission({ userId, ...paid }, keyed)}
    note={tr('It is written down as an expense: Salesman commission.')}
    onClose={onClose}
  />
)
