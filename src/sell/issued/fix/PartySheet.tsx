import { tr, trf } from '#/i18n/tr'
import { PartyForm } from '#/masters/parties/parts/PartyForm'
import { partyName } from '#/masters/parties/rules/partyName'
import type { Customer } from '#/store/records/Customer'
import { RecordSheet, type RecordSheetInputs } from './RecordSheet'

interface PartySheetProps extends RecordSheetInputs<Customer, 'party'> {
  /** The party to change; a new one without it. */
  party?: Customer | null | undefined
  initialName?: string | undefined
  initialGstin?: string | undefined
  initialType?: 'CUSTOMER' | 'VENDOR' | 'BOTH' | undefined
}

/** Adds or changes a party, and waits until a document on the server can name it. */
export function PartySheet({
  party,
  initialName,
  initialGstin,
  initialType,
  ...sheet
}: PartySheetProps) {
  const newTitle = initialType === 'VENDOR' ? tr('New supplier') : tr('New customer')
  return (
    <RecordSheet
      {...sheet}
      kind="party"
      title={party ? trf('Edit {0}', partyName(party)) : newTitle}
    >
      {(onKept) => (
        <PartyForm
          editing={party ?? undefined}
          focus={sheet.focus}
          initialName={initialName}
          initialGstin={initialGstin}
          initialType={initialType}
          onSaved={onKept}
        />
      )}
    </RecordSheet>
  )
}
