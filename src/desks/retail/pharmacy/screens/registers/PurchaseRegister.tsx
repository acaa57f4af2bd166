/*
 * Shows the purchases of H1, X and NDPS medicines in a chosen period, for one schedule or for all
 * three. The period and the schedule chip feed both the load and the export, so the file holds the
 * same choice as the screen. Loaded rows become lines through lineOf, which reads the cells made
 * by purchaseRegCells.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { shortDate } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import type { LineProps } from '#/desks/kit/Line'
import { Answer } from '#/desks/kit/Answer'
import { usePeriod } from '#/desks/kit/usePeriod'
import { exportPurchaseRegister, getPurchaseRegister } from '#/desks/retail/pharmacy/client'
import { Filters } from '#/desks/kit/Filters'
import { Lines } from '#/desks/kit/Lines'
import { ScheduleChips, scheduleWord } from '#/desks/retail/pharmacy/parts/ScheduleChips'
import { there } from '#/desks/retail/pharmacy/parts/there'
import { purchaseRegCells } from '#/desks/retail/pharmacy/rules/registerCells'
import type { PurchaseRow } from '#/desks/retail/pharmacy/rules/registerRows'

/**
 * Gives the chips their choices and the state below its type, so a schedule added here reaches
 * both.
 */
const ON_RECORD = ['H1', 'X', 'NDPS'] as const

/** From whom the strictly controlled medicines came. */
export function PurchaseRegister() {
  const { range, key, chosen, picker } = usePeriod()
  // Starts undefined, which means that no single schedule is asked for.
  const [schedule, setSchedule] = useState<(typeof ON_RECORD)[number]>()
  // The schedule stands beside the key because either one changes the request; left out, a tap on
  // a chip would keep the old rows on view.
  const load = useLoad(range && (() => getPurchaseRegister(range, schedule)), [key, schedule])
  return (
    <>
      <Filters
        chosen={[scheduleWord(schedule), chosen]}
        file={{
          name: 'purchase-register',
          disabled: !range,
          get: (format) => exportPurchaseRegister(range ?? {}, format, schedule),
        }}
      >
        {picker}
        <ScheduleChips schedules={ON_RECORD} value={schedule} onChange={setSchedule} />
      </Filters>
      <Answer load={load}>
        {({ items }) => (
          <Lines
            title={tr('Schedule H1 / X / NDPS purchase register')}
            none={tr('No H1, X or NDPS medicine came in during this period.')}
            items={items}
            lineOf={lineOf}
          />
        )}
      </Answer>
    </>
  )
}

function lineOf(row: PurchaseRow): LineProps {
  // Read by position, with the sixth cell skipped. The order has to stay that of purchaseRegCells,
  // or a batch could appear as an expiry.
  const [date, distributor, licence, billNo, medicine, , schedule, batch, expiry, quantity, free] =
    purchaseRegCells(row, shortDate)
  // The free quantity is written apart from the bought one: 10 bought and 2 free read as 10 + 2,
  // and an empty free cell leaves just 10.
  return {
    title: `${medicine} · ${schedule}`,
    sub: dotted([
      date,
      distributor,
      there(licence),
      there(billNo),
      there(batch) && trf('Batch {0}', batch),
      there(expiry),
    ]),
    right: free ? `${quantity} + ${free}` : quantity,
  }
}
