import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { NetworkError, TimeoutError } from '#/net/errors'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { whyNotLoaded } from '#/settings/team/whyNotLoaded'
import { notDone } from '../notDone'
import { type BackupSchedule, getBackupSchedule, saveBackupSchedule } from './client'
import { FIRST_TIMES, scheduleBody, type ScheduleTimes } from './rules/schedule'

const isLost = (error: unknown): boolean =>
  error instanceof NetworkError || error instanceof TimeoutError

const messageOf = (error: unknown, usual: string): string =>
  isLost(error) ? notDone(error) : (error instanceof Error && error.message) || usual

const notLoaded = (error: unknown): string =>
  isLost(error) ? whyNotLoaded(error) : messageOf(error, tr('Could not load the schedule'))

/** The shop's schedule, and what is being chosen for it: a blink of the connection takes nothing away. */
export function useSchedule(notSaved: string) {
  const load = useLoadOnline(getBackupSchedule, [])
  const [chosen, setChosen] = useState<ScheduleTimes | null>(null)
  const [busy, setBusy] = useState(false)
  const [problem, setProblem] = useState('')
  const schedule = load.data
  const times: ScheduleTimes = chosen ?? schedule ?? FIRST_TIMES

  async function run(usual: string, work: () => Promise<void>): Promise<void> {
    setBusy(true)
    setProblem('')
    try {
      await work()
    } catch (error) {
      setProblem(messageOf(error, usual))
    } finally {
      setBusy(false)
    }
  }

  return {
    schedule,
    times,
    busy,
    run,
    online: load.online,
    problem: problem || (load.error ? notLoaded(load.error) : ''),
    setProblem,
    isChanged: chosen !== null,
    mayEdit: Boolean(schedule?.canEdit) && load.online,
    change: (changes: Partial<ScheduleTimes>) => setChosen({ ...times, ...changes }),
    take: (saved: BackupSchedule) => load.setData(saved),
    save: () =>
      run(notSaved, async () => {
        load.setData(await saveBackupSchedule(scheduleBody(times)))
        setChosen(null)
      }),
  }
}
