/*
 * Shows the round of one day and turns taps into marks. The rows of the sheet are narrowed to a
 * route, joined with the marks that wait for that day, and handed to Households. A tap on one door
 * and the button for the whole round both go through `markOf` and end in `state.queue`, which
 * stores the marks and starts sending when online. Rows and marks are memoised because Households
 * is: a new array or map would draw the doors again.
 */
import { useCallback, useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { Filters } from '#/desks/kit/Filters'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr, trf } from '#/i18n/tr'
import { timeText } from '#/ui/dates'
import { Btn } from '#/ui/doc/Btn'
import { Chips } from '#/ui/doc/Chips'
import { confirm } from '#/ui/doc/confirm'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { Words } from '#/ui/Words'
import { isOnRoute, rowsToMarkAll, rowsToWalk } from '../../papers/routeSheet'
import { cleanQty, type MarkStatus } from '../../rules/days'
import type { DeliveryMark } from '../../rules/deliveryMarks'
import type { DeliverySheet, SheetRow } from '../../types/round'
import { Households, shownIn } from './Households'
import { RoutePaper } from './RoutePaper'
import { Tomorrow } from './Tomorrow'
import type { SheetDay, SheetState } from './useSheet'
import { NOTHING, type TypedRow, useTypedRows } from './useTypedRows'
import { Waiting } from './Waiting'

interface RoundProps {
  state: SheetState
  sheet: DeliverySheet
  readAt: number
  when: SheetDay
  mayMark: boolean
  /** Why the round is marked so late; null where nobody has to say. */
  reason: string | null
  /** That reason is still missing. */
  isLocked: boolean
  online: boolean
  shopName: string
}

/** A sheet that was read just now needs no word on its age. */
const FRESH_MS = 60_000

/** What the box of a household says; null for what is no quantity. */
function statusTyped({ quantity }: TypedRow): MarkStatus | null {
  if (quantity.trim() === '') return 'DELIVERED'
  const typed = cleanQty(quantity)
  // A box that says 2 gives CHANGED, one that cleans to '0' gives SKIPPED, and null tells the
  // caller to leave the door out.
  return typed === null ? null : typed === '0' ? 'SKIPPED' : 'CHANGED'
}

