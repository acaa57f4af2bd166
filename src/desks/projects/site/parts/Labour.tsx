/*
 * Runs the labour side of a project: the muster of one week at a time, the list of workers, and
 * the wage sheets made from those weeks. A chosen day decides the week, and the week decides what
 * is loaded and what MusterWeek edits. Moving to another week first asks the place that the week's
 * forms sit in, so typed marks are not dropped silently. An opened wage sheet takes over the whole
 * view until it is left.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { todayIso } from '#/billing/calendarDay'
import { paiseOrDash } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { FormSheet } from '#/desks/kit/FormSheet'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { Here, usePlace } from '#/ui/page/leaving'
import { Note } from '#/ui/doc/Note'
import { useLoad } from '#/ui/page/useLoad'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import { labourWorkers, listWageSheets, projectMuster } from '../../client'
import { useOverList } from '#/desks/kit/useOverList'
import { Titled } from '../../parts/Titled'
import { addDays, mondayOf } from '../../rules/wages'
import type { ContractProject } from '../../types/project'
import { siteTag } from '../rules/siteTag'
import { MusterWeek } from './MusterWeek'
import { WageSheetView } from './WageSheetView'
import { Workers } from './Workers'

/** Who worked on the site, and what they get for it. */
export function Labour({ project }: { project: ContractProject }) {
  const { open, show, leave, around } = useOverList<string>(`wages ${project.id}`)
  // The sheet is drawn instead of the muster and the list, so both unmount. On the way back the
  // list loads again, and the muster starts at today's week, whichever week was shown before.
  if (open) return around(<WageSheetView id={open} onBack={leave} />, true)
  return (
    <>
      <Note>
        {tr(
          "Mark who worked each day (A absent, H half day, P full day, with overtime hours). Then make the week's wage sheet: paying it books the wages as a cost of this project.",
        )}
      </Note>
      <Muster project={project} />
      <WageSheets id={project.id} onOpen={show} />
    </>
  )
}

interface WageSheetsProps {
  id: string
  onOpen: (sheetId: string) => void
}

/** Read anew when a sheet is closed. */
function WageSheets({ id, onOpen }: WageSheetsProps) {
  const sheets = useLoad(() => listWageSheets(id), [id])
  return (
    <>
      <Section>{tr('Wage sheets')}</Section>
      <Answer costs load={sheets} rows={2}>
        {({ items }) =>
          items.length === 0 ? (
            <Note>{tr('No wage sheets yet.')}</Note>
          ) : (
            items.map((sheet) => (
              <Card key={sheet.id} gap={4} onPress={() => onOpen(sheet.id)}>
                <Titled title={weekText(sheet.weekFrom)} tag={siteTag(sheet.status)} />
                <KV label={tr('Workers')} value={String(sheet.workers)} />
                <KV strong label={tr('Net wages')} value={paiseOrDash(sheet.netPaise)} />
              </Card>
            ))
          )
        }
      </Answer>
    </>
  )
}

/**
 * Monday plus 6 days. addDays gives null for a day the calendar does not have; the Monday itself
 * then stands in, so that callers have a string in either case.
 */
const sundayOf = (monday: string): string => addDays(monday, 6) ?? monday

const weekText = (monday: string): string => `${fmtDay(monday)} – ${fmtDay(sundayOf(monday))}`

/**
 * Holds the chosen day, and derives the week from it instead of keeping a second state that could
 * drift away from the day.
 */
function Muster({ project }: { project: ContractProject }) {
  const { id } = project
  const today = todayIso()
  // Any day of the week may stand here, not just its Monday: it is also the day whose marks are
  // shown.
  const [day, setDay] = useState(today)
  const [isListOpen, setListOpen] = useState(false)
  // A Wednesday goes back (3 + 6) % 7 = 2 days and a Sunday (0 + 6) % 7 = 6, so a Sunday belongs
  // to the week that ends with it.
  const monday = mondayOf(day)
  // Given to Here around MusterWeek below and asked by move, so both must use this same place for
  // unsaved marks to be noticed.
  const place = usePlace()
  const workers = useLoad(labourWorkers)
  // Depends on the Monday and not on the day, so choosing another day of the same week does not
  // load the muster again and typed marks stay.
  const week = useLoad(() => projectMuster(id, monday, sundayOf(monday)), [id, monday])
  // Marks and advances are of their week: they do not go along to another one unasked.
  const move = (next: string | null) => place.leave(() => next && setDay(next))
  // Going back adds -1 to the Monday and lands on the Sunday before; going on adds 7 and lands on
  // the next Monday. Going on is offered only once this week's Sunday is earlier than today, so on
  // that Sunday it is still off. ISO days compare correctly as text. MusterWeek is keyed by the
  // Monday, so another week starts with fresh forms.
  return (
    <>
      <Btn kind="ghost" label={tr('Site workers')} onPress={() => setListOpen(true)} />
      <WeekBar
        text={weekText(monday)}
        onBefore={() => move(addDays(monday, -1))}
        onAfter={sundayOf(monday) < today ? () => move(addDays(monday, 7)) : undefined}
      />
      <Answer load={workers} rows={3}>
        {({ items }) => (
          <Answer load={week} rows={3}>
            {(muster) => (
              <Here value={place}>
                <MusterWeek
                  key={monday}
                  project={project}
                  monday={monday}
                  day={day}
                  onDay={setDay}
                  workers={items}
                  muster={muster}
                />
              </Here>
            )}
          </Answer>
        )}
      </Answer>
      {isListOpen && (
        <FormSheet title={tr('Site workers')} onClose={() => setListOpen(false)}>
          <Workers />
        </FormSheet>
      )}
    </>
  )
}

interface WeekBarProps {
  text: string
  onBefore: () => void
  /** Nothing for the week that is not over. */
  onAfter: (() => void) | undefined
}

/**
 * Leaves the choice of weeks to its caller: a missing onAfter is what disables the button forward.
 */
function WeekBar({ text, onBefore, onAfter }: WeekBarProps) {
  const t = useTheme()
  return (
    <View style={styles.bar}>
      <Btn kind="ghost" label="‹" onPress={onBefore} />
      <Text style={[styles.week, { color: t.textPrimary }]}>{text}</Text>
      <Btn kind="ghost" label="›" disabled={!onAfter} onPress={onAfter} />
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 8, marginVertical: 6 },
  week: { flex: 1, textAlign: 'center', fontFamily: fonts.semibold, fontSize: textSize.body },
})
