import { dayPlus } from '#/billing/lawDays'
import { useCallback, useEffect, useRef, useState } from 'react'
import { indiaDay } from '#/billing/indiaDay'
import { useNews } from '#/desks/kit/news'
import { wait } from '#/platform/wait'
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

/** The days that can be looked at: an earlier one may still be marked, or it would be on no bill. */
export type SheetDay = 'earlier' | 'yesterday' | 'today' | 'tomorrow'

/** From yesterday, which may still be marked, to those on which the round goes on without a signal. */
const DAYS_KEPT = [-1, 0, 1, 2, 3]

/**
 * Reads the sheets of today, tomorrow and the day that is shown, of all routes, and the others once a day: one that
 * fails takes the others nowhere.
 */
async function readSheets(shop: string, today: string, shown: string): Promise<unknown> {
  const before = await listsFile.load().catch(emptyLists)
  const isOld = (day: string) => indiaDay(sheetFor(before, shop, day)?.at ?? 0) !== today
  const needed = [today, dayPlus(today, 1), shown]
  const known = DAYS_KEPT.map((away) => dayPlus(today, away))
  const days = [...new Set([...known, shown])].filter((day) => needed.includes(day) || isOld(day))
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
  const failed = answers.find(
    (answer, index): answer is PromiseRejectedResult =>
      answer.status === 'rejected' && needed.includes(days[index] ?? ''),
  )
  return failed?.reason
}

/** Between two doors. */
const QUIET_MS = 2000

/** Sends what was marked and reads the sheets again, as often as something was marked meanwhile. */
function useRefresh(shop: string | null | undefined, today: string, day: string) {
  const [error, setError] = useState<unknown>()
  const [isReading, setReading] = useState(false)
  const running = useRef(false)
  const isOwed = useRef(false)
  const wasMarked = useRef(false)
  const shown = useRef(day)
  const refresh = useCallback(
    async (isMark = false) => {
      wasMarked.current = isMark
      shown.current = day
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
        if (!isOwed.current) setError(await readSheets(shop, today, shown.current))
      }
      running.current = false
      setReading(false)
    },
    [shop, today, day],
  )
  return { error, isReading, refresh }
}

const NONE: readonly never[] = []

/** The round of a day, with what was marked on this phone. */
export function useSheet(online: boolean, today: string, day: string) {
  const shop = useDeliveryShop()
  const lists = useKeptFile(listsFile)
  const marks = useKeptFile(marksFile)
  const { error, isReading, refresh } = useRefresh(shop, today, day)

  useEffect(() => {
    if (online) void refresh()
  }, [online, refresh])
  // Somebody who was just added is on the round of today.
  useNews(useCallback(() => void (online && refresh()), [online, refresh]))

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
