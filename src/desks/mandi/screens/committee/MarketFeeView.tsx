/*
 * Shows the market fee charged, paid and still owed for a chosen period, with the payments made
 * and a form to record another. MarketFeeView keeps the period and loads the account; Account only
 * draws what came back. The form posts through payMandiMarketFee, while taking a payment back is
 * left to the expense entry that the text names.
 */
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { dotted } from '#/ui/dotted'
import { mandiMarketFee, payMandiMarketFee } from '#/desks/mandi/client'
import { Lines } from '#/desks/kit/Lines'
import { PayForm } from '#/desks/mandi/parts/PayForm'
import { TablesBlock } from '#/desks/mandi/parts/TablesBlock'
import { marketFeeTable } from '#/desks/mandi/rules/committee/feeTables'
import { paySourceWord } from '#/desks/mandi/rules/paySources'
import type { MarketFeeAccount } from '#/desks/mandi/types/committee'
import { PeriodBar } from '../reports/PeriodBar'
import { ReportBody } from '../reports/ReportBody'
import { usePeriodEnds } from '../reports/usePeriodEnds'

/** What is owed to the market committee, and what it was paid. */
export function MarketFeeView() {
  const period = usePeriodEnds('month')
  // Both ends go into the request and into the question. A value that the request depends on
  // belongs in both places, or the report could stand for other days than the bar shows.
  const { from, to } = period
  return (
    <>
      <PeriodBar {...period} />
      <ReportBody load={() => mandiMarketFee({ from, to })} question={[from, to]} rows={4}>
        {(account) => <Account account={account} />}
      </ReportBody>
    </>
  )
}

function Account({ account }: { account: MarketFeeAccount }) {
  // The owed amount is taken from the answer and not worked out as charged less paid, so do not
  // count on the three figures adding up here. It also decides on the form: above 0 the form
  // appears with that amount as due, and at 0 or below it is left out.
  const { chargedPaise, paidPaise, owedPaise, payments } = account
  return (
    <>
      <Card gap={6}>
        <KV label={tr('Charged in this period')} value={formatPaise(chargedPaise)} />
        <KV label={tr('Paid to the APMC')} value={formatPaise(paidPaise)} />
        <KV strong label={tr('Still owed to the APMC')} value={formatPaise(owedPaise)} />
      </Card>
      <TablesBlock items={[{ key: 'fee', table: marketFeeTable(account) }]} />
      <Lines
        title={tr('Payments to the market committee')}
        items={payments}
        none={tr('None in this period.')}
        lineOf={({ amountPaise, paidOn, source, notes }) => ({
          title: formatPaise(amountPaise),
          sub: dotted([fmtDay(paidOn), tr(paySourceWord(source)), notes]),
        })}
      >
        <Words tone="quiet">
          {tr(
            'A payment is an expense entry under "Market fee paid to APMC". Void it there to take it back.',
          )}
        </Words>
      </Lines>
      {owedPaise > 0 && (
        <PayForm
          sends="POST /mandi/market-fee/payments"
          title={tr('Pay the market committee')}
          label={tr('Record the payment')}
          duePaise={owedPaise}
          doing={tr('record this payment')}
          send={payMandiMarketFee}
        />
      )}
    </>
  )
}
