/*
 * Shows who the bill is for and lets the user choose, change or complete that customer. A press on
 * the card asks for a choice through `pick`; the walk-in link skips that and sets the shared
 * walk-in customer directly. Details are edited in a form under the card, and the saved record
 * returns to the bill through `change`. `Chosen` and `Nobody` fill the card for the two states,
 * and `EditLink` opens the form.
 */
import { memo, type RefObject, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { deliveryAddressIfDifferent, formatAddress } from '#/billing/address'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { PartyDetails, type UnsavedDetails } from '#/masters/parties/parts/PartyDetails'
import { isNameOnly } from '#/masters/parties/rules/isNameOnly'
import { mayFillIn } from '#/masters/parties/rules/mayFillIn'
import { partyInitials, partyName } from '#/masters/parties/rules/partyName'
import { walkInParty } from '#/masters/parties/walkInParty'
import { alert } from '#/platform/alert'
import type { Customer } from '#/store/records/Customer'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Section } from '#/ui/doc/Section'
import { User } from '#/ui/icons/User'
import { errorText } from '#/ui/form/failures'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { Avatar } from '#/ui/signin/Avatar'
import { OnGround } from '#/ui/surfaces/plate'
import { fonts, soft, useTheme } from '#/ui/theme/theme'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'
import type { SectionProps } from './SectionProps'

/**
 * Exported because the section above the lines takes the type of `unsavedRef` from here.
 */
export interface CustomerSectionProps extends Pick<SectionProps, 'change' | 'pick'> {
  /**
   * Null while nobody is chosen, which shows the prompt and hides everything about details.
   */
  customer: Customer | null
  /** Whom somebody named who spoke the bill. */
  spokenName: string
  /**
   * In paise. Zero leaves out the line about what is owed.
   */
  owedPaise: number
  /** What is typed of the customer when the bill is saved. */
  unsavedRef: RefObject<UnsavedDetails>
}

/**
 * Gets single values and not the whole draft, so typing in the lines need not render the customer
 * again as long as these props stay the same.
 */
export const CustomerSection = memo(function CustomerSection({
  customer,
  spokenName,
  owedPaise,
  unsavedRef,
  change,
  pick,
}: CustomerSectionProps) {
  const t = useTheme()
  // Not reset when another customer is chosen. The form is keyed by the customer's id, so it then
  // starts afresh and does not keep what was typed for the one before.
  const [isEditing, setEditing] = useState(false)
  // The walk-in record has to be fetched first, which can fail. The bill then keeps its customer
  // as it was and an alert tells why.
  const takeWalkIn = () =>
    void walkInParty().then(
      (party) => change({ do: 'customer', customer: party }),
      (error: unknown) => alert(tr('Could not save'), errorText(error, tr('Something went wrong'))),
    )
  return (
    <>
      <Section>{tr('CUSTOMER')}</Section>
      <GuideAnchor id="newInvoice.party">
        <View
          style={[
            styles.card,
            { backgroundColor: t.surface, borderColor: t.cardBorder },
            soft(t, 'edge'),
          ]}
        >
          <OnGround value={false}>
            <Pressable
              role="button"
              onPress={() => pick({ what: 'customer' })}
              style={({ pressed }) => [styles.row, pressed && styles.pressed]}
            >
              {customer ? (
                <Chosen customer={customer} owedPaise={owedPaise} />
              ) : (
                <Nobody spokenName={spokenName} />
              )}
            </Pressable>
            {!customer && !spokenName && (
              // Most bills over a counter, for which nobody should look through all customers.
              <View style={styles.edit}>
                <Link label={tr('Walk-in')} onPress={takeWalkIn} />
              </View>
            )}
            {customer && (
              <EditLink customer={customer} isOpen={isEditing} onOpen={() => setEditing(true)} />
            )}
          </OnGround>
        </View>
      </GuideAnchor>
      {customer && isEditing && (
        <PartyDetails
          key={customer.id}
          customer={customer}
          unsavedRef={unsavedRef}
          onSaved={(saved) => {
            // Sent as 'party', for new details of the customer already on the bill; choosing the
            // walk-in above sends 'customer' instead.
            change({ do: 'party', customer: saved })
            setEditing(false)
          }}
          onClose={() => setEditing(false)}
        />
      )}
    </>
  )
})

