import { useState } from 'react'
import { paiseToInput, rupeesToPaise } from '#/billing/units'
import { ScanButton } from '#/devices/scan/ScanButton'
import { tr, trc } from '#/i18n/tr'
import { scanValue } from '#/trade/rules/fieldScan'
import { Btn } from '#/ui/page/Btn'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { problemText } from '#/ui/page/failures'
import { Field } from '#/ui/page/Field'
import { FormSheet, type SheetForm } from '#/ui/page/FormSheet'
import { Note } from '#/ui/page/Note'
import { raiseClaimDebitNote, updateClaim, type WarrantyClaim } from '#/desks/vehicles/client'
import { useRun } from '#/desks/vehicles/parts/register/useRun'
import { CLAIM_STATUSES, CLAIM_WORDS, type ClaimStatus } from '#/desks/vehicles/rules/claims'

const LONGEST_NUMBER = 64

interface ClaimSheetProps {
  claim: WarrantyClaim
  online: boolean
  onClose: () => void
  onDone: () => void
}

interface Typed {
  status: ClaimStatus
  newSerial: string
  credit: string
  noteRef: string
  note: string
}

const typedOf = (claim: WarrantyClaim): Typed => ({
  status: claim.status,
  newSerial: claim.replacementSerialNo ?? '',
  credit: claim.creditPaise === null ? '' : paiseToInput(claim.creditPaise),
  noteRef: claim.supplierNoteRef ?? '',
  note: claim.notes ?? '',
})

/** What the company did about a failed part. */
export const ClaimSheet = ({ claim, onClose, ...props }: ClaimSheetProps) => (
  <FormSheet
    title={`${tr('Warranty & claims')} · ${claim.serialNo}`}
    start={() => typedOf(claim)}
    onClose={onClose}
  >
    {(form) => <ClaimForm claim={claim} form={form} {...props} />}
  </FormSheet>
)

interface ClaimFormProps extends Omit<ClaimSheetProps, 'onClose'> {
  form: SheetForm<Typed>
}

function ClaimForm({ claim, form: { draft, set }, online, onDone }: ClaimFormProps) {
  const [isCreditWrong, setCreditWrong] = useState(false)
  const { busy, error, run } = useRun(onDone, problemText)
  const { status } = draft
  const save = () => {
    const creditPaise = draft.credit.trim() === '' ? undefined : rupeesToPaise(draft.credit)
    setCreditWrong(creditPaise === null)
    if (creditPaise === null) return
    const [newSerial, noteRef, note] = [draft.newSerial, draft.noteRef, draft.note].map((text) =>
      text.trim(),
    )
    run(() =>
      updateClaim(claim.id, {
        status,
        ...(newSerial && { replacementSerialNo: newSerial }),
        ...(creditPaise !== undefined && { creditPaise }),
        ...(noteRef && { supplierNoteRef: noteRef }),
        ...(note !== undefined && note !== (claim.notes ?? '') && { notes: note }),
      }),
    )
  }
  return (
    <>
      <Chips>
        {CLAIM_STATUSES.map((one) => (
          <Chip
            key={one}
            label={trc('claim', CLAIM_WORDS[one])}
            active={one === status}
            onPress={() => set({ status: one })}
          />
        ))}
      </Chips>
      {status === 'REPLACED' && (
        <>
          <Field
            label={tr('New serial')}
            autoCapitalize="characters"
            maxLength={LONGEST_NUMBER}
            value={draft.newSerial}
            onChangeText={(newSerial) => set({ newSerial })}
          />
          <ScanButton
            compact
            onCode={(code) => {
              const newSerial = scanValue(code, { max: LONGEST_NUMBER, upper: true })
              if (newSerial) set({ newSerial })
              return newSerial || null
            }}
          />
        </>
      )}
      {status === 'CREDITED' && (
        <>
          <Field
            label={`${trc('claim', 'Credited')} ₹`}
            keyboardType="decimal-pad"
            value={draft.credit}
            onChangeText={(credit) => set({ credit })}
          />
          <Field
            label={tr("Company's credit note no.")}
            maxLength={LONGEST_NUMBER}
            value={draft.noteRef}
            onChangeText={(noteRef) => set({ noteRef })}
          />
        </>
      )}
      <Field
        multiline
        label={tr('Note')}
        maxLength={500}
        value={draft.note}
        onChangeText={(note) => set({ note })}
      />
      <DebitNote claim={claim} online={online} disabled={busy} />
      {!online && <Note tone="warning">{tr('You are offline — this needs the internet.')}</Note>}
      {isCreditWrong && <Note tone="warning">{tr('Enter an amount')}</Note>}
      {error !== '' && <Note tone="warning">{error}</Note>}
      <Btn label={tr('Save')} busy={busy} disabled={!online} onPress={save} />
    </>
  )
}

interface DebitNoteProps {
  claim: WarrantyClaim
  online: boolean
  disabled: boolean
}

/** The supplier owes the part: the note is drafted here and issued with the other returns. */
function DebitNote({ claim, online, disabled }: DebitNoteProps) {
  const [isDrafted, setDrafted] = useState(claim.debitNoteId !== null)
  const { busy, error, run } = useRun(() => setDrafted(true), problemText)
  if (isDrafted) return <Note>{tr('Debit note drafted - issue it from Purchase Return')}</Note>
  return (
    <>
      <Btn
        ghost
        label={tr('Raise supplier debit note (draft)')}
        busy={busy}
        disabled={!online || disabled}
        onPress={() => run(() => raiseClaimDebitNote(claim.id))}
      />
      {error !== '' && <Note tone="warning">{error}</Note>}
    </>
  )
}
