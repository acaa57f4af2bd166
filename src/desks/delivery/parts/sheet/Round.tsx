import { useCallback, useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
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
import { type TypedRow, useTypedRows } from './useTypedRows'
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

/** The doors of a day, of all routes or of one. */
export function Round(props: RoundProps) {
  const { state, sheet, readAt, when, mayMark, reason, isLocked, online, shopName } = props
  const { day, pending, saved, queue, isReading } = state
  // Whose day turns without a signal still walks the same route.
  const [chosen, setRoute] = useVisitState('route', () => '')
  const route = sheet.routes.includes(chosen) ? chosen : ''
  const { typed, onType, settle } = useTypedRows()
  const rows = useMemo(
    () => sheet.items.filter((row) => isOnRoute(row, route)),
    [sheet.items, route],
  )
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

  const markOf = useCallback(
    (row: SheetRow, status: MarkStatus, at: number): DeliveryMark => ({
      subscriptionId: row.subscriptionId,
      day,
      status,
      ...(reason !== null && { backdateReason: reason }),
      at,
      customerName: row.customerName,
    }),
    [day, reason],
  )
  const onMark = useCallback(
    (row: SheetRow, status: MarkStatus, { quantity, cans }: TypedRow) => {
      const changed = status === 'CHANGED' ? cleanQty(quantity) : null
      queue([
        {
          ...markOf(row, status, Date.now()),
          ...(changed !== null && { quantity: changed }),
          ...(row.tracksCans && cans !== '' && { cansReturned: Number(cans) }),
        },
      ])
      settle(row.subscriptionId, { cans, ...(changed !== null && { quantity }) })
    },
    [queue, markOf, settle],
  )

  const toMark = rowsToMarkAll(rows, (row) => shownIn(row, day, marks) !== null)
  const markAll = () =>
    confirm(
      tr('Mark the whole round delivered'),
      toMark.length === 1
        ? trf('Mark {0} customer delivered with the usual quantity?', toMark.length)
        : trf('Mark {0} customers delivered with the usual quantity?', toMark.length),
      tr('Yes, mark them'),
      () => {
        const at = Date.now()
        queue(toMark.map((row) => markOf(row, 'DELIVERED', at)))
      },
    )
  return (
    <>
      {sheet.routes.length > 0 && (
        <Chips
          options={[['', tr('All routes')], ...sheet.routes.map((one) => [one, one] as const)]}
          value={route}
          onChange={setRoute}
        />
      )}
      {rows.length > 0 && (
        <View style={styles.tools}>
          {mayMark && (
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
          )}
          <RoutePaper
            day={day}
            rows={() => rowsToWalk(rows, (row) => shownIn(row, day, marks)?.status === 'SKIPPED')}
            route={route}
            shop={shopName}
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
