/*
 * Shows the shop's purchase bills beside the one that is open. The chosen view and the typed
 * search decide what listPurchaseBills is asked for, and a press on a bill sets the id that
 * BillDetail is shown for. Changes on that bill, and closing it, load both the bills and the small
 * suppliers again, so the sums in the list keep up with the record.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { runRecordGuards } from '#/shell/backGuards'
import { useBillAction } from '#/trade/useBillAction'
import { Chips } from '#/ui/doc/Chips'
import { DocFrame } from '#/ui/doc/DocFrame'
import { Note } from '#/ui/doc/Note'
import { isForbidden } from '#/ui/page/failures'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { usePaused } from '#/ui/page/usePaused'
import { ListAndRecord } from '#/ui/panes/ListAndRecord'
import { listPurchaseBills, msmeDue } from '#/documents/purchases/client'
import { BillList } from '../parts/BillList'
import { SmallSuppliers } from '../parts/SmallSuppliers'
import { type BillView, STAGES } from '../parts/billView'
import { BillDetail } from './BillDetail'

interface PurchasesScreenProps {
  onBack: () => void
  onNewBill: () => void
  onOrders: () => void
  openBillId?: string | undefined
  payPaise?: number | undefined
}

const TYPING_MS = 400

/** Suppliers' bills: what is owed, and which goods are still to be taken in. */
export function PurchasesScreen(props: PurchasesScreenProps) {
  // Both come from whoever opens the screen. openBillId only sets the first open bill; a later
  // change of it does not move the screen.
  const { onBack, onNewBill, onOrders, openBillId = null, payPaise } = props
  const hasOrders = useBillAction('purchaseOrders')
  const [view, setView] = useState<BillView>('all')
  const [typed, setTyped] = useState('')
  // The list waits for a pause in the typing, so that not every key sends a request. Trimming
  // makes a search of blanks count as no search.
  const search = usePaused(typed, TYPING_MS).trim()
  const [openId, setOpenId] = useState(openBillId)
  // A view without a stage sends no stage at all, so the bills are not narrowed by one.
  const stage = STAGES[view]
  const bills = useLoadOnline(
    () => listPurchaseBills({ search, ...(stage && { stage }) }),
    [view, search],
  )
  const small = useLoadOnline(async () => (await msmeDue()).items, [])
  const { online } = bills

  function reload(): void {
    void bills.reload()
    void small.reload()
  }
  function close(): void {
    setOpenId(null)
    reload()
  }
  function openBill(id: string): void {
    // Something may be typed on the bill that is open beside the list.
    if (!runRecordGuards()) setOpenId(id)
  }

  const list = (
    <DocFrame
      title={tr('Purchases')}
      onBack={onBack}
      online={online}
      // Whoever may not see bills would type thirty rows and could not save them.
      action={
        isForbidden(bills.error)
          ? undefined
          : { label: tr('New purchase bill'), onPress: onNewBill }
      }
    >
      {hasOrders && (
        <Chips
          options={[
            ['bills', tr('Bills')],
            ['orders', tr('Orders')],
          ]}
          value="bills"
          onChange={(next) => next === 'orders' && onOrders()}
        />
      )}
      {!online && !bills.data ? (
        <Note>
          {tr(
            'Your purchase bills live on the server — none of this is kept on the phone, because a payable saved here would be wrong the moment a supplier is paid from another phone. Reconnect to see them. Billing keeps working meanwhile.',
          )}
        </Note>
      ) : (
        <>
          <SmallSuppliers rows={small.data ?? []} />
          <BillList
            load={bills}
            view={view}
            onView={setView}
            search={typed}
            onSearch={setTyped}
            isSearched={search !== ''}
            onOpen={openBill}
          />
        </>
      )}
    </DocFrame>
  )
  // The key gives each bill a fresh BillDetail, so nothing typed on one bill shows up on the next.
  // The amount to pay is meant for the bill that the screen was opened with, and no other bill
  // gets it.
  return (
    <ListAndRecord
      list={list}
      onClose={close}
      record={
        openId !== null && (
          <BillDetail
            key={openId}
            id={openId}
            payPaise={openId === openBillId ? payPaise : undefined}
            onBack={close}
            onChanged={reload}
          />
        )
      }
    />
  )
}
