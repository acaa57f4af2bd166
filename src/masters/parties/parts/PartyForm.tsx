import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { taxIdProblem } from '../../../billing/taxId'
import { tr } from '../../../i18n/tr'
import { alert } from '../../../platform/alert'
import type { Customer } from '../../../store/records/Customer'
import { addCustomer } from '../../../store/writes/parties'
import { Btn } from '../../../ui/compact/Btn'
import { TextField } from '../../../ui/signin/TextField'
import { fonts, useTheme } from '../../../ui/theme/theme'

interface PartyFormProps {
  onSaved: (party: Customer) => void
  initialName?: string | undefined
  initialType?: 'CUSTOMER' | 'VENDOR' | 'BOTH' | undefined
}

const PHONE = /^(\+\d{1,3})?\d{10,14}$/

/** Adds a party on the phone, with or without a connection. */
export function PartyForm({ onSaved, initialName = '', initialType }: PartyFormProps) {
  const t = useTheme()
  const [name, setName] = useState(initialName)
  const [phone, setPhone] = useState('')
  const [gstin, setGstin] = useState('')
  const [saving, setSaving] = useState(false)
  const supplier = initialType === 'VENDOR'

  const badPhone = phone.trim() !== '' && !PHONE.test(phone.trim())
  const gstinProblem = taxIdProblem(gstin.trim().toUpperCase())

  async function save(): Promise<void> {
    setSaving(true)
    try {
      onSaved(await addCustomer({ name, phone, gstin, ...(initialType && { type: initialType }) }))
    } catch (error) {
      alert(
        tr('Could not save the party'),
        error instanceof Error ? error.message : tr('Something went wrong'),
      )
    } finally {
      setSaving(false)
    }
  }
  return (
    <>
      <TextField
        t={t}
        placeholder={supplier ? tr('Supplier name *') : tr('Customer name *')}
        autoCapitalize="words"
        value={name}
        maxLength={200}
        onChangeText={setName}
      />
      <TextField
        t={t}
        placeholder={tr('Phone (optional)')}
        keyboardType="phone-pad"
        value={phone}
        onChangeText={setPhone}
      />
      {badPhone && <Problem>{tr('Use 10 digits, or +91 followed by the number.')}</Problem>}
      <TextField
        t={t}
        placeholder={tr('GSTIN (optional)')}
        autoCapitalize="characters"
        maxLength={15}
        value={gstin}
        onChangeText={setGstin}
      />
      {gstinProblem && <Problem>{tr(gstinProblem)}</Problem>}
      <Btn
        label={saving ? tr('Saving…') : supplier ? tr('Add supplier') : tr('Add customer')}
        disabled={saving || !name.trim() || badPhone || gstinProblem !== null}
        onPress={() => void save()}
      />
    </>
  )
}

function Problem({ children }: { children: string }) {
  return <Text style={[styles.problem, { color: useTheme().danger }]}>{children}</Text>
}

const styles = StyleSheet.create({
  problem: {
    fontFamily: fonts.medium,
    fontSize: 11.5,
    lineHeight: 16,
    marginTop: -8,
    marginBottom: 11,
  },
})
