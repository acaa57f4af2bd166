import { useState } from 'react'
import { billedName } from '#/desks/restaurant/bills/customerFor'
import type { PartyPick } from '#/documents/parts/partyPick'
import { tr } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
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
  /**
   * Whoever came is billed by the phone number that was typed, and is added if nobody has it. Not for patients, who
   * leave that of a relative.
   */
  isByPhone?: boolean
}

/** The bill of a record. Where it names no customer it is a walk-in's, unless somebody says who is billed. */
export function BillTo({ item, known, sends, make, isByPhone = false }: BillToProps) {
  // Null once somebody has said that it is a walk-in's.
  const [customer, setCustomer] = useState<PartyPick | null>()
  const isOpen = !item.contactId && !item.invoiceId
  const { name, phone } = known
  const caller =
    isOpen && isByPhone && phone && customer === undefined
      ? { customerName: name, customerPhone: phone, deliveryAddress: null }
      : null
  const { data: callerName } = useLoad(caller && (() => billedName(caller)), [caller && phone])
  if (!useMayDo(sends)) return null
  return (
    <>
      <Section>{tr('Bill')}</Section>
      {isOpen && (
        <BilledField
          value={customer ?? null}
          caller={caller && callerName}
          onChange={setCustomer}
          known={known}
        />
      )}
      <BtnRow>
        <BillButton
          item={item}
          label={tr('Make the bill')}
          sends={sends}
          asks={null}
          make={async (keyed) =>
            make(isOpen ? await billedId(customer ?? null, caller) : undefined, keyed)
          }
        />
      </BtnRow>
    </>
  )
}
