import type { RefObject } from 'react'
import { ADDRESS_NEEDED_WORDS, isAddressMissing, placeOfBuyer } from '#/billing/buyerAddress'
import { useDocKind } from '#/billing/useSeller'
import { tr } from '#/i18n/tr'
import { PartyDetails, type UnsavedDetails } from '#/masters/parties/parts/PartyDetails'
import { mayFillIn } from '#/masters/parties/rules/mayFillIn'
import { useCustomer } from '#/sell/till/parts/useCustomer'
import type { Customer } from '#/store/records/Customer'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Note } from '#/ui/page/Note'

interface GuestAddressProps {
  /** What of the bill counts where the law wants an address. */
  taxablePaise: number
  /** Null for whoever walked in. */
  guest: Customer | null
  unsavedRef: RefObject<UnsavedDetails>
}

/** Asks where the host of a large party lives, before the bill is refused without it. */
export function GuestAddress({ taxablePaise, guest, unsavedRef }: GuestAddressProps) {
  const kind = useDocKind() ?? null
  const access = useMyBoxes()
  const now = useCustomer(guest?.id ?? null)
  if (now === undefined || !isAddressMissing(kind, taxablePaise, placeOfBuyer(now))) return null
  return (
    <>
      <Note tone="warning">{tr(ADDRESS_NEEDED_WORDS)}</Note>
      {now && mayFillIn(now, access) && (
        <PartyDetails
          key={now.id}
          isBrief
          customer={now}
          unsavedRef={unsavedRef}
          onSaved={() => undefined}
        />
      )}
    </>
  )
}
