/*
 * Two parts of the entry form: the amount and its GST rate. Both read the same draft and the
 * figures worked out from it, and write back through form.change, so a new rate also changes the
 * label of the amount and whether the GST switch is there.
 */
import { View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { GST_SLABS_BPS } from '#/trade/data/templates'
import { Chips } from '#/ui/doc/Chips'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import { ToggleLine } from '#/ui/signin/ToggleLine'
import { type Side, SIDE_TEXTS } from '../rules/sideTexts'
import type { EntryFormState } from '../useEntryForm'

interface PartProps {
  form: EntryFormState
  side: Side
}

/** How much it was. */
export function AmountPart({ form, side }: PartProps) {
  const { draft, change, figures } = form
  const { gstRateBps, includesGst, amount } = draft
  // At rate 0 includesGst plays no part: the label comes from the side's own texts and the switch
  // is hidden.
  const name =
    gstRateBps === 0
      ? tr(SIDE_TEXTS[side].amount)
      : includesGst
        ? tr('Amount paid, GST included (₹) *')
        : tr('Amount before GST (₹) *')
  return (
    <>
      <Input
        placeholder={name}
        keyboardType="decimal-pad"
        value={amount}
        onChangeText={(text) => change({ amount: text })}
      />
      {gstRateBps > 0 && (
        <ToggleLine
          value={includesGst}
          onChange={(on) => change({ includesGst: on })}
          label={tr('The amount I typed already includes the GST')}
        >
          <View style={{ flex: 1 }}>
            <Words>{tr('The amount I typed already includes the GST')}</Words>
          </View>
        </ToggleLine>
      )}
      {figures.isImpossible && (
        <Words tone="danger" alert>
          {tr('No amount before GST makes that total at this rate. Check the total and the rate.')}
        </Words>
      )}
    </>
  )
}

/**
 * Basis points to percent: 1800 gives "18" and 25 gives "0.25".
 */
const percent = (bps: number): string => String(bps / 100)

/** The GST that the paper shows, if it shows any. */
export function RatePart({ form }: Pick<PartProps, 'form'>) {
  const { draft, change, figures } = form
  // The Set keeps the draft's rate from appearing twice when it is a usual one. The sort compares
  // numbers, since the default would compare text and put 1800 before 500.
  const { gstRateBps, includesGst } = draft
  // An older entry may have a rate that nobody charges any more.
  const rates = [...new Set([...GST_SLABS_BPS, gstRateBps])].sort((a, b) => a - b)
  // Without a taxable amount the sentence counts from ₹0 instead of failing.
  const before = figures.taxablePaise ?? 0
  // In paise until formatted: 10000 before GST and 1800 GST make a total of 11800, shown as ₹118.
  // The total is added up in both cases, whether or not the typed amount included the GST.
  const [total, tax] = [formatPaise(before + figures.gstPaise), formatPaise(figures.gstPaise)]
  return (
    <>
      <Section>{tr('GST ON THIS')}</Section>
      <Chips
        options={rates.map((bps) => [String(bps), bps === 0 ? tr('None') : `${percent(bps)}%`])}
        value={String(gstRateBps)}
        onChange={(bps) => change({ gstRateBps: Number(bps) })}
      />
      <Words tone="quiet">
        {gstRateBps === 0
          ? tr(
              'Most small shop entries have no GST on them. Pick a rate only if the paper shows one.',
            )
          : includesGst
            ? trf(
                "Paid {0}: {1} before GST plus {2} GST at {3}%. Your books keep the server's figure.",
                total,
                formatPaise(before),
                tax,
                percent(gstRateBps),
              )
            : trf(
                "With {0}% GST this comes to {1} — the amount above plus {2} tax. Your books keep the server's figure.",
                percent(gstRateBps),
                total,
                tax,
              )}
      </Words>
    </>
  )
}
