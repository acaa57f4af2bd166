/*
 * Draws one sale of a scheduled medicine in a long or a short form. Both start from the same cells
 * and share the date, bill, patient and prescriber.
 */
import { tr, trf } from '../../../../../i18n/tr'
import { shortDate } from '../../../../../ui/dates'
import { dotted } from '../../../../../ui/dotted'
import { Line } from '../../../parts/Line'
import { there } from '../../parts/there'
import { registerCells } from '../../rules/registerCells'
import type { SaleRow } from '../../rules/registerRows'

interface SaleLineProps {
  row: SaleRow
  /** Of a return of one schedule, which needs only the sale, the patient and the doctor. */
  short?: boolean
}

/** One sale of a scheduled medicine. */
export function SaleLine({ row, short = false }: SaleLineProps) {
  // Named by position, so the order must stay that of registerCells.
  const [date, billNo, patient, address, doctor, regNo, drug, maker, schedule, batch, qty, unit] =
    registerCells(row, shortDate, tr)
  // The registration number is added in brackets behind the doctor, and is left out when no doctor
  // is there.
  const prescriber = there(doctor) && (there(regNo) ? `${doctor} (${regNo})` : doctor)
  const facts = [date, there(billNo), patient]
  return short ? (
    <Line title={`${drug} · ${qty}`} sub={dotted([...facts, prescriber])} />
  ) : (
    <Line
      title={`${drug} · ${schedule}`}
      sub={dotted([
        ...[...facts, there(address), prescriber, there(maker)],
        there(batch) && trf('Batch {0}', batch),
      ])}
      right={there(unit) ? `${qty} ${unit}` : qty}
    />
  )
}
