/*
 * Records a claim against one lorry receipt. The form collects the claim's details, starting with
 * today as its date, and the receipt comes from the caller, so the user never picks it.
 */
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { addLrClaim } from '../client'
import { CLAIM, today } from '../rules/boxes'

export function ClaimForm({ lrId }: { lrId: string }) {
  const form = useDeskForm({
    sends: 'POST /fleet/claims',
    record: lrId,
    fields: CLAIM,
    start: { claimDate: today() },
    doing: tr('record a claim'),
    // lrId is spread last, so the claim goes to the receipt on the screen whatever the form holds.
    // The answer's claimNo is then told to the user.
    send: (claim, keyed) => addLrClaim({ ...claim, lrId }, keyed),
    tell: ({ claimNo }) => claimNo,
  })
  return (
    <Card>
      <Boxes of={form} names={['kind', 'claimant', 'claimedPaise', 'claimDate']} />
      <TextBox {...form.of('description')} example={tr('e.g. 3 bags torn, wet cement')} />
      <FormFoot form={form} label={tr('Save the claim')} />
    </Card>
  )
}
