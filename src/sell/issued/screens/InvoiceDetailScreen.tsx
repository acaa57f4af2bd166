/*
 * Shows one saved bill and joins the actions that can be taken on it. The bill is read from the
 * phone's store, the server's knowledge is laid over it, and the two give the sum to ask for now,
 * which is passed down in one combined record. Permissions remove callbacks before any part sees
 * them, so a missing callback means a missing action. When money or totals change in the store,
 * the server is asked again, and its earlier answer never has to be corrected by hand.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { InvoiceTradePanel } from '#/desks/retail/parts/InvoiceTradePanel'
import { LrsOnBill } from '#/desks/transport/parts/LrsOnBill'
import { formatPaise } from '#/billing/units'
import { notPaidNow } from '#/billing/localCredit'
import { tr, trf } from '#/i18n/tr'
import { partyName } from '#/masters/parties/rules/partyName'
import { isLineSlow } from '#/net/slowLine'
import { SYNC_SYNCED } from '#/store/schema'
import { syncNow } from '#/store/sync/syncNow'
import { useConnection } from '#/store/useConnection'
import { useBillAction } from '#/trade/useBillAction'
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { useTrade } from '#/trade/useTrade'
import { Btn } from '#/ui/compact/Btn'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { useLoad } from '#/ui/page/useLoad'
import { useTheme } from '#/ui/theme/theme'
import { getIssuedBill } from '../change/client'
import { CorrectPayment } from '../change/CorrectPayment'
import { EditIssuedInvoice } from '../change/EditIssuedInvoice'
import { AdvanceOnBill } from '../cards/AdvanceOnBill'
import { NotOnBillYet } from '../cards/NotOnBillYet'
import { asOfMoney, BillCards } from '../detail/BillCards'
import { BillFacts } from '../detail/BillFacts'
import { BillHead } from '../detail/BillHead'
import { BillLines } from '../detail/BillLines'
import { billMenu, type BillWays, receivePrefill, takeOldItem } from '../detail/billMenu'
import { BillTotals } from '../detail/BillTotals'
import { CancelBox } from '../detail/CancelBox'
import { DraftInstead } from '../detail/DraftInstead'
import { EwayNotice } from '../detail/EwayNotice'
import { PaymentsSheet } from '../detail/PaymentsSheet'
import { RefusedPayments } from '#/trade/parts/RefusedPayments'
import { SyncNotice } from '../detail/SyncNotice'
import { PayOut } from '../detail/PayOut'
import { TakeMoney } from '../detail/TakeMoney'
import { useCancelBill } from '../detail/useCancelBill'
import { type IssuedBill, useIssuedBill } from '../detail/useIssuedBill'
import { HistoryButton } from '../history/HistoryButton'
import { fmtDate } from '../list/fmtDate'
import { DocActions } from '../share/DocActions'
import type { DocRef } from '../types'

/**
 * The optional callbacks double as switches: where one is left out, its button or menu entry is
 * not offered.
 */
interface InvoiceDetailScreenProps extends BillWays {
  /** The bill's id on this phone. */
  invoiceId: string
  /** Bills of the same table, to which the way back leads. */
  billsBehind?: number | undefined
  onBack: () => void
  /** For a bill that the server has not issued yet. */
  onEdit?: (() => void) | undefined
  /**
   * Gets the server's id, not the phone's. Offered for a live bill where the trade has debit notes
   * and the person may adjust bills.
   */
  onChargeMore?: ((serverInvoiceId: string) => void) | undefined
  /**
   * Needs a live bill, a trade with e-invoices and the right to read GST.
   */
  onEInvoice?: ((serverInvoiceId: string) => void) | undefined
  /**
   * Passed on only to those who may adjust bills.
   */
  onExchange?: ((serverInvoiceId: string) => void) | undefined
  /** For the corrected bill in place of a cancelled one. */
  onOpenDraft?: ((serverInvoiceId: string) => void) | undefined
  /** Given the id of a lorry receipt that the bill is made of. */
  onOpenLorry?: ((id: string) => void) | undefined
}

/**
 * The id stays null until the bill is synced, so that sharing cannot ask the server for a document
 * under an id it does not have.
 */
