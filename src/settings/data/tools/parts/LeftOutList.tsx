/*
 * Lists refused rows with their reasons, at most 30 on screen, and shares the whole list as a CSV
 * file. The file is built from all rows, not from the shown slice, and a share that did not work
 * sets the state behind the error note.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { ErrorNote } from '#/ui/form/ErrorNote'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Card } from '#/ui/page/Card'
import { type LeftOut, leftOutTable } from '../rules/leftOut'
import { shareList } from '../shareList'

const MOST_SHOWN = 30

interface LeftOutListProps {
  rows: readonly LeftOut[]
  /** The headings of the file. */
  columns: readonly string[]
  intro: string
}

/** Rows that cannot come in, each with its reason, to mend in the file. */
export function LeftOutList({ rows, columns, intro }: LeftOutListProps) {
  const [failed, setFailed] = useState(false)
  // Zero or less when every row fits, and then the line about the rest is left out; 42 rows give
  // 12.
  const more = rows.length - MOST_SHOWN
  // The result is stored either way, so a later try that works clears the note.
  const save = async () =>
    setFailed(!(await shareList(leftOutTable(rows, columns), 'rows-with-a-problem.csv')))
  return (
    <Card>
      <Body strong>{intro}</Body>
      {rows.slice(0, MOST_SHOWN).map(({ row, name, error }, at) => (
        <Body key={`${row} ${at}`} style={{ marginTop: 4 }}>
          {[row > 0 && trf('Row {0}:', row), name && `${name} ·`, error].filter(Boolean).join(' ')}
        </Body>
      ))}
      {more > 0 && (
        <Body style={{ marginTop: 4 }}>
          {trf('…and {0} more. Download the list to see them all.', more)}
        </Body>
      )}
      <Btn ghost label={tr('Download this list')} onPress={() => void save()} />
      <View style={{ marginTop: failed ? 8 : 0 }}>
        <ErrorNote message={failed ? tr('Could not save that list.') : null} />
      </View>
    </Card>
  )
}
