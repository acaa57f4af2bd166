/*
 * Lays the times a user is choosing over the schedule loaded from the server, and gives a screen
 * the values to show with the calls to change and save them. The choice comes first, then the
 * loaded schedule, then the first times. A successful save puts the server's answer in place of
 * the loaded schedule and drops the choice.
 */
import { useState } from 'react'
import { tr } from '#/i18n/tr'
import { isLost } from '#/net/refusals'
import { errorText } from '#/ui/form/failures'
import { useBooking } from '#/ui/page/useBooking'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { whyNotLoaded } from '#/settings/team/whyNotLoaded'
import { type BackupSchedule, getBackupSchedule, saveBackupSchedule } from './client'
import { FIRST_TIMES, scheduleBody, type ScheduleTimes } from './rules/schedule'

const notLoaded = (error: unknown): string =>
  isLost(error) ? whyNotLoaded(error) : errorText(error, tr('Could not load the schedule'))

/** The shop's schedule, and what is being chosen for it: a blink of the connection takes nothing away. */
export function useSchedule(notSaved: string) {
  const load = useLoadOnline(getBackupSchedule, [])
  const [chosen, setChosen] = useState<ScheduleTimes | null>(null)
  const { busy, problem, book } = useBooking({ why: (error) => errorText(error, notSaved) })
  const schedule = load.data
  const times: ScheduleTimes = chosen ?? schedule ?? FIRST_TIMES

  return {
    schedule,
    times,
    busy,
    book,
    online: load.online,
    problem: problem || (load.error ? notLoaded(load.error) : ''),
    isChanged: chosen !== null,
    mayEdit: Boolean(schedule?.canEdit) && load.online,
    // Builds on the times now shown, so the first change also holds the other fields still: a
    // later load does not move them.
    change: (changes: Partial<ScheduleTimes>) => setChosen({ ...times, ...changes }),
    take: (saved: BackupSchedule) => load.setData(saved),
    save: async () => {
      const saved = await book(() => saveBackupSchedule(scheduleBody(times)))
      // Without a result the choice stays, and the user can save again without choosing anew.
      if (!saved) return
      load.setData(saved)
      setChosen(null)
    },
  }
}
