/*
 * Lets a cashier set, change or remove the discount on a whole bill, as a percentage or as an
 * amount. The form turns the current discount into text, and on Apply turns the text back into
 * basis points or paise. The caller then decides: its sentence is shown in place of the hint, and
 * closing the sheet after success is left to it.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { moneySymbol } from '#/billing/moneySymbol'
import { paiseToInput, rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { TextField } from '#/ui/signin/TextField'
import { Sheet } from '#/ui/surfaces/Sheet'
import { useTheme } from '#/ui/theme/theme'
import type { CartDiscount } from '#/sell/till/rules/cart'
import { bpsToPercentText, discountBpsOf } from '../rules/discountText'
import { Pick } from './Pick'
import { Words } from '#/sell/till/parts/Words'

interface DiscountSheetInputs {
  visible: boolean
  current: CartDiscount
  disabled: boolean
  /** Answers with a sentence when the discount is refused. Whoever takes it closes the sheet. */
  onApply: (discount: CartDiscount) => Promise<string | null>
  onClose: () => void
}

type Kind = 'percent' | 'amount'

/** The discount on the whole bill. Whether it may be given is the caller's to say. */
export function DiscountSheet({ visible, onClose, ...rest }: DiscountSheetInputs) {
  return (
    <Sheet visible={visible} title={tr('Bill discount')} onClose={onClose}>
      <DiscountForm {...rest} onClose={onClose} />
    </Sheet>
  )
}

function textOf({ bps, paise }: CartDiscount): string {
  // 1250 basis points are shown as 12.5 and 2050 paise as 20.50. Zero counts as no discount and
  // leaves the field empty.
  if (bps) return bpsToPercentText(bps)
  return paise ? paiseToInput(paise) : ''
}

/** Null for a text that is no discount of this kind. */
function discountOfText(kind: Kind, text: string): CartDiscount | null {
  // Blank text is a wish to remove the discount and no typing mistake, so it is settled before
  // parsing. A typed zero ends in the same empty object.
  if (!text.trim()) return {}
  const value = kind === 'percent' ? discountBpsOf(text) : rupeesToPaise(text)
  if (value === null) return null
  if (value === 0) return {}
  return kind === 'percent' ? { bps: value } : { paise: value }
}

function DiscountForm({
  current,
  disabled,
  onApply,
  onClose,
}: Omit<DiscountSheetInputs, 'visible'>) {
  const t = useTheme()
  // The kind and the text are read from current once, on mount. A later change of current does not
  // overwrite what is being typed.
  const [kind, setKind] = useState<Kind>(current.paise ? 'amount' : 'percent')
  const [text, setText] = useState(() => textOf(current))
  const [error, setError] = useState('')
  const [asking, setAsking] = useState(false)

  const percentWord = tr('Discount (%)')
  const amountWord = trf('Discount ({0})', moneySymbol())
  const word = kind === 'percent' ? percentWord : amountWord
  // The text is not carried over, because 20 percent and 20 rupees are quite different discounts.
  const choose = (next: Kind) => {
    setKind(next)
    setText('')
    setError('')
  }

  async function apply(): Promise<void> {
    // Enter in the field calls this too, past the disabled Apply button, so the same condition is
    // asked again.
    if (disabled || asking) return
    const discount = discountOfText(kind, text)
    // Only null stops here. The empty object is truthy and goes on to onApply, which is how a
    // discount gets removed.
    if (!discount) {
      setError(
        kind === 'percent'
          ? tr('Type a discount from 0 to 100 percent.')
          : tr('Type the discount as an amount, like 20 or 20.50.'),
      )
      return
    }
    setAsking(true)
    // Null becomes an empty error, which brings the usual hint back; a sentence stays until the
    // text or the kind changes.
    setError((await onApply(discount)) ?? '')
    setAsking(false)
  }

  return (
    <View style={styles.column}>
      <View style={styles.row} role="radiogroup" aria-label={tr('Discount type')}>
        <Pick
          label="%"
          spoken={percentWord}
          chosen={kind === 'percent'}
          onPress={() => choose('percent')}
        />
        <Pick
          label={moneySymbol()}
          spoken={amountWord}
          chosen={kind === 'amount'}
          onPress={() => choose('amount')}
        />
      </View>
      <TextField
        t={t}
        autoFocus
        placeholder={word}
        keyboardType="decimal-pad"
        value={text}
        onChangeText={(typed) => {
          setText(typed)
          setError('')
        }}
        onSubmitEditing={() => void apply()}
        style={styles.field}
      />
      <Words tone={error ? 'danger' : undefined}>
        {error || tr('Leave empty to remove the discount.')}
      </Words>
      <View style={styles.foot}>
        <Btn kind="ghost" label={tr('Close')} onPress={onClose} style={styles.button} />
        <Btn
          label={tr('Apply')}
          onPress={() => void apply()}
          disabled={disabled || asking}
          style={[styles.button, styles.main]}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  column: { gap: 8 },
  row: { flexDirection: 'row', gap: 8, marginBottom: 4 },
  field: { fontSize: 20 },
  foot: { flexDirection: 'row', gap: 10, marginTop: 8 },
  button: { minHeight: 52, minWidth: 96 },
  main: { flex: 1 },
})
