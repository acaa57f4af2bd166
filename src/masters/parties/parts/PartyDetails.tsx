/*
 * Edits the tax numbers, addresses and licence of a customer in a card that opens beside a bill.
 * The customer is turned into a form once; a second copy, opened, remembers how it stood, and the
 * difference between the two is what gets saved and what counts as unsaved. Trade, sections,
 * billing preferences and the user's rights decide which parts are shown and which are locked. The
 * save runs from the button, or from the bill through unsavedRef.
 */
import { type RefObject, useEffect, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { sameValues } from '#/billing/sameValues'
import { useSellerState } from '#/billing/useSeller'
import { tr } from '#/i18n/tr'
import { isTaxedHere } from '#/masters/parties/rules/isTaxedHere'
import { partyName } from '#/masters/parties/rules/partyName'
import { useStateOfPin } from '#/masters/parties/useStateOfPin'
import { changesIn } from '#/masters/rules/changesIn'
import { suppliesChemists } from '#/sell/bill/rules/buyerLicence'
import { canDo } from '#/settings/team/rules/canDo'
import { useBillingPrefs } from '#/settings/business/useBillingPrefs'
import { customers } from '#/store/database'
import type { Customer } from '#/store/records/Customer'
import { updateCustomer } from '#/store/writes/parties'
import { FieldBox } from '#/trade/parts/FieldBox'
import { fieldAt } from '#/trade/rules/fieldsAt'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { useSections } from '#/trade/useSections'
import { useTrade } from '#/trade/useTrade'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Input } from '#/ui/doc/Input'
import { errorText } from '#/ui/form/failures'
import { StatePick } from '#/ui/form/StatePick'
import { useBooking } from '#/ui/page/useBooking'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { fonts, useTheme } from '#/ui/theme/theme'
import { Words } from '#/ui/Words'
import {
  type AddressForm,
  detailsFormOf,
  detailsOf,
  type DetailsForm,
  LICENCE_KEYS,
  saidOf,
} from '../rules/partyDetails'

/** Saves what is typed and not saved yet, for whoever goes on without pressing the button; false where it fails. */
export type UnsavedDetails = (() => Promise<boolean>) | null

interface PartyDetailsProps {
  customer: Customer
  /**
   * Gets the record as it is read back after the write, not the values of the form.
   */
  onSaved: (customer: Customer) => void
  /** Without it there is no way to leave it but to save. */
  onClose?: () => void
  /** Leaves out what no law asks for: somebody waits to pay. */
  isBrief?: boolean
  /** For a bill that is saved while they are open. */
  unsavedRef?: RefObject<UnsavedDetails>
}

/** Called so in every language. */
const GSTIN = 'GSTIN'
const PAN = 'PAN'

/**
 * A licence key for which the party has no field gives an empty list and so drops out, instead of
 * leaving a gap that FieldBox would have to draw.
 */
const LICENCE_FIELDS = LICENCE_KEYS.flatMap((key) => fieldAt('party', key) ?? [])

