/*
 * Shows one load between two godowns and lets someone receive it whole or call it back. Each of
 * the two actions has its own booking and its own question first: receiving asks inside the card,
 * cancelling asks in an alert. The card never changes the transfer it was given; it hands the
 * server's answer to `onReceived` or `onCancelled` and leaves the list to the caller. A refusal
 * for lack of rights replaces the buttons with an explanation.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { indiaDay } from '#/billing/indiaDay'
import { pluralS } from '#/i18n/pluralS'
import { getLang, tr, trf } from '#/i18n/tr'
import { is403 } from '#/net/refusals'
import { alert } from '#/platform/alert'
import { Words } from '#/ui/Words'
import type { Product } from '#/store/records/Product'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { dateText } from '#/ui/dates'
import { Confirm } from '#/ui/form/Confirm'
import { useBooking } from '#/ui/page/useBooking'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { daysLeft } from '#/masters/stock/rules/daysLeft'
import { inUnit } from '#/masters/stock/rules/inUnit'
import { cancelTransfer, receiveTransfer, type StockTransfer } from '../client'

interface TransitCardProps {
  transfer: StockTransfer
  productById: ReadonlyMap<string, Product>
  /**
   * A day in the form `indiaDay` gives, since it is compared with the dispatch day in that form.
   */
  today: string
  mayMove: boolean
  /**
   * Both callbacks get the transfer from the server's answer, not the one in the props.
   */
  onReceived: (transfer: StockTransfer) => void
  onCancelled: (transfer: StockTransfer) => void
}

function sentWords(dispatchedAt: string, today: string): string {
  // Both sides are turned into days first, so the hour of sending plays no part. When no number
  // comes back, 0 takes its place.
  const days = daysLeft(today, indiaDay(dispatchedAt)) ?? 0
  // Zero and below read as sent today, so a dispatch day ahead of `today` never shows a negative
  // count. A result of 3 goes into the on-the-road words as 3.
  const since = days <= 0 ? tr('Sent today') : trf('On the road {0} day{1}', days, pluralS(days))
  return trf('{0} · sent {1}', since, dateText(dispatchedAt, getLang(), { yy: true }))
}

