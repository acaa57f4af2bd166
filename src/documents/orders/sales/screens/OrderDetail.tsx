/*
 * Shows one order in full and carries out what can be done with it: moving it a step, taking and
 * applying advances, billing and cancelling. Each action goes through a booking to the server, and
 * the order that results is handed to the parent with `onTaken`, which passes it back in as a
 * prop. Billing, cancelling and applying an advance ask first. One busy flag holds the actions
 * apart, and the helpers below draw the facts and the item lines.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise, formatRoundOff } from '#/billing/units'
import { tr, trc, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Words } from '#/ui/Words'
import { DocActions } from '#/sell/issued/share/DocActions'
import { syncNow } from '#/store/sync/syncNow'
import { useTradeView } from '#/trade/useTradeView'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { confirm } from '#/ui/doc/confirm'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { useBillQuestion } from '#/documents/parts/useBillQuestion'
import type { DocLineRow } from '#/documents/rules/docLine'
import { priceTyped } from '#/documents/rules/savedLine'
import { tradeNotes } from '#/documents/rules/tradeNotes'
import { Section } from '#/ui/doc/Section'
import { Tag } from '#/ui/doc/Tag'
import { dotted } from '#/ui/dotted'
import { fonts, useTheme } from '#/ui/theme/theme'
import { useTradeFacts } from '#/documents/sales/parts/useTradeFacts'
import {
  applyOrderAdvance,
  cancelSalesOrder,
  convertSalesOrder,
  type SalesOrder,
  setOrderStep,
  takeOrderAdvance,
} from '#/documents/orders/client'
import { nextOrderSteps, type OrderStep, orderStepOf } from '#/documents/orders/rules/orderSteps'
import { errText } from '#/ui/doc/errText'
import { useBooking } from '#/ui/page/useBooking'
import { dueText } from '../parts/dueText'
import { OrderAdvances } from '../parts/OrderAdvances'
import type { AdvanceSource } from '#/billing/advanceSources'
import { TakeAdvance } from '../parts/TakeAdvance'
import { quantityText, useOrderMessages } from '../parts/useOrderMessages'
import { useWordTrade } from '../parts/useWordTrade'
import { customerOf, numberOf, orderDoc } from '../rules/orderDoc'
import { orderStepLabel, statusOf, type WordTrade } from '../rules/orderWords'

interface OrderDetailProps {
  order: SalesOrder
  rows: readonly DocLineRow[]
  onEdit: () => void
  /**
   * Called with the order as it stands after each change. This page keeps no copy, so without it
   * the old state would stay on screen.
   */
  onTaken: (order: SalesOrder) => void
  /** Opens the bill with this id on the server. */
  onOpenInvoice: (invoiceId: string) => void
}

function stepText(step: OrderStep, trade: WordTrade): string {
  // The other steps are named as a state to mark, "Mark Ready"; confirming is worded as something
  // the shop does.
  if (step !== 'CONFIRMED') return trf('Mark {0}', orderStepLabel(step, trade))
  return trade === 'optical' ? tr('Send to lab') : tr('Confirm order')
}

