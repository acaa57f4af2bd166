import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import { amountOf } from '#/billing/amountOf'
import { CHARGE_KEYS, RATE_BASES } from '#/desks/transport/rules/lorryReceipt'
import { chargesOf, freightOf, type LrDraft, totalsOf } from '#/desks/transport/rules/lrDraft'
import {
  BILL_TO_WORDS,
  BOOKING_MODE_WORDS,
  CHARGE_WORDS,
  GST_PAID_BY_WORDS,
  PAYMENT_BASIS_WORDS,
  RATE_BASIS_WORDS,
} from '#/desks/transport/rules/lrWords'
import { FreightWithGst } from '../FreightWithGst'
import { Labelled, Pair } from './Labelled'
import { LrInput } from './LrInput'
import type { LrFormState } from './useLrForm'

const choices = <Value extends string>(words: Readonly<Record<Value, string>>) =>
  (Object.keys(words) as Value[]).map((value) => [value, tr(words[value])] as const)

function workedOut(draft: LrDraft): string {
  const { paise, problem } = freightOf(draft)
  if (problem) return tr(problem)
  return paise === null
    ? tr('The freight is the rate times the weight (or the packages).')
    : trf('Freight worked out: {0}', formatPaise(paise))
}

export function Freight({ form }: { form: LrFormState }) {
  const { draft, change, gstPaidBy } = form
  const { rateBasis, paymentBasis } = draft
  return (
    <>
      <Section>{tr('FREIGHT')}</Section>
      <Card gap={10}>
        <Labelled label={tr('Freight by')}>
          <Chips
            options={[
              ['', tr('A lump sum I type')] as const,
              ...RATE_BASES.map((basis) => [basis, tr(RATE_BASIS_WORDS[basis])] as const),
            ]}
            value={rateBasis}
            onChange={(chosen) => change({ rateBasis: chosen })}
          />
        </Labelled>
        {rateBasis ? (
          <>
            <LrInput
              form={form}
              field={'rate'}
              label={tr('Rate per unit')}
              placeholder={'0'}
              keyboardType="decimal-pad"
            />
            <LrInput
              form={form}
              field={'minFreight'}
              label={tr('Least freight')}
              placeholder={tr('Optional. The freight is never below this.')}
              keyboardType="decimal-pad"
            />
            <Words>{workedOut(draft)}</Words>
          </>
        ) : (
          <LrInput
            form={form}
            field={'freight'}
            label={tr('Freight (₹, before GST)')}
            placeholder="0"
            keyboardType="decimal-pad"
          />
        )}
        <Charges form={form} />
        <Labelled label={tr('Freight is')}>
          <Chips
            options={choices(PAYMENT_BASIS_WORDS)}
            value={paymentBasis}
            onChange={(chosen) => change({ paymentBasis: chosen })}
          />
        </Labelled>
        <PaidAtBooking form={form} />
        <Labelled label={tr('Bill the freight to')}>
          <Chips
            options={choices(BILL_TO_WORDS)}
            value={draft.billTo}
            onChange={(billTo) => change({ billTo })}
          />
        </Labelled>
        <Labelled label={tr('GST on the freight paid by')}>
          <Chips
            options={choices(GST_PAID_BY_WORDS)}
            value={gstPaidBy}
            onChange={(chosen) => change({ gstPaidBy: chosen })}
          />
          <Words tone="quiet">
            {tr(
              'Who pays the GST on this freight. If the consignee or consignor pays and has a GSTIN, the freight bill is made under reverse charge (GST shown, not collected). If you pay it, or the party has no GSTIN, the bill carries the GST.',
            )}
          </Words>
        </Labelled>
      </Card>
    </>
  )
}

function Charges({ form: { draft, change, isBusy } }: { form: LrFormState }) {
  const { charges } = draft
  return (
    <>
      <Pair>
        {CHARGE_KEYS.map((key) => (
          <Labelled key={key} label={tr(CHARGE_WORDS[key])}>
            <Input
              name=""
              aria-label={tr(CHARGE_WORDS[key])}
              placeholder={tr('Optional')}
              value={charges[key]}
              onChangeText={(text) => change({ charges: { ...charges, [key]: text } })}
              keyboardType="decimal-pad"
              editable={!isBusy}
            />
          </Labelled>
        ))}
      </Pair>
      {Boolean(amountOf(charges.otherChargePaise)) && (
        <Input
          placeholder={tr('What the other charge is for')}
          value={draft.otherChargeNote}
          onChangeText={(otherChargeNote) => change({ otherChargeNote })}
          maxLength={60}
          editable={!isBusy}
        />
      )}
    </>
  )
}

/** The whole freight, or an advance on it, with how it came. */
function PaidAtBooking({ form }: { form: LrFormState }) {
  const { draft, change } = form
  const isPaid = draft.paymentBasis === 'PAID'
  const totals = totalsOf(draft)
  const hasAdvance = totals !== null && totals.advancePaise > 0
  return (
    <>
      {!isPaid && (
        <LrInput
          form={form}
          field={'advance'}
          label={tr('Advance paid at booking')}
          placeholder={tr('Optional')}
          keyboardType="decimal-pad"
        />
      )}
      {totals && (
        <Words tone="accent">
          {hasAdvance
            ? trf(
                'Total {0} · advance {1} · balance {2}',
                formatPaise(totals.totalPaise),
                formatPaise(totals.advancePaise),
                formatPaise(totals.balancePaise),
              )
            : trf('Total {0}', formatPaise(totals.totalPaise))}
        </Words>
      )}
      {totals && (
        <FreightWithGst
          billTo={draft.billTo}
          gstPaidBy={form.gstPaidBy}
          consignorId={draft.consignor?.serverId}
          consigneeId={draft.consignee?.serverId}
          amounts={[totals.freightPaise, ...Object.values(chargesOf(draft))]}
        />
      )}
      {(isPaid || hasAdvance) && (
        <Labelled
          label={isPaid ? tr('How was the freight paid?') : tr('How was the advance paid?')}
        >
          <Chips
            options={choices(BOOKING_MODE_WORDS)}
            value={draft.paidAtBookingMode}
            onChange={(paidAtBookingMode) => change({ paidAtBookingMode })}
          />
          <Words tone="quiet">
            {tr(
              'The money is recorded once, as a receipt, when you make the freight bill. It is applied to the bill when you issue it.',
            )}
          </Words>
        </Labelled>
      )}
    </>
  )
}