/** Puts a missing GSTIN, PAN or address on the customer without leaving the bill. */
export function PartyDetails({
  customer,
  onSaved,
  onClose,
  isBrief = false,
  unsavedRef,
}: PartyDetailsProps) {
  const t = useTheme()
  // Worked out on the first render alone. A customer passed in later does not refill the boxes, so
  // a card for somebody else must be mounted anew, for instance with a key.
  const [form, setForm] = useState<DetailsForm>(() => detailsFormOf(customer))
  // How the form stood when it was opened or last saved. It moves on in save() and not while
  // somebody types, so it can serve as the base for changes, locks and the check for unsaved work.
  const [opened, setOpened] = useState(form)
  const trade = useTrade()
  // A jeweller must know it for a large bill.
  const hasPan = trade === 'jewellery'
  const sections = useSections()
  // No known state becomes an empty string, which the state box can show as nothing chosen.
  const ownState = useSellerState() ?? ''
  // Asked only if three things hold: the tax depends on the buyer's place, the customer has no
  // state yet, and no GSTIN is typed. The first two digits of a GSTIN are a state code already, so
  // the box goes away as soon as one is begun.
  const asksState = !isTaxedHere(trade, sections) && !customer.stateCode && !form.gstin.trim()
  const stateOfPin = useStateOfPin()
  // Stays out of the brief card, like the delivery address, even where the trade supplies
  // chemists.
  const hasLicence = !isBrief && suppliesChemists(trade, sections)
  const choices = useBillingPrefs()
  // What a customer has already is shown all the same.
  const hasDelivery =
    !isBrief && (choices?.partyShippingAddressEnabled !== false || !opened.sameDelivery)
  const mayEdit = canDo(useMyBoxes(), 'contacts.edit')
  // Read from opened and not from form: otherwise the first letter put into an empty box would
  // count as something already there and lock the box for a user who may not edit. After a save
  // the new values count as there too.
  const said = saidOf(customer, opened)
  // One change that the server refuses would hold back all that is filled in beside it.
  const isFixed = (part: keyof typeof said) => said[part] && !mayEdit
  const { busy: isSaving, book } = useBooking({
    why: (error) => errorText(error, tr('Something went wrong')),
    failed: tr('Could not save the address'),
  })

  // Called by the button, which ignores the answer, and through unsavedRef, where false tells the
  // bill that the details are not on the customer. Errors are left to book, which holds the words
  // for them.
  async function save(): Promise<boolean> {
    const saved = await book(async () => {
      // Both sides go through detailsOf with the same customer, so they have the same shape and
      // differ only by what was typed. If just the city was changed, a GSTIN that stands there
      // already is equal on both sides.
      const before = detailsOf(customer, opened)
      await updateCustomer(customer, changesIn(detailsOf(customer, form), before))
      return customers.find(customer.id)
    })
    // Nothing else is touched on failure: the boxes keep their text, and it still differs from
    // opened, so it can be saved again.
    if (!saved) return false
    // This is the form of the render from which save() was called. Letters typed while the write
    // was running are not in it, so they go on counting as unsaved.
    setOpened(form)
    onSaved(saved)
    return true
  }
  // Has no list of dependencies on purpose: save() closes over the form of its own render, so the
  // ref must get a new one after each. With a fixed list the bill could save text that has been
  // typed over since.
  useEffect(() => {
    if (!unsavedRef) return undefined
    // Null tells the bill that there is nothing to wait for, which is also so when a change has
    // been typed back to what it was.
    unsavedRef.current = sameValues(form, opened) ? null : save
    return () => {
      // Once the card is closed the bill must not reach a save() that belongs to it. Between two
      // renders the effect fills the ref again right after this.
      unsavedRef.current = null
    }
  })
  // Split at the mark instead of filled in, because the name is a Text with a heavier font. Each
  // language can put {0} where its grammar wants it, and the two halves are drawn around the name.
  const [beforeName, afterName] = tr(
    'Saved on {0} — it shows on this bill and everywhere else from now on.',
  ).split('{0}')
  return (
    <Card gap={8}>
      <Text style={[styles.about, { color: t.textSecondary }]}>
        {beforeName}
        <Text style={[styles.name, { color: t.textPrimary }]}>{partyName(customer)}</Text>
        {afterName}
      </Text>
      {!mayEdit && Object.values(said).some(Boolean) && (
        <Words>{tr('You can add what is missing. What is here already stays.')}</Words>
      )}
      <Words tone="quiet">{GSTIN}</Words>
      <Input
        placeholder={tr('Leave blank if unregistered')}
        name=""
        aria-label={GSTIN}
        autoCapitalize="characters"
        maxLength={15}
        editable={!isFixed('gstin')}
        value={form.gstin}
        onChangeText={(gstin) => setForm({ ...form, gstin: gstin.toUpperCase() })}
      />
      {hasPan && (
        <>
          <Words tone="quiet">{PAN}</Words>
          <Input
            placeholder="AAAAA0000A"
            name=""
            aria-label={PAN}
            autoCapitalize="characters"
            maxLength={10}
            editable={!isFixed('pan')}
            value={form.pan}
            onChangeText={(pan) => setForm({ ...form, pan: pan.toUpperCase() })}
          />
        </>
      )}
      <Words tone="quiet">{tr('SHOP ADDRESS')}</Words>
      <AddressBoxes
        first={tr('Address')}
        fixed={isFixed('billing')}
        value={form.billing}
        onChange={(billing) => {
          const { pincode } = billing
          const before = form.billing.pincode
          // Typing the street or the city comes through here too, with the PIN unchanged. Without
          // this way out each letter would put the state of the PIN back over one chosen by hand.
          if (!asksState || pincode === before) return setForm({ ...form, billing })
          // What a mistyped one has picked goes with it: the right one may pick nothing.
          const own = form.stateCode === stateOfPin(before) ? '' : form.stateCode
          // Say 411038 has picked 27 and a digit is deleted: the state equals that of the old PIN,
          // so own is empty and 27 goes unless the new PIN picks it again. Had somebody chosen 08
          // by hand, own would stay 08 until a PIN picks another. A PIN that picks a state wins
          // over both.
          setForm({ ...form, billing, stateCode: stateOfPin(pincode) ?? own })
        }}
      />
      {asksState && (
        <StatePick
          label={tr('State')}
          hint={tr('State')}
          // Left as it stands nothing is written: most buyers live here.
          value={form.stateCode || ownState}
          onChange={(stateCode) => setForm({ ...form, stateCode })}
          style={styles.state}
        />
      )}
      {hasDelivery && (
        <>
          <Words tone="quiet">{tr('DELIVERY ADDRESS')}</Words>
          <ToggleLine
            value={form.sameDelivery}
            disabled={isFixed('delivery')}
            onChange={(sameDelivery) => setForm({ ...form, sameDelivery })}
          >
            <Text style={[styles.about, styles.words, { color: t.textPrimary }]}>
              {tr('Same as the shop address')}
            </Text>
          </ToggleLine>
        </>
      )}
      {hasDelivery && !form.sameDelivery && (
        <AddressBoxes
          first={tr('Delivery address')}
          fixed={isFixed('delivery')}
          value={form.delivery}
          onChange={(delivery) => setForm({ ...form, delivery })}
        />
      )}
      {hasLicence && (
        <FieldBox
          fields={LICENCE_FIELDS.map((field) => ({ ...field, readOnly: isFixed('licence') }))}
          value={form.licence}
          onChange={(licence) => setForm({ ...form, licence })}
        />
      )}
      <BtnRow>
        <Btn
          flex={2}
          label={isSaving ? tr('Saving…') : tr('Save on this customer')}
          disabled={isSaving}
          onPress={() => void save()}
        />
        {onClose && (
          <Btn flex={1} kind="ghost" label={tr('Cancel')} disabled={isSaving} onPress={onClose} />
        )}
      </BtnRow>
    </Card>
  )
}