/** One order, from its first advance to its bill. */
export function OrderDetail({ order, rows, onEdit, onTaken, onOpenInvoice }: OrderDetailProps) {
  // These amounts may be missing from an order; zero lets the rows below be left out by a plain
  // comparison.
  const { id, status, invoiceId, cessPaise = 0, tcsPaise = 0, roundOffPaise = 0 } = order
  const { advancePaise = 0, onAccountPaise = 0 } = order
  const trade = useWordTrade()
  const tradeView = useTradeView()
  const { ready, profile } = tradeView
  // `stands` is a text such as "draft NEW", so it changes once the order has moved on. The booking
  // for advances below is given none.
  const { running, problem, book } = useBooking({
    form: `sales order ${id}`,
    stands: `${status} ${order.workStep}`,
    why: errText,
  })
  // Money stays under its key, whatever becomes of the order.
  const advance = useBooking({ form: `advance on order ${id}`, why: errText })
  const [isTaking, setTaking] = useState(false)
  const messages = useOrderMessages(order, rows)
  const question = useBillQuestion('sales-orders', id)
  // Joins both bookings and the open question about billing, so that an order cannot, say, be
  // cancelled while its bill is being made.
  const isBusy = running !== null || advance.busy || question.isAsking
  const isOpen = status === 'draft'
  // Steps may be skipped by the rule, but the page offers just the nearest: IN_PROGRESS after
  // CONFIRMED. Nothing is left for a delivered order or one that is no longer a draft, and the
  // button goes.
  const [next] = nextOrderSteps(orderStepOf(order.workStep), status)

  const move = async (step: OrderStep) => {
    const moved = await book((keyed) => setOrderStep(id, step, keyed), {
      step,
      failed: tr('Could not move the order'),
    })
    // Without an order in return the move did not go through, and the page stays as it was.
    if (moved) onTaken(moved)
  }
  const takeMoney = async (amountPaise: number, source: AdvanceSource) => {
    // Tells a press that booked what is typed now from one that found an earlier press already
    // booked.
    let wasBooked = false
    const taken = await advance.book((keyed) => takeOrderAdvance(id, amountPaise, source, keyed), {
      failed: tr('Could not take the advance'),
      // Runs when the earlier press turns out to have gone through. It hands that order on
      // unchanged and only notes the fact for the message below.
      change: async (booked) => {
        wasBooked = true
        return booked
      },
    })
    if (!taken) return
    onTaken(taken)
    // Brings the phone's own records up to date in the background; the order on screen is already
    // the new one.
    void syncNow()
    // The sheet closes only when the typed amount itself was booked. Otherwise it stays open with
    // its contents, because the money taken may differ from what now stands in it.
    if (!wasBooked) return setTaking(false)
    // The amount named is that of the last advance on the returned order, so the shop can compare
    // it with the one typed.
    alert(
      tr('Take advance'),
      trf(
        'Your first press was booked: {0}. What you changed after it is not in there. Press again only to book this as well.',
        formatPaise(taken.advances?.at(-1)?.amountPaise ?? 0),
      ),
    )
  }
  const apply = async () => {
    const applied = await book((keyed) => applyOrderAdvance(id, keyed), {
      step: 'apply',
      failed: tr('Could not apply it'),
    })
    // The parent gets the order with its new amounts first, and the sync follows unawaited.
    if (!applied) return
    onTaken(applied)
    void syncNow()
  }
  const makeBill = async () => {
    const made = await book((keyed) => convertSalesOrder(id, keyed), {
      step: 'bill',
      failed: tr('Could not make the bill'),
    })
    if (!made) return
    // Of the answer only the bill's id is used, so the order is patched here. "converted" with
    // `isDraft` makes its tag read "Draft" and takes away the buttons for billing and cancelling.
    // This comes before the bill opens, so that whoever returns finds the order already changed.
    onTaken({ ...order, status: 'converted', isDraft: true, invoiceId: made.invoiceId })
    onOpenInvoice(made.invoiceId)
  }
  const cancel = async () => {
    const cancelled = await book((keyed) => cancelSalesOrder(id, undefined, keyed), {
      step: 'cancel',
      failed: tr('Could not cancel it'),
    })
    // Nothing is passed on or synced unless the server gave back the cancelled order.
    if (!cancelled) return
    onTaken(cancelled)
    // Its advance pays whatever they buy now.
    void syncNow()
  }

  // The question belongs to `useBillQuestion`, whose `isAsking` also counts as busy, so the other
  // buttons are held while it is open.
  const askToBill = () =>
    question.ask({
      title: tr('Make a bill from this order?'),
      words: [
        tr(
          'A DRAFT invoice is made with these items, priced again today. You check it and issue it — nothing is billed until you do.',
        ),
        tr(
          'For a part of it, change this order to that part first, and write a new order for the rest.',
        ),
      ].join(' '),
      label: tr('Make draft bill'),
      failed: tr('Could not make the bill'),
      onYes: () => void makeBill(),
    })
  const askToCancel = () =>
    confirm(
      tr('Cancel this order?'),
      tr('It stays on record as cancelled and cannot be billed.'),
      tr('Cancel order'),
      () => void cancel(),
      true,
    )
  // Applying changes what the customer owes on an issued bill, so it is asked about first.
  const askToApply = () =>
    confirm(
      tr('Set the advance against the bill?'),
      tr(
        'The advance taken on this order is set against its bill, so the customer owes that much less. The amounts are worked out by the server.',
      ),
      tr('Apply advance to the bill'),
      () => void apply(),
    )
  // Value, GST and Total are always shown, the other amounts only when they are not zero. The
  // balance is the server's own figure and is not subtracted here. It needs a payment on an order
  // that is not cancelled, and a balance of zero is still shown, as the test is for undefined.
  // Slips appear only for trades that have a message field, and the WhatsApp part goes once the
  // order is delivered.
  return (
    <>
      <Facts order={order} />
      <Lines order={order} rows={rows} />
      <Card gap={5}>
        <KV label={tr('Value')} value={formatPaise(order.taxablePaise)} />
        <KV label={tr('GST')} value={formatPaise(order.gstPaise)} />
        {cessPaise !== 0 && <KV label={tr('Cess')} value={formatPaise(cessPaise)} />}
        {tcsPaise !== 0 && <KV label="TCS" value={formatPaise(tcsPaise)} />}
        {roundOffPaise !== 0 && (
          <KV label={tr('Round off')} value={formatRoundOff(roundOffPaise)} />
        )}
        <KV strong label={tr('Total')} value={formatPaise(order.totalPaise)} />
        {advancePaise > 0 && <KV label={tr('Advance taken')} value={formatPaise(advancePaise)} />}
        {onAccountPaise > 0 && (
          <KV label={tr('Paid on account')} value={formatPaise(onAccountPaise)} />
        )}
        {status !== 'cancelled' &&
          advancePaise + onAccountPaise > 0 &&
          order.balancePaise !== undefined && (
            <KV
              strong
              label={trc('customer', 'Balance to pay')}
              value={formatPaise(order.balancePaise)}
            />
          )}
      </Card>
      <OrderAdvances
        order={order}
        isBusy={isBusy}
        onTake={() => setTaking(true)}
        onApply={askToApply}
      />
      {status !== 'cancelled' && ready && profile.header.includes('orderMessage') && (
        <>
          <Section>{tr('SLIPS FOR THE KITCHEN')}</Section>
          <View style={styles.slips}>
            <Btn
              flex={1}
              kind="ghost"
              label={tr('Kitchen slip')}
              onPress={() => void messages.printSlip('kitchen')}
            />
            <Btn
              flex={1}
              kind="ghost"
              label={tr('Box slip')}
              onPress={() => void messages.printSlip('box')}
            />
          </View>
          <Words tone="quiet">
            {tr('The message to write on the cake or box is printed big on both.')}
          </Words>
        </>
      )}
      {status !== 'cancelled' && order.workStep !== 'DELIVERED' && (
        <>
          <Section>{tr('TELL THE CUSTOMER ON WHATSAPP')}</Section>
          <View style={styles.tell}>
            <Btn
              kind="ghost"
              label={tr('WhatsApp: order ready')}
              disabled={!messages.hasNumber}
              onPress={() => void messages.sayReady()}
            />
            <Words tone="quiet">
              {messages.hasNumber || messages.isLookingUp
                ? tr('WhatsApp opens with the message written — you press Send.')
                : tr(
                    'No mobile number is saved for this customer. Add one on the customer to send these messages on WhatsApp.',
                  )}
            </Words>
          </View>
        </>
      )}
      <View style={styles.buttons}>
        {problem !== '' && <Note whole>{problem}</Note>}
        {(status === 'converted' || status === 'converting') && (
          <Note>{tr('This order has become a bill — change the bill instead.')}</Note>
        )}
        <DocActions
          doc={orderDoc(order, dueText(order), tradeView)}
          onEdit={isOpen && !isBusy ? onEdit : undefined}
          menu={
            isOpen
              ? [
                  { label: tr('Make a bill from this'), onPress: askToBill },
                  { label: tr('Cancel order'), onPress: askToCancel, danger: true },
                ]
              : []
          }
        />
        {next && (
          <Btn
            kind="ghost"
            label={stepText(next, trade)}
            disabled={isBusy}
            onPress={() => void move(next)}
          />
        )}
        {isOpen && (
          <>
            <Btn
              label={isBusy ? tr('Working…') : tr('Make a bill from this')}
              disabled={isBusy}
              onPress={askToBill}
            />
            <Btn kind="danger" label={tr('Cancel order')} disabled={isBusy} onPress={askToCancel} />
          </>
        )}
        {!isOpen && invoiceId && (
          <Btn label={tr('Open the bill')} onPress={() => onOpenInvoice(invoiceId)} />
        )}
      </View>
      {isTaking && (
        <TakeAdvance
          isBusy={isBusy}
          onClose={() => setTaking(false)}
          onTake={(amountPaise, source) => void takeMoney(amountPaise, source)}
        />
      )}
    </>
  )
}

