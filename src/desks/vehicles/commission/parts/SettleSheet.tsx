import { useState } from 'react'
import { formatPaise, rupeesToPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { paiseText } from '#/sell/issued/change/rules/recordStart'
import { syncNow } from '#/store/sync/syncNow'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Field } from '#/ui/page/Field'
import { FormSheet, type SheetForm } from '#/ui/page/FormSheet'
import { Note } from '#/ui/page/Note'
import { useBooking } from '#/ui/page/useBooking'
import { type PayoutSource, settleCommission, type Settlement } from '#/desks/vehicles/client'
import type { SheetProps } from './LimitSheet'

interface Typed {
  amount: string
  mode: Settlement['mode']
  source: PayoutSource
}

/** Pays a commission, in money or off what the person owes the shop. */
export function SettleSheet({ row, onClose, ...props }: SheetProps) {
  const start = (): Typed => ({
    amount: paiseText(Math.max(0, row.duePaise)),
    mode: 'PAID',
    source: 'CASH',
  })
  return (
    <FormSheet title={`${tr('Commission due')} · ${row.name}`} start={start} onClose={onClose}>
      {(form) => <SettleForm row={row} form={form} {...props} />}
    </FormSheet>
  )
}

interface SettleFormProps extends Omit<SheetProps, 'onClose'> {
  form: SheetForm<Typed>
}

function SettleForm({ row, form: { draft, set }, online, onDone }: SettleFormProps) {
  const { amount, mode, source } = draft
  const [isAmountMissing, setAmountMissing] = useState(false)
  const { busy, problem, book } = useBooking<Settlement>({
    doing: tr('pay commission'),
    tell: ({ amountPaise }) => formatPaise(amountPaise),
  })
  const save = async () => {
    const amountPaise = rupeesToPaise(amount)
    setAmountMissing(!amountPaise)
    if (!amountPaise) return
    const settlement = {
      contactId: row.contactId,
      amountPaise,
      mode,
      ...(mode === 'PAID' && { paymentSource: source }),
    }
    if (!(await book((keyed) => settleCommission(settlement, keyed)))) return
    // Off the khata it is a payment of theirs, which this phone has to learn of.
    if (mode === 'ADJUSTED') void syncNow()
    onDone()
  }
  const chip = <Key extends keyof Typed>(key: Key, value: Typed[Key], label: string) => (
    <Chip label={label} active={draft[key] === value} onPress={() => set({ [key]: value })} />
  )
  return (
    <>
      <Body strong>{formatPaise(row.duePaise)}</Body>
      <Field
        label={tr('Amount')}
        keyboardType="decimal-pad"
        value={amount}
        onChangeText={(text) => set({ amount: text })}
      />
      <Chips>
        {chip('mode', 'PAID', tr('Pay commission'))}
        {chip('mode', 'ADJUSTED', tr('Adjust in khata'))}
      </Chips>
      {mode === 'PAID' && (
        <Chips>
          {chip('source', 'CASH', tr('Cash'))}
          {chip('source', 'UPI', 'UPI')}
          {chip('source', 'BANK', tr('Bank'))}
        </Chips>
      )}
      {!online && <Note>{tr('You are offline — this needs the internet.')}</Note>}
      {isAmountMissing && <Note tone="warning">{tr('Enter an amount')}</Note>}
      {problem !== '' && <Note tone="warning">{problem}</Note>}
      <Btn
        label={mode === 'PAID' ? tr('Pay commission') : tr('Adjust in khata')}
        busy={busy}
        disabled={!online}
        onPress={() => void save()}
      />
    </>
  )
}
