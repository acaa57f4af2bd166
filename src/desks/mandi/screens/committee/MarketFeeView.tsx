import { View } from 'react-native'
import { formatPaise, paiseToInput } from '#/billing/units'
import { tr } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { mandiMarketFee, payMandiMarketFee } from '#/desks/mandi/client'
import { Answer } from '#/desks/kit/Answer'
import { Line } from '#/desks/mandi/parts/Line'
import { PayForm } from '#/desks/mandi/parts/PayForm'
import { TablesBlock } from '#/desks/mandi/parts/TablesBlock'
import { marketFeeTable } from '#/desks/mandi/rules/committee/feeTables'
import { paySourceWord } from '#/desks/mandi/rules/paySources'
import type { MarketFeeAccount } from '#/desks/mandi/types/committee'
import type { FarmerPayBody } from '#/desks/mandi/types/pattis'
import { PeriodBar } from '../reports/PeriodBar'
import { usePeriodEnds } from '../reports/usePeriodEnds'

/** What is owed to the market committee, and what it was paid. */
export function MarketFeeView() {
  const period = usePeriodEnds('month')
  const { from, to } = period
  const load = useLoad(() => mandiMarketFee({ from, to }), [from, to])

  async function pay(body: FarmerPayBody, keyed: Keyed): Promise<void> {
    await payMandiMarketFee(body, keyed)
    void load.reload()
  }
  return (
    <>
      <PeriodBar {...period} />
      <Answer load={load} rows={4}>
        {(account) => <Account account={account} onPay={pay} />}
      </Answer>
    </>
  )
}

interface AccountProps {
  account: MarketFeeAccount
  onPay: (body: FarmerPayBody, keyed: Keyed) => Promise<void>
}

function Account({ account, onPay }: AccountProps) {
  const { chargedPaise, paidPaise, owedPaise, payments } = account
  return (
    <>
      <Card gap={6}>
        <KV label={tr('Charged in this period')} value={formatPaise(chargedPaise)} />
        <KV label={tr('Paid to the APMC')} value={formatPaise(paidPaise)} />
        <KV strong label={tr('Still owed to the APMC')} value={formatPaise(owedPaise)} />
      </Card>
      <TablesBlock items={[{ key: 'fee', table: marketFeeTable(account) }]} />
      <Section>{tr('Payments to the market committee')}</Section>
      {payments.length === 0 && <Note>{tr('None in this period.')}</Note>}
      {payments.map(({ id, amountPaise, paidOn, source, notes }) => (
        <Line
          key={id}
          title={formatPaise(amountPaise)}
          sub={dotted([fmtDay(paidOn), tr(paySourceWord(source)), notes])}
        />
      ))}
      {owedPaise > 0 && (
        <PayForm
          // What is owed now begins the form anew.
          key={owedPaise}
          form="market fee"
          title={tr('Pay the market committee')}
          cta={tr('Record the payment')}
          dueText={paiseToInput(owedPaise)}
          doing={tr('record this payment')}
          failed={tr('Could not record the payment')}
          onPay={onPay}
        />
      )}
      <View style={{ marginTop: 10 }}>
        <Words>
          {tr(
            'A payment is an expense entry under "Market fee paid to APMC". Void it there to take it back.',
          )}
        </Words>
      </View>
    </>
  )
}
