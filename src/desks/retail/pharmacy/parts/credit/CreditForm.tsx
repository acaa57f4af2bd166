/*
 * Turns an amount typed in rupees into a receipt in paise against one debit note. The typed texts
 * live here, while the parent owns the mode and is told whether anything is typed. Saving goes
 * through useBooking to addCreditReceipt; only after it succeeds does the form close and then
 * report the change.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { rs } from '#/billing/moneySymbol'
import { formatPaise, rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Chips } from '#/ui/compact/Chips'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { useBooking } from '#/ui/page/useBooking'
import {
  addCreditReceipt,
  type ClaimArea,
  type CreditClaim,
  type CreditMode,
} from '#/desks/retail/pharmacy/care/client'
import { CREDIT_WAYS } from '#/desks/retail/pharmacy/rules/claims'

interface CreditFormProps {
  claim: CreditClaim
  base: ClaimArea
  mode: CreditMode
  onMode: (mode: CreditMode) => void
  onTyped: (isTyped: boolean) => void
  /** The server holds something new. */
  onChanged: () => void
  onClose: () => void
}

/** Notes a credit that a distributor gave for one return. */
export function CreditForm({
  claim,
  base,
  mode,
  onMode,
  onTyped,
  onChanged,
  onClose,
}: CreditFormProps) {
  const [amount, setAmount] = useState('')
  const [reference, setReference] = useState('')
  const { busy, problem, clear, book } = useBooking<{ amountPaise: number }>({
    form: `supplier credit ${claim.debitNoteId}`,
    doing: tr('note this credit'),
    tell: ({ amountPaise }) => formatPaise(amountPaise),
    onFound: onChanged,
  })
  const isTyped = amount !== '' || reference !== ''
  // The cleanup reports false, so the parent does not go on believing that text is waiting after
  // this form has gone.
  useEffect(() => {
    onTyped(isTyped)
    return () => onTyped(false)
  }, [isTyped, onTyped])

  // Null stands for text that is no amount. With 50000 paise outstanding, a typed 600 becomes
  // 60000 and is too much, while exactly 500 is accepted.
  const paise = rupeesToPaise(amount)
  const isTooMuch = paise !== null && paise > claim.outstandingPaise
  // An empty box is not marked as wrong, although Save stays disabled for it.
  const isWrong = amount.trim() !== '' && (paise === null || isTooMuch)

  async function save(): Promise<void> {
    // Stops both null and zero, and narrows the type for the body below.
    if (!paise) return
    const typed = reference.trim()
    // A blank reference leaves its key out of the body, because spreading an empty string adds
    // nothing.
    const body = { amountPaise: paise, mode, ...(typed && { reference: typed }) }
    const saved = await book((keyed) => addCreditReceipt(claim.debitNoteId, body, keyed, base))
    // Without a saved result the form stays open with what was typed.
    if (!saved) return
    onClose()
    onChanged()
  }
  return (
    <>
      <Field
        label={`${tr('Amount received')} (${rs()})`}
        keyboardType="decimal-pad"
        value={amount}
        onChangeText={(text) => {
          clear()
          setAmount(text)
        }}
        danger={isWrong}
        hint={
          isTooMuch
            ? trf('Only {0} is still to come for this return.', formatPaise(claim.outstandingPaise))
            : undefined
        }
      />
      <Chips
        label={tr('How it came')}
        items={CREDIT_WAYS.map(([key, label]) => ({ key, label: tr(label) }))}
        value={mode}
        onChange={onMode}
        style={styles.ways}
      />
      <Field
        label={tr('Credit note no. or reference')}
        value={reference}
        onChangeText={setReference}
        maxLength={64}
      />
      {problem !== '' && <Body>{problem}</Body>}
      <View style={styles.save}>
        <Btn
          small
          label={tr('Save')}
          busy={busy}
          disabled={!paise || isTooMuch}
          onPress={() => void save()}
        />
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  ways: { marginTop: 14, marginBottom: 0 },
  save: { flexDirection: 'row', marginTop: 14 },
})
