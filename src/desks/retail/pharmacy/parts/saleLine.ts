import { tr, trf } from '#/i18n/tr'
import { shortDate } from '#/ui/dates'
import { dotted } from '#/ui/dotted'
import type { LineProps } from '#/desks/kit/Line'
import { registerCells } from '../rules/registerCells'
import type { SaleRow } from '../rules/registerRows'
import { there } from './there'

/** One sale of a scheduled medicine, with all that the register asks. */
export function saleLine(row: SaleRow): LineProps {
  const cells = registerCells(row, shortDate, tr)
  const [, , , address, , , drug, maker, schedule, batch, quantity, unit] = cells
  return {
    title: `${drug} · ${schedule}`,
    sub: dotted([
      saleOf(cells),
      there(address),
      prescriberOf(cells),
      there(maker),
      there(batch) && trf('Batch {0}', batch),
    ]),
    right: there(unit) ? `${quantity} ${unit}` : quantity,
  }
}

/** The same among the sales of one schedule: who got how much, and who wrote it. */
export function shortSaleLine(row: SaleRow): LineProps {
  const cells = registerCells(row, shortDate, tr)
  return {
    title: `${row.drug} · ${row.quantity}`,
    sub: dotted([saleOf(cells), prescriberOf(cells)]),
  }
}

type Cells = ReturnType<typeof registerCells>

const saleOf = ([date, billNo, patient]: Cells): string => dotted([date, there(billNo), patient])

function prescriberOf([, , , , doctor, regNo]: Cells): string | false {
  return there(doctor) && (there(regNo) ? `${doctor} (${regNo})` : doctor)
}
