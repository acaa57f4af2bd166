import { dayPlus } from '#/billing/lawDays'
import { useCallback, useEffect, useRef, useState } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { wait } from '#/platform/wait'
import { useToday } from '#/ui/useToday'
import { deliverySheet } from '../../client'
import { keepLists, listsFile } from '../../listsFile'
import { marksFile, pushDeliveryMarks } from '../../marksFile'
import { emptyLists, keepSheet, sheetFor } from '../../rules/deliveryLists'
import {
  type DeliveryMark,
  forgetRefused,
  pendingFor,
  queueMark,
  type RefusedMark,
  refusedFor,
} from '../../rules/deliveryMarks'
import type { DeliverySheet, SheetRow } from '../../types/round'
import { useDeliveryShop, useKeptFile } from '../useKept'

/** Rows that say the same are the same, and so is a list of them: only what has changed is drawn again. */
function asBefore(rows: readonly SheetRow[], before: readonly SheetRow[] = []) {
  const known = new Map(before.map((row) => [row.subscriptionId, row]))
  const next = rows.map((row) => {
    const old = known.get(row.subscriptionId)
    return old && JSON.stringify(old) === JSON.stringify(row) ? old : row
  })
  const isSame = next.length === before.length && next.every((row, at) => row === before[at])
  return isSame ? before : next
}

const withKnownRows = (fresh: DeliverySheet, before: DeliverySheet | undefined): DeliverySheet => ({
  ...fresh,
  items: asBefore(fresh.items, before?.items),
  tomorrow: {
    ...fresh.tomorrow,
    items: asBefore(fresh.tomorrow.items, before?.tomorrow.items),
  },
})

/** Where there is no signal, the round goes on for so many days after today. */
const DAYS_AHEAD = 3

/**
 * Reads today's and tomorrow's sheet of all routes, and those of the days after once a day: one that fails takes
 * the others nowhere.
 */
async function readSheets(shop: string, today: string): Promise<unknown> {
  const before = await listsFile.load().catch(emptyLists)
  const isOld = (day: string) => indiaDay(sheetFor(before, shop, day)?.at ?? 0) !== today
  const days = Array.from({ length: DAYS_AHEAD + 1 }, (_, ahead) => dayPlus(today, ahead)).filter(
    (day, ahead) => ahead < 2 || isOld(day),
  )
  const answers = await Promise.allSettled(days.map((day) => deliverySheet(day)))
  const at = Date.now()
  await keepLists((store) =>
    answers.reduce((lists, answer, index) => {
      const day = days[index]
      if (answer.status === 'rejected' || day === undefined) return lists
      const data = withKnownRows(answer.value, sheetFor(lists, shop, day)?.data)
      return keepSheet(lists, shop, day, { at, data })
    }, store),
  )
  return answers.slice(0, 2).find((answer) => answer.status === 'rejected')?.reason
}

/** Between two doors. */
const QUIET_MS = 2000

/** Sends what was marked and reads the sheets again, as often as something was marked meanwhile. */
function useRefresh(shop: string | null | undefined, today: string) {
  const [error, setError] = useState<unknown>()
  const [isReading, setReading] = useState(false)
  const running = useRef(false)
  const isOwed = useRef(false)
  const wasMarked = useRef(false)
  const refresh = useCallback(
    async (isMark = false) => {
      wasMarked.current = isMark
      if (!shop) return
      isOwed.current = true
      if (running.current) return
      running.current = true
      setReading(true)
      while (isOwed.current) {
        isOwed.current = false
        // What could not be sent waits, and says so.
        await pushDeliveryMarks().catch(() => undefined)
        // Nobody needs a sheet that the next tap makes old.
        if (wasMarked.current) await wait(QUIET_MS)
        if (!isOwed.current) setError(await readSheets(shop, today))
      }
      running.current = false
      setReading(false)
    },
    [shop, today],
  )
  return { error, isReading, refresh }
}

const NONE: readonly never[] = []

/** The round of today and of tomorrow, with what was marked on this phone. */
export function useSheet(online: boolean, isTomorrow: boolean) {
  const shop = useDeliveryShop()
  const today = indiaDay(useToday())
  const days = [today, dayPlus(today, 1)] as const
  const day = isTomorrow ? days[1] : days[0]
  const lists = useKeptFile(listsFile)
  const marks = useKeptFile(marksFile)
  const { error, isReading, refresh } = useRefresh(shop, today)

  useEffect(() => {
    if (online) void refresh()
  }, [online, refresh])

  const queue = useCallback(
    (some: readonly DeliveryMark[]) => {
      if (!shop || some.length === 0) return
      void marksFile.change((store) =>
        some.reduce((changed, mark) => queueMark(changed, shop, mark), store),
      )
      if (online) void refresh(true)
    },
    [shop, online, refresh],
  )
  return {
    shop,
    day,
    nextDay: days[1],
    kept: shop && lists.store ? sheetFor(lists.store, shop, day) : null,
    /** The files were looked at. */
    isReady: lists.store !== undefined,
    pending: shop && marks.store ? pendingFor(marks.store, shop) : NONE,
    /** Those of them that a restart would leave. */
    saved: shop && marks.saved ? pendingFor(marks.saved, shop) : NONE,
    refused: shop && marks.store ? refusedFor(marks.store, shop) : NONE,
    isUnkept: marks.isUnkept,
    isDamaged: marks.isDamaged,
    error,
    isReading,
    refresh,
    queue,
    forget: (one: RefusedMark) =>
      void (shop && marksFile.change((store) => forgetRefused(store, shop, one))),
  }
}

export type SheetState = ReturnType<typeof useSheet>
