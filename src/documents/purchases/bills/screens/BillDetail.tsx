/*
 * Loads one purchase bill and shows it with what can be done to it: paying, correcting, returning,
 * taking into stock and withdrawing. BillDetail does the loading and mounts OpenBill once there is
 * a bill; OpenBill holds which form is open and hands the work to the parts. Their changes come
 * back through one onChanged, which loads the bill again and then tells the owner. Withdrawing is
 * the exception: it starts a sync and leaves the page. The actions offered here need a connection.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { getLang, tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Words } from '#/ui/Words'
import { ChargedTo } from '#/desks/projects/parts/ChargedTo'
import { HistoryButton } from '#/sell/issued/history/HistoryButton'
import { DocActions, type DocMenuRow } from '#/sell/issued/share/DocActions'
import { canDo } from '#/settings/team/rules/canDo'
import { addBackGuard } from '#/shell/backGuards'
import { saidByServer } from '#/net/errors'
import { humanBillError } from '#/store/sync/refusalWords'
import { syncNow } from '#/store/sync/syncNow'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { ScreenState } from '#/ui/compact/ScreenState'
import { dateText } from '#/ui/dates'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { DocFrame } from '#/ui/doc/DocFrame'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { errorText } from '#/ui/form/failures'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import {
  getPurchaseBill,
  type PurchaseBill,
  withdrawPurchaseBill,
} from '#/documents/purchases/client'
import { useBooking } from '#/ui/page/useBooking'
import { RATE_DIFFERENCE } from '#/documents/sales/notes/rules/supplierReturn'
import { canReturn } from '../../rules/canReturn'
import { typedForTrade } from '../../rules/lineFacts'
import { openOn } from '../../rules/payables'
import { BillItems } from '../parts/BillItems'
import { BillMoney } from '../parts/BillMoney'
import { CorrectBill } from '../parts/CorrectBill'
import { PayBill } from '../parts/PayBill'
import { Payments } from '../parts/Payments'
import { StockCard } from '../parts/StockCard'
import { SupplierReturnScreen } from './SupplierReturnScreen'

interface BillDetailProps {
  id: string
  /** Opens the payment form with this amount. */
  payPaise?: number | undefined
  /**
   * Also called after the bill was withdrawn, when there is no reason to stay on its page.
   */
  onBack: () => void
  onChanged: () => void
}

/** One supplier's bill, and all that happens to it after it was written. */
export function BillDetail({ id, payPaise, onBack, onChanged }: BillDetailProps) {
  const load = useLoadOnline(() => getPurchaseBill(id), [id])
  const { data: bill, error, loading, online, reload } = load
  // Tests for the bill and not for loading or error: as long as a bill is held, its page stays up
  // during a reload, and so does the state inside it. The hooks that need a bill are in OpenBill,
  // since they could not stand after this early return.
  if (!bill) {
    return (
      <DocFrame title={tr('Purchase bill')} onBack={onBack} online={online}>
        <ScreenState loading={loading} error={error} onRetry={() => void reload()} />
      </DocFrame>
    )
  }
  return (
    <OpenBill
      bill={bill}
      online={online}
      payPaise={payPaise}
      onBack={onBack}
      onChanged={() => {
        // Not awaited, so the owner hears of the change while the new bill may still be on its
        // way.
        void reload()
        onChanged()
      }}
    />
  )
}

interface OpenBillProps extends Omit<BillDetailProps, 'id'> {
  bill: PurchaseBill
  online: boolean
}