const docOf = ({ bill, customer, isSynced }: IssuedBill): DocRef => ({
  kind: 'INVOICE',
  id: isSynced ? bill.serverId : null,
  number: bill.displayNumber,
  totalPaise: bill.totalPaise,
  partyName: customer ? partyName(customer) : undefined,
  contactId: bill.customerId,
  phone: customer?.phone ?? null,
  email: customer?.email ?? null,
})

/** What only the server knows of a bill: why it stays as it is, and what of it the customer is not asked for now. */
function useServerSide(found: IssuedBill | undefined) {
  // The bill may still be loading or be absent, yet the hook has to run on each render, so every
  // value taken from it needs a fallback.
  const { liveId = null, owedPaise, onAccountPaise: aheadPaise = 0, bill } = found ?? {}
  const load = async (id: string) => {
    const told = await getIssuedBill(id)
    // A lock counts only while the bill is issued. The sum not asked for is added to the result
    // only when the server tells it; as an undefined key it would wipe out the phone's estimate in
    // the final spread.
    const { editLock = null, notAskedPaise, toCustomerPaise } = told
    const { onAccountPaise = 0, advancePaise = 0 } = told
    return {
      onChallan: told.onChallan,
      hasEwayBill: told.hasEwayBill,
      editLock: told.status === 'ISSUED' ? editLock : null,
      ...(notAskedPaise !== undefined && { notAskedPaise }),
      // An advance for this bill has only to be set against it: nobody pays that part again.
      onAccountPaise: onAccountPaise + advancePaise,
      toCustomerPaise,
    }
  }
  // Nothing is fetched before the bill is live and its debt is known. The list holds what may
  // change the server's answer, and a value missing from it would leave an old sum on screen after
  // money has moved.
  const { data, reload } = useLoad(liveId && owedPaise !== undefined ? () => load(liveId) : null, [
    liveId,
    found && asOfMoney(found),
    // Paid on another phone, it is on no bill and changes nothing that is owed on this one.
    aheadPaise,
    bill?.totalPaise,
    found?.oldItem?.settlePaise,
  ])
  const handedInPaise = found?.oldItem?.settlePaise ?? 0
  // The estimate used until the server answers, or when it cannot. With 80,000 paise ahead and an
  // old item of 50,000, a bill that the server has gives max(80,000, 50,000) = 80,000, and one not
  // yet sent gives 130,000. The lower bound keeps the old item's worth from being asked for in
  // cash when nothing else is ahead.
  const unknown = {
    onChallan: undefined,
    hasEwayBill: undefined,
    editLock: null,
    notAskedPaise: Math.max(
      aheadPaise +
        (bill && owedPaise ? notPaidNow(bill, owedPaise) : 0) +
        // Of a bill that it has, the server has told what waits for old goods.
        (bill?.serverId ? 0 : handedInPaise),
      handedInPaise,
    ),
    onAccountPaise: aheadPaise,
    toCustomerPaise: undefined,
  }
  // The order matters: what the server told replaces the estimate, and before any reply the
  // estimate stands alone.
  return { ...unknown, ...data, reload }
}

