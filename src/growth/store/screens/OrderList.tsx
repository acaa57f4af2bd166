/*
 * Lists the store's online orders under three tabs and opens the one that is pressed. Orders,
 * errors and paging come from the `orders` part of the store, and the chosen tab from the parent,
 * so nothing is kept here. Choosing a tab only calls `onTab`; the parent must then supply the
 * orders that belong to it. Answering and billing are not done in this list.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trc, trf } from '#/i18n/tr'
import { is403 } from '#/net/refusals'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Chips } from '#/ui/compact/Chips'
import { Foot } from '#/ui/compact/Foot'
import { Note } from '#/ui/compact/Note'
import { ScreenState } from '#/ui/compact/ScreenState'
import { shortWhen } from '#/ui/page/shortWhen'
import { fonts, ripple, textSize, useTheme } from '#/ui/theme/theme'
import type { StoreOrder } from '../client'
import { ORDER_STATUS, orderWord } from '../rules/orderSteps'
import type { OrdersTab, Store } from './useStore'

interface OrderListProps {
  /**
   * Its type is taken from the store hook, so a change to what the hook returns shows up here when
   * types are checked.
   */
  orders: Store['orders']
  tab: OrdersTab
  onTab: (tab: OrdersTab) => void
  /**
   * Gets the whole order, so whoever opens it has the lines and the customer's details at hand.
   */
  onOpen: (order: StoreOrder) => void
}

/**
 * A 403 takes the place of the list, even if orders were loaded before, and offers no retry, since
 * trying again does not give the account access. Any other error is shown only while there is no
 * data.
 */
export function OrderList({ orders, tab, onTab, onOpen }: OrderListProps) {
  // `data` is undefined until something has loaded. Orders already there stay on screen during a
  // reload or after a failed one, because loading and error are passed on only without them.
  // "Empty" needs a loaded list of length 0, so a list that has not come yet is not called empty.
  const { data, error, loading, reload, more, hasMore } = orders
  return (
    <>
      <Chips
        label={tr('Orders')}
        items={[
          { key: 'new', label: tr('New') },
          { key: 'accepted', label: trc('online order', 'Accepted') },
          { key: 'all', label: trc('online order', 'Everything') },
        ]}
        value={tab}
        onChange={onTab}
      />
      {is403(error) ? (
        <Note>
          {tr('Your account cannot see online orders. Ask the owner to give you access.')}
        </Note>
      ) : (
        <ScreenState
          loading={loading && !data}
          error={data ? undefined : error}
          onRetry={() => void reload()}
          skeletonRows={3}
          isEmpty={data?.items.length === 0}
          empty={
            tab === 'new'
              ? {
                  title: tr('No new requests'),
                  body: tr(
                    'When a customer places an order on your store page it appears here, waiting for your yes or no.',
                  ),
                }
              : { title: tr('Nothing here'), body: tr('No orders with this status yet.') }
          }
        >
          <Card flush>
            {data?.items.map((order, at) => (
              <OrderRow key={order.id} order={order} isFirst={at === 0} onOpen={onOpen} />
            ))}
          </Card>
          {hasMore && (
            <Btn
              kind="ghost"
              label={tr('Show more')}
              onPress={() => void more()}
              style={styles.more}
            />
          )}
        </ScreenState>
      )}
      <Foot>
        {tr(
          'An online order is a request, not a sale. Answering it never makes a bill and never moves stock — once you accept it, "Make bill" drafts the bill for you to check and issue.',
        )}
      </Foot>
    </>
  )
}

interface OrderRowProps {
  order: StoreOrder
  /**
   * The rule is drawn above a row, so the first goes without: three rows have two rules between
   * them.
   */
  isFirst: boolean
  onOpen: (order: StoreOrder) => void
}

/**
 * The amount is the subtotal that the customer was quoted, not the total of a bill. Word and
 * colour of the status come from `ORDER_STATUS`, as on the order's own screen, so both name a
 * state alike.
 */
function OrderRow({ order, isFirst, onOpen }: OrderRowProps) {
  const t = useTheme()
  const { customerName, reference, itemCount, createdAt, status, subtotalPaise } = order
  const look = ORDER_STATUS[status]
  // One item has its own sentence, because a translation may need more than another ending. Every
  // other count, 0 included, takes the plural.
  const what =
    itemCount === 1
      ? trf('{0} · {1} item · {2}', reference, itemCount, shortWhen(createdAt))
      : trf('{0} · {1} items · {2}', reference, itemCount, shortWhen(createdAt))
  return (
    <Pressable
      role="button"
      onPress={() => onOpen(order)}
      android_ripple={ripple(t.textSecondary)}
      style={[styles.row, !isFirst && [styles.ruled, { borderTopColor: t.divider }]]}
    >
      <View style={styles.words}>
        <Text numberOfLines={1} style={[styles.name, { color: t.textPrimary }]}>
          {customerName}
        </Text>
        <Text style={[styles.what, { color: t.textSecondary }]}>{what}</Text>
        <Text style={[styles.status, { color: t[look.colour] }]}>{orderWord(look)}</Text>
      </View>
      <Text style={[styles.name, { color: t.textPrimary }]}>{formatPaise(subtotalPaise)}</Text>
    </Pressable>
  )
}

/**
 * `ruled` gives only the width of the line; its colour comes from the theme in `OrderRow`.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14 },
  ruled: { borderTopWidth: StyleSheet.hairlineWidth },
  words: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: textSize.body },
  what: { fontFamily: fonts.body, fontSize: textSize.label },
  status: { fontFamily: fonts.semibold, fontSize: textSize.label },
  more: { marginTop: 10 },
})
