/*
 * Draws the sheet for a basket that is being picked: its customer, its lines with their prices,
 * the total, a message and the baskets still queued. It keeps no state. The caller passes in the
 * basket and its prices and gets callbacks for the presses, so a change shows only once new props
 * arrive. A line is matched to its item by product id, and its price is worked out at drawing
 * time, while the total comes ready as text.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise, qtyText } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { fonts, useTheme } from '#/ui/theme/theme'
import { CustomerBox } from '../parts/CustomerBox'
import { Words } from '../parts/Words'
import type { QueuedBasket, Basket } from '../rules/baskets'
import type { CartPricing } from '../rules/cartTotals'
import { shelfPrice } from '../shelf/shelfPrice'
import { ListRow } from './ListRow'
import type { ItemsById } from '../shelf/useShelf'

interface BasketSheetInputs {
  basket: Basket
  products: ItemsById
  /**
   * Null leaves the lines without a price; they still show their quantity and can be removed.
   */
  pricing: CartPricing | null
  /**
   * Already formatted. Null shows as an ellipsis.
   */
  total: string | null
  waiting: readonly QueuedBasket[]
  note: { text: string; bad: boolean } | null
  busy: boolean
  onQty: (productId: string) => void
  onRemove: (productId: string) => void
  onCustomer: (customerId: string | null) => void
  onSend: () => void
  onQr: () => void
  onDropWaiting: (basketId: string) => void
  onClose: () => void
}

/** What is picked for a customer, on its way to the counter that bills it. */
export function BasketSheet(props: BasketSheetInputs) {
  const { basket, products, pricing, total, waiting, note, busy, onClose } = props
  // An empty basket loses its customer box, total, QR and send buttons and keeps only Close. The
  // note and the queued baskets stand outside this choice, so they can still be seen when no lines
  // are left.
  const isEmpty = basket.lines.length === 0
  return (
    <Sheet visible title={tr('Basket for the counter')} onClose={onClose}>
      <SheetScroll>
        {isEmpty ? (
          <Words>{tr('The basket is empty. Scan an item and press Add to basket.')}</Words>
        ) : (
          <>
            <CustomerBox customerId={basket.customerId} disabled={busy} onPick={props.onCustomer} />
            {basket.lines.map((line) => (
              <Line
                key={line.productId}
                line={line}
                products={products}
                pricing={pricing}
                onQty={props.onQty}
                onRemove={props.onRemove}
              />
            ))}
            <Total total={total} />
            <Words>{tr('The counter makes the bill: its total is the one that counts.')}</Words>
          </>
        )}
        {note && (
          <View style={styles.note}>
            <Words tone={note.bad ? 'danger' : 'success'}>{note.text}</Words>
          </View>
        )}
        {waiting.map((one) => (
          <Waiting key={one.id} basket={one} onDrop={() => props.onDropWaiting(one.id)} />
        ))}
      </SheetScroll>
      <View style={styles.foot}>
        {isEmpty ? (
          <Btn kind="ghost" label={tr('Close')} onPress={onClose} style={styles.button} />
        ) : (
          <>
            <Btn kind="ghost" label={tr('Payment QR')} onPress={props.onQr} style={styles.button} />
            <Btn
              label={tr('Send to counter')}
              onPress={props.onSend}
              busy={busy}
              style={styles.button}
            />
          </>
        )}
      </View>
    </Sheet>
  )
}

interface LineProps {
  /**
   * Taken from the basket's own type, so a line here follows any change made there.
   */
  line: BasketSheetInputs['basket']['lines'][number]
  products: ItemsById
  pricing: CartPricing | null
  onQty: (productId: string) => void
  onRemove: (productId: string) => void
}

function Line({ line: { productId, qty }, products, pricing, onQty, onRemove }: LineProps) {
  // An id that is not in the map still gives a row, with the plain word for an item as its name
  // and no price or unit, so that it can be removed.
  const item = products.get(productId)
  const name = item?.name ?? tr('Item')
  // For all of it: the rows add up to the total.
  const paise = item && pricing && shelfPrice(item, pricing, qty)
  // Blank when the item or the pricing is missing, and also when the price comes out as zero. The
  // subtitle then drops the separator too, as empty parts are filtered out.
  const price = paise ? formatPaise(paise) : ''
  // With a unit, a quantity of 2 reads "2 PCS"; without one, trim removes the space left behind
  // and it reads "2".
  const amount = `${qtyText(qty)} ${item?.unit ?? ''}`.trim()
  return (
    <ListRow
      title={name}
      sub={[amount, price].filter(Boolean).join(' · ')}
      onPress={() => onQty(productId)}
      removeLabel={trf('Remove {0}', name)}
      onRemove={() => onRemove(productId)}
    />
  )
}

function Total({ total }: { total: string | null }) {
  const t = useTheme()
  return (
    <View style={styles.total}>
      <Text style={[styles.totalWord, { color: t.textSecondary }]}>{tr('Total')}</Text>
      <Text style={[styles.sum, { color: t.textPrimary }]}>{total ?? '…'}</Text>
    </View>
  )
}

function Waiting({ basket, onDrop }: { basket: QueuedBasket; onDrop: () => void }) {
  // An error turns the row from a warning into a failure and replaces the waiting text with the
  // reason. An empty customer name counts as missing and shows as a walk-in.
  const { customerName, lines, error } = basket
  return (
    <ListRow
      title={`${customerName || tr('Walk-in')} · ${trf('{0} items', lines.length)}`}
      sub={
        error
          ? trf('Not sent: {0}', error)
          : tr('Waiting: it is sent when the counter’s shift is open and this phone is online.')
      }
      tone={error ? 'danger' : 'warning'}
      removeLabel={tr('Remove')}
      onRemove={onDrop}
    />
  )
}

const styles = StyleSheet.create({
  total: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    paddingTop: 12,
    paddingBottom: 4,
  },
  totalWord: { fontFamily: fonts.semibold, fontSize: 16 },
  sum: { fontFamily: fonts.heading, fontSize: 24 },
  note: { marginTop: 10 },
  foot: { flexDirection: 'row', gap: 10, marginTop: 12 },
  button: { flex: 1, minHeight: 54 },
})
