/*
 * Draws the boxes for the trial day and for the karigar's pieces and rate. The parent holds the
 * typed texts; groupOf joins them to the TAILOR rules, and edits go back through onChange.
 */
import { rs } from '#/billing/moneySymbol'
import { Boxes } from '#/desks/kit/Boxes'
import { groupOf } from '#/desks/kit/groupOf'
import { TextBox } from '#/desks/kit/TextBox'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { TAILOR, type TailorForm } from '../rules/tailor'
import { GroupProblem } from './GroupProblem'

interface TailorFieldsProps {
  value: TailorForm
  onChange: (value: TailorForm) => void
  /** What is wrong with it, translated. */
  problem: string | null
}

export function TailorFields({ value, onChange, problem }: TailorFieldsProps) {
  // The rate's label has a {0} for the rupee sign, so the filled label stands after the spread to
  // replace the raw one.
  const tailor = groupOf(TAILOR, value, onChange)
  return (
    <>
      <Section>{tr('TRIAL AND KARIGAR')}</Section>
      <Card>
        <Boxes of={tailor} names={['trial']} />
        <TextBox {...tailor.of('pieces')} example={trf('e.g. {0}', 2)} />
        <TextBox
          {...tailor.of('rate')}
          label={trf(TAILOR.rate.label, rs())}
          example={trf('e.g. {0}', 250)}
        />
        <GroupProblem of={TAILOR} value={value} problem={problem} />
      </Card>
    </>
  )
}
