/*
 * Collects what a shop knows of a new farmer and how to pay him, and books him with the server.
 * The fields live as plain texts in one state object, which farmerProblems judges at each render
 * and farmerBody turns into a request on saving. Saving runs through book, which hands saveFarmer
 * its keyed value; the farmer is created first, and his account number follows under the id that
 * came back. Once a farmer comes out of book, the caller hears of him through onSaved.
 */
import { useState } from 'react'
import { StyleSheet, Text, type TextInputProps, View } from 'react-native'
import { tr } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { alert } from '#/platform/alert'
import { Btn } from '#/ui/compact/Btn'
import { Field } from '#/ui/form/Field'
import { useHeld } from '#/ui/page/leaving'
import { useBooking } from '#/ui/page/useBooking'
import { fonts, useTheme } from '#/ui/theme/theme'
import { createFarmer, savePayoutAccount } from '../client'
import type { PartyPick } from './partyPick'
import { farmerBody, farmerProblems, type FarmerTexts } from '../rules/farmer'

interface FarmerFormProps {
  initialName?: string | undefined
  onSaved: (farmer: PartyPick) => void
}

/**
 * Starts each input with a text, so that the fields are controlled from the first render and
 * trim() never meets undefined.
 */
const EMPTY: FarmerTexts = {
  name: '',
  village: '',
  phone: '',
  balance: '',
  upi: '',
  bank: '',
  ifsc: '',
  holder: '',
  account: '',
}

/**
 * The order is fixed, as the account needs the farmer's id. A failed createFarmer rejects to book,
 * while a failed savePayoutAccount is caught here, so the caller still gets the farmer who exists
 * by then.
 */
async function saveFarmer(texts: FarmerTexts, keyed: Keyed): Promise<PartyPick> {
  const { id, displayName } = await createFarmer(farmerBody(texts), keyed)
  const account = texts.account.trim()
  // An account of nothing but spaces counts as not given, and the second request is left out.
  if (account) {
    try {
      await savePayoutAccount(id, account)
    } catch {
      // The farmer is there, and the form goes: the word on his account must outlive it.
      alert(
        displayName,
        tr('The farmer was saved, but the account number was not. Add it on his supplier page.'),
      )
    }
  }
  return { serverId: id, name: displayName }
}

/** Adds a farmer, with how the shop pays him. Needs a connection. */
export function FarmerForm({ initialName = '', onSaved }: FarmerFormProps) {
  const t = useTheme()
  // initialName is read at the first render alone; a later change of it does not overwrite what
  // was typed.
  const [texts, setTexts] = useState({ ...EMPTY, name: initialName })
  const { busy, problem, book } = useBooking<PartyPick>({
    form: 'farmer new',
    doing: tr('save the farmer'),
  })
  // The name is blanked for this check, since it may have come from initialName. A form with just
  // a name holds null, one with a village as well holds 'typed', and one with only spaces in the
  // village holds null again.
  useHeld(Object.values({ ...texts, name: '' }).some((text) => text.trim()) ? 'typed' : null)
  // Any key in here disables Save, as does a blank name.
  const problems = farmerProblems(texts)

  const save = async () => {
    // Without a farmer from book the form keeps its texts, so nothing has to be typed again.
    const farmer = await book((keyed) => saveFarmer(texts, keyed))
    if (farmer) onSaved(farmer)
  }
  // What follows this spread on a Field wins over it: the IFSC field puts its own onChangeText
  // after it, to store capitals.
  const field = (name: keyof FarmerTexts): TextInputProps => ({
    value: texts[name],
    // Builds on the latest state, not on the texts of this render, so that two quick changes do
    // not undo each other.
    onChangeText: (text) => setTexts((now) => ({ ...now, [name]: text })),
    editable: !busy,
  })
  return (
    <View>
      {problem ? (
        <Text role="alert" style={[styles.problem, { color: t.danger }]}>
          {problem}
        </Text>
      ) : null}
      <Field label={tr('Farmer name')} maxLength={191} autoCapitalize="words" {...field('name')} />
      <Field label={tr('Village')} maxLength={60} autoCapitalize="words" {...field('village')} />
      <Field label={tr('Phone')} maxLength={15} keyboardType="phone-pad" {...field('phone')} />
      <Field
        label={tr('Balance you owe him from before (₹)')}
        keyboardType="decimal-pad"
        error={problems.balance}
        {...field('balance')}
      />
      {!problems.balance && (
        <Hint>
          {tr('Leave empty if there is none. If he owes you, give him an advance instead.')}
        </Hint>
      )}
      <Text role="heading" style={[styles.heading, { color: t.textPrimary }]}>
        {tr('How to pay him')}
      </Text>
      <Field label={tr('UPI ID')} maxLength={80} error={problems.upi} {...field('upi')} />
      <Field label={tr('Bank')} maxLength={80} autoCapitalize="words" {...field('bank')} />
      <Field
        label={tr('IFSC')}
        maxLength={11}
        autoCapitalize="characters"
        error={problems.ifsc}
        {...field('ifsc')}
        onChangeText={(text) => setTexts((now) => ({ ...now, ifsc: text.toUpperCase() }))}
      />
      <Field
        label={tr('Account holder')}
        maxLength={120}
        autoCapitalize="words"
        {...field('holder')}
      />
      <Field
        label={tr('Account number')}
        maxLength={18}
        keyboardType="number-pad"
        error={problems.account}
        {...field('account')}
      />
      {!problems.account && <Hint>{tr('Kept safely; only the last 4 digits are shown.')}</Hint>}
      <Btn
        label={busy ? tr('Saving…') : tr('Save')}
        disabled={busy || !texts.name.trim() || Object.keys(problems).length > 0}
        onPress={() => void save()}
      />
    </View>
  )
}

/**
 * Its top margin of -8 draws it up into the room that the field above leaves.
 */
function Hint({ children }: { children: string }) {
  return <Text style={[styles.hint, { color: useTheme().textTertiary }]}>{children}</Text>
}

// A field leaves the room below itself.
const styles = StyleSheet.create({
  problem: { fontFamily: fonts.medium, fontSize: 12.5, lineHeight: 18, marginBottom: 10 },
  heading: { fontFamily: fonts.semibold, fontSize: 13, marginTop: 6, marginBottom: 10 },
  hint: {
    fontFamily: fonts.medium,
    fontSize: 11.5,
    lineHeight: 16,
    marginTop: -8,
    marginBottom: 13,
  },
})
