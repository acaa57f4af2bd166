/*
 * Puts together the cards that act on a bill under its server id. Amounts, customer and lines all
 * come from the one IssuedBill, while the right to take payments and the optician check decide
 * which of the cards appear. Store credit goes by what is owed and online collection by what is
 * asked, and each is left out while its amount is undefined or zero. Applying store credit starts
 * a sync, which is not waited for.
 */
import { tr } from '#/i18n/tr'
import { StoreCreditOnBill } from '#/masters/parties/credit/parts/StoreCreditOnBill'
import { partyName } from '#/masters/parties/rules/partyName'
import { canDo } from '#/settings/team/rules/canDo'
import { syncNow } from '#/store/sync/syncNow'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { EyeVisitOnBill } from '#/sell/bill/addons/optical/EyeVisitOnBill'
import { useIsOptician } from '#/sell/bill/addons/optical/useIsOptician'
import { CollectOnline } from '../cards/CollectOnline'
import { InstalmentsOnBill } from '../cards/InstalmentsOnBill'
import { InvoiceReady } from '../cards/InvoiceReady'
import type { IssuedBill } from './useIssuedBill'

const ISSUED = 'ISSUED'

/** Money taken here is in the server's answers only once it is there. */
export const asOfMoney = ({ owedPaise, waiting }: IssuedBill): string =>
  `${owedPaise} ${waiting.length}`

/** What the server can still do for a bill that it has. */
export function BillCards({ issued, liveId }: { issued: IssuedBill; liveId: string }) {
  const isOptician = useIsOptician()
  const mayTake = canDo(useMyBoxes(), 'payments.write')
  const { bill, customer, owedPaise, askedPaise, tradeFields, lines } = issued
  const phone = customer?.phone ?? null
  // Changes when the debt changes or when a waiting entry comes or goes: 50000 owed with one
  // waiting gives "50000 1", and "50000 0" once nothing waits, though the debt is the same.
  const asOf = asOfMoney(issued)
  const customerName = customer ? partyName(customer) : tr('Customer')
  return (
    <>
      {mayTake && owedPaise !== undefined && owedPaise > 0 && (
        <StoreCreditOnBill invoiceId={liveId} asOf={asOf} onApplied={() => void syncNow()} />
      )}
      {mayTake && askedPaise !== undefined && askedPaise > 0 && (
        <CollectOnline
          serverInvoiceId={liveId}
          owedPaise={askedPaise}
          customerPhone={phone}
          customerEmail={customer?.email ?? null}
        />
      )}
      <InvoiceReady
        tradeFields={tradeFields}
        itemNames={lines.map(({ name }) => name)}
        number={bill.displayNumber}
        owedPaise={askedPaise}
        customerName={customerName}
        phone={phone}
      />
      <InstalmentsOnBill
        invoiceId={liveId}
        status={ISSUED}
        asOf={asOf}
        isPaid={owedPaise === 0}
        customerName={customerName}
        phone={phone}
        number={bill.invoiceNumber}
      />
      {isOptician && (
        <EyeVisitOnBill invoiceId={liveId} contactId={customer?.serverId ?? null} status={ISSUED} />
      )}
    </>
  )
}
