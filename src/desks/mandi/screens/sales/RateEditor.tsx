/*
 * An inline editor for the rate of one saved sale. Rate, unit and reason are local state, while
 * busy is owned by the caller and passed in, so the lock can reach beyond this card. Saving sends
 * the change, then closes the editor and tells the caller that the sale has changed; a failure
 * leaves the editor open.
 */
import { useState } from 'react'
import { rs } from '#/billing/moneySymbol'
import { rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { errText } from '#/ui/doc/errText'
import { Input } from '#/ui/doc/Input'
import { FormLabel } from '#/ui/form/FormLabel'
import { updateMandiSaleRate } from '#/desks/mandi/client'
import { LabelledInput } from '#/desks/mandi/parts/LabelledInput'
import { plainNumber } from '#/desks/mandi/rules/quantities'
import { type RateUnit, rateUnitsFor, rateUnitWord } from '#/desks/mandi/rules/rateUnits'
import type { MandiSale } from '#/desks/mandi/types/sales'

interface RateEditorProps {
  sale: MandiSale
  busy: boolean
  onBusy: (isBusy: boolean) => void
  onClose: () => void
  onChanged: () => void
}

/** Puts right what was written down wrongly at the auction. */
export function RateEditor({ sale, busy, onBusy, onClose, onChanged }: RateEditorProps) {
  // Starts empty rather than with the old rate, so nothing can be saved until a rate is typed.
  const [rate, setRate] = useState('')
  // As it was called: 352 for 20 kg, put right for one, would make the sale twenty times as dear.
  const [rateUnit, setRateUnit] = useState<RateUnit>(sale.rateUnit ?? 'LOT')
  const [reason, setReason] = useState('')
  // Worked out anew from the text on each render; null while the box is blank. Typing 352 gives
  // 35200 paise.
  const ratePaise = rate.trim() ? rupeesToPaise(plainNumber(rate)) : null

  async function save(): Promise<void> {
    // Stops a blank as well as a zero rate, the same test that disables the button.
    if (!ratePaise) return
    onBusy(true)
    try {
      // The unit is sent unless it is LOT, so leaving it out stands for a rate per lot's unit. A
      // reason of nothing but spaces is left out too.
      await updateMandiSaleRate(sale.id, {
        ratePaise,
        ...(rateUnit !== 'LOT' && { rateUnit }),
        ...(reason.trim() && { reason: reason.trim() }),
      })
      // Reached after the server has accepted the change. On an error both calls are skipped, so
      // what was typed is still there for another try.
      onClose()
      onChanged()
    } catch (error) {
      alert(tr('Could not change the rate'), errText(error))
    } finally {
      // Runs after success and failure alike. Without it a failed save would leave the boxes and
      // both buttons locked.
      onBusy(false)
    }
  }
  return (
    <Card gap={12}>
      <LabelledInput
        label={trf('New rate ({0})', rs())}
        value={rate}
        onChangeText={setRate}
        keyboardType="decimal-pad"
        editable={!busy}
      />
      <FormLabel>{tr('The rate is')}</FormLabel>
      <Chips
        options={rateUnitsFor(sale.unit).map(
          (one) => [one, rateUnitWord(one, sale.unit, tr)] as const,
        )}
        value={rateUnit}
        onChange={setRateUnit}
      />
      <Input
        placeholder={tr('Why? (optional)')}
        value={reason}
        onChangeText={setReason}
        maxLength={300}
        editable={!busy}
      />
      <BtnRow>
        <Btn
          flex={1}
          label={busy ? tr('Saving…') : tr('Save the rate')}
          disabled={busy || !ratePaise}
          onPress={() => void save()}
        />
        <Btn flex={1} kind="ghost" label={tr('Not yet')} disabled={busy} onPress={onClose} />
      </BtnRow>
    </Card>
  )
}
