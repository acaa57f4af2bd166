/*
 * Shows one online order with what can be done about it: make or open its bill, and answer it. The
 * order comes in as a prop and is not changed here; after a success the callbacks tell the parent,
 * which has to pass the order in again for the screen to show its new state. `BillStep` and
 * `Decisions` each book their own request, so each has its own busy state and problem. Which
 * buttons appear follows from the order's status, by the rules in `orderSteps`.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Foot } from '#/ui/compact/Foot'
import { Label } from '#/ui/compact/Label'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { shortWhen } from '#/ui/page/shortWhen'
import { useBooking } from '#/ui/page/useBooking'
import { usePlate } from '#/ui/surfaces/plate'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { billStoreOrder, decideStoreOrder, type StoreOrder } from '../client'
import {
  decisionsFor,
  isBillable,
  ORDER_STATUS,
  ORDER_STEPS,
  orderWord,
  type StoreDecision,
} from '../rules/orderSteps'

interface OrderDetailProps {
  order: StoreOrder
  onBack: () => void
  onOpenInvoice: (invoiceId: string) => void
  /**
   * Called only after a bill was made here, not when an existing one is opened.
   */
  onBilled: (invoiceId: string) => void
  /**
   * Gets the decision that was taken, not the order that the server answered with.
   */
  onDecided: (decision: StoreDecision) => void
}

export function OrderDetail({
  order,
  onBack,
  onOpenInvoice,
  onBilled,
  onDecided,
}: OrderDetailProps) {
  const { online } = useConnection()
  return (
    <Screen title={order.reference} onBack={onBack} online={online}>
      <Request order={order} />
      {order.decisionNote ? <Note whole>{trf('Your note: {0}', order.decisionNote)}</Note> : null}
      <BillStep order={order} onOpenInvoice={onOpenInvoice} onBilled={onBilled} />
      <Decisions order={order} onDecided={onDecided} />
    </Screen>
  )
}

/** What the customer wrote. */
function Request({ order }: { order: StoreOrder }) {
  const t = useTheme()
  const plate = usePlate()
  const { status, createdAt, customerName, customerPhone, deliveryAddress, customerNote } = order
  // Word and colour come from one table, so a new status needs an entry there before this screen
  // can draw it.
  const look = ORDER_STATUS[status]
  // The colour depends on the theme, which is known only while rendering, so it is added here and
  // not in `styles`.
  const quiet = [styles.text, { color: t.textSecondary }]
  return (
    <>
      <Text style={[styles.status, { color: t[look.colour] }, plate]}>
        {`${orderWord(look).toUpperCase()} · ${shortWhen(createdAt)}`}
      </Text>
      <Card style={styles.card}>
        <Text style={[styles.strong, { color: t.textPrimary }]}>{customerName}</Text>
        <Text selectable style={quiet}>
          {customerPhone}
        </Text>
        {deliveryAddress ? (
          <Text selectable style={quiet}>
            {deliveryAddress}
          </Text>
        ) : null}
        {customerNote ? <Text style={quiet}>{`“${customerNote}”`}</Text> : null}
      </Card>
      <Label>{tr('WHAT THEY ASKED FOR')}</Label>
      <Card flush style={styles.lines}>
        {order.lines.map(({ id, nameSnapshot, quantity, unitPricePaise, lineTotalPaise, left }) => (
          <View key={id} style={[styles.line, { borderBottomColor: t.divider }]}>
            <View style={styles.words}>
              <Text numberOfLines={2} style={[styles.strong, { color: t.textPrimary }]}>
                {nameSnapshot}
              </Text>
              <Text style={quiet}>{`${quantity} × ${formatPaise(unitPricePaise)}`}</Text>
              {left !== undefined && (
                <Words tone="warning">
                  {left === '0' ? tr('Sold out') : trf('Only {0} left', left)}
                </Words>
              )}
            </View>
            <Text style={[styles.strong, { color: t.textPrimary }]}>
              {formatPaise(lineTotalPaise)}
            </Text>
          </View>
        ))}
        <View style={styles.line}>
          <Text style={[styles.strong, styles.words, { color: t.textPrimary }]}>
            {tr('Total they were quoted')}
          </Text>
          <Text style={[styles.strong, { color: t.textPrimary }]}>
            {formatPaise(order.subtotalPaise)}
          </Text>
        </View>
      </Card>
      <Foot>
        {tr(
          'This is the store price the customer was shown. It is not a bill, and no GST has been worked out on it yet.',
        )}
      </Foot>
    </>
  )
}

/**
 * One button with two uses. With an `invoiceId` it opens that bill and sends nothing; without one
 * it asks the server for a draft and then opens it. So a CONFIRMED order without a bill shows
 * "Make bill", and the same order with one shows "Open the bill".
 */
