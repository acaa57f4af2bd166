/*
 * Gives a link that fits what can be done about an incomplete customer. A walk-in has no details
 * to fill in, so the link leads to choosing somebody else; for a known customer it opens a sheet
 * with the details form. Without a customer, or when this user may not fill in the details,
 * nothing is shown.
 */
import { useState } from 'react'
import { ScrollView } from 'react-native'
import { tr } from '#/i18n/tr'
import { PartyDetails } from '#/masters/parties/parts/PartyDetails'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { mayFillIn } from '#/masters/parties/rules/mayFillIn'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Link } from '#/ui/Link'
import { Sheet } from '#/ui/surfaces/Sheet'
import type { SectionProps } from './SectionProps'

/** Leads from what a large bill lacks of its customer to the boxes for it: those above are out of sight. */
export function BuyerMissing({ draft, change, pick }: SectionProps) {
  const { customer } = draft
  const [isOpen, setOpen] = useState(false)
  // Read before the early returns, because hooks must run in the same order on each render.
  const access = useMyBoxes()
  if (!customer) return null
  if (isWalkInParty(customer)) {
    return <Link label={tr('Choose customer')} onPress={() => pick({ what: 'customer' })} />
  }
  if (!mayFillIn(customer, access)) return null
  const close = () => setOpen(false)
  const label = tr('Add the customer’s details')
  return (
    <>
      <Link label={label} onPress={() => setOpen(true)} />
      <Sheet visible={isOpen} title={label} onClose={close}>
        <ScrollView keyboardShouldPersistTaps="handled">
          <PartyDetails
            isBrief
            customer={customer}
            onSaved={(saved) => {
              close()
              // Puts the saved record on the bill as 'party', just as the form in the customer
              // section does.
              change({ do: 'party', customer: saved })
            }}
          />
        </ScrollView>
      </Sheet>
    </>
  )
}