/**
 * The card's content for a chosen customer. A missing GSTIN is said outright, since the bill will
 * show none; a missing address is mentioned too, unless the customer is no more than a name.
 */
function Chosen({ customer, owedPaise }: { customer: Customer; owedPaise: number }) {
  const t = useTheme()
  const { phone, gstin, billingAddress, shippingAddress } = customer
  const address = formatAddress(billingAddress)
  // Null when there is no separate delivery address to show, so the same address is not printed
  // twice.
  const delivery = deliveryAddressIfDifferent(billingAddress, shippingAddress)
  return (
    <>
      <Avatar initials={partyInitials(customer)} size={38} />
      <View style={styles.words}>
        <Text style={[styles.name, { color: t.textPrimary }]}>{partyName(customer)}</Text>
        {phone !== null && <Words>{phone}</Words>}
        {owedPaise !== 0 && (
          <Text style={[styles.owes, { color: t.textPrimary }]}>
            {trf('Owes {0}', formatPaise(owedPaise))}
          </Text>
        )}
        {gstin ? (
          <Words>{`GSTIN ${gstin}`}</Words>
        ) : (
          <Words tone="quiet">{tr('No GSTIN on file — bill will show none')}</Words>
        )}
        {address ? (
          <Words>{address}</Words>
        ) : isNameOnly(customer) ? null : (
          <Words tone="quiet">{tr('No address on file')}</Words>
        )}
        {delivery !== null && <Words>{trf('Deliver to · {0}', delivery)}</Words>}
      </View>
      <Text style={[styles.action, { color: t.accentInk }]}>{tr('Change')}</Text>
    </>
  )
}

/**
 * The card's content while nobody is chosen. A name from a spoken bill turns the prompt into an
 * offer to add that person, and the walk-in link is then left out by the parent.
 */
function Nobody({ spokenName }: { spokenName: string }) {
  const t = useTheme()
  return (
    <>
      <View style={[styles.square, { borderColor: t.inputBorder }]}>
        <User c={t.textTertiary} />
      </View>
      <View style={styles.words}>
        <Text style={[styles.name, { color: t.textPrimary }]}>
          {spokenName ? trf('Add "{0}"', spokenName) : tr('Select or add customer')}
        </Text>
        {spokenName ? (
          <Words>{tr('You said this — tap to save them, or pick someone else')}</Words>
        ) : null}
      </View>
      <Text style={[styles.action, { color: t.accentInk }]}>→</Text>
    </>
  )
}

interface EditLinkProps {
  customer: Customer
  isOpen: boolean
  onOpen: () => void
}

/**
 * Hidden while the form is open, and for users or customers where `mayFillIn` says no.
 */
function EditLink({ customer, isOpen, onOpen }: EditLinkProps) {
  const access = useMyBoxes()
  if (!mayFillIn(customer, access) || isOpen) return null
  // Chooses the wording alone. One of the two is enough: a customer with an address but no GSTIN
  // already reads 'Edit details'.
  const hasDetails = Boolean(customer.gstin || formatAddress(customer.billingAddress))
  return (
    <View style={styles.edit}>
      <Link label={hasDetails ? tr('Edit details') : tr('Add GSTIN & address')} onPress={onOpen} />
    </View>
  )
}

/**
 * The 64 to the left of `edit` lines the link up with the words above: 14 padding of the row, 38
 * for the avatar and 12 gap. `square` has the same 38, so the words do not shift once somebody is
 * chosen. Change these numbers together.
 */
const styles = StyleSheet.create({
  card: { borderWidth: 1, borderRadius: 13, marginBottom: 10, overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14 },
  pressed: { opacity: 0.8 },
  words: { flex: 1, minWidth: 0, gap: 2 },
  name: { fontFamily: fonts.semibold, fontSize: 14.5 },
  owes: { fontFamily: fonts.bold, fontSize: 12.5 },
  action: { fontFamily: fonts.semibold, fontSize: 13 },
  square: {
    width: 38,
    height: 38,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 10,
  },
  edit: { paddingLeft: 64, paddingRight: 14, paddingBottom: 12, marginTop: -8 },
})