function Facts({ order }: { order: SalesOrder }) {
  const t = useTheme()
  const trade = useWordTrade()
  const { notes, terms, tradeFields } = order
  const ofTrade = useTradeFacts('salesOrder', tradeFields)
  // The texts serve as React keys, so the Set below drops repeats: a note with the same words as
  // the terms is shown once. Empty ones are skipped.
  const facts = [notes, terms, dueText(order), ...ofTrade]
  return (
    <Card gap={5}>
      <View style={styles.head}>
        <Text style={[styles.name, { color: t.textPrimary }]}>{customerOf(order)}</Text>
        <Tag {...statusOf(order, trade)} />
      </View>
      <Words>{dotted([numberOf(order), fmtDay(order.orderDate)])}</Words>
      {[...new Set(facts)].map((text) => (text ? <Words key={text}>{text}</Words> : null))}
    </Card>
  )
}

function Lines({ order, rows }: Pick<OrderDetailProps, 'order' | 'rows'>) {
  const trade = useTradeView()
  const pricedOf = (row: DocLineRow) =>
    order.pricedLines?.[
      order.lines.findIndex(({ id }, place) => (id ?? `line ${place}`) === row.lineId)
    ]
  /** What the server has worked out besides, such as an ornament's price. */
  const notesOf = (row: DocLineRow): readonly string[] => {
    // The server's fields are spread last and win over the typed ones of the same name.
    const tradeFields = { ...row.tradeFields, ...pricedOf(row)?.tradeFields }
    const line = { id: '', sourceName: '', quantity: row.qty, gstRateBps: 0, lineTotalPaise: 0 }
    // Only the quantity and the trade fields come from the row, so the notes can speak of nothing
    // else.
    const notes = tradeNotes(trade, { ...line, tradeFields }, 'salesOrder')
    return row.description ? [row.description, ...notes] : notes
  }
  /** As typed, else what the customer's list or the item itself gave. */
  const rateText = (row: DocLineRow): string => {
    // A typed rate rules out the priced line altogether. With "640" typed, the text is "₹640";
    // with none, a priced line of 640_00 paise gives "₹640.00".
    const priced = row.rate ? undefined : pricedOf(row)
    const paise = priced && priceTyped(priced)
    const rate = paise ? formatPaise(paise) : row.rate && `₹${row.rate}`
    // The tax flag is read from the same source as the rate, so a typed price is never labelled by
    // the priced line.
    const hasGst = priced ? priced.priceIncludesTax : row.inclusive
    // The leading space joins it to the quantity, as in "1.5 KGS × ₹640.00 incl. GST". With no
    // rate the quantity stands alone.
    return rate ? ` × ${rate}${hasGst ? ` ${tr('incl. GST')}` : ''}` : ''
  }
  // An order may have no item lines at all; its item name is shown then, or a sentence saying so.
  return (
    <>
      <Section>{tr('ITEMS')}</Section>
      <Card gap={6}>
        {rows.length === 0 && (
          <Words>{order.itemName || tr('Recorded as free text, with no item lines.')}</Words>
        )}
        {rows.map((row) => (
          <View key={row.lineId}>
            <KV label={row.name} value={quantityText(row) + rateText(row)} />
            {notesOf(row).map((note) => (
              <Words key={note}>{note}</Words>
            ))}
          </View>
        ))}
      </Card>
    </>
  )
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1, fontFamily: fonts.semibold, fontSize: 15 },
  slips: { flexDirection: 'row', gap: 8, marginBottom: 6 },
  tell: { gap: 6 },
  buttons: { gap: 8, marginTop: 14 },
})
