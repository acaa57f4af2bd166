import { useFirst } from '#/books/reports/parts/useFirst'
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import type { FarmerKhataEntry } from '#/desks/mandi/types/pattis'
import { Below } from '#/desks/mandi/parts/Below'
import { Line } from '#/desks/mandi/parts/Line'
import { farmerEntryText } from '#/desks/mandi/rules/farmerEntry'

const signed = (paise: number): string => `${paise < 0 ? '− ' : ''}${formatPaise(Math.abs(paise))}`

export function FarmerKhata({ entries }: { entries: readonly FarmerKhataEntry[] }) {
  const { first, more } = useFirst(entries)
  return (
    <>
      <Section>{tr('His khata')}</Section>
      {first.map(({ kind, date, ref, amountPaise, balancePaise }, at) => (
        <Line
          key={at}
          title={farmerEntryText(kind, tr)}
          sub={dotted([fmtDay(date), ref])}
          right={signed(amountPaise)}
          tag={{ label: signed(balancePaise), tone: balancePaise < 0 ? 'bad' : 'done' }}
        />
      ))}
      {more}
      <Below>{tr('Plus means you owe him; minus means he owes you.')}</Below>
    </>
  )
}
