/*
 * Shows the sums of a bill from the discount down to the total, then how it is paid and, where
 * costs are shown, the shop's margin. The figures come ready from bill.totals, in paise; what is
 * worked out here is how the amount to pay splits into money taken now, money on account and the
 * rest that is owed. The helpers before the component choose the wording for margin-scheme goods
 * and for a discount on the whole bill. A server preview is set beside the estimate and does not
 * replace it.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import {
  marginCalcOf,
  marginFactsOf,
  marginNeedsOverride,
  marginTyped,
} from '#/billing/marginScheme'
import { redLine } from '#/billing/ruleRefusal'
import { formatPaise, formatRoundOff } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { isNameOnly } from '#/masters/parties/rules/isNameOnly'
import { partyName } from '#/masters/parties/rules/partyName'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Money } from '#/ui/Money'
import { fonts, useTheme } from '#/ui/theme/theme'
import { nameOf } from '../draft/billRow'
import { isOfEarlierDay } from '../estimate/billModes'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'
import { EnginePricing } from '../parts/EnginePricing'
import { AdvanceAhead } from './AdvanceAhead'
import { Instalments } from './Instalments'
import { PaidNow } from './PaidNow'
import { financerOf } from '../rules/instalments'
import { leftToPayPaise, paidNowPaise } from '../rules/paidNow'
import type { SectionProps } from './SectionProps'

const marginFacts = ({ rows }: SectionProps['draft']) =>
  rows.flatMap(({ product, tradeFields }) => {
    // A row without a product, or without margin facts, gives an empty list, which flatMap drops.
    // The result can therefore be shorter than the rows and must not be matched to them by index.
    const facts = product && marginFactsOf(tradeFields)
    return facts ? [{ ...facts, isTyped: marginTyped(tradeFields) }] : []
  })

/**
 * The sum beside this label, landPaise, can stand for untaxed land or for the purchase price of
 * used goods, and the rows decide which. One product row with a margin calculation is enough for
 * the second reading, and one VEHICLE among the facts is enough for the vehicle wording.
 */
function untaxedLabel(section: SectionProps): string {
  const hasMargin = section.draft.rows.some(
    ({ product, tradeFields }) => product && marginCalcOf(tradeFields),
  )
  if (!hasMargin) return tr('Land value (one-third, not taxed)')
  return marginFacts(section.draft).some(({ kind }) => kind === 'VEHICLE')
    ? tr('Purchase price of used vehicle (not taxed)')
    : tr('Purchase price of used item (not taxed)')
}

/** The dealer took the tax on the purchase back, and may not tax the margin alone. */
function marginWarning({ draft }: SectionProps): string | null {
  const facts = marginFacts(draft)
  // Both conditions have to hold for the same row: the margin was typed and it needs an override.
  if (!facts.some((one) => one.isTyped && marginNeedsOverride(one))) return null
  return facts.some(({ kind }) => kind === 'VEHICLE')
    ? redLine('USED_VEHICLE_MARGIN_ITC', tr, trf)
    : redLine('USED_GOODS_MARGIN_ITC', tr, trf)
}

function billOffNote({ bill }: SectionProps): string {
  // Compares the discount as quoted with the part that went into the lines. If both are 10000, the
  // short text names 100 rupees. With 11800 quoted and 10000 in the lines, the longer text names
  // 118 rupees and, as the part before GST, 100. Coupons and points are added in brackets only
  // when they come to more than zero.
  const { billOffPaise, billOffInLinesPaise, offersPaise } = bill.totals
  const off =
    billOffInLinesPaise === billOffPaise
      ? trf('Includes {0} off the whole bill', formatPaise(billOffPaise))
      : trf(
          '{0} off the prices as quoted; the discount row shows the part before GST, {1}',
          formatPaise(billOffPaise),
          formatPaise(billOffInLinesPaise),
        )
  return offersPaise > 0 ? off + trf(' (coupon and points {0})', formatPaise(offersPaise)) : off
}

