/*
 * Shows one order and everything that can be done with it. The outer component finds which order
 * to show: it follows a merge to the order that took the dishes, or goes on to a newer order of
 * the same table. The inner one splits the dishes by status and passes the same lists, price and
 * actions to the rows, buttons and sheets. What is open or picked lives in its state, while
 * changes to the order go through the shared actions or the sheets.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { tr, trc, trf } from '#/i18n/tr'
import type { Product } from '#/store/records/Product'
import type { RestItem, RestOrder } from '#/store/records/restaurant'
import { useConnection } from '#/store/useConnection'
import { useTradeView } from '#/trade/useTradeView'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { Section } from '#/ui/page/Section'
import { useTheme } from '#/ui/theme/theme'
import { useIsWide } from '#/ui/panes/useIsWide'
import { appLabel } from '../apps/appLabel'
import { useAggregators } from '../apps/useAggregators'
import { useCourseMarks } from '../orders/useCourseMarks'
import { useLiveOrders } from '../orders/useLiveOrders'
import { useMenuToday } from '../orders/useMenuToday'
import { useRestaurantRole } from '../orders/useRestaurantRole'
import { useTableNames } from '../orders/useTableNames'
import { useUnheardTickets } from '../orders/useUnheardTickets'
import type { QueuedDish } from '../routes'
import { dishesToSend, markOf } from '../rules/courses'
import { isAppSource } from '../rules/deliveryApps'
import { NOT_IN_KITCHEN } from '../rules/kitchen'
import { placeOf } from '../rules/placeOf'
import { isOpen } from '../rules/statuses'
import { AddDishSheet } from '../sheets/AddDishSheet'
import { EditDishSheet } from '../sheets/EditDishSheet'
import { GuestFlagCard } from '../sheets/GuestFlagCard'
import { MenuPicker } from '../sheets/MenuPicker'
import { VoidDishSheet } from '../sheets/VoidDishSheet'
import { DishRow } from './DishRow'
import { GuestOrderCard } from './GuestOrderCard'
import { OrderButtons, type OrderSheet } from './OrderButtons'
import { OrderFacts } from './OrderFacts'
import { OrderSheets } from './OrderSheets'
import { OrderTotals } from './OrderTotals'
import { useOrderActions } from './useOrderActions'
import { type RunningOrder, useRunningOrder } from './useRunningOrder'

interface RunningOrderScreenProps {
  orderId: string
  /** Dishes that the guide has heard for this order. */
  queued?: readonly QueuedDish[] | undefined
  onBack: () => void
  /** Shows bills by their ids on this phone. */
  onBilled: (billIds: readonly string[]) => void
  /** The orders that were joined to this one, and led here. */
  joined?: readonly string[]
}

/** The order of a table, a takeaway or a delivery, from its first dish to its bill. */
export function RunningOrderScreen(props: RunningOrderScreenProps) {
  const { orderId, queued, onBack, onBilled, joined = [] } = props
  const running = useRunningOrder(orderId)
  const { online } = useConnection()
  // Undefined while the order is being read, and null when this phone does not have it. The two
  // lead to different texts at the end.
  const { order } = running
  // Set when the user goes on to the newer order. From then on this component only wraps another
  // of its kind.
  const [next, setNext] = useState<string | null>(null)
  // The key gives the next order fresh state, and the empty queue keeps dishes meant for the old
  // order from being offered there.
  if (next) return <RunningOrderScreen {...props} key={next} orderId={next} queued={[]} />
  const into = order?.mergedIntoId
  // Its guests and their dishes are there now. Two phones may have joined two tables, each into the other.
  if (into && !joined.includes(into)) {
    // The ids already passed go along, so the walk ends. If A was merged into B and B into A, A
    // leads to B with [A] in hand, and B is shown because A is in that list.
    return <RunningOrderScreen {...props} orderId={into} joined={[...joined, orderId]} />
  }
  if (order) {
    return (
      <Order
        running={running}
        order={order}
        queued={queued ?? []}
        online={online}
        onBack={onBack}
        onBilled={onBilled}
        onNext={setNext}
      />
    )
  }
  return (
    <Page title={tr('Order')} onBack={onBack} online={online}>
      {order === undefined ? (
        <LoadingRows rows={4} />
      ) : (
        <Note>{tr('This order is not on this phone.')}</Note>
      )}
    </Page>
  )
}

interface OrderProps extends Pick<RunningOrderScreenProps, 'onBack' | 'onBilled'> {
  running: RunningOrder
  order: RestOrder
  queued: readonly QueuedDish[]
  online: boolean
  /** Goes on with another order of the same table. */
  onNext: (orderId: string) => void
}

/**
 * Parts that are false, null or empty fall away before joining: 4 guests and the name Meera start
 * as "4 guests · Meera", and without a name no stray dot is left.
 */