function BillStep({
  order,
  onOpenInvoice,
  onBilled,
}: Pick<OrderDetailProps, 'order' | 'onOpenInvoice' | 'onBilled'>) {
  const { id, status, invoiceId, customerName } = order
  // The order's id is part of the form's name, so that the bills of two orders are not taken for
  // the same form.
  const { busy, problem, book } = useBooking<{ invoiceId: string }>({
    form: `bill online order ${id}`,
    doing: tr('make bills'),
  })
  // An order that has a bill keeps its button whatever its status: a CANCELLED one with an
  // `invoiceId` can still open it, while a PENDING one without shows nothing. This must stand
  // below `useBooking`, because hooks have to run in the same order on every render.
  if (!isBillable(status) && !invoiceId) return null
  const press = async () => {
    if (invoiceId) return onOpenInvoice(invoiceId)
    const made = await book((keyed) => billStoreOrder(id, keyed))
    // Nothing was made, so there is no bill to open; the user stays here, and a `problem` is shown
    // above the button.
    if (!made) return
    // The parent hears of the new bill before it is asked to open it.
    onBilled(made.invoiceId)
    onOpenInvoice(made.invoiceId)
  }
  const label = invoiceId ? tr('Open the bill') : tr('Make bill')
  return (
    <>
      {problem ? <Note tone="danger">{problem}</Note> : null}
      <Btn
        label={busy ? tr('Making the bill…') : label}
        disabled={busy}
        onPress={() => void press()}
        style={styles.button}
      />
      {!invoiceId && (
        <Foot>
          {trf(
            'Makes a DRAFT bill for {0} at these store prices. GST is added where the price is without it. Nothing is issued or taken off your shelf until you check it and press Issue.',
            customerName,
          )}
        </Foot>
      )}
    </>
  )
}

/**
 * Offers the answers that the status allows: PENDING gives accept, refuse and cancel, CONFIRMED
 * gives hand over and cancel. While one is being saved all the buttons are disabled, but only the
 * pressed one reads "Saving…".
 */
function Decisions({ order, onDecided }: Pick<OrderDetailProps, 'order' | 'onDecided'>) {
  const { id, status } = order
  const { running, busy, problem, book } = useBooking<StoreOrder>({
    form: `answer online order ${id}`,
    doing: tr('answer online orders'),
    refused: tr('Your account cannot answer online orders. Ask the owner to give you access.'),
  })
  const decisions = decisionsFor(status)
  // No answers are left for FULFILLED, REJECTED and CANCELLED. A FULFILLED order can still be
  // billed, so the closing words are left out there and `BillStep` has the say; the other two get
  // them.
  if (decisions.length === 0) {
    return isBillable(status) ? null : (
      <Foot>{tr('This order has been answered and cannot be changed again.')}</Foot>
    )
  }
  const decide = async (decision: StoreDecision) => {
    // The step carries the decision's name, which is what the buttons compare `running` with.
    const answered = await book((keyed) => decideStoreOrder(id, decision, keyed), {
      step: decision,
    })
    // Without an answer the parent is not told, and the buttons stay for another try.
    if (answered) onDecided(decision)
  }
  return (
    <>
      {problem ? <Note tone="danger">{problem}</Note> : null}
      <View style={styles.decisions}>
        {decisions.map((decision) => (
          <Btn
            key={decision}
            kind={decision === 'confirm' || decision === 'fulfil' ? 'primary' : 'ghost'}
            label={running === decision ? tr('Saving…') : orderWord(ORDER_STEPS[decision])}
            disabled={busy}
            onPress={() => void decide(decision)}
          />
        ))}
      </View>
      <Foot>
        {tr(
          'Accepting tells the customer yes. It does not make a bill, does not take a bill number, and does not take anything off your shelf — "Make bill" appears once you accept.',
        )}
      </Foot>
    </>
  )
}

/**
 * `line` has a transparent border that the ordered items colour with the theme's divider. The
 * total leaves it as it is, so it takes the same room but shows no rule below the last row.
 */
const styles = StyleSheet.create({
  status: { fontFamily: fonts.semibold, fontSize: textSize.label, marginBottom: 10 },
  card: { gap: 4, marginBottom: 14 },
  lines: { marginBottom: 8 },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 14,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: 'transparent',
  },
  words: { flex: 1, minWidth: 0 },
  strong: { fontFamily: fonts.semibold, fontSize: textSize.body },
  text: { fontFamily: fonts.body, fontSize: textSize.label, lineHeight: 18 },
  button: { marginTop: 14, marginBottom: 6 },
  decisions: { gap: 10, marginTop: 14, marginBottom: 6 },
})