function OpenBill({ bill, online, payPaise, onBack, onChanged }: OpenBillProps) {
  const { id, vendorName, billNumber, receivedAt, notes } = bill
  // Decides whether paying is offered in the menu and beside the money.
  const canPay = openOn(bill) > 0
  // Compared with undefined, so an amount of 0 opens the form too. It is read at the first render
  // only; a later payPaise does not open the form again.
  const [paying, setPaying] = useState(payPaise !== undefined)
  const [correcting, setCorrecting] = useState(false)
  // The form name carries the bill's id, which keeps the booking of one bill apart from that of
  // another.
  const { busy: withdrawing, book } = useBooking({
    form: `take back bill ${id}`,
    why: (failure) => humanBillError(errorText(failure), saidByServer(failure)),
    failed: tr('Could not take this bill back'),
  })
  const mayReturn = canReturn(bill)
  // Together with a connection this lets the items be named; without either, BillItems gets no
  // naming.
  const mayChange = canDo(useMyBoxes(), 'purchases.write')
  /** The reason that the return begins with; null while none is written. */
  const [returning, setReturning] = useState<string | null>(null)
  // Back to null, not to an empty text: an empty text is a return that has begun without a reason.
  const stopReturning = () => setReturning(null)
  // The phone's button alone closes it: another bill that is pressed in the list beside it opens.
  useEffect(() => {
    // The test must be against null, since the return from the menu begins with an empty text,
    // which a plain truth test would take for no return at all.
    if (returning === null) return undefined
    // What addBackGuard gives back is returned as the effect's cleanup, so React calls it when the
    // return is closed or the page goes.
    return addBackGuard(() => {
      setReturning(null)
      return true
    })
  }, [returning])

  async function withdraw(): Promise<void> {
    // Goes on only with a truthy result from the booking; otherwise the page stays open and no
    // sync is started.
    if (!(await book((keyed) => withdrawPurchaseBill(id, undefined, keyed)))) return
    // Started before leaving but not awaited, so the way back does not depend on how long the sync
    // takes.
    void syncNow()
    onBack()
  }
  // Both questions say that payments are undone too; they differ on the stock, because only a bill
  // with receivedAt has goods to take out again. Nothing is sent until the destructive answer is
  // pressed.
  const askToWithdraw = () =>
    alert(
      tr('Take this bill back?'),
      receivedAt
        ? tr(
            'The goods on this bill will be taken OUT of your stock again, and the bill will be withdrawn. Any payments recorded on it are undone with it. Your supplier still has to be told separately.',
          )
        : tr(
            'The bill will be withdrawn. Nothing has been added to your stock from it. Any payments recorded on it are undone with it. Your supplier still has to be told separately.',
          ),
      [
        { text: tr('Keep it'), style: 'cancel' },
        { text: tr('Take it back'), style: 'destructive', onPress: () => void withdraw() },
      ],
    )
  // Empty without a connection. Otherwise paying appears while something is open on the bill, and
  // the two kinds of return while canReturn allows them; taking back is offered in either case.
  const menu: DocMenuRow[] = online
    ? [
        ...(canPay ? [{ label: tr('Pay supplier'), onPress: () => setPaying(true) }] : []),
        ...(mayReturn
          ? [
              { label: tr('Return to supplier (debit note)'), onPress: () => setReturning('') },
              {
                label: tr('Supplier’s credit note'),
                // Opens the same return screen as the entry above, but with the reason already
                // filled in.
                onPress: () => setReturning(RATE_DIFFERENCE),
              },
            ]
          : []),
        { label: tr('Take this bill back'), onPress: askToWithdraw, danger: true },
      ]
    : []
  const day = (date: string): string => dateText(date, getLang())
  // Stands after the hooks, as React needs, and replaces the whole page. State held in this
  // component, such as an open payment form, lasts until the return is closed; state inside the
  // parts below, such as typed serial numbers, does not, because they are unmounted.
  if (returning !== null) {
    return (
      <SupplierReturnScreen
        bill={bill}
        startReason={returning}
        onBack={stopReturning}
        onChanged={onChanged}
      />
    )
  }
  // The pay action beside the money is withheld while the form is open, so the page does not offer
  // to open it twice. Correcting swaps the card of facts for a form in the same place, while the
  // payments, items and stock around it stay.
  return (
    <DocFrame
      title={vendorName || tr('Purchase bill')}
      sub={billNumber ?? undefined}
      onBack={onBack}
      online={online}
    >
      <BillMoney
        bill={bill}
        onPay={online && canPay && !paying ? () => setPaying(true) : undefined}
      />
      <DocActions
        doc={{
          kind: 'PURCHASE_BILL',
          id,
          number: billNumber ?? null,
          totalPaise: bill.totalPaise,
          partyName: vendorName ?? undefined,
          contactId: bill.contactId ?? undefined,
        }}
        onEdit={online ? () => setCorrecting(true) : undefined}
        menu={menu}
      />
      {paying && (
        <View style={styles.pay}>
          <PayBill
            bill={bill}
            online={online}
            startPaise={payPaise}
            onCancel={() => setPaying(false)}
            onPaid={() => {
              // Closes the form first, so it is not left standing with the old amounts while the
              // bill loads again.
              setPaying(false)
              onChanged()
            }}
          />
        </View>
      )}
      <Section>{tr('PAYMENTS')}</Section>
      <Payments payments={bill.payments} online={online} onChanged={onChanged} />

      <Section>{tr('THE BILL')}</Section>
      {correcting ? (
        <CorrectBill
          bill={bill}
          online={online}
          onCancel={() => setCorrecting(false)}
          onSaved={() => {
            // Returns to the card at once; it shows the old facts until the reload brings the
            // corrected bill.
            setCorrecting(false)
            onChanged()
          }}
        />
      ) : (
        <Card gap={6}>
          <KV label={tr('Supplier')} value={vendorName || tr('Not named')} />
          {bill.vendorGstin ? <KV label="GSTIN" value={bill.vendorGstin} /> : null}
          <KV label={tr('Bill number')} value={billNumber || tr('Not numbered')} />
          {bill.ownNumber ? <KV label={tr('Your own number')} value={bill.ownNumber} /> : null}
          <KV label={tr('Bill date')} value={day(bill.billDate)} />
          {bill.purchaseOrderNumber ? (
            <KV label={tr('Against order')} value={bill.purchaseOrderNumber} />
          ) : null}
          <ChargedTo projectId={bill.contractProjectId} />
          {typedForTrade('purchaseHeader', bill.tradeFields).map(([label, text]) => (
            <KV key={label} label={label} value={text} />
          ))}
          {online && <Btn kind="ghost" label={tr('Correct')} onPress={() => setCorrecting(true)} />}
        </Card>
      )}

      <Section>{bill.lines.length > 1 ? trf('{0} ITEMS', bill.lines.length) : tr('ITEM')}</Section>
      <BillItems
        lines={bill.lines}
        naming={online && mayChange ? { billId: id, onNamed: onChanged } : undefined}
      />

      <Section>{tr('STOCK')}</Section>
      <StockCard bill={bill} online={online} onTaken={onChanged} />
      {notes ? (
        <>
          <Section>{tr('NOTE ON THE BILL')}</Section>
          <Card>
            <Words>{notes}</Words>
          </Card>
        </>
      ) : null}
      <View style={styles.foot}>
        {online && mayReturn && (
          <Btn
            kind="ghost"
            label={tr('Return to supplier (debit note)')}
            disabled={withdrawing}
            onPress={() => setReturning('')}
          />
        )}
        {online && (
          <Btn
            kind="danger"
            label={withdrawing ? tr('Taking it back…') : tr('Take this bill back')}
            disabled={withdrawing}
            onPress={askToWithdraw}
          />
        )}
        <Words tone="quiet">{footWords(online, Boolean(receivedAt))}</Words>
        {online && <HistoryButton type="purchase_bill" id={id} />}
      </View>
    </DocFrame>
  )
}

/**
 * Chooses the words at the foot. The connection is asked about first, because without it the
 * buttons are gone and the effect on stock does not matter yet; after that it depends on whether
 * the goods were taken in.
 */
function footWords(online: boolean, isTakenIn: boolean): string {
  if (!online) {
    return tr(
      'Paying, correcting or taking back a bill needs a connection — all are decided on the server, which is what keeps your stock, your books and this bill agreeing.',
    )
  }
  // The warning about sold goods belongs only to a bill that was taken in, as otherwise there is
  // no stock to take out.
  return isTakenIn
    ? tr(
        'Taking the bill back also takes its goods out of your stock. If any of them have already been sold, the phone will refuse — for goods that were right and went back, use Return to supplier instead.',
      )
    : tr('Nothing from this bill is in your stock yet, so taking it back changes only the bill.')
}

const styles = StyleSheet.create({ pay: { marginTop: 10 }, foot: { gap: 10 } })