interface AddressBoxesProps {
  first: string
  fixed: boolean
  value: AddressForm
  /**
   * Gets the whole address with one part replaced, so the parent can store it as it comes.
   */
  onChange: (value: AddressForm) => void
}

/**
 * Keeps no state of its own and serves both the shop and the delivery address. The PIN is stripped
 * of all but digits before it is cut to six, in that order, so a pasted "411 038" becomes 411038;
 * cut first, it would lose its last digit.
 */
function AddressBoxes({ first, fixed, value, onChange }: AddressBoxesProps) {
  return (
    <>
      <Input
        placeholder={first}
        autoCapitalize="words"
        editable={!fixed}
        value={value.line1}
        onChangeText={(line1) => onChange({ ...value, line1 })}
      />
      <View style={styles.row}>
        <Input
          placeholder={tr('City')}
          autoCapitalize="words"
          editable={!fixed}
          value={value.city}
          onChangeText={(city) => onChange({ ...value, city })}
          style={styles.half}
        />
        <Input
          placeholder={tr('PIN code')}
          keyboardType="number-pad"
          editable={!fixed}
          value={value.pincode}
          onChangeText={(text) =>
            onChange({ ...value, pincode: text.replace(/\D/g, '').slice(0, 6) })
          }
          style={styles.half}
        />
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  about: { fontFamily: fonts.medium, fontSize: 12.5, lineHeight: 18 },
  words: { flex: 1 },
  name: { fontFamily: fonts.semibold },
  row: { flexDirection: 'row', gap: 8 },
  half: { flex: 1, minWidth: 0 },
  // The card has its own gaps.
  state: { marginBottom: 0 },
})