/** One bill, and everything that can be done with it once it is saved. */
export function InvoiceDetailScreen({
  invoiceId,
  billsBehind = 0,
  onBack,
  onEdit,
  onChargeMore,
  onEInvoice,
  onExchange,
  onOpenDraft,
  onOpenLorry,
  ...offered
}: InvoiceDetailScreenProps) {
  const t = useTheme()
  const { online } = useConnection()
  const trade = useTrade()
  const boxes = useMyBoxes()
  // Permissions are worked out once here and applied to the callbacks below, so the parts need not
  // ask again.
  const mayAdjust = canDo(boxes, 'billing.adjust')
  const mayBill = canDo(boxes, 'billing.write')
  const mayTake = canDo(boxes, 'payments.write')
  // A form that is filled in and then refused costs more than a way that is not there.
  const ways: BillWays = {
    onPreview: offered.onPreview,
    onDuplicate: mayBill ? offered.onDuplicate : undefined,
    onChallan: mayBill ? offered.onChallan : undefined,
    onReceivePayment: mayTake ? offered.onReceivePayment : undefined,
    onReturn: mayAdjust ? offered.onReturn : undefined,
    isReturnElsewhere: offered.isReturnElsewhere,
  }
  // What the trade uses is a separate question from what the person may do, and a button such as
  // the one to charge more needs both.
  const hasChallans = useBillAction('challan')
  const hasEInvoices = useBillAction('eInvoice')
  const hasDebitNotes = useBillAction('debitNote')
  // Null means that the phone does not have the bill, undefined that it is still being read. The
  // two lead to different screens below.
  const known = useIssuedBill(invoiceId)
  const found = known ?? undefined
  const server = useServerSide(found)
  const cancel = useCancelBill(found, trade, server.onChallan)
  // All hooks stand above the early returns, because React needs the same ones in the same order
  // on each render.
  const [isEditing, setEditing] = useState(false)
  const [hasPayments, setPayments] = useState(false)
  // The server's id of the payment being corrected; null keeps that form closed.
  const [correcting, setCorrecting] = useState<string | null>(null)
  if (known === null) {
    return (
      <Screen title={tr('Invoice')} onBack={onBack} online={online}>
        <Note whole>
          {tr('This phone does not have this bill. It was cancelled, or comes with the next sync.')}
        </Note>
        {onOpenDraft && <DraftInstead cancelledId={invoiceId} onOpen={onOpenDraft} />}
      </Screen>
    )
  }
  // A plain background while the store is read, so the message about a missing bill does not flash
  // up first.
  if (!found) return <View style={[styles.empty, { backgroundColor: t.appBg }]} />

  const { editLock, notAskedPaise, onAccountPaise, toCustomerPaise } = server
  const { bill, customer, liveId, isCancelled, owedPaise } = found
  const handedInPaise = found.oldItem?.settlePaise ?? 0
  // Taken home again, it is asked for in money: the menu has it still, should she bring it back.
  const isHandedIn = handedInPaise <= notAskedPaise
  // An unknown debt stays undefined and is not turned into zero. Otherwise 165,200 owed with
  // 110,000 not asked for gives 55,200, and a larger sum held back stops at zero.
  const askedPaise = owedPaise && Math.max(0, owedPaise - notAskedPaise)
  // From here on the parts get this copy. The debt itself stays in it unchanged beside the smaller
  // sum to ask for, so the totals can show both.
  const issued: IssuedBill = { ...found, askedPaise, onAccountPaise }
  const oldItem = takeOldItem(issued, ways)
  // The editor takes the place of the whole screen while the state here is kept, and closing it by
  // either way leads back to the same bill.
  if (isEditing && liveId) {
    const show = () => setEditing(false)
    return (
      <EditIssuedInvoice
        serverInvoiceId={liveId}
        onBack={show}
        onDone={show}
        isReturnElsewhere={ways.isReturnElsewhere}
      />
    )
  }
  // A bill with an offline number is no draft even though it is not synced, so it is not handed to
  // the draft editor.
  const isDraft = bill.syncState !== SYNC_SYNCED && !bill.offlineNumber && !isCancelled
  // No lock told, as when offline, leaves the bill open to editing here.
  const isLocked = editLock !== null && !editLock.editable
  // This comes from the bill's own barred list and not from the account's permissions, so it can
  // hold back a person at the till whose account may do more.
  const isBarred = issued.barred.includes('billing.adjust')
  const mayChange = mayBill && !isBarred
  // A live bill opens the editor for issued bills; failing that, a draft goes to the caller's own
  // editor. Undefined offers no editing at all.
  const edit =
    liveId && !isLocked && mayChange
      ? () => setEditing(true)
      : isDraft && mayBill
        ? onEdit
        : undefined
  const { onReceivePayment } = ways
  // Of what is paid on account there is nothing left to take.
  const toReceive = receivePrefill(issued)

  // Parts that work with the server's copy wait for its id. Print is left to the document actions
  // only when online, synced and on a quick line; otherwise the preview callback takes it. In the
  // old item's note 55,200 asked for and 50,000 handed in make up the 105,200 that would be due
  // without the item.
  return (
    <Screen
      title={bill.displayNumber}
      sub={[customer && partyName(customer), fmtDate(bill.invoiceDate)].filter(Boolean).join(' · ')}
      onBack={onBack}
      online={online}
    >
      {billsBehind > 0 && (
        <Note>{trf('Go back for the next bill of this table ({0} left).', billsBehind)}</Note>
      )}
      <BillHead issued={issued} />
      <View style={styles.actions}>
        <DocActions
          doc={docOf(issued)}
          onEdit={edit}
          onPrint={online && issued.isSynced && !isLineSlow() ? undefined : ways.onPreview}
          menu={billMenu({
            ...ways,
            issued,
            trade,
            hasChallans,
            // Only opens the sheet below; the menu itself shows no payments.
            onPayments: () => setPayments(true),
            onCancel: cancel.cancelBill,
          })}
        />
      </View>
      <SyncNotice issued={issued} online={online} />
      {/* Goods on a challan have left already. */}
      {!isCancelled && !server.hasEwayBill && !server.onChallan && <EwayNotice issued={issued} />}
      {isCancelled && bill.serverId && onOpenDraft && (
        <DraftInstead cancelledId={bill.serverId} onOpen={onOpenDraft} />
      )}
      <RefusedPayments payments={issued.refused} />
      {/* Before any money is taken: the customer has paid this part already. */}
      {liveId && mayTake && (
        <AdvanceOnBill
          invoiceId={liveId}
          status="ISSUED"
          asOf={asOfMoney(issued)}
          onApplied={() => void syncNow()}
        />
      )}
      {oldItem && isHandedIn && askedPaise !== undefined && (
        <NotOnBillYet
          lead={trf('{0} was handed in against this bill.', formatPaise(handedInPaise))}
          stillDuePaise={askedPaise}
          balanceDuePaise={askedPaise + handedInPaise}
          {...oldItem}
        />
      )}
      <TakeMoney
        issued={issued}
        trade={trade}
        onReceive={
          onReceivePayment && toReceive.amountPaise > 0
            ? () => onReceivePayment(toReceive)
            : undefined
        }
      />
      <PayOut
        issued={issued}
        leftPaise={toCustomerPaise ?? 0}
        onPaid={() => {
          // The sum left for the customer comes from the server, so it is asked for at once and
          // does not wait for a stored record to change.
          void server.reload()
          void syncNow()
        }}
      />
      <Label>{tr('Items')}</Label>
      <BillLines bill={issued.bill} lines={issued.lines} />
      <BillTotals issued={issued} toCustomerPaise={toCustomerPaise ?? found.toCustomerPaise} />
      <BillFacts issued={issued} />
      <InvoiceTradePanel
        inv={bill}
        cancelled={isCancelled}
        onExchange={mayAdjust ? onExchange : undefined}
      />
      {liveId && onOpenLorry && <LrsOnBill invoiceId={liveId} onOpen={onOpenLorry} />}
      {liveId && <BillCards issued={issued} liveId={liveId} />}
      {liveId && hasEInvoices && canDo(boxes, 'gst.read') && onEInvoice && (
        <Btn
          kind="ghost"
          label={tr('E-invoice')}
          onPress={() => onEInvoice(liveId)}
          style={styles.actions}
        />
      )}
      {liveId && hasDebitNotes && mayAdjust && onChargeMore && (
        <Btn
          kind="ghost"
          label={tr('Charge more')}
          onPress={() => onChargeMore(liveId)}
          style={styles.actions}
        />
      )}
      {liveId && isBarred && (
        <Note>
          {tr('To change or cancel this bill, lock the till and let a manager unlock it.')}
        </Note>
      )}
      {isLocked && editLock.reason ? <Note whole>{editLock.reason}</Note> : null}
      {issued.isSynced && bill.serverId && (
        <View style={styles.actions}>
          <HistoryButton type="invoice" id={bill.serverId} />
        </View>
      )}
      {issued.mayCancel && owedPaise !== undefined && <CancelBox cancel={cancel} />}
      {hasPayments && (
        <PaymentsSheet
          bill={bill}
          payments={issued.payments}
          onClose={() => setPayments(false)}
          onCorrect={
            mayTake && !isBarred
              ? (id) => {
                  // The sheet closes as the correction opens, so the two never lie on top of each
                  // other.
                  setPayments(false)
                  setCorrecting(id)
                }
              : undefined
          }
        />
      )}
      <CorrectPayment serverPaymentId={correcting} onClose={() => setCorrecting(null)} />
    </Screen>
  )
}

const styles = StyleSheet.create({
  empty: { flex: 1 },
  actions: { marginBottom: 14 },
})
