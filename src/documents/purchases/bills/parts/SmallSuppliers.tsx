/*
 * Shows a single link with the count of due bills, which opens and closes a note about them.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import {
  msmeHead,
  msmeNote,
  msmeRowLine,
  type MsmeDueRow,
} from '#/settings/business/rules/smallSuppliers'
import { Note } from '#/ui/doc/Note'
import { Link } from '#/ui/Link'

/**
 * Caps the rows in the note, not the counts: with 8 bills the link says 8 and the note lists the
 * first 5.
 */
const SHOWN = 5

/** Bills that the law wants paid soon: one line, for the bills themselves are what people come for. */
export function SmallSuppliers({ rows }: { rows: readonly MsmeDueRow[] }) {
  const [isOpen, setOpen] = useState(false)
  // Stands after useState because React needs the same hooks on each render, also when there are
  // no rows.
  if (rows.length === 0) return null
  return (
    <View style={{ marginBottom: 8 }}>
      <Link
        label={`${tr('Payments to small suppliers')} (${rows.length}) ›`}
        onPress={() => setOpen(!isOpen)}
      />
      {isOpen && (
        <Note whole>
          {[
            msmeHead(rows.length, trf),
            ...rows.slice(0, SHOWN).map((row) => `• ${msmeRowLine(row, formatPaise, trf)}`),
            msmeNote(tr),
          ].join('\n')}
        </Note>
      )}
    </View>
  )
}
