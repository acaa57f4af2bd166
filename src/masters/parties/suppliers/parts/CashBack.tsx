/*
 * Books money that a supplier returns. It starts as a single button; pressing it opens a form
 * filled with the sum owed, and saving sends the amount, the mode and, where given, an account and
 * a reference. Both a finished booking and one that useBooking reports as found end in the same
 * step, which closes the form and tells the parent.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { formatPaise, paiseToInput, rupeesToPaise } from '#/billing/units'
import { listAccounts } from '#/books/banking/client'
import { depositAccountFor, depositChoices } from '#/books/banking/rules/depositAccount'
import { PAY_MODES, type PayMode } from '#/documents/purchases/rules/payModes'
import { takeCashBack } from '#/documents/purchases/suppliers/client'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { useBooking } from '#/ui/page/useBooking'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { Words } from '#/ui/Words'

interface CashBackProps {
  supplierId: string
  owesPaise: number
  online: boolean
  onChanged: () => void
}

const LONGEST_REFERENCE = 100

/** What a supplier gives back, as for goods that went back once they were paid. */
export function CashBack({ supplierId, owesPaise, online, onChanged }: CashBackProps) {
  // Null means that the form is closed. An emptied box is '' and keeps it open, so the two must
  // not be merged.
  const [amount, setAmount] = useState<string | null>(null)
  const [mode, setMode] = useState<PayMode>('CASH')
  // Holds only what was tapped; the chip that is shown as chosen is worked out from it, the mode
  // and the choices.
  const [account, setAccount] = useState('')
  const [reference, setReference] = useState('')
  const { data } = useLoadOnline(() => listAccounts(), [])
  // The mode and the account are kept for the next time; the amount and the reference are not.
  const done = () => {
    setAmount(null)
    setReference('')
    onChanged()
  }
  // The supplier's id is part of the form's name, so that bookings for two suppliers go by
  // different names.
  const { busy, problem, book } = useBooking<{ amountPaise: number }>({
    form: `cash back from ${supplierId}`,
    doing: tr('record payments'),
    tell: ({ amountPaise }) => formatPaise(amountPaise),
    onFound: done,
  })
  // This return has to stay below the hooks, which React needs in the same order at each render.
  if (amount === null) {
    return (
      <Btn
        kind="ghost"
        label={tr('They gave it back')}
        disabled={!online}
        onPress={() => setAmount(paiseToInput(owesPaise))}
      />
    )
  }
  // Text that cannot be read as rupees counts as 0, and so cannot be saved: "526.50" gives 52650
  // paise, while an empty box brings up the hint.
  const amountPaise = rupeesToPaise(amount) ?? 0
  const isSum = amountPaise > 0
  const accounts = depositChoices(mode, data?.accounts ?? [])
  // The choices depend on the mode, so an account tapped under one mode may be missing under
  // another; it is then not sent. Until the accounts have loaded, the list is empty and no account
  // is chosen.
  const isChosen = accounts.some(({ id }) => id === account)
  const save = async () => {
    if (!isSum) return
    // Spreading false or '' adds nothing, so an account that is not chosen or a blank reference is
    // left out of the request altogether.
    const given = {
      amountPaise,
      mode,
      ...(isChosen && { bankAccountId: account }),
      ...(reference.trim() && { reference: reference.trim() }),
    }
    // Unless the booking succeeds, the form stays open with all that was typed.
    if (await book((keyed) => takeCashBack(supplierId, given, keyed))) done()
  }
  return (
    <View style={{ gap: 10 }}>
      <Words>{tr('They gave it back')}</Words>
      <Input
        placeholder={tr('Amount (₹)')}
        keyboardType="decimal-pad"
        editable={!busy}
        value={amount}
        onChangeText={setAmount}
      />
      {!isSum && <Words>{tr('Type the amount in rupees, like 526 or 526.50.')}</Words>}
      <Chips
        options={PAY_MODES.map(({ id, label }) => [id, tr(label)] as const)}
        value={mode}
        onChange={setMode}
      />
      {accounts.length > 0 && (
        <>
          <Words>{tr('Deposit into')}</Words>
          <Chips
            options={accounts.map(({ id, name }) => [id, name] as const)}
            value={depositAccountFor(mode, accounts, account) ?? ''}
            onChange={setAccount}
          />
        </>
      )}
      {mode !== 'CASH' && (
        <Input
          placeholder={tr('Reference (UTR, cheque no.)')}
          maxLength={LONGEST_REFERENCE}
          value={reference}
          onChangeText={setReference}
        />
      )}
      {problem !== '' && (
        <Words tone="danger" alert>
          {problem}
        </Words>
      )}
      <Btn
        label={tr('Save')}
        busy={busy}
        disabled={!online || !isSum}
        onPress={() => void save()}
      />
      <Btn kind="ghost" label={tr('Cancel')} disabled={busy} onPress={() => setAmount(null)} />
    </View>
  )
}
