/*
 * Edits a payment schedule as a list of typed rows that belongs to the caller. Every key press,
 * plan button, added row or removed row makes a new list and hands it to onChange; the caller
 * passes it back as draft, and the total and the problem are worked out from it again. Percents
 * stay text while they are typed, so a half-written number is kept as it is. BookUnit and
 * ScheduleForm both use it, with their form's stages as the draft.
 */
import { DatePick } from '#/desks/kit/DatePick'
import { TextBox } from '#/desks/kit/TextBox'
import { tr, trf, trk } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { Words } from '#/ui/Words'
import { ToggleRow } from '#/ui/page/ToggleRow'
import {
  draftOfTemplate,
  draftTotalText,
  type STAGE_TEMPLATES,
  type StageDraftRow,
  stagesOfDraft,
} from '../rules/stages'

/**
 * The caller must keep what onChange gives it and pass it back, or the typing does not show.
 */
interface ScheduleEditorProps {
  draft: readonly StageDraftRow[]
  onChange: (draft: readonly StageDraftRow[]) => void
  disabled: boolean
}

/**
 * Ready-made schedules. The type ties each key to STAGE_TEMPLATES, so a plan without a template
 * does not compile. Labels are marked here and translated when drawn. Pressing a plan replaces the
 * whole draft, including rows already typed.
 */
const PLANS: readonly (readonly [keyof typeof STAGE_TEMPLATES, string])[] = [
  ['construction', trk('Construction-linked plan')],
  ['possession', trk('Pay mostly on possession')],
  ['single', trk('One payment')],
]

const NAME = { kind: 'words', most: 60 } as const
const PERCENT = { kind: 'decimal', most: 6 } as const

/** When the buyer pays which part of the price. */
export function ScheduleEditor({ draft, onChange, disabled }: ScheduleEditorProps) {
  // Shown as a hint under the rows. It blocks nothing here; sending is up to the form around it.
  const { problem } = stagesOfDraft(draft)
  // Null when the percents cannot be added up, which shows "Check the percents" in place of a sum.
  // One row of "90" reads "Adds up to 90%".
  const total = draftTotalText(draft)
  // Changes one row by its place and leaves the others as the same objects. With three rows,
  // type(1, { pct: '40' }) copies the second with its new percent and keeps its label, due day and
  // mark. The draft itself is read-only and is not touched.
  const type = (at: number, changes: Partial<StageDraftRow>) =>
    onChange(draft.map((row, place) => (place === at ? { ...row, ...changes } : row)))
  return (
    <>
      <Section>{tr('Payment schedule by stage')}</Section>
      <BtnRow>
        {PLANS.map(([key, label]) => (
          <Btn
            key={key}
            kind="ghost"
            label={tr(label)}
            disabled={disabled}
            onPress={() => onChange(draftOfTemplate(key, tr))}
          />
        ))}
      </BtnRow>
      {draft.map(({ label, pct, dueOn, billedBefore = false }, at) => (
        // A stage has nothing of its own before it is saved, and keeps its place.
        <Card key={at} gap={2} label={trf('Stage {0}', at + 1)}>
          <TextBox
            label={tr('Stage')}
            field={NAME}
            value={label}
            onChange={(text) => type(at, { label: text })}
          />
          <TextBox
            label={tr('Percent')}
            field={PERCENT}
            value={pct}
            onChange={(text) => type(at, { pct: text })}
          />
          <DatePick
            label={tr('Due date')}
            value={dueOn}
            onChange={(day) => type(at, { dueOn: day })}
          />
          <ToggleRow
            label={tr('Billed before I began here')}
            value={billedBefore}
            disabled={disabled}
            onChange={(is) => type(at, { billedBefore: is })}
          />
          <Btn
            // Pressed twice, it takes one row.
            key={draft.length}
            kind="ghost"
            label={tr('Remove')}
            disabled={disabled}
            onPress={() => onChange(draft.toSpliced(at, 1))}
          />
        </Card>
      ))}
      <BtnRow>
        <Btn
          flex={1}
          kind="ghost"
          label={tr('+ Add a stage')}
          disabled={disabled}
          onPress={() => onChange([...draft, { label: '', pct: '', dueOn: '' }])}
        />
      </BtnRow>
      <Words>{total === null ? tr('Check the percents') : trf('Adds up to {0}%', total)}</Words>
      {problem !== undefined && <Words tone="danger">{tr(problem)}</Words>}
    </>
  )
}