/** The doors of a day, of all routes or of one. */
export function Round(props: RoundProps) {
  const { state, sheet, readAt, when, mayMark, reason, isLocked, online, shopName } = props
  const { day, pending, saved, queue, isReading } = state
  // Whose day turns without a signal still walks the same route.
  const [chosen, setRoute] = useVisitState('route', () => '')
  // A route that this sheet does not list falls back to all routes, or the round would look empty.
  // `chosen` keeps its value and counts again once a sheet lists it.
  const route = sheet.routes.includes(chosen) ? chosen : ''
  const { typed, onType, settle } = useTypedRows()
  const rows = useMemo(
    () => sheet.items.filter((row) => isOnRoute(row, route)),
    [sheet.items, route],
  )
  // `pending` holds other days as well, so it is cut to this one. Should a household occur twice,
  // the later mark wins.
  const marks = useMemo(
    () =>
      new Map(
        pending.filter((mark) => mark.day === day).map((mark) => [mark.subscriptionId, mark]),
      ),
    [pending, day],
  )
  const next = useMemo(
    () => sheet.tomorrow.items.filter((row) => isOnRoute(row, route)),
    [sheet.tomorrow.items, route],
  )

  // Not a pure builder: it also calls `settle`, so it belongs in a press or a confirmed answer,
  // not in drawing.
  const markOf = useCallback(
    (row: SheetRow, status: MarkStatus, { quantity, cans }: TypedRow): DeliveryMark => {
      const changed = status === 'CHANGED' ? cleanQty(quantity) : null
      // Only a CHANGED mark has used the quantity box, so for the other statuses `settle` is told
      // of the cans text alone.
      settle(row.subscriptionId, { cans, ...(changed !== null && { quantity }) })
      // Optional fields are left out rather than set to null. A cans box with 0 gives
      // `cansReturned: 0`, an empty one gives no field.
      return {
        subscriptionId: row.subscriptionId,
        day,
        status,
        ...(reason !== null && { backdateReason: reason }),
        at: Date.now(),
        customerName: row.customerName,
        ...(changed !== null && { quantity: changed }),
        ...(row.tracksCans && cans !== '' && { cansReturned: Number(cans) }),
      }
    },
    [day, reason, settle],
  )
  const onMark = useCallback(
    (row: SheetRow, status: MarkStatus, said: TypedRow) => queue([markOf(row, status, said)]),
    [queue, markOf],
  )

  const typedFor = ({ subscriptionId }: SheetRow): TypedRow => typed[subscriptionId] ?? NOTHING
  // What cannot be read stays on the sheet until somebody has put it right.
  const toMark = rowsToMarkAll(rows, (row) => shownIn(row, day, marks) !== null).filter(
    (row) => statusTyped(typedFor(row)) !== null,
  )
  // Picks the wording of the question and nothing else; typed cans do not count here.
  const isTyped = toMark.some((row) => typedFor(row).quantity.trim() !== '')
  // `toMark` is taken from the rows of the whole route, also those on pages that are not drawn.
  // The callback keeps the values of the drawing it was pressed in, so the doors counted in the
  // question are the ones that get marked.
  const markAll = () =>
    confirm(
      tr('Mark the whole round delivered'),
      isTyped
        ? trf(
            'Mark {0} customers? Where a quantity is typed, that one counts; else the usual one.',
            toMark.length,
          )
        : toMark.length === 1
          ? trf('Mark {0} customer delivered with the usual quantity?', toMark.length)
          : trf('Mark {0} customers delivered with the usual quantity?', toMark.length),
      tr('Yes, mark them'),
      () =>
        queue(
          toMark.flatMap((row) => {
            // With boxes of '', 2 and 0, three doors become DELIVERED, CHANGED with quantity 2,
            // and SKIPPED, all in one `queue` call and so in one change of the marks file.
            const said = typedFor(row)
            const status = statusTyped(said)
            if (!status) return []
            // Another phone may have marked that door since this sheet was read.
            const fillsIn = said.quantity.trim() === '' && said.cans === ''
            // Both boxes have to be empty for `fillsIn`; typed cans alone are enough to leave it
            // off.
            return { ...markOf(row, status, said), ...(fillsIn && { fillsIn }) }
          }),
        ),
    )
  // `Waiting` stands outside the checks on rows, so marks of other days show even when this day
  // has no door.
  return (
    <>
      {(sheet.routes.length > 0 || rows.length > 0) && (
        <Filters chosen={[route || tr('All routes')]}>
          {sheet.routes.length > 0 && (
            <Chips
              options={[['', tr('All routes')], ...sheet.routes.map((one) => [one, one] as const)]}
              value={route}
              onChange={setRoute}
            />
          )}
          {rows.length > 0 && (
            <RoutePaper
              day={day}
              rows={() => rowsToWalk(rows, (row) => shownIn(row, day, marks)?.status === 'SKIPPED')}
              route={route}
              shop={shopName}
            />
          )}
        </Filters>
      )}
      {rows.length > 0 && mayMark && (
        <View style={styles.tools}>
          <Btn
            kind="ghost"
            label={
              toMark.length > 0
                ? trf('Mark the whole round delivered ({0})', toMark.length)
                : tr('Mark the whole round delivered')
            }
            disabled={isLocked || toMark.length === 0}
            onPress={markAll}
          />
        </View>
      )}
      <Waiting state={state} online={online} />
      {(!online || (!isReading && Date.now() - readAt > FRESH_MS)) && (
        <View style={styles.tools}>
          <Words tone="quiet">
            {trf('Sheet saved on this phone — as of {0}', timeText(readAt))}
          </Words>
        </View>
      )}
      {rows.length === 0 && <Note>{tr('No delivery is due on this day.')}</Note>}
      <Households
        rows={rows}
        marks={marks}
        saved={saved}
        day={day}
        when={when}
        mayMark={mayMark}
        isLocked={isLocked}
        typed={typed}
        onType={onType}
        onMark={onMark}
      />
      {when === 'today' && (
        <>
          <Section>{trf('Planned for {0}', fmtDay(sheet.tomorrow.day))}</Section>
          <Tomorrow rows={next} />
        </>
      )}
    </>
  )
}

const styles = StyleSheet.create({ tools: { marginBottom: 12 } })
