import { useCallback, useEffect, useRef, useState } from 'react'
import { welcomePending } from '#/auth/setup/firstRun'
import { indiaDay } from '#/billing/indiaDay'
import { tr } from '#/i18n/tr'
import { isFinalRefusal } from '#/net/refusals'
import { signedInShop } from '#/net/session'
import { onUse } from '#/platform/lastUse'
import { canDo } from '#/settings/team/rules/canDo'
import { database } from '#/store/database'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { useTemplate } from '#/trade/useTemplate'
import { getCashDay, setCashOpening } from '#/books/banking/client'
import {
  openingToPaise,
  type OpenState,
  readOpenState,
  shouldAskOpening,
  withCount,
  withoutCount,
} from '#/books/reports/rules/openingCash'

const KEY = 'kirana_cash_open_v1'

/** Changes the record as it stands: what began earlier may end later. */
const changeKept = (step: (now: OpenState) => OpenState): Promise<OpenState> =>
  database.write(async (block) => {
    const next = step(readOpenState(await block.kv.get(KEY)))
    await block.kv.set(KEY, JSON.stringify(next))
    return next
  })

async function sendPending(): Promise<void> {
  const { pending } = readOpenState(await database.kv.get(KEY))
  for (const { day, paise } of pending) {
    try {
      await setCashOpening({ countedPaise: paise, day })
    } catch {
      // It stays for the next time, and does not keep the others.
      continue
    }
    await changeKept((now) => withoutCount(now, { day, paise }))
  }
}

/** Another phone may have counted the drawer already. */
async function isCountedElsewhere(today: string): Promise<boolean> {
  const shop = await signedInShop()
  const { counted } = await getCashDay()
  return counted?.day === today && shop === (await signedInShop())
}

/** Today for a shop that was made just now: its owner is being shown around, and the drawer can wait. */
const dayIfNew = async (): Promise<string> => ((await welcomePending()) ? indiaDay() : '')

/** The record after all that can be known without asking anybody. */
async function settle(today: string, online: boolean, isNewShop: boolean): Promise<OpenState> {
  if (isNewShop) return changeKept((now) => ({ ...now, skippedDay: today }))
  const kept = readOpenState(await database.kv.get(KEY))
  if (!online) return kept
  await sendPending()
  if (kept.countedDay === today) return kept
  const isCounted = await isCountedElsewhere(today).catch(() => false)
  return changeKept((now) => (isCounted ? { ...now, countedDay: today } : now))
}

/** The question for the cash in a grocer's drawer, once a day. */
export function useOpeningCash(today: string, online: boolean) {
  const boxes = useMyBoxes()
  const allowed = useTemplate().key === 'kirana' && canDo(boxes, 'billing.write')
  const [state, setState] = useState<OpenState>()
  const [isSaving, setSaving] = useState(false)
  const [problem, setProblem] = useState('')
  const isBusy = useRef(false)
  const [madeOn] = useState(dayIfNew)
  const hasBegunWork = useRef(false)
  useEffect(() => onUse(() => void (hasBegunWork.current = true)), [])

  useEffect(() => {
    if (!allowed) return undefined
    let isCurrent = true
    const run = async () => settle(today, online, (await madeOn) === today)
    run().then(
      (kept) => {
        // Nobody is interrupted: the question then waits until the page is shown again.
        if (isCurrent) setState((now) => (now || !hasBegunWork.current ? kept : now))
      },
      (error: unknown) => console.error('The opening cash could not be read', error),
    )
    return () => {
      isCurrent = false
    }
  }, [allowed, today, online, madeOn])

  const skip = useCallback(() => {
    if (isBusy.current) return
    void changeKept((now) => ({ ...now, skippedDay: today })).then(setState)
  }, [today])

  async function save(text: string): Promise<void> {
    if (isBusy.current) return
    const paise = openingToPaise(text)
    if (paise === null) {
      setProblem(
        tr('Type the cash in rupees, like 2500 or 2500.50. Type 0 if the drawer is empty.'),
      )
      return
    }
    isBusy.current = true
    setSaving(true)
    setProblem('')
    try {
      const isSent = await setCashOpening({ countedPaise: paise, day: today }).then(
        () => true,
        (error: unknown) => {
          if (isFinalRefusal(error)) throw error
          return false
        },
      )
      const counted = (now: OpenState) => ({ ...now, countedDay: today })
      setState(
        await changeKept((now) => counted(isSent ? now : withCount(now, { day: today, paise }))),
      )
    } catch (error) {
      setProblem(error instanceof Error ? error.message : String(error))
    } finally {
      isBusy.current = false
      setSaving(false)
    }
  }

  const asks = state !== undefined && shouldAskOpening(state, today, allowed)
  return { asks, isSaving, problem, save, skip }
}
