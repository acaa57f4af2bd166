/*
 * Asks for the amount and the payment mode of an advance in a sheet. It checks the amount and
 * passes paise and mode to the parent, which books the money and decides when the sheet goes away.
 * What is typed lives only in this component's state.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { ADVANCE_SOURCES, type AdvanceSource } from '#/billing/advanceSources'
import { rupeesToPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { isModeTaken } from '#/trade/rules/isModeTaken'
import { useTradeView } from '#/trade/useTradeView'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { Note } from '#/ui/doc/Note'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'

interface TakeAdvanceProps {
  isBusy: boolean
  onClose: () => void
  /** The sheet stays open, with what was typed, until this has gone through. */
  onTake: (amountPaise: number, source: AdvanceSource) => void
}

export function TakeAdvance({ isBusy, onClose, onTake }: TakeAdvanceProps) {
  // Kept as text so that a half-typed amount such as "500." can stand; it is turned into paise
  // only on saving.
  const [amount, setAmount] = useState('')
  const [source, setSource] = useState<AdvanceSource>('CASH')
  const { prefOn } = useTradeView()
  // Offers only the modes that pass `isModeTaken` under the shop's preferences.
  const taken = ADVANCE_SOURCES.filter(([code]) => isModeTaken(code, prefOn))
  const save = () => {
    // "500.50" becomes 50050 paise. An amount that cannot be read, or one of zero, is falsy and
    // brings the alert, so the parent never receives it.
    const paise = rupeesToPaise(amount)
    if (paise) onTake(paise, source)
    else alert(tr('Check the amount'), tr('Write a rupee amount like 500 or 500.50.'))
  }
  // `visible` is constant: the sheet is open for as long as it is mounted. The parent mounts it
  // anew each time, so a later advance starts with an empty amount.
  return (
    <Sheet visible title={tr('Take advance')} onClose={onClose}>
      <SheetScroll>
        <View style={styles.body}>
          <Note>
            {tr(
              'Saving an advance makes its receipt voucher. Goods carry no GST on an advance (Notification 66/2017-CT); a service such as tailoring has its GST inside. The voucher shows which.',
            )}
          </Note>
          <Input
            placeholder={tr('Amount ₹')}
            keyboardType="decimal-pad"
            value={amount}
            onChangeText={setAmount}
            editable={!isBusy}
          />
          <Chips
            options={taken.map(([code, label]) => [code, tr(label)] as const)}
            value={source}
            onChange={setSource}
          />
          <Words>
            {tr(
              'Recorded as a payment from this customer, with the order number as its reference.',
            )}
          </Words>
          <BtnRow>
            <Btn flex={1} kind="ghost" label={tr('Not now')} disabled={isBusy} onPress={onClose} />
            <Btn
              flex={1}
              label={isBusy ? tr('Saving…') : tr('Save advance')}
              disabled={isBusy || amount.trim() === ''}
              onPress={save}
            />
          </BtnRow>
        </View>
      </SheetScroll>
    </Sheet>
  )
}

const styles = StyleSheet.create({ body: { gap: 8 } })
