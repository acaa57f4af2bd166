import { tr } from '#/i18n/tr'
import { ADDRESS_NEEDED_WORDS } from '#/billing/buyerAddress'
import { PartyDetails } from '#/masters/parties/parts/PartyDetails'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { mayFillIn } from '#/masters/parties/rules/mayFillIn'
import { findLocalCustomer } from '#/sell/bill/localFinders'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'

interface AddressStopProps {
  /** The server's id of whom the bill is for. */
  contactId: string
  onSaved: () => void
}

/** The law wants to read on this bill where its customer lives: it is typed here, and kept with them. */
export function AddressStop({ contactId, onSaved }: AddressStopProps) {
  const { data: customer } = useLoad(() => findLocalCustomer(contactId), [contactId])
  const access = useMyBoxes()
  return (
    <>
      <Words tone="danger" alert>
        {tr(ADDRESS_NEEDED_WORDS)}
      </Words>
      {isWalkInParty(customer) && (
        <Words>{tr('Bill it to a customer by name, not to Walk-in.')}</Words>
      )}
      {customer && mayFillIn(customer, access) && (
        <PartyDetails isBrief customer={customer} onSaved={onSaved} />
      )}
    </>
  )
}
