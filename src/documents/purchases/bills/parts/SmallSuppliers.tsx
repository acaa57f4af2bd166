import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import {
  msmeHead,
  msmeNote,
  msmeRowLine,
  type MsmeDueRow,
} from '#/settings/business/rules/smallSuppliers'
import { Note } from '#/ui/doc/Note'

const SHOWN = 5

/** Bills that the law wants paid soon. */
export function SmallSuppliers({ rows }: { rows: readonly MsmeDueRow[] }) {
  if (rows.length === 0) return null
  return (
    <Note>
      {[
        tr('Payments to small suppliers'),
        msmeHead(rows.length, trf),
        ...rows.slice(0, SHOWN).map((row) => `• ${msmeRowLine(row, formatPaise, trf)}`),
        msmeNote(tr),
      ].join('\n')}
    </Note>
  )
}
