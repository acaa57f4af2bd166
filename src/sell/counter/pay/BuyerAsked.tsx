/*
 * Shows what a payment still needs to know about its customer and takes the answers. Notices, the
 * brief details form and the ID field each appear only while their own condition holds. Nothing is
 * kept here: the needs, the typed ID and the ref for unsaved details all belong to the payment, so
 * its save press can reach what was typed into the form but not yet saved.
 */
import { ADDRESS_NEEDED_WORDS } from '#/billing/buyerAddress'
import { tr } from '#/i18n/tr'
import { PartyDetails } from '#/masters/parties/parts/PartyDetails'
import { mayFillIn } from '#/masters/parties/rules/mayFillIn'
import { Words } from '#/sell/till/parts/Words'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { TextField } from '#/ui/signin/TextField'
import { useTheme } from '#/ui/theme/theme'
import type { Payment } from './usePayment'

/** Asks for what a large sale must say of its customer, and keeps it with them. */
export function BuyerAsked({ pay }: { pay: Payment }) {
  const t = useTheme()
  const access = useMyBoxes()
  const { needs, customer, idProof } = pay
  // Either need alone draws the block. The PAN notice goes as soon as an ID is typed, whereas the
  // ID field hangs on the need alone.
  if (!needs.address && !needs.pan) return null
  return (
    <>
      {needs.address && <Words tone="danger">{tr(ADDRESS_NEEDED_WORDS)}</Words>}
      {needs.pan && !idProof.trim() && (
        <Words tone="danger">
          {tr(
            "A bill of more than ₹2,00,000 needs the customer's PAN (Income-tax Rule 114B). Choose the customer, and add the PAN there.",
          )}
        </Words>
      )}
      {customer && mayFillIn(customer, access) && (
        <PartyDetails
          key={customer.id}
          isBrief
          customer={customer}
          unsavedRef={pay.unsavedBuyer}
          onSaved={() => undefined}
        />
      )}
      {needs.pan && (
        <TextField
          t={t}
          placeholder={tr('Customer ID if no PAN')}
          aria-label={tr('Customer ID if no PAN')}
          autoCapitalize="characters"
          maxLength={30}
          value={idProof}
          onChangeText={(text) => pay.setIdProof(text.toUpperCase())}
        />
      )}
    </>
  )
}
