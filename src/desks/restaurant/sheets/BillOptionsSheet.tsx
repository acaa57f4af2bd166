/*
 * Edits the service charge and discount of an open order. The outer component gathers the stored
 * reason and the staff limit, then starts a text draft from the order; the inner one turns that
 * text into basis points and paise on each render. Saving asks for a reason, then for leave to
 * give the discount, and only then writes, so a refusal leaves the order as it was. Problems on
 * the way are shown in the sheet, which closes only after a successful save.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { cashierOff, useAtTheTill } from '#/sell/till/staff/atTheTill'
import type { RestOrder } from '#/store/records/restaurant'
import { useTradeView } from '#/trade/useTradeView'
import { errorText } from '#/ui/form/failures'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Field } from '#/ui/page/Field'
import { DraftSheet } from '#/ui/page/DraftSheet'
import { Note } from '#/ui/page/Note'
import { Section } from '#/ui/page/Section'
import { allowDiscount } from '../bills/allowDiscount'
import { setBillOptions } from '../orders/orderFacts'
import { staffLimit } from '../orders/staffLimit'
import { useOrderExtras } from '../orders/useOrderExtras'
import { SERVICE_PRESETS } from '../rules/discountProblem'
import { bpsFromText, paiseFromText } from '../rules/typedMoney'
import { useStep } from './useStep'

export interface BillOptionsSheetProps {
  visible: boolean
  order: RestOrder
  /** The dishes at the menu's prices: what the staff's limit is reckoned on. */
  menuPaise: number
  onClose: () => void
}

/**
 * Amounts are kept as typed text and converted at render, so a half-typed number can stay in its
 * box while it is marked as wrong.
 */
interface Draft {
  presetBps: number
  /** Counts instead of the preset, unless it is empty. */
  other: string
  discountRate: string
  discountRupees: string
  reason: string
}

/**
 * Serves both units, since a percent is 100 basis points and a rupee is 100 paise: 1250 becomes
 * '12.5' and 5000 becomes '50'. Zero gives an empty box.
 */
const hundredths = (value: number): string => (value === 0 ? '' : String(value / 100))

/**
 * A charge that matches a preset lights its chip and leaves the other box empty. One that matches
 * none goes into the box instead: 750, if it is no preset, shows as '7.5'. Without this, saving an
 * untouched sheet would lose the charge.
 */
function startOf(order: RestOrder, reason: string): Draft {
  const isPreset = SERVICE_PRESETS.some((bps) => bps === order.serviceChargeBps)
  return {
    presetBps: isPreset ? order.serviceChargeBps : 0,
    other: isPreset ? '' : hundredths(order.serviceChargeBps),
    discountRate: hundredths(order.discountBps),
    discountRupees: hundredths(order.discountPaise),
    reason,
  }
}

/** The service charge and the discount of an order. */
export function BillOptionsSheet(props: BillOptionsSheetProps) {
  const { visible, order, onClose } = props
  const extras = useOrderExtras(order.updatedAt)
  const accountBps = staffLimit.useCopy(visible)?.maxDiscountBps ?? null
  const person = useAtTheTill()
  // The till's limit is used when someone is at the till and one is set; otherwise the account's
  // limit applies. Because of ??, a limit of 0 is kept and not taken as missing. The value only
  // feeds the hint in the sheet, while the check itself is made by allowDiscount when saving.
  const limit = (person && cashierOff()) ?? accountBps
  // Waits for the extras, because the draft takes its starting reason from them. All hooks stand
  // above this line, so hiding the sheet does not change their order.
  if (!visible || !extras) return null
  return (
    <DraftSheet
      title={tr('Discount & service charge')}
      start={() => startOf(order, extras[order.id]?.reason ?? '')}
      onClose={onClose}
    >
      {({ draft, set }) => <Options {...props} draft={draft} set={set} limitBps={limit} />}
    </DraftSheet>
  )
}

interface OptionsProps extends BillOptionsSheetProps {
  draft: Draft
  set: (changes: Partial<Draft>) => void
  limitBps: number | null
}

