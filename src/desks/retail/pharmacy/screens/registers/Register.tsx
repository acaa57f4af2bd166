import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { useLoad } from '#/ui/page/useLoad'
import { Loaded } from '#/desks/retail/parts/Loaded'
import { usePeriod } from '#/desks/retail/parts/usePeriod'
import { exportScheduleRegister, getScheduleRegister } from '#/desks/retail/pharmacy/client'
import { Exports } from '#/desks/retail/pharmacy/parts/Exports'
import { RegisterCard } from '#/desks/retail/pharmacy/parts/RegisterCard'
import { saleLine } from '#/desks/retail/pharmacy/parts/saleLine'
import { ScheduleChips } from '#/desks/retail/pharmacy/parts/ScheduleChips'
import { registerHeading } from '#/desks/retail/pharmacy/rules/registerCells'
import { DRUG_SCHEDULES, type DrugSchedule } from '#/desks/retail/pharmacy/rules/registerRows'
import { Pharmacists } from './Pharmacists'

/** Every scheduled medicine that was sold, as the drug inspector reads it. */
export function Register() {
  const { range, key, picker } = usePeriod()
  const [schedule, setSchedule] = useState<DrugSchedule>()
  const load = useLoad(range && (() => getScheduleRegister(range, schedule)), [key, schedule])
  // The pharmacists answer for all schedules, whichever one is looked at.
  const isOne = schedule !== undefined
  const all = useLoad(range && isOne ? () => getScheduleRegister(range) : null, [key, isOne])
  const [heading, filled] = registerHeading(schedule)
  return (
    <>
      {picker}
      <ScheduleChips schedules={DRUG_SCHEDULES} value={schedule} onChange={setSchedule} />
      <Exports
        name="schedule-register"
        disabled={!range}
        get={(format) => exportScheduleRegister(range ?? {}, format, schedule)}
      />
      <Loaded load={load}>
        {({ items, byPharmacist }) => (
          <>
            <RegisterCard
              title={trf(heading, filled)}
              none={tr('No scheduled medicine was sold in this period.')}
              // The book runs on from day to day; who looks here looks for what was sold just now.
              rows={[...items].reverse()}
              lineOf={saleLine}
            />
            {!isOne && <Pharmacists rows={byPharmacist} />}
          </>
        )}
      </Loaded>
      {isOne && <Loaded load={all}>{(sold) => <Pharmacists rows={sold.byPharmacist} />}</Loaded>}
    </>
  )
}