function subtitleOf({ guests, customerName, status }: RestOrder): string {
  const parts = [
    guests !== null && trf('{0} guests', guests),
    customerName,
    status === 'BILL_PRINTED' && tr('Bill printed'),
    !isOpen(status) && tr('Closed'),
  ]
  return parts.filter(Boolean).join(' · ')
}

/**
 * A component of its own because its hooks need an order, and hooks must not come after the early
 * returns of the outer one.
 */
function Order({ running, order, queued, online, onBack, onBilled, onNext }: OrderProps) {
  const { dishes, extras, priced, problem, kotNameOf } = running
  const { role, canBill } = useRestaurantRole()
  const { ready, prefOn, profile } = useTradeView()
  // Stays undefined until the list has come, so the app's label has to be made without it at
  // first.
  const apps = useAggregators(ready && prefOn('order.aggregators')).data?.items
  const tableName = useTableNames()
  const today = useMenuToday(order.tableId)
  // On a narrow screen the menu lies below the dishes, and the head then carries the send button,
  // or the warning about unheard tickets when there is nothing to send.
  const isMenuUnder = !useIsWide()
  const courses = useCourseMarks()
  const isUnheard = useUnheardTickets()
  const t = useTheme()
  const where = placeOf(order, tableName)
  // One set of actions serves the head, the buttons and the sheets, so while one of them is busy
  // the others see it too.
  const actions = useOrderActions(order, where, courses)
  const [sheet, setSheet] = useState<OrderSheet | null>(null)
  // The menu item that is being added. It is cleared only when the add succeeds or the sheet is
  // closed, so a failed add keeps the sheet open.
  const [picked, setPicked] = useState<Product | null>(null)
  // One state feeds two sheets: a NEW dish opens the one for editing, any other status the one for
  // voiding. The sheet that is not meant gets null.
  const [tapped, setTapped] = useState<RestItem | null>(null)
  // Takes the queue only as it was on first showing. Later changes to the prop do not bring back
  // dishes that were added or cleared.
  const [heard, setHeard] = useState(queued)

  const open = isOpen(order.status)
  // Undefined until the live orders are read. The null check matters: two takeaways both have no
  // table, and would otherwise count as sharing one.
  const others = useLiveOrders()?.filter(
    ({ id, tableId }) => id !== order.id && tableId !== null && tableId === order.tableId,
  )
  // Looked for only once this order is closed. While it is open, another order at the table brings
  // the advice to merge instead.
  const newer = open ? undefined : others?.[0]
  const fresh = dishes.filter(({ status }) => status === 'NEW')
  // A part of `fresh`: with three NEW dishes and one held for a later course, two are sent and the
  // button says 2. Billing still waits for all three.
  const toSend = dishesToSend(fresh, courses.marks)
  const isFromApp = isAppSource(order.source)
  const app = isFromApp ? appLabel(order.source, apps) : null
  // Dishes from guests are kept apart until someone accepts or declines them, so they do not show
  // among the rows below.
  const waiting = dishes.filter(({ status }) => status === 'PENDING')
  const taken = dishes.filter(({ status }) => status !== 'PENDING')
  // A new dish can be changed by whoever serves. Once it is SENT or READY, only a user who may
  // bill can tap it, and in any other status, or on a closed order, no one can.
  const mayTap = ({ status }: RestItem) =>
    open && (status === 'NEW' || (canBill && (status === 'SENT' || status === 'READY')))

  // A dish leaves the list only after it was really added, so a failed add can be tapped again.
  // The list is filtered from its latest state, as it may have changed during the wait.
  const addHeard = async (dish: QueuedDish) => {
    // The same dish may have been said twice.
    if (await actions.addQueued(dish)) setHeard((now) => now.filter((one) => one !== dish))
  }

  return (
    <Page
      title={where}
      sub={subtitleOf(order)}
      onBack={onBack}
      online={online}
      right={
        // Whoever has picked from a long menu would have to scroll back to the dishes above it.
        isMenuUnder &&
        open &&
        (toSend.length > 0 ? (
          <Btn
            small
            label={trf('Send KOT ({0})', toSend.length)}
            busy={actions.busy}
            onPress={() => void actions.send(toSend)}
          />
        ) : (
          dishes.some(isUnheard) && (
            <Body style={[styles.unheard, { color: t.danger }]}>{tr(NOT_IN_KITCHEN)}</Body>
          )
        ))
      }
      side={
        open && (
          <>
            <Section>{tr('Menu')}</Section>
            <MenuPicker today={today} onPick={setPicked} />
          </>
        )
      }
    >
      {order.syncError && (
        <Note tone="warning">{trf('Not saved on the server: {0}', order.syncError)}</Note>
      )}
      {open && canBill && others !== undefined && others.length > 0 && (
        <Note tone="warning">
          {tr(
            'This table has another order, opened on another phone. Press Merge with… to have both on one bill.',
          )}
        </Note>
      )}
      {newer && (
        // Whoever ordered without a signal would take those dishes for lost, and order them again.
        <Card>
          <Body>{tr('What was ordered here after the bill is on a new order.')}</Body>
          <Btn label={tr('Open the new order')} onPress={() => onNext(newer.id)} />
        </Card>
      )}
      <OrderFacts order={order} extras={extras} />
      {open && <GuestFlagCard flag={extras.flag ?? null} onSave={actions.saveFlag} />}
      {open && waiting.length > 0 && (
        <GuestOrderCard
          dishes={waiting}
          busy={actions.busy}
          onAccept={() => void actions.accept()}
          onDecline={() => setSheet('decline')}
        />
      )}
      <Card>
        {taken.length === 0 && <Body dim>{tr('No dishes yet — pick from the menu below.')}</Body>}
        {taken.map((dish, at) => (
          <DishRow
            key={dish.id}
            dish={dish}
            first={at === 0}
            kotName={kotNameOf(dish)}
            isUnheard={isUnheard(dish)}
            mark={markOf(dish, courses.marks)}
            onMark={open && !dish.comesOn ? (mark) => courses.set(dish.id, mark) : null}
            onPress={mayTap(dish) ? () => setTapped(dish) : undefined}
          />
        ))}
      </Card>
      {problem !== '' && <Note whole>{problem}</Note>}
      {priced && priced.dishes.length > 0 && <OrderTotals order={priced} isFromApp={isFromApp} />}
      {open && app !== null && (
        <Note>
          {[
            trf(
              'An order from {0}: the app pays its GST (section 9(5)). It is billed to the app; the bill shows the GST but leaves it out of the total.',
              app,
            ),
            extras.ref && trf('App order number {0}', extras.ref),
          ]
            .filter(Boolean)
            .join(' ')}
        </Note>
      )}
      {!open && extras.stayId && (
        <Note>
          {tr("Charged to the guest's room — the dishes are on the stay's checkout bill.")}
        </Note>
      )}
      {actions.message !== '' && <Note tone="accent">{actions.message}</Note>}
      {open && (
        <>
          <OrderButtons
            order={order}
            dishes={dishes}
            fresh={fresh}
            toSend={toSend}
            priced={priced}
            isFromApp={isFromApp}
            canBill={canBill}
            hasRooms={profile.docs.includes('roomStay')}
            online={online}
            courses={courses}
            actions={actions}
            onOpen={setSheet}
          />
          {heard.length > 0 && (
            <Heard
              dishes={heard}
              busy={actions.busy}
              onAdd={(dish) => void addHeard(dish)}
              onClear={() => setHeard([])}
            />
          )}
        </>
      )}
      {!open && order.invoiceIds.length > 0 && (
        <Btn label={tr('Open the bill')} onPress={() => onBilled(order.invoiceIds)} />
      )}
      <AddDishSheet
        product={picked}
        today={today}
        onClose={() => setPicked(null)}
        onAdd={(added) => void actions.add(added).then((isAdded) => isAdded && setPicked(null))}
      />
      <EditDishSheet
        item={tapped?.status === 'NEW' ? tapped : null}
        onClose={() => setTapped(null)}
        onVoided={() => setTapped(null)}
      />
      <VoidDishSheet
        item={tapped && tapped.status !== 'NEW' ? tapped : null}
        role={role}
        where={where}
        order={order}
        onClose={() => setTapped(null)}
      />
      <OrderSheets
        open={sheet}
        order={order}
        dishes={dishes}
        priced={priced}
        person={extras.person ?? ''}
        app={app}
        online={online}
        tableName={tableName}
        actions={actions}
        onClose={() => setSheet(null)}
        onSettled={(billIds) => {
          // Closes the sheet before the bills are shown, so it is not still open over this order
          // on coming back.
          setSheet(null)
          onBilled(billIds)
        }}
      />
    </Page>
  )
}

interface HeardProps {
  dishes: readonly QueuedDish[]
  busy: boolean
  onAdd: (dish: QueuedDish) => void
  onClear: () => void
}

/**
 * Offers the heard dishes as chips, and nothing joins the order until one is tapped. The position
 * is part of each key because the same product may be listed twice. Adding is blocked while an
 * action runs, but clearing is not.
 */
function Heard({ dishes, busy, onAdd, onClear }: HeardProps) {
  return (
    <Card>
      <Body>{tr('Said to Ask - tap to add:')}</Body>
      <Chips>
        {dishes.map((dish, at) => (
          <Chip
            key={`${at} ${dish.productId}`}
            label={trf('Add {0} × {1}', dish.quantity, dish.name)}
            disabled={busy}
            onPress={() => onAdd(dish)}
          />
        ))}
        <Chip label={trc('list', 'Clear')} onPress={onClear} />
      </Chips>
    </Card>
  )
}

/**
 * Narrow enough for the long warning to wrap in the head beside the title.
 */
const styles = StyleSheet.create({ unheard: { maxWidth: 190 } })
