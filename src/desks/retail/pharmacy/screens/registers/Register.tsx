/*
 * Shows the scheduled medicines sold in a period, newest first, and below them the record of the
 * pharmacists. The chosen schedule narrows the sales and the export but not the pharmacists, which
 * is why a second load may run beside the first. The items are copied before they are reversed,
 * because reverse works in place and would otherwise turn the loaded list round at each render.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { useLoad } from '#/ui/page/useLoad'
import { Answer } from '#/desks/kit/Answer'
import { usePeriod } from '#/desks/kit/usePeriod'
import { exportScheduleRegister, getScheduleRegister } from '#/desks/retail/pharmacy/client'
import { Filters } from '#/desks/kit/Filters'
import { Lines } from '#/desks/kit/Lines'
import { saleLine } from '#/desks/retail/pharmacy/parts/saleLine'
import { ScheduleChips, scheduleWord } from '#/desks/retail/pharmacy/parts/ScheduleChips'
import { registerHeading } from '#/desks/retail/pharmacy/rules/registerCells'
import { DRUG_SCHEDULES, type DrugSchedule } from '#/desks/retail/pharmacy/rules/registerRows'
import { Pharmacists } from './Pharmacists'

/** Every scheduled medicine that was sold, as the drug inspector reads it. */
export function Register() {
  const { range, key, chosen, picker } = usePeriod()
  const [schedule, setSchedule] = useState<DrugSchedule>()
  // With no schedule chosen this answer covers all of them, and its byPharmacist then serves the
  // pharmacists as well.
  const load = useLoad(range && (() => getScheduleRegister(range, schedule)), [key, schedule])
  // The pharmacists answer for all schedules, whichever one is looked at.
  const isOne = schedule !== undefined
  // Runs when a single schedule is chosen, as the first answer is then too narrow. It depends on
  // isOne and not on the schedule, so going from one schedule to another does not fetch the same
  // totals again.
  const all = useLoad(range && isOne ? () => getScheduleRegister(range) : null, [key, isOne])
  // The heading is a text with a place in it, which trf fills with the second value.
  const [heading, filled] = registerHeading(schedule)
  return (
    <>
      <Filters
        chosen={[scheduleWord(schedule), chosen]}
        file={{
          name: 'schedule-register',
          disabled: !range,
          get: (format) => exportScheduleRegister(range ?? {}, format, schedule),
        }}
      >
        {picker}
        <ScheduleChips schedules={DRUG_SCHEDULES} value={schedule} onChange={setSchedule} />
      </Filters>
      <Answer
        load={load}
        offline={tr('This register needs the internet: the phone keeps no copy of it.')}
      >
        {({ items, byPharmacist }) => (
          <>
            <Lines
              title={trf(heading, filled)}
              none={tr('No scheduled medicine was sold in this period.')}
              // The book runs on from day to day; who looks here looks for what was sold just now.
              items={[...items].reverse()}
              lineOf={saleLine}
            />
            {!isOne && <Pharmacists rows={byPharmacist} />}
          </>
        )}
      </Answer>
      {isOne && <Answer load={all}>{(sold) => <Pharmacists rows={sold.byPharmacist} />}</Answer>}
    </>
  )
}
