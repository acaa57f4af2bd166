import { useState } from 'react'
import type { PartyPick } from '#/documents/parts/partyPick'
import { tr } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Section } from '#/ui/doc/Section'
import { BillButton, type MadeBill } from './BillButton'
import { BilledField, billedId } from './BilledField'
import type { Write } from './rules/form'
import { useMayDo } from './useMaySend'

interface BillToProps {
  item: { id: string; contactId?: string | null; invoiceId?: string | null }
  /** Who came, as somebody typed it. */
  known: { name: string; phone?: string | null | undefined }
  sends: Write
  make: (contactId: string | undefined, keyed: Keyed) => Promise<MadeBill>
}

/** The bill of a record. Where it names no customer it is a walk-in's, unless somebody says who is billed. */
export function BillTo({ item, known, sends, make }: BillToProps) {
  const [customer, setCustomer] = useState<PartyPick | null>(null)
  const isOpen = !item.contactId && !item.invoiceId
  if (!useMayDo(sends)) return null
  return (
    <>
      <Section>{tr('Bill')}</Section>
      {isOpen && <BilledField value={customer} onChange={setCustomer} known={known} />}
      <BtnRow>
        <BillButton
          item={item}
          label={tr('Make the bill')}
          sends={sends}
          asks={null}
          make={async (keyed) => make(isOpen ? await billedId(customer) : undefined, keyed)}
        />
      </BtnRow>
    </>
  )
}
