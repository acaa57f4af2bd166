/*
 * Draws one bill of the list as an InvoiceCard and binds the list's handlers to it. docOf turns
 * the record into the reference that DocActions works on, and that menu fills the card's right
 * slot only while isPicked is null. Once picking has begun, true or false sets the card's selected
 * look, while a press goes to onPress as before.
 */
import { memo } from 'react'
import type { PaidMap } from '#/billing/paymentState'
import { tr } from '#/i18n/tr'
import { partyName } from '#/masters/parties/rules/partyName'
import type { Customer } from '#/store/records/Customer'
import type { Invoice } from '#/store/records/Invoice'
import { SYNC_SYNCED } from '#/store/schema'
import { useTheme } from '#/ui/theme/theme'
import { DocActions } from '../share/DocActions'
import type { DocRef } from '../types'
import { InvoiceCard } from './InvoiceCard'

interface BillRowProps {
  bill: Invoice
  customer: Customer | undefined
  paid: PaidMap | undefined
  onAccountPaise: number
  /** Null while no bills are being picked. */
  isPicked: boolean | null
  /**
   * The handlers take the bill or its id, so a list can hand the same functions to its rows and
   * memo can skip a row whose props have not changed.
   */
  onPress: (bill: Invoice) => void
  onOpen: (billId: string) => void
  onEdit: ((billId: string) => void) | undefined
  /** Given while the server cannot be asked for the paper. */
  onPrint: ((billId: string) => void) | undefined
}

/**
 * The id is null for any bill whose syncState is not synced, whatever its serverId holds. The
 * party's name stays undefined while the customer is not known.
 */
const docOf = (bill: Invoice, customer: Customer | undefined): DocRef => ({
  kind: 'INVOICE',
  id: bill.syncState === SYNC_SYNCED ? bill.serverId : null,
  number: bill.displayNumber,
  totalPaise: bill.totalPaise,
  partyName: customer && partyName(customer),
  contactId: bill.customerId,
})

/** A bill of the list with what can be done with it. */
export const BillRow = memo(function BillRow({
  bill,
  customer,
  paid,
  onAccountPaise,
  isPicked,
  onPress,
  onOpen,
  onEdit,
  onPrint,
}: BillRowProps) {
  const t = useTheme()
  // A bill that is synced or already has an offline number gets no edit action, even when the list
  // passes onEdit.
  const mayEdit = onEdit && bill.syncState !== SYNC_SYNCED && !bill.offlineNumber
  return (
    <InvoiceCard
      t={t}
      inv={bill}
      customer={customer}
      paid={paid}
      onAccountPaise={onAccountPaise}
      selected={isPicked ?? false}
      onPress={() => onPress(bill)}
      right={
        isPicked === null && (
          <DocActions
            variant="dots"
            doc={docOf(bill, customer)}
            onEdit={mayEdit ? () => onEdit(bill.id) : undefined}
            onPrint={onPrint && (() => onPrint(bill.id))}
            menu={[
              {
                label: tr('Open the bill (payment, return, challan…)'),
                onPress: () => onOpen(bill.id),
              },
            ]}
          />
        )
      }
    />
  )
})
