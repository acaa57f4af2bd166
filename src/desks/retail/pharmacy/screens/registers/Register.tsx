import { useState } from 'react'
import { usePeriod } from '../../../../../books/reports/parts/usePeriod'
import { tr, trf } from '../../../../../i18n/tr'
import { Body } from '../../../../../ui/page/Body'
import { Card } from '../../../../../ui/page/Card'
import { useLoad } from '../../../../../ui/page/useLoad'
import { Loaded } from '../../../parts/Loaded'
import { exportScheduleRegister, getScheduleRegister } from '../../client'
import { Exports } from '../../parts/Exports'
import { ScheduleChips } from '../../parts/ScheduleChips'
import { registerHeading } from '../../rules/registerCells'
import { DRUG_SCHEDULES, type DrugSchedule } from '../../rules/registerRows'
import { SaleLine } from './SaleLine'

/** Every scheduled medicine that was sold, as the drug inspector reads it. */
export function Register() {
  const { range, key, picker } = usePeriod()
  const [schedule, setSchedule] = useState<DrugSchedule>()
  const load = useLoad(range && (() => getScheduleRegister(range, schedule)), [key, schedule])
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
        {({ items }) => (
          <Card>
            <Body strong>{trf(heading, filled)}</Body>
            {items.length === 0 && (
              <Body dim>{tr('No scheduled medicine was sold in this period.')}</Body>
            )}
            {items.map((row, at) => (
              <SaleLine key={at} row={row} />
            ))}
          </Card>
        )}
      </Loaded>
    </>
  )
}
