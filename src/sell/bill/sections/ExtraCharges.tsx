/*
 * Lists the extra charges of a bill, lets each be edited or removed, and offers chips that add
 * more. The charges live in the draft: a row hands up a partial change, and Charges merges it into
 * the row at that position. Amounts and rates are kept as typed text and read as numbers just to
 * choose a colour or a slab. The trade decides which presets come first and whether a charge can
 * be marked as money passed on for the customer, which brings receipt fields with it.
 */
import { memo } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { CHARGE_PRESETS } from '#/billing/billCharge'
import { slabsWith } from '#/billing/gstRates'
import { percentToBps } from '#/billing/typedFields'
import { rupeesToPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { useLang } from '#/i18n/useLang'
import { labelOf } from '#/trade/rules/triLabel'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import { useTheme } from '#/ui/theme/theme'
import type { TradeView } from '#/trade/rules/tradeView'
import type { ChargeRow } from '../draft/BillDraft'
import { Chip } from '#/ui/doc/Chip'
import { NumberBox } from '../line/NumberBox'
import { sameValues } from '#/billing/sameValues'
import { Words } from '#/ui/Words'
import { chargeRateFor } from '../rules/chargeRate'
import {
  type PassesOn,
  passesOn,
  PURE_AGENT_RECEIPT_MAX,
  PURE_AGENT_WORDS,
} from '../rules/pureAgent'
import type { SectionProps } from './SectionProps'
import { TextChips } from './TextChips'
import { Tick } from './Tick'

/**
 * The chips disappear once this many charges are on the bill, and come back when one is removed.
 */
const MOST_CHARGES = 10
/**
 * Fills in for a passed-on charge that has no SAC of its own; one that is already there is kept.
 */
const PASSED_ON_SAC = '999799'

/**
 * The parent builds itemRates anew on each render, so a check by identity would find it changed
 * every time. That is why memo is given sameValues to compare the props.
 */
interface ExtraChargesProps extends Pick<SectionProps, 'change'> {
  charges: readonly ChargeRow[]
  /**
   * Until it is ready there are no presets of the trade and no pass-on tick, but the general
   * presets are offered all the same.
   */
  trade: TradeView
  /** The GST rates of the goods on the bill; null for one that is not known. */
  itemRates: readonly (number | null)[]
  /**
   * When false, the GST chips and the notice about mixed rates are hidden; the rate text stays in
   * the row.
   */
  hasTax: boolean
}

/**
 * A charge has no id: its position is its key and also the address for edits and removal. After a
 * removal the next charge therefore takes over the place, and the component, of the one that went.
 */
function Charges({ charges, trade, itemRates, hasTax, change }: ExtraChargesProps) {
  const lang = useLang()
  // Works on the charges of the draft handed in as now, not on those of this render, so two
  // changes in quick succession build on each other and neither is lost.
  const setCharges = (next: (rows: readonly ChargeRow[]) => readonly ChargeRow[]) =>
    change({ do: 'set', values: (now) => ({ charges: next(now.charges) }) })
  // Turns basis points into the percent text that a row holds: 1800 becomes "18". The rate follows
  // from the goods on the bill, with the preset's own rate handed over as the fallback.
  const rateOf = (fallbackBps: number) => String(chargeRateFor(itemRates, fallbackBps).bps / 100)
  // A new charge goes to the end with an empty amount, which is not marked as wrong while nobody
  // has typed.
  const add = (charge: Omit<ChargeRow, 'amount'>) =>
    setCharges((now) => [...now, { ...charge, amount: '' }])
  // A preset tied to a preference shows while that preference is on. A general preset with the
  // same English name is then left out below, so the trade's version, with its own SAC and rate,
  // wins.
  const ownPresets = trade.ready
    ? trade.profile.chargePresets.filter(({ pref }) => !pref || trade.prefOn(pref))
    : []
  // Null means that the shop passes nothing on, or that the trade is not known yet; both hide the
  // tick and the receipt fields.
  const by = trade.ready ? passesOn(trade.trade, trade.sections) : null
  return (
    <>
      <Section>{tr('EXTRA CHARGES')}</Section>
      {charges.map((charge, at) => (
        <Charge
          key={at}
          charge={charge}
          count={charges.length}
          by={by}
          hasTax={hasTax}
          onChange={(values) =>
            setCharges((now) => now.map((one, i) => (i === at ? { ...one, ...values } : one)))
          }
          onRemove={() => setCharges((now) => now.filter((_, i) => i !== at))}
        />
      ))}
      {charges.length > 0 && hasTax && chargeRateFor(itemRates).mixed && (
        <Words>
          {tr(
            'The items on this bill are at different GST rates, so choose the GST for each charge yourself.',
          )}
        </Words>
      )}
      {charges.length < MOST_CHARGES && (
        <View style={styles.presets}>
          {ownPresets.map(({ label, sac, rateBps, pureAgent }) => (
            <Chip
              key={label[0]}
              label={`+ ${labelOf(label, lang)}`}
              // Its English name is what the bill says, and by that it is known again.
              disabled={charges.some(({ name }) => name === label[0])}
              onPress={() =>
                add({
                  name: label[0],
                  sac,
                  rate:
                    rateBps === undefined
                      ? rateOf(trade.profile.defaultGstBps)
                      : String(rateBps / 100),
                  ...(pureAgent && { pureAgent, receiptNo: '', receiptAmount: '' }),
                })
              }
            />
          ))}
          {CHARGE_PRESETS.filter(
            ({ name }) => !ownPresets.some(({ label }) => label[0] === name),
          ).map(({ name, sacCode, gstRateBps }) => (
            <Chip
              key={name}
              label={`+ ${tr(name)}`}
              onPress={() => add({ name: tr(name), sac: sacCode ?? '', rate: rateOf(gstRateBps) })}
            />
          ))}
        </View>
      )}
    </>
  )
}

/** Freight, packing and the like, each with its own GST. */
export const ExtraCharges = memo(Charges, sameValues)

interface ChargeProps {
  charge: ChargeRow
  /** How many charges there are: pressed twice, "✕" takes one. */
  count: number
  /** To whom the shop pays something for its customers. */
  by: PassesOn
  hasTax: boolean
  /**
   * Takes just the fields that change; the others keep what the draft has.
   */
  onChange: (values: Partial<ChargeRow>) => void
  onRemove: () => void
}

/**
 * Ticking sets the rate to "0" and copies the amount to the receipt if no receipt amount is there:
 * with "500" typed, the receipt starts at "500". Unticking clears the flag alone, so the receipt
 * details are still there if it is ticked again. The remove button is keyed by count, so it is
 * mounted afresh after a removal and does not carry a press over to the charge that moved up.
 */
function Charge({ charge, count, by, hasTax, onChange, onRemove }: ChargeProps) {
  const t = useTheme()
  const { name, amount, rate, pureAgent = false } = charge
  // Null when the rate text cannot be read, and then no slab is passed as chosen. Slabs are in
  // basis points: picking 500 shows as "5%" and is stored as "5".
  const bps = percentToBps(rate)
  // Both the tick and the receipt fields hang on these words, so a charge already marked shows
  // neither while they are missing.
  const words = by && PURE_AGENT_WORDS[by]
  return (
    <View style={[styles.charge, { borderBottomColor: t.divider }]}>
      <View style={styles.row}>
        <Input
          aria-label={tr('Charge name')}
          maxLength={60}
          value={name}
          onChangeText={(text) => onChange({ name: text })}
          style={styles.name}
        />
        <NumberBox
          label={trf('Amount for {0}', name)}
          before="₹"
          value={amount}
          onChange={(text) => onChange({ amount: text })}
          state={amount !== '' && rupeesToPaise(amount) === null ? 'danger' : 'plain'}
        />
        <Pressable
          key={count}
          role="button"
          aria-label={tr('Remove')}
          hitSlop={12}
          onPress={onRemove}
        >
          <Text style={{ color: t.textTertiary }}>✕</Text>
        </Pressable>
      </View>
      {hasTax && (
        <TextChips
          label={trf('GST percent on {0}', name)}
          options={slabsWith(bps).map((slab) => [slab, `${slab / 100}%`])}
          value={bps ?? undefined}
          onChange={(slab) => onChange({ rate: String(slab / 100) })}
        />
      )}
      {words && (
        <Tick
          label={tr(words.label)}
          value={pureAgent}
          onChange={(isOn) =>
            onChange(
              isOn
                ? {
                    pureAgent: true,
                    rate: '0',
                    sac: charge.sac || PASSED_ON_SAC,
                    receiptAmount: charge.receiptAmount || amount,
                  }
                : { pureAgent: false },
            )
          }
        />
      )}
      {words && pureAgent && (
        <>
          <Input
            placeholder={tr('Receipt number')}
            maxLength={PURE_AGENT_RECEIPT_MAX}
            value={charge.receiptNo ?? ''}
            onChangeText={(receiptNo) => onChange({ receiptNo })}
          />
          <Input
            placeholder={tr('Amount on the receipt ₹')}
            aria-label={tr('Amount on the receipt in rupees')}
            keyboardType="decimal-pad"
            value={charge.receiptAmount ?? ''}
            onChangeText={(receiptAmount) => onChange({ receiptAmount })}
          />
          <Words tone="quiet">{tr(words.note)}</Words>
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  presets: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  charge: { gap: 9, paddingBottom: 12, borderBottomWidth: StyleSheet.hairlineWidth },
  row: { flexDirection: 'row', alignItems: 'center', gap: 9 },
  name: { flex: 1, minWidth: 0, minHeight: 44 },
})
