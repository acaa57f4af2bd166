/*
 * Draws the boxes for a series of visits and tells, while they are typed, what the patient will
 * pay. The caller owns the form and the procedure list; VisitBoxes looks the typed name up in that
 * list and settles one price, which OnTop tells for a single visit and InAll for the series. A
 * picked suggestion goes through the same onChange as typing, so lookup and price follow from it.
 */
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { Boxes } from '#/desks/kit/Boxes'
import type { BoxSource } from '#/desks/kit/boxOf'
import { TextBox } from '#/desks/kit/TextBox'
import { tr, trf } from '#/i18n/tr'
import { Chip } from '#/ui/doc/Chip'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import type { VISITS } from '../rules/boxes'
import { type CareProcedure, gstOnTop, listedProcedure } from '../rules/plan'
import type { CareSection } from '../rules/sections'

const SUGGESTIONS = 5

interface VisitBoxesProps {
  of: BoxSource<typeof VISITS>
  section: CareSection
  list: readonly CareProcedure[]
}

/** What is done, for how much, and on which days. */
export function VisitBoxes({ of: form, section, list }: VisitBoxesProps) {
  const procedure = form.of('procedure')
  const price = form.of('ratePaise')
  const listed = listedProcedure(list, procedure.value)
  // A typed price wins over the listed one, and a 0 does not fall back. With 80000 paise listed,
  // an empty box gives 80000 and a typed 75000 stays 75000.
  const ratePaise = form.values.ratePaise ?? listed?.ratePaise
  return (
    <>
      <TextBox {...procedure} />
      <Suggestions list={list} value={procedure.value} onPick={procedure.onChange} />
      <TextBox {...price} {...(listed && { placeholder: tr('Price, empty = from the list') })} />
      <OnTop procedure={listed} ratePaise={ratePaise} />
      {section === 'dental' && <Boxes of={form} names={['toothNo']} />}
      <Boxes of={form} names={['startOn', 'everyDays', 'times']} />
      {form.values.procedure && (
        <InAll procedure={listed} ratePaise={ratePaise} times={form.values.times} />
      )}
    </>
  )
}

interface OnTopProps {
  procedure: CareProcedure | undefined
  ratePaise: number | undefined
}

/** Before the patient agrees to a price, it says all that he pays. */
function OnTop({ procedure, ratePaise = 0 }: OnTopProps) {
  // The rate is the listed procedure's even when the price was typed. At 80000 paise and a
  // gstRateBps of 500, 4000 comes on top and each visit costs 84000.
  const gstPaise = procedure ? gstOnTop(ratePaise, procedure) : 0
  if (gstPaise === 0) return null
  const total = formatPaise(ratePaise + gstPaise)
  return (
    <Note>{trf('{0} GST comes on top: {1} for each visit.', formatPaise(gstPaise), total)}</Note>
  )
}

interface InAllProps extends OnTopProps {
  times: number | null
}

/** The price is that of one visit: whoever types that of the whole treatment sees what it becomes. */
function InAll({ procedure, ratePaise = 0, times }: InAllProps) {
  if (times === null || times < 2 || ratePaise === 0) return null
  // GST is reckoned for one visit and then multiplied, as paidInAll also adds it visit by visit;
  // rounding it on the sum could tell another figure. Three visits at 84000 make 252000.
  const eachPaise = ratePaise + gstOnTop(ratePaise, procedure ?? {})
  return <Note>{trf('{0} visits: {1} in all.', times, formatPaise(times * eachPaise))}</Note>
}

interface SuggestionsProps {
  list: readonly CareProcedure[]
  value: string
  onPick: (name: string) => void
}

function Suggestions({ list, value, onPick }: SuggestionsProps) {
  // An empty box is part of any name, so the first few procedures are offered before typing
  // starts. A name typed in full is left out below, so its chip goes once it is picked.
  const typed = value.trim().toLowerCase()
  const found = list
    .filter(({ name }) => name.toLowerCase().includes(typed) && name.toLowerCase() !== typed)
    .slice(0, SUGGESTIONS)
  if (found.length === 0) return null
  return (
    <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginBottom: 8 }}>
      {found.map(({ name, ratePaise }) => (
        <Chip
          key={name}
          label={dotted([name, formatPaise(ratePaise)])}
          onPress={() => onPick(name)}
        />
      ))}
    </View>
  )
}
