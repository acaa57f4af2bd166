/*
 * Draws the boxes for a print job and keeps no state of its own. The typed texts belong to the
 * parent: groupOf ties them to the PRINT rules and to onChange, and each box takes its props by
 * field name. The texts are not turned into a request here; printBody in the rules does that, and
 * the problem arrives as finished text.
 */
import { todayIso } from '#/billing/calendarDay'
import { rs } from '#/billing/moneySymbol'
import { Boxes } from '#/desks/kit/Boxes'
import { groupOf } from '#/desks/kit/groupOf'
import { Rows } from '#/desks/kit/Rows'
import { TextBox } from '#/desks/kit/TextBox'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { Body } from '#/ui/page/Body'
import { PRINT, type PrintForm, PROOFS_MAX } from '../rules/print'
import { GroupProblem } from './GroupProblem'

interface PrintFieldsProps {
  value: PrintForm
  onChange: (value: PrintForm) => void
  /** What is wrong with it, translated. */
  problem: string | null
  /**
   * Handed to the rows of proofs alone; the single boxes above them do not take it.
   */
  disabled: boolean
}

export function PrintFields({ value, onChange, problem, disabled }: PrintFieldsProps) {
  // The label of 'setup' holds a {0} for the rupee sign, so the filled label must come after the
  // spread or the raw one would win. A new proof starts with today's day on top of the blank row,
  // and its heading counts from 1 while `at` counts from 0.
  const print = groupOf(PRINT, value, onChange)
  return (
    <>
      <Section>{tr('PRINT JOB')}</Section>
      <Card>
        <TextBox {...print.of('size')} example={tr('e.g. A4 folded, 12 x 18 in')} />
        <TextBox {...print.of('paper')} example={tr('e.g. Art paper, maplitho')} />
        <TextBox {...print.of('gsm')} example={trf('e.g. {0}', 130)} />
        <TextBox {...print.of('colours')} example="4+0" />
        <TextBox {...print.of('qty')} example={trf('e.g. {0}', 5000)} />
        <TextBox {...print.of('plates')} example={trf('e.g. {0}', 8)} />
        <TextBox
          {...print.of('setup')}
          label={trf(PRINT.setup.label, rs())}
          example={trf('e.g. {0}', 1200)}
        />
        <Words tone="quiet">
          {tr('Told to the customer. Add it as a line when you make the bill.')}
        </Words>
        <Rows
          {...print.of('proofs')}
          addLabel={tr('+ Add a proof')}
          blank={{ ...PRINT.proofs.blank, on: todayIso() }}
          most={PROOFS_MAX}
          disabled={disabled}
        >
          {(proof, at) => (
            <>
              <Body strong>{trf('Proof {0}', at + 1)}</Body>
              <Boxes of={proof} names={['state', 'on', 'note']} />
            </>
          )}
        </Rows>
        <GroupProblem of={PRINT} value={value} problem={problem} />
      </Card>
    </>
  )
}
