/*
 * Edits one warranty claim in a sheet: its status, what was given for the failed part, and notes.
 * The form starts from the claim and sends its changes through updateClaim. The status chosen in
 * the form decides which further boxes appear. The supplier debit note stands apart from this: its
 * button posts by itself, without waiting for the form to be saved.
 */
import { useState } from 'react'
import { tr, trc } from '#/i18n/tr'
import { Boxes } from '#/desks/kit/Boxes'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { raiseClaimDebitNote, updateClaim, type WarrantyClaim } from '#/desks/vehicles/client'
import { CLAIM } from '#/desks/vehicles/rules/boxes'
import { scanValue } from '#/trade/rules/fieldScan'
import { Note } from '#/ui/page/Note'

interface ClaimSheetProps {
  claim: WarrantyClaim
  onClose: () => void
}

/** What the company did about a failed part. */
export const ClaimSheet = ({ claim, onClose }: ClaimSheetProps) => (
  <FormSheet title={`${tr('Warranty & claims')} · ${claim.serialNo}`} onClose={onClose}>
    <ClaimForm claim={claim} />
  </FormSheet>
)

function ClaimForm({ claim }: Pick<ClaimSheetProps, 'claim'>) {
  const form = useDeskForm({
    sends: `PATCH /auto/claims/${claim.id}`,
    fields: CLAIM,
    start: claim,
    doing: tr('start claims'),
    // The id comes from the claim, not from the form, so what the user types cannot change which
    // claim is updated.
    send: (changes, keyed) => updateClaim(claim.id, changes, keyed),
  })
  // Read from the form and not from the claim, so the boxes follow the choice before it is saved.
  // Choosing REPLACED on a claim that was opened as CREDITED swaps the credit boxes for the
  // replacement serial at once.
  const { status } = form.values
  return (
    <>
      <Boxes of={form} names={['status']} />
      {status === 'REPLACED' && (
        <TextBox
          {...form.of('replacementSerialNo')}
          scan={(code) => scanValue(code, { max: 64, upper: true })}
        />
      )}
      {status === 'CREDITED' && (
        <>
          <TextBox {...form.of('creditPaise')} label={`${trc('claim', 'Credited')} ₹`} />
          <Boxes of={form} names={['supplierNoteRef']} />
        </>
      )}
      <Boxes of={form} names={['notes']} />
      <DebitNote claim={claim} />
      <FormFoot form={form} />
    </>
  )
}

/** The supplier owes the part: the note is drafted here and issued with the other returns. */
function DebitNote({ claim: { id, debitNoteId } }: Pick<ClaimSheetProps, 'claim'>) {
  // Starts true when the claim already has a debit note, and turns true after a successful save.
  // The claim passed in does not change on that save, so without this state the button would stay
  // and invite a second draft.
  const [isDrafted, setDrafted] = useState(debitNoteId !== null)
  if (isDrafted) return <Note>{tr('Debit note drafted - issue it from Purchase Return')}</Note>
  return (
    <DeedButton
      label={tr('Raise supplier debit note (draft)')}
      sends={`POST /auto/claims/${id}/debit-note`}
      doing={tr('start claims')}
      send={(keyed) => raiseClaimDebitNote(id, keyed)}
      onSaved={() => setDrafted(true)}
    />
  )
}