/** What the bill comes to, and what is paid on it now. */
export function TotalsSection(section: SectionProps) {
  const { draft, shop, bill, preview } = section
  const { totals, modes, charges } = bill
  // While the server's total equals this one, only a link is shown, and pressing it sets this to
  // open the server's figures. If the totals differ, those figures show without asking.
  const [asksServer, setAsksServer] = useState(false)
  // Nothing is drawn for a bill without rows or while the round-off setting is undefined. This
  // stands after useState because hooks must run on every render.
  if (draft.rows.length === 0 || shop.roundOff === undefined) return null
  const warning = marginWarning(section)
  // Money taken now comes off first, and the account covers only what is left. With 100000 to pay,
  // 80000 taken and 30000 on account, onAccountPaise is the smaller of 30000 and 20000, so 20000,
  // and 0 is owed. If more is taken than is to be paid, Math.max keeps the account's part at 0.
  const takenPaise = paidNowPaise(draft, leftToPayPaise(bill))
  // Who pays all of it in money keeps what they have with the shop.
  const onAccountPaise = Math.min(
    bill.credit?.onAccountPaise ?? 0,
    Math.max(0, bill.toPayPaise - takenPaise),
  )
  // A bill of supply shows no GST: its charges appear without a rate, and the GST line and the
  // note on confirmation are left out. Otherwise a charge of 1800 basis points reads as 18%.
  // Charges marked pureAgent are skipped in the list. Round-off is tested against zero and not for
  // being above it, since it can lower the total too. The names for EnginePricing are the rows
  // first, then all charges, pureAgent ones included. The account, advance and payment parts
  // appear only while draft.bill is null. A margin of null is hidden, and one below zero is shown
  // in the danger tone.
  return (
    <>
      <Card gap={6}>
        {totals.offPaise > 0 && (
          <KV label={tr('Discount')} value={`− ${formatPaise(totals.offPaise)}`} />
        )}
        {totals.billOffPaise > 0 && <Words tone="quiet">{billOffNote(section)}</Words>}
        {charges.map(({ charge, amounts }, at) =>
          charge.pureAgent ? null : (
            <KV
              key={at}
              label={
                modes.billOfSupply
                  ? charge.name
                  : trf('{0} (GST {1}%)', charge.name, charge.gstRateBps / 100)
              }
              value={formatPaise(amounts.taxablePaise)}
            />
          ),
        )}
        {warning !== null && <Words tone="danger">{warning}</Words>}
        <KV label={tr('Subtotal')} value={formatPaise(totals.subtotalPaise)} />
        {totals.liquorPaise > 0 && (
          <KV label={tr('Liquor (no GST)')} value={formatPaise(totals.liquorPaise)} />
        )}
        {!modes.billOfSupply && (
          <KV label={tr('GST (estimated)')} value={formatPaise(totals.taxPaise)} />
        )}
        {totals.cessPaise > 0 && (
          <KV label={tr('Cess (estimated)')} value={formatPaise(totals.cessPaise)} />
        )}
        {totals.landPaise > 0 && (
          <KV label={untaxedLabel(section)} value={formatPaise(totals.landPaise)} />
        )}
        {totals.agentPaise > 0 && (
          <KV
            label={tr('Paid to RTO / insurer on your behalf')}
            value={formatPaise(totals.agentPaise)}
          />
        )}
        {totals.roundOffPaise !== 0 && (
          <KV label={tr('Round off')} value={formatRoundOff(totals.roundOffPaise)} />
        )}
        {totals.tcsPaise > 0 && (
          <KV label={tr('TCS (income tax)')} value={formatPaise(totals.tcsPaise)} />
        )}
        <Total
          label={preview ? tr('Total (estimate)') : tr('Total')}
          value={formatPaise(totals.totalPaise)}
        />
        {!modes.billOfSupply && (
          <Words tone="quiet">
            {tr('GST is confirmed by the Orvanta GST engine when this bill syncs.')}
          </Words>
        )}
        {preview && preview.totals.totalPaise === totals.totalPaise && !asksServer ? (
          <Link label={tr('Same total on the server ›')} onPress={() => setAsksServer(true)} />
        ) : preview ? (
          <EnginePricing
            priced={preview}
            names={[...draft.rows.map(nameOf), ...charges.map(({ charge }) => charge.name)]}
          />
        ) : (
          <Words tone="quiet">
            {shop.online
              ? tr('Server pricing shows once the customer and every item have synced.')
              : tr('Offline — this total is an estimate from this phone.')}
          </Words>
        )}
        {draft.bill === null && onAccountPaise > 0 && (
          <KV label={tr('Paid on account')} value={formatPaise(-onAccountPaise)} />
        )}
        {draft.bill === null && <AdvanceAhead draft={draft} />}
        {draft.bill === null && (
          <PaidNow
            isPaidNow={draft.isPaidNow}
            isOfEarlierDay={isOfEarlierDay(bill, shop)}
            paid={draft.paid}
            wrongPaid={bill.wrongPaid}
            // Old gold pays its part: by the total alone a cashier would ask for too much.
            takenPaise={takenPaise === totals.totalPaise ? undefined : takenPaise}
            owed={
              draft.customer && !isNameOnly(draft.customer)
                ? {
                    paise: bill.toPayPaise - takenPaise - onAccountPaise,
                    by: financerOf(draft.options.tradeFields) || partyName(draft.customer),
                  }
                : undefined
            }
            change={section.change}
          />
        )}
        <Instalments {...section} />
      </Card>
      {modes.costs && totals.marginPaise !== null && (
        <View style={styles.margin}>
          <Words tone={totals.marginPaise < 0 ? 'danger' : 'plain'}>
            {trf('Your margin on this bill: {0} (before GST)', formatPaise(totals.marginPaise))}
          </Words>
        </View>
      )}
    </>
  )
}

/**
 * Sets the final sum apart from the lines before it with a hairline and larger figures; the value
 * has to arrive already formatted.
 */
function Total({ label, value }: { label: string; value: string }) {
  const t = useTheme()
  return (
    <View style={[styles.total, { borderTopColor: t.divider }]}>
      <Text style={[styles.label, { color: t.textPrimary }]}>{label}</Text>
      <Money style={[styles.sum, { color: t.textPrimary }]}>{value}</Money>
    </View>
  )
}

const styles = StyleSheet.create({
  total: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 10,
    marginTop: 4,
    paddingTop: 10,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  label: { fontFamily: fonts.semibold, fontSize: 14 },
  margin: { marginBottom: 12 },
  sum: { fontFamily: fonts.bold, fontSize: 21 },
})
