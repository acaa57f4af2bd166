/*
 * Shows one test and lets the marks of its students be typed and saved together. The outer part
 * loads the sheet by id and hands both the sheet and its load state to the inner part, which owns
 * the form. Typed marks live in the form under the enrolment's id, while the loaded rows stay
 * untouched until a save. The answer to a save then replaces the loaded sheet.
 */
import { StyleSheet, View } from 'react-native'
import { Answer } from '#/desks/kit/Answer'
import { FormFoot } from '#/desks/kit/FormFoot'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Input } from '#/ui/doc/Input'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { type LoadState, useLoad } from '#/ui/page/useLoad'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { Words } from '#/ui/Words'
import { MARKS, type TypedMarks, typedOf } from '../../rules/classBoxes'
import type { TestRow, TestSheet as Sheet } from '../../rules/classDesk'
import { marksOk } from '../../rules/marks'
import { getTest, saveMarks } from '../client'
import { Hint } from '../../parts/Hint'

interface TestSheetProps {
  id: string
  onBack: () => void
}

/** The marks of one test. Ranks and the average come with the answer. */
export function TestSheet({ id, onBack }: TestSheetProps) {
  const load = useLoad(() => getTest(id), [id])
  return (
    <>
      <Btn kind="ghost" label={tr('← All tests')} onPress={onBack} />
      <View style={{ height: 10 }} />
      <Answer load={load}>{(sheet) => <Marks id={id} sheet={sheet} load={load} />}</Answer>
    </>
  )
}

interface MarksProps {
  id: string
  sheet: Sheet
  load: LoadState<Sheet>
}

/**
 * Needs the load state next to the sheet, because a save writes its answer back there.
 */
function Marks({ id, sheet, load }: MarksProps) {
  const { name, classBatch, testDate, maxMarks, average, highest, rows } = sheet
  const form = useDeskForm({
    sends: `PUT /member-desk/tests/${id}/marks`,
    fields: MARKS,
    isEntry: true,
    doing: tr('enter marks'),
    send: ({ marks }, keyed) => saveMarks(id, marks, keyed),
    tell: () => name,
    // The saved answer must have the shape of a whole sheet, since it takes the place of the
    // loaded one. Heading, ranks and rows are then drawn from it with no second request from here.
    onSaved: (saved) => load.setData(saved),
  })
  // A student with nothing in the form yet shows what typedOf makes of the loaded row. Typing 42
  // for one student stores an entry under that enrolment's id, and the spread keeps the entries
  // typed before for others.
  const typed = form.of('marks')
  return (
    <>
      <Card gap={4}>
        <Body strong>{dotted([name, classBatch])}</Body>
        <Words tone="quiet">
          {dotted([
            trf('{0} · out of {1}', fmtDay(testDate), maxMarks),
            average !== null && trf('Class average {0}, highest {1}', average, highest ?? 0),
          ])}
        </Words>
      </Card>
      {rows.length === 0 && <Hint>{tr('Nobody is enrolled for this day.')}</Hint>}
      {rows.map((row) => (
        <Student
          key={row.enrolmentId}
          row={row}
          value={typed.value[row.enrolmentId] ?? typedOf(row)}
          onChange={(next) => typed.onChange({ ...typed.value, [row.enrolmentId]: next })}
        />
      ))}
      {rows.length > 0 && <FormFoot form={form} label={tr('Save marks')} />}
    </>
  )
}

interface StudentProps {
  row: TestRow
  value: TypedMarks
  onChange: (next: TypedMarks) => void
}

/**
 * Holds no state: each change hands up text and absence together, so neither wipes the other. With
 * 42 typed, switching to absent locks the field but keeps the 42, and switching back makes it
 * editable again. The warning here only informs.
 */
const Student = ({ row: { name, rank }, value: { text, absent }, onChange }: StudentProps) => (
  <Card gap={4}>
    <View style={styles.head}>
      <Body strong style={styles.name}>
        {name || '—'}
      </Body>
      <Body>{rank === null ? '—' : `#${rank}`}</Body>
    </View>
    <Input
      placeholder={trf('Marks of {0}', name)}
      keyboardType="decimal-pad"
      editable={!absent}
      value={text}
      onChangeText={(next) => onChange({ text: next, absent })}
    />
    {!marksOk(text) && <Words tone="danger">{tr('Numbers only')}</Words>}
    <ToggleLine value={absent} onChange={(next) => onChange({ text, absent: next })}>
      <Body>{trf('{0} was absent', name)}</Body>
    </ToggleLine>
  </Card>
)

/**
 * The name takes the space that is left and may shrink below its content, so a long one does not
 * push the rank out of the row.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', gap: 8 },
  name: { flex: 1, minWidth: 0 },
})
