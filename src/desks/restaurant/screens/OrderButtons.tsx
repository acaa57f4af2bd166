/*
 * Draws the buttons under an open order: the kitchen ones first, then those for the bill if the
 * user may bill. Nothing is changed here directly: sending and printing go through the shared
 * actions, course marks through the courses store, and anything that needs more input is only
 * asked for by name through onOpen. The parent works out which dishes are new and which of them
 * are held back, so the buttons and the rest of the screen go by the same lists.
 */
import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import type { RestItem, RestOrder } from '#/store/records/restaurant'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Chip } from '#/ui/page/Chip'
import type { PricedOrder } from '../bills/priceOrder'
import type { useCourseMarks } from '../orders/useCourseMarks'
import { dishesOfCourse, heldCourses, holdFromCourse } from '../rules/courses'
import type { OrderActions } from './useOrderActions'

/**
 * The parent keeps one of these or null, so two sheets are not open together. 'decline' is not
 * opened by a button here but from the card of dishes that guests ordered themselves.
 */
export type OrderSheet = 'options' | 'facts' | 'move' | 'merge' | 'decline' | 'room' | 'settle'

interface OrderButtonsProps {
  order: RestOrder
  dishes: readonly RestItem[]
  /** What the kitchen has not got yet. */
  fresh: readonly RestItem[]
  /** Without what is held back. */
  toSend: readonly RestItem[]
  priced: PricedOrder | null
  isFromApp: boolean
  canBill: boolean
  /** Whether the shop has rooms to charge to. */
  hasRooms: boolean
  online: boolean
  courses: ReturnType<typeof useCourseMarks>
  actions: OrderActions
  onOpen: (sheet: OrderSheet) => void
}

/** What is done with an open order, the kitchen first. */
export function OrderButtons(props: OrderButtonsProps) {
  const { dishes, fresh, toSend, canBill, courses, actions } = props
  // Dishes with status PENDING still need a yes or no from the staff, so the order must not be
  // closed over them.
  const isWaiting = dishes.some(({ status }) => status === 'PENDING')
  return (
    <View style={styles.all}>
      <Btn
        label={toSend.length > 0 ? trf('Send KOT ({0})', toSend.length) : tr('Send KOT')}
        busy={actions.busy}
        disabled={toSend.length === 0}
        onPress={() => void actions.send(toSend)}
      />
      {heldCourses(fresh, courses.marks).map((course) => (
        <Btn
          key={course}
          ghost
          label={trf('Send course {0} now', course)}
          disabled={actions.busy}
          onPress={() => void actions.send(dishesOfCourse(fresh, courses.marks, course))}
        />
      ))}
      {fresh.length > 1 && (
        <Btn
          ghost
          label={tr('Hold courses 2 and later')}
          onPress={() => {
            // Works on all new dishes, held or not, so that pressing it again after adding a dish
            // takes that one in too.
            const marks = holdFromCourse(fresh, courses.marks, 2)
            // A dish without an entry in the result gets null, which clears its mark instead of
            // leaving an old one.
            for (const { id } of fresh) courses.set(id, marks[id] ?? null)
          }}
        />
      )}
      {canBill && <BillButtons {...props} hasNew={fresh.length > 0} isWaiting={isWaiting} />}
    </View>
  )
}

interface BillButtonsProps extends OrderButtonsProps {
  hasNew: boolean
  isWaiting: boolean
}

function BillButtons(props: BillButtonsProps) {
  const { order, priced, isFromApp, hasRooms, online, actions, onOpen, hasNew, isWaiting } = props
  const { orderType } = order
  const { busy } = actions
  // A bill on paper or in a message needs a worked-out price and no unsent dish. Waiting guest
  // dishes do not stop it.
  const cannotShow = busy || !priced || hasNew
  // Closing is stricter than showing: with one PENDING dish and no NEW one, the bill can still be
  // printed, but Settle and Charge to room stay disabled.
  const cannotClose = hasNew || isWaiting
  return (
    <>
      <BtnRow>
        <Btn label={tr('Settle')} disabled={busy || cannotClose} onPress={() => onOpen('settle')} />
        {!isFromApp && (
          <Btn
            ghost
            label={tr('Print bill')}
            disabled={cannotShow}
            onPress={() => priced && void actions.printBill(priced)}
          />
        )}
        {!isFromApp && (
          <Btn
            ghost
            label={tr('Send bill on WhatsApp')}
            disabled={cannotShow}
            onPress={() => priced && void actions.messageBill(priced)}
          />
        )}
      </BtnRow>
      {hasNew && <Body dim>{tr('Send the new dishes to the kitchen before the bill.')}</Body>}
      <BtnRow>
        <Chip label={tr('Discount & service charge')} onPress={() => onOpen('options')} />
        {orderType === 'DINE_IN' && (
          <Chip label={tr('Move table')} onPress={() => onOpen('move')} />
        )}
        {orderType === 'DINE_IN' && <Chip label={tr('Covers')} onPress={() => onOpen('facts')} />}
        {orderType === 'DELIVERY' && (
          <Chip label={tr('Delivery person')} onPress={() => onOpen('facts')} />
        )}
        {!isFromApp && <Chip label={tr('Merge with…')} onPress={() => onOpen('merge')} />}
        {hasRooms && !isFromApp && (
          <Chip
            label={tr('Charge to room')}
            disabled={!online || cannotClose}
            onPress={() => onOpen('room')}
          />
        )}
      </BtnRow>
    </>
  )
}

const styles = StyleSheet.create({ all: { marginBottom: 16 } })
