/*
 * Draws the read-only facts of one lorry receipt: a head card, the steps of its journey, the
 * goods, and the freight with its sums. LrFacts takes the receipt as given and loads just the
 * branch list, to turn branch ids into names. Optional facts leave no gap: each line is built as a
 * value that may be falsy and is dropped when the cards are drawn. Amounts are held in paise and
 * go through formatPaise on their way to the screen. Freight works out which totals are worth a
 * row and whether a balance may be shown here.
 */
import { StyleSheet, Text, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { namesNew } from '#/net/keep/model'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { Tag } from '#/ui/doc/Tag'
import { dotted } from '#/ui/dotted'
import { fonts, useTheme } from '#/ui/theme/theme'
import { useLoad } from '#/ui/page/useLoad'
import { listLrBranches } from '../client'
import { CHARGE_KEYS, type LorryReceipt, lrAmountPaise, type LrStep } from '../rules/lorryReceipt'
import {
  BILL_TO_WORDS,
  CHARGE_WORDS,
  GST_PAID_BY_WORDS,
  BOOKING_MODE_WORDS,
  PAYMENT_BASIS_WORDS,
  RATE_BASIS_WORDS,
  RISK_WORDS,
} from '../rules/lrWords'
import { statusWord } from '../rules/statusWords'

/** All that stands on a lorry receipt. */
export function LrFacts({ lr }: { lr: LorryReceipt }) {
  const t = useTheme()
  const { label, tone } = statusWord(lr.status)
  // The first cell is the translated role, which also serves as the row's key. A party without a
  // name still gets its row, with a dash in place of the name.
  const parties = [
    [tr('Consignor'), lr.consignorName, lr.consignorPhone],
    [tr('Consignee'), lr.consigneeName, lr.consigneePhone],
  ] as const
  // The receipt holds branch ids, not names. Until the list has arrived, or when an id isn't in
  // it, branchOf gives undefined and the branch line is left out; the rest of the card doesn't
  // wait for it.
  const { data: branches } = useLoad(listLrBranches)
  const branchOf = (id: string | undefined) => branches?.items.find((one) => one.id === id)?.name
  const [booked, delivers] = [branchOf(lr.bookingBranchId), branchOf(lr.deliveryBranchId)]
  // One line for number, date and value, so the goods card needs a single row. The date is cut to
  // its first ten characters, the day part of an ISO timestamp. The value is compared with
  // undefined because a plain truth test would also drop an invoice value of 0.
  const invoice = dotted([
    lr.consignorInvoiceNo,
    lr.consignorInvoiceDate && fmtDay(lr.consignorInvoiceDate.slice(0, 10)),
    lr.consignorInvoiceValuePaise !== undefined && formatPaise(lr.consignorInvoiceValuePaise),
  ])
  // Each entry is either a finished line or something falsy, which the map in the card skips. The
  // text itself is the React key there, so a new entry should carry its own label to stay distinct
  // from the others.
  const others = [
    booked && `${tr('Booking branch')}: ${booked}`,
    delivers && `${tr('Delivery branch')}: ${delivers}`,
    lr.insurancePolicyNo && `${tr('Insurance policy no.')}: ${lr.insurancePolicyNo}`,
    lr.riskBy && `${tr('Goods travel at')}: ${tr(RISK_WORDS[lr.riskBy])}`,
    lr.notes,
  ]
  // Optional rows whose value can be 0 or an empty string use a ternary ending in null. With &&
  // that 0 or '' would itself become a child outside a Text, which React Native doesn't accept.
  return (
    <>
      <Card gap={5}>
        <View style={styles.head}>
          <Text style={[styles.route, { color: t.textPrimary }]}>
            {`${lr.fromPlace} → ${lr.toPlace}`}
          </Text>
          <Tag label={tr(label)} tone={tone} />
        </View>
        <Words>
          {dotted([
            lr.number || tr('Not numbered yet'),
            fmtDay(lr.lrDate.slice(0, 10)),
            lr.vehicleNo,
            lr.driverName,
            lr.driverPhone,
          ])}
        </Words>
        {parties.map(([who, name, phone]) => (
          <Words key={who}>{`${who}: ${dotted([name ?? '—', phone])}`}</Words>
        ))}
        {lr.deliveredAt ? (
          <Words tone="success">{trf('Delivered on {0}', fmtDay(lr.deliveredAt))}</Words>
        ) : null}
        {others.map((line) => (line ? <Words key={line}>{line}</Words> : null))}
      </Card>
      <Steps steps={lr.steps ?? []} />
      <Section>{tr('GOODS')}</Section>
      <Card gap={5}>
        <KV label={tr('What is carried')} value={lr.goodsDescription} />
        {lr.packages ? (
          <KV
            label={tr('Packages')}
            value={[lr.packages, lr.packageUnit].filter(Boolean).join(' ')}
          />
        ) : null}
        {lr.weightKg ? <KV label={tr('Weight (kg)')} value={lr.weightKg} /> : null}
        {lr.declaredValuePaise ? (
          <KV label={tr('Value of the goods')} value={formatPaise(lr.declaredValuePaise)} />
        ) : null}
        {lr.goodsHsn ? <KV label={tr('HSN of the goods')} value={lr.goodsHsn} /> : null}
        {invoice ? <KV label={tr("Consignor's invoice")} value={invoice} /> : null}
        {lr.fromPin ? <KV label={tr('Pin code, from')} value={lr.fromPin} /> : null}
        {lr.toPin ? <KV label={tr('Pin code, to')} value={lr.toPin} /> : null}
      </Card>
      <Section>{tr('FREIGHT')}</Section>
      <Freight lr={lr} />
    </>
  )
}

/** Who received the goods, where, and what the driver wrote. */
function Steps({ steps }: { steps: readonly LrStep[] }) {
  // Without steps the section heading goes too, so no title stands over an empty card.
  if (steps.length === 0) return null
  return (
    <>
      <Section>{tr('THE WAY OF THE GOODS')}</Section>
      <Card gap={5}>
        {steps.map(({ status, at, place, receiverName, remarks, reason }) => (
          <Words key={at + status}>
            {dotted([
              tr(statusWord(status).label),
              fmtDay(at.slice(0, 10)),
              place,
              receiverName && `${tr('Received by')}: ${receiverName}`,
              remarks,
              reason,
            ])}
          </Words>
        ))}
      </Card>
    </>
  )
}

/** An issued bill knows what was paid on it since, and so does the card of "To pay" freight, which the server fills. */
const isToldElsewhere = ({ id, paymentBasis, invoiceId, isDraft }: LorryReceipt): boolean =>
  (Boolean(invoiceId) && !isDraft) || (paymentBasis === 'TO_PAY' && !namesNew(id))

/**
 * The money side of the receipt, from the rate down to what is left to pay. The balance is held
 * back when isToldElsewhere is true, since payments made after booking are not counted in this
 * sum; the advance row stays in either case.
 */
function Freight({ lr }: { lr: LorryReceipt }) {
  const totalPaise = lrAmountPaise(lr)
  // An absent billedPaise falls back to the total, which hides the "Bill total" row. With a total
  // of 500000, a billed sum of 525000 and an advance of 100000, both totals are shown and the
  // balance is 525000 - 100000 = 425000 paise. Without a billed sum it would be 400000.
  const { advancePaise = 0, billedPaise = totalPaise } = lr
  // Used in two places: beside the advance, and beside the payment basis when that is PAID.
  const paidBy = lr.paidAtBookingMode && tr(BOOKING_MODE_WORDS[lr.paidAtBookingMode])
  // These parts stand before the freight amount in one row. A rate needs both its basis and its
  // figure, as neither tells anything alone. The minimum is independent of them, and a figure of 0
  // is still written out.
  const rate = [
    lr.rateBasis &&
      lr.ratePaise !== undefined &&
      `${formatPaise(lr.ratePaise)} ${tr(RATE_BASIS_WORDS[lr.rateBasis])}`,
    lr.minFreightPaise !== undefined && trf('at least {0}', formatPaise(lr.minFreightPaise)),
  ]
  // Charges follow the order of CHARGE_KEYS, and one that is zero or missing gets no row. The
  // other charge goes under its own note if it has one, else under the general word for it.
  return (
    <Card gap={5}>
      <KV label={tr('Freight')} value={dotted([...rate, formatPaise(lr.freightPaise)])} />
      {CHARGE_KEYS.map((key) =>
        lr[key] ? (
          <KV
            key={key}
            label={(key === 'otherChargePaise' && lr.otherChargeNote) || tr(CHARGE_WORDS[key])}
            value={formatPaise(lr[key])}
          />
        ) : null,
      )}
      <KV strong label={tr('Total before GST')} value={formatPaise(totalPaise)} />
      {billedPaise !== totalPaise && (
        <KV strong label={tr('Bill total')} value={formatPaise(billedPaise)} />
      )}
      {advancePaise > 0 && (
        <>
          <KV
            label={tr('Advance paid at booking')}
            value={dotted([formatPaise(advancePaise), paidBy])}
          />
          {!isToldElsewhere(lr) && (
            <KV strong label={tr('Balance')} value={formatPaise(billedPaise - advancePaise)} />
          )}
        </>
      )}
      <Words>
        {dotted([
          tr(PAYMENT_BASIS_WORDS[lr.paymentBasis]),
          lr.paymentBasis === 'PAID' && paidBy,
          `${tr('Bill the freight to')}: ${tr(BILL_TO_WORDS[lr.billTo])}`,
          `${tr('GST on the freight paid by')}: ${tr(GST_PAID_BY_WORDS[lr.gstPaidBy])}`,
        ])}
      </Words>
    </Card>
  )
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  route: { flex: 1, fontFamily: fonts.semibold, fontSize: 15 },
})
