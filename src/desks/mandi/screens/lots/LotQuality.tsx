/*
 * Draws the boxes for moisture, sample cut, grade and notes from a draft that the caller holds.
 * The problems arrive worked out in facts, and box ties each input to its field. A problem takes
 * the place of the usual hint and marks the box as wrong.
 */
import { tr, trf } from '#/i18n/tr'
import { LabelledInput } from '#/desks/mandi/parts/LabelledInput'
import type { LotPart } from './lotPart'

/** How good the produce is. */
export function LotQuality({ draft, facts: { problems }, box }: LotPart) {
  // Empty while no produce is picked; the sample cut then says 'Optional' without naming a unit.
  const unit = draft.produce?.unit ?? ''
  return (
    <>
      <LabelledInput
        label={tr('Moisture (%)')}
        hint={problems.moisture ? tr(problems.moisture) : tr('Optional')}
        isWrong={problems.moisture !== null}
        {...box('moisture', 'decimal-pad')}
      />
      <LabelledInput
        label={tr('Sample cut (kasar)')}
        hint={
          (problems.sampleCut && tr(problems.sampleCut)) ??
          (unit ? trf('In {0}, optional', unit) : tr('Optional'))
        }
        isWrong={problems.sampleCut !== null}
        {...box('sampleCut', 'decimal-pad')}
      />
      <LabelledInput
        label={tr('Grade')}
        hint={tr('Optional, like A or FAQ')}
        maxLength={20}
        {...box('grade')}
      />
      <LabelledInput label={tr('Notes')} maxLength={500} multiline {...box('notes')} />
    </>
  )
}