function Options({ order, menuPaise, onClose, draft, set, limitBps }: OptionsProps) {
  const [problem, setProblem] = useState('')
  const { busy, run } = useStep()
  // What an order has already can be taken off again.
  const hasCharge = useTradeView().prefOn('bill.serviceCharge') || order.serviceChargeBps > 0
  // Null from these readers marks text that is no plain amount. It is kept apart from 0, which is
  // a proper value and means no charge or no discount.
  const otherBps = bpsFromText(draft.other)
  const discountBps = bpsFromText(draft.discountRate)
  const discountPaise = paiseFromText(draft.discountRupees)
  // Spaces alone count as an empty box, so the preset still applies then.
  const isPreset = draft.other.trim() === ''
  // Typed text wins over the preset. If it cannot be read this becomes null, which blocks saving
  // and does not fall back to the preset.
  const serviceChargeBps = isPreset ? draft.presetBps : otherBps
  // Gives the field its error look and hint when the value is null. Otherwise it spreads an empty
  // object, which changes nothing.
  const plain = (text: string, value: number | null) =>
    value === null ? { danger: true, hint: trf('{0}: type a plain amount.', text) } : {}

  const save = async () => {
    // The button is disabled in these cases already, but the check also narrows the types for the
    // calls below. It compares with null so that 0 passes.
    if (serviceChargeBps === null || discountBps === null || discountPaise === null) return
    const { reason } = draft
    const discount = { discountBps, discountPaise }
    setProblem('')
    try {
      // The sum mixes two units and serves only to ask whether there is any discount at all: 0
      // basis points and 5000 paise still need a reason. The error is thrown so that it lands in
      // the same catch as a refusal.
      if (discountBps + discountPaise > 0 && !reason.trim()) {
        throw new Error(tr('Say why the discount is given'))
      }
      // Must come before the write: if it throws, setBillOptions is not reached. What it returns
      // is stored along with the discount.
      const agreed = await allowDiscount(order.id, discount, menuPaise)
      const isSaved = await run(tr('Could not save'), () =>
        setBillOptions(order, { serviceChargeBps, ...discount, reason, agreed }),
      )
      // When run reports no success the sheet stays open with the draft intact.
      if (isSaved) onClose()
    } catch (error) {
      setProblem(errorText(error))
    }
  }

  return (
    <>
      {hasCharge && (
        <>
          <Section>{tr('Service charge')}</Section>
          <Chips>
            {SERVICE_PRESETS.map((bps) => (
              <Chip
                key={bps}
                role="radio"
                label={bps === 0 ? tr('None') : `${bps / 100}%`}
                active={isPreset && bps === draft.presetBps}
                onPress={() => set({ presetBps: bps, other: '' })}
              />
            ))}
          </Chips>
          <Field
            label={tr('Other service charge %')}
            keyboardType="decimal-pad"
            value={draft.other}
            // An emptied box leaves none: no part of what was typed stays behind.
            onChangeText={(other) => set({ other, presetBps: 0 })}
            {...plain(tr('Other service charge %'), otherBps)}
          />
        </>
      )}
      <Field
        label={tr('Discount %')}
        keyboardType="decimal-pad"
        value={draft.discountRate}
        onChangeText={(discountRate) => set({ discountRate })}
        {...plain(tr('Discount %'), discountBps)}
      />
      <Field
        label={tr('Discount ₹')}
        keyboardType="decimal-pad"
        value={draft.discountRupees}
        onChangeText={(discountRupees) => set({ discountRupees })}
        {...plain(tr('Discount ₹'), discountPaise)}
      />
      <Field
        label={tr('Why is the discount given?')}
        value={draft.reason}
        onChangeText={(reason) => set({ reason })}
      />
      <Body dim style={{ marginTop: 12, marginBottom: 12 }}>
        {[
          tr(
            'The discount comes off before GST; the service charge is added as its own line on the bill. A discount always needs its reason.',
          ),
          limitBps !== null &&
            trf('Staff may discount up to {0}%; more needs the owner or an admin.', limitBps / 100),
        ]
          .filter(Boolean)
          .join(' ')}
      </Body>
      {problem !== '' && <Note tone="warning">{problem}</Note>}
      <Btn
        label={tr('Save')}
        busy={busy}
        disabled={serviceChargeBps === null || discountBps === null || discountPaise === null}
        onPress={() => void save()}
      />
    </>
  )
}
