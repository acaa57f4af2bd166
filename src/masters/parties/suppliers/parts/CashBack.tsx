import { useState } from 'react'
import { View } from 'react-native'
import { formatPaise, paiseToInput, rupeesToPaise } from '#/billing/units'
import { takeCashBack } from '#/documents/purchases/suppliers/client'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Input } from '#/ui/doc/Input'
import { useBooking } from '#/ui/page/useBooking'
import { Words } from '#/ui/Words'

interface CashBackProps {
  supplierId: string
  owesPaise: number
  online: boolean
  onChanged: () => void
}

/** What a supplier gives back in cash, as for goods that went back once they were paid. */
export function CashBack({ supplierId, owesPaise, online, onChanged }: CashBackProps) {
  const [amount, setAmount] = useState<string | null>(null)
  const done = () => {
    setAmount(null)
    onChanged()
  }
  const { busy, problem, book } = useBooking<{ amountPaise: number }>({
    form: `cash back from ${supplierId}`,
    doing: tr('record payments'),
    tell: ({ amountPaise }) => formatPaise(amountPaise),
    onFound: done,
  })
  if (amount === null) {
    return (
      <Btn
        kind="ghost"
        label={tr('They gave it back in cash')}
        disabled={!online}
        onPress={() => setAmount(paiseToInput(owesPaise))}
      />
    )
  }
  const amountPaise = rupeesToPaise(amount) ?? 0
  const isSum = amountPaise > 0
  const save = async () => {
    if (!isSum) return
    if (await book((keyed) => takeCashBack(supplierId, amountPaise, keyed))) done()
  }
  return (
    <View style={{ gap: 10 }}>
      <Words>{tr('They gave it back in cash')}</Words>
      <Input
        placeholder={tr('Amount (₹)')}
        keyboardType="decimal-pad"
        editable={!busy}
        value={amount}
        onChangeText={setAmount}
      />
      {!isSum && <Words>{tr('Type the amount in rupees, like 526 or 526.50.')}</Words>}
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
