import { useCallback, useState } from 'react'
import { useFirst } from '#/books/reports/parts/useFirst'
import { tr, trf } from '#/i18n/tr'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Btn } from '#/ui/doc/Btn'
import { Chips } from '#/ui/doc/Chips'
import { confirm } from '#/ui/doc/confirm'
import { errText } from '#/ui/doc/errText'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useHeld } from '#/ui/page/leaving'
import { timeText } from '#/ui/dates'
import { Words } from '#/ui/Words'
import { cleanQty, type MarkStatus } from '../../rules/days'
import { type DeliveryMark, shownMark } from '../../rules/deliveryMarks'
import { isOnRoute, rowsToMarkAll, rowsToWalk } from '../../papers/routeSheet'
import type { DeliverySheet, SheetRow } from '../../types/round'
import { HouseholdCard, type TypedRow } from './HouseholdCard'
import { RoutePaper } from './RoutePaper'
import { Tomorrow } from './Tomorrow'
import { type SheetState, useSheet } from './useSheet'
import { Waiting } from './Waiting'

interface SheetTabProps {
  online: boolean
  shopName: string
}

const NOTHING: TypedRow = { quantity: '', cans: '' }
/** A sheet that was read just now needs no word on its age. */
const FRESH_MS = 60_000

const markOf = (row: SheetRow, day: string, status: MarkStatus, at: number): DeliveryMark => ({
  subscriptionId: row.subscriptionId,
  day,
  status,
  at,
  customerName: row.customerName,
})

/** The morning round, marked door by door. */
export function SheetTab({ online, shopName }: SheetTabProps) {
  const [when, setWhen] = useState<'today' | 'tomorrow'>('today')
  const state = useSheet(online, when === 'tomorrow')
  const { shop, kept, isReady, error, refresh } = state
  const notRead = (
    <Note>
      {tr('This day’s sheet has not been read on this phone yet. Connect once to read it.')}
    </Note>
  )
  if (shop === undefined || !isReady) return <LoadingRows rows={4} />
  if (shop === null) return notRead
  return (
    <>
      <Chips
        options={[
          ['today', tr('Today')],
          ['tomorrow', tr('Tomorrow')],
        ]}
        value={when}
        onChange={setWhen}
      />
      {kept ? (
        <Round
          key={state.day}
          state={state}
          sheet={kept.data}
          readAt={kept.at}
          isToday={when === 'today'}
          online={online}
          shopName={shopName}
        />
      ) : (
        <>
          <Waiting state={state} online={online} />
          {!online ? (
            notRead
          ) : error ? (
            <ErrorState body={errText(error)} onRetry={() => void refresh()} />
          ) : (
            <LoadingRows rows={5} />
          )}
        </>
      )}
    </>
  )
}

interface RoundProps extends SheetTabProps {
  state: SheetState
  sheet: DeliverySheet
  readAt: number
  isToday: boolean
}

function Round({ state, sheet, readAt, isToday, online, shopName }: RoundProps) {
  const { day, pending, saved, queue, isReading } = state
  const [route, setRoute] = useState('')
  const { typed, onType, settle } = useTypedRows()
  const rows = sheet.items.filter((row) => isOnRoute(row, route))
  const { first, more } = useFirst(rows, 100)
  const marks = new Map(
    pending.filter((mark) => mark.day === day).map((mark) => [mark.subscriptionId, mark]),
  )
  const onPhone = new Set(saved)
  const shownOf = (row: SheetRow) => {
    const waiting = marks.get(row.subscriptionId)
    return shownMark(row, day, waiting ? [waiting] : [], row.usualQuantity)
  }

  const onMark = useCallback(
    (row: SheetRow, status: MarkStatus, { quantity, cans }: TypedRow) => {
      const changed = status === 'CHANGED' ? cleanQty(quantity) : null
      queue([
        {
          ...markOf(row, day, status, Date.now()),
          ...(changed !== null && { quantity: changed }),
          ...(row.tracksCans && cans !== '' && { cansReturned: Number(cans) }),
        },
      ])
      settle(row.subscriptionId, { cans, ...(changed !== null && { quantity }) })
    },
    [queue, day, settle],
  )

  const toMark = rowsToMarkAll(rows, (row) => shownOf(row) !== null)
  const markAll = () =>
    confirm(
      tr('Mark the whole round delivered'),
      toMark.length === 1
        ? trf('Mark {0} customer delivered with the usual quantity?', toMark.length)
        : trf('Mark {0} customers delivered with the usual quantity?', toMark.length),
      tr('Yes, mark them'),
      () => {
        const at = Date.now()
        queue(toMark.map((row) => markOf(row, day, 'DELIVERED', at)))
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
      {isToday && rows.length > 0 && (
        <Btn
          kind="ghost"
          label={
            toMark.length > 0
              ? trf('Mark the whole round delivered ({0})', toMark.length)
              : tr('Mark the whole round delivered')
          }
          disabled={toMark.length === 0}
          onPress={markAll}
        />
      )}
      {rows.length > 0 && (
        <RoutePaper
          day={day}
          rows={rowsToWalk(rows, (row) => shownOf(row)?.status === 'SKIPPED')}
          route={route}
          shop={shopName}
        />
      )}
      <Waiting state={state} online={online} />
      {(!online || (!isReading && Date.now() - readAt > FRESH_MS)) && (
        <Words tone="quiet">{trf('Sheet saved on this phone — as of {0}', timeText(readAt))}</Words>
      )}
      {rows.length === 0 && <Note>{tr('No delivery is due on this day.')}</Note>}
      {first.map((row) => {
        const shown = shownOf(row)
        return (
          <HouseholdCard
            key={row.subscriptionId}
            row={row}
            status={shown?.status ?? null}
            quantity={shown?.quantity ?? ''}
            waits={shown?.waiting ? onPhone.has(shown.waiting) : null}
            isToday={isToday}
            typed={typed[row.subscriptionId] ?? NOTHING}
            onType={onType}
            onMark={onMark}
          />
        )
      })}
      {more}
      {isToday && (
        <>
          <Section>{trf('Planned for {0}', fmtDay(sheet.tomorrow.day))}</Section>
          <Tomorrow rows={sheet.tomorrow.items.filter((row) => isOnRoute(row, route))} />
        </>
      )}
    </>
  )
}

type Typed = Readonly<Record<string, TypedRow>>

/** What is typed stays after it was marked; only what was not marked yet asks before it is left. */
function useTypedRows() {
  const [{ typed, marked }, set] = useState<{ typed: Typed; marked: Typed }>({
    typed: {},
    marked: {},
  })
  const isOpen = (id: string): boolean => {
    const { quantity, cans } = typed[id] ?? NOTHING
    const done = marked[id] ?? NOTHING
    return (quantity !== '' && quantity !== done.quantity) || (cans !== '' && cans !== done.cans)
  }
  useHeld(Object.keys(typed).some(isOpen) ? 'typed' : null)
  const onType = useCallback(
    ({ subscriptionId: id }: SheetRow, changes: Partial<TypedRow>) =>
      set((now) => ({
        ...now,
        typed: { ...now.typed, [id]: { ...NOTHING, ...now.typed[id], ...changes } },
      })),
    [],
  )
  const settle = useCallback(
    (id: string, done: Partial<TypedRow>) =>
      set((now) => ({
        ...now,
        marked: { ...now.marked, [id]: { ...NOTHING, ...now.marked[id], ...done } },
      })),
    [],
  )
  return { typed, onType, settle }
}