/** A load between two godowns, until it arrives or comes back. */
export function TransitCard(props: TransitCardProps) {
  const { transfer, productById, today, mayMove, onReceived, onCancelled } = props
  const t = useTheme()
  const { id, fromGodownName, toGodownName, dispatchedAt, reference, notes, lines } = transfer
  // True while the question before receiving stands in place of the two buttons.
  const [isAsking, setAsking] = useState(false)
  // Set by a 403 and not cleared again while this card is mounted, so the buttons stay away even
  // if `mayMove` is true.
  const [isRefused, setRefused] = useState(false)
  // Counts the lines of the answer, not pieces: 2 lines of 50 each are told as 2 items.
  const tell = ({ lines: sent }: StockTransfer) => trf('{0} items', sent.length)
  // The load's id is part of the form name, which keeps the bookings of different cards apart; the
  // word before it keeps receiving apart from cancelling.
  const receiving = useBooking<StockTransfer>({
    form: `receive load ${id}`,
    doing: tr('receive loads'),
    tell,
  })
  const cancelling = useBooking<StockTransfer>({
    form: `cancel load ${id}`,
    doing: tr('cancel loads'),
    tell,
  })
  // Either request blocks both actions, so a load is not received and cancelled from this card at
  // the same time.
  const busy = receiving.busy || cancelling.busy

  const receive = async () => {
    // The inner catch is there because the error itself is needed to tell a 403 from other
    // failures; `book` gives its caller only an answer or nothing.
    const received = await receiving.book(async (keyed) => {
      try {
        return await receiveTransfer(id, keyed)
      } catch (error) {
        if (is403(error)) setRefused(true)
        // Thrown on so that the booking still sees the failure. Swallowed here, it would look like
        // a request that ended well with no transfer.
        throw error
      }
    })
    // Closes the question after a failure too, which brings the two buttons back with the problem
    // text above them.
    setAsking(false)
    if (received) onReceived(received)
  }
  // Runs only from the alert's second button. Unlike receiving, it does not look for a 403, so any
  // failure shows as problem text.
  const cancel = async () => {
    const cancelled = await cancelling.book((keyed) => cancelTransfer(id, keyed))
    if (cancelled) onCancelled(cancelled)
  }
  const askToCancel = () =>
    alert(
      tr('Cancel this load?'),
      trf(
        'All {0} item{1} go back into {2} in the books. Only do this if the goods are really coming back — or never left.',
        lines.length,
        pluralS(lines.length),
        fromGodownName ?? tr('the sending godown'),
      ),
      [
        { text: tr('Keep it on the road'), style: 'cancel' },
        { text: tr('Cancel load'), style: 'destructive', onPress: () => void cancel() },
      ],
    )
  // The explanation takes the place of the buttons, the question and the problem texts alike.
  // Problem texts are used as keys, and empty ones are filtered out first.
  return (
    <Card style={styles.card}>
      <Text style={[styles.route, { color: t.textPrimary }]}>
        {`${fromGodownName ?? tr('Another godown')} → ${toGodownName ?? tr('another godown')}`}
      </Text>
      <Words tone="warning">{sentWords(dispatchedAt, today)}</Words>
      {reference ? <Words>{reference}</Words> : null}
      {lines.map(({ id: line, productId, quantity }) => {
        // The transfer's lines carry no name or unit, so both come from the product map. An
        // unknown product still gets its row, with a general word for a name and its quantity
        // without a known unit.
        const item = productById.get(productId)
        return (
          <View key={line} style={styles.line}>
            <Text style={[styles.item, { color: t.textPrimary }]}>{item?.name ?? tr('Item')}</Text>
            <Text style={[styles.amount, { color: t.textPrimary }]}>
              {inUnit(quantity, item?.unit)}
            </Text>
          </View>
        )
      })}
      {notes ? <Words>{notes}</Words> : null}
      {isRefused || !mayMove ? (
        <Words>
          {tr(
            'Your account can see loads on the road but not receive them. Ask the owner, or have whoever normally books goods in do it.',
          )}
        </Words>
      ) : (
        <>
          {[receiving.problem, cancelling.problem].filter(Boolean).map((problem) => (
            <Words key={problem} tone="danger" alert>
              {problem}
            </Words>
          ))}
          {isAsking ? (
            <Confirm
              text={trf(
                'Book all {0} item{1} into {2} as shown above?',
                lines.length,
                pluralS(lines.length),
                toGodownName ?? tr('the destination'),
              )}
              confirmLabel={tr('Yes, all arrived')}
              busy={busy}
              onCancel={() => setAsking(false)}
              onConfirm={() => void receive()}
            >
              <Words>
                {tr(
                  'If part of the load is short, do not receive it here — the whole load is booked in together. Sort the shortage out at the desk.',
                )}
              </Words>
            </Confirm>
          ) : (
            <View style={styles.buttons}>
              <Btn
                label={tr('Received it')}
                disabled={busy}
                onPress={() => setAsking(true)}
                style={styles.button}
              />
              <Btn
                kind="danger"
                label={tr('Cancel load')}
                disabled={busy}
                onPress={askToCancel}
                style={styles.button}
              />
            </View>
          )}
        </>
      )}
    </Card>
  )
}

const styles = StyleSheet.create({
  card: { gap: 6, marginBottom: 10 },
  route: { fontFamily: fonts.bold, fontSize: 15 },
  line: { flexDirection: 'row', gap: 10 },
  item: { flex: 1, minWidth: 0, fontFamily: fonts.medium, fontSize: textSize.body },
  amount: { fontFamily: fonts.semibold, fontSize: textSize.body },
  buttons: { flexDirection: 'row', gap: 10, marginTop: 6 },
  button: { flex: 1 },
})
