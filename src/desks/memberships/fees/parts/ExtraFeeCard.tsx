/*
 * Lets the desk bill one coaching student for something apart from the main fee. The card decides
 * whether it applies at all, and Form then holds the two fields of EXTRA_FEE, sends them under the
 * enrolment's id and reports through onNote that a draft was made.
 */
import { FormFoot } from '#/desks/kit/FormFoot'
import { GstWords } from '#/desks/kit/GstWords'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Section } from '#/ui/doc/Section'
import { Words } from '#/ui/Words'
import { addExtraFee } from '../../client'
import type { CardProps } from '../../parts/deskProps'
import { EXTRA_FEE } from '../../rules/feeBoxes'

type ExtraFeeCardProps = Omit<CardProps, 'open'>

/** A fee of one student alone: an exam, books. */
export const ExtraFeeCard = (props: ExtraFeeCardProps) =>
  props.e.section === 'coaching' && props.e.status !== 'CANCELLED' ? <Form {...props} /> : null

/**
 * Kept apart from the card so that the form's hook runs only for a coaching student who is not
 * cancelled.
 */
function Form({ e: { id, customerName }, onNote }: ExtraFeeCardProps) {
  const form = useDeskForm({
    sends: `POST /enrolments/${id}/extra-fee`,
    fields: EXTRA_FEE,
    isEntry: true,
    doing: tr('make bills'),
    // The key that useDeskForm hands over goes along with the request; dropping it would take from
    // the server its means to tell a repeated press from a second fee.
    send: (fee, keyed) => addExtraFee(id, fee, keyed),
    tell: () => customerName ?? '',
    onSaved: () => onNote(tr('Bill made as a draft: open it from Bills below to check and issue.')),
  })
  return (
    <>
      <Section>{tr('Exam and material fees')}</Section>
      <Card gap={4}>
        <Words tone="quiet">
          {tr(
            'A fee for this student only (exam, books, a kit). It becomes its own draft bill to the person who pays.',
          )}
        </Words>
        <TextBox {...form.of('description')} example={tr('e.g. Board exam fee')} />
        <TextBox {...form.of('amountPaise')} example="1500" />
        <GstWords>{tr('Billed like the main fee: it takes the same GST rate.')}</GstWords>
        <FormFoot form={form} kind="ghost" label={tr('Make the draft bill')} />
      </Card>
    </>
  )
}
