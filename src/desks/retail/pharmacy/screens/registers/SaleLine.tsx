import { tr, trf } from '../../../../../i18n/tr'
import { shortDate } from '../../../../../ui/dates'
import { dotted } from '../../../../../ui/dotted'
import { DASH, registerCells } from '../../rules/registerCells'
import type { SaleRow } from '../../rules/registerRows'
import { Line } from '../../../parts/Line'

interface SaleLineProps {
  row: SaleRow
  /** Where the heading says it: the H1 return leaves out the address, the maker and the batch. */
  short?: boolean
}

const there = (cell: string): string | false => cell !== DASH && cell

/** One sale of a scheduled medicine. */
export function SaleLine({ row, short = false }: SaleLineProps) {
  const [date, billNo, patient, address, doctor, regNo, drug, maker, schedule, batch, qty, unit] =
    registerCells(row, shortDate, tr)
  const prescriber = doctor !== DASH && (regNo === DASH ? doctor : `${doctor} (${regNo})`)
  const facts = [date, there(billNo), patient]
  return short ? (
    <Line title={`${drug} · ${qty}`} sub={dotted([...facts, prescriber])} />
  ) : (
    <Line
      title={`${drug} · ${schedule}`}
      sub={dotted([
        ...facts,
        there(address),
        prescriber,
        there(maker),
        batch !== DASH && trf('Batch {0}', batch),
      ])}
      right={unit === DASH ? qty : `${qty} ${unit}`}
    />
  )
}
