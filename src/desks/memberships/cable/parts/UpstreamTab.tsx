/*
 * Keeps a hand-written account of what the operator's providers bill, what was paid and what is
 * still owed, month by month. One load holds the summary for the whole tab. Adding a bill, noting
 * a payment and removing a bill each get a new summary back from the server, which goes through
 * `onChanged` straight into that load, so the totals and the months change together without a
 * second fetch. No sums are worked out on the device.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { useDocKind } from '#/billing/useSeller'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { useDesk } from '#/desks/kit/Desk'
import { DeedButton } from '#/desks/kit/DeedButton'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { TextBox } from '#/desks/kit/TextBox'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { PROVIDER_BILL, PROVIDER_PAYMENT } from '../../rules/cableBoxes'
import type { UpstreamBill, UpstreamSummary } from '../../rules/cableDesk'
import { addUpstreamBill, listUpstreamBills, payUpstreamBill, removeUpstreamBill } from '../client'
import { Hint } from '../../parts/Hint'

/** What the operator owes its own provider, noted by hand. */
export function UpstreamTab() {
  // The only copy of the summary on this tab. Its `setData` is handed down as `onChanged`, so
  // whatever changes a bill must pass on a full summary and not just the bill.
  const load = useLoad(listUpstreamBills)
  // The bill whose payment sheet is open, or null for none. It is the bill as it stood when the
  // button was pressed, and the payment form takes its limit from it.
  const [paying, setPaying] = useState<UpstreamBill | null>(null)
  const { open, leads } = useDesk()
  // One object both asks whether this desk leads to the purchase form and opens it, so the button
  // cannot be offered for one target and go to another.
  const purchase = { name: 'newPurchaseBill' } as const
  // Changes the wording of one hint only: a seller whose document is a bill of supply is not told
  // about claiming GST.
  const isNoGst = useDocKind() === 'BILL_OF_SUPPLY'
  return (
    <>
      <Hint>
        {tr(
          'Note what your provider bills you each month and each payment you make. Nothing is paid from here. Only the owner or an admin sees this.',
        )}
      </Hint>
      <Hint>
        {isNoGst
          ? tr('Enter the bill under Purchases, too: only there it counts as a cost.')
          : tr(
              'Enter the bill under Purchases, too: only there it counts as a cost, and its GST is claimed.',
            )}
      </Hint>
      {leads(purchase) && (
        <BtnRow>
          <Btn
            flex={1}
            kind="ghost"
            label={tr('New purchase bill')}
            onPress={() => open(purchase)}
          />
        </BtnRow>
      )}
      <Answer load={load} rows={3}>
        {(summary) => <Summary summary={summary} onPay={setPaying} onChanged={load.setData} />}
      </Answer>
      <Section>{tr('Add the provider bill for a month')}</Section>
      <BillForm onChanged={load.setData} />
      {paying && (
        <FormSheet title={tr('Note a payment')} onClose={() => setPaying(null)}>
          <PaymentForm bill={paying} onChanged={load.setData} />
        </FormSheet>
      )}
    </>
  )
}

/**
 * Shared by each part that can alter the bills, so that they all hand their result up the same
 * way.
 */
interface Changes {
  onChanged: (summary: UpstreamSummary) => void
}

interface SummaryProps extends Changes {
  summary: UpstreamSummary
  onPay: (bill: UpstreamBill) => void
}

/**
 * `rest` carries `onPay` and `onChanged` through to each bill untouched. The month's own
 * `owedPaise` is renamed to `owed`, because the name already stands for the total over all
 * providers. With no months the totals still show, followed by a hint.
 */
const Summary = ({ summary: { owedPaise, overduePaise, months }, ...rest }: SummaryProps) => (
  <>
    <View style={{ marginBottom: 10 }}>
      <Body strong>{trf('Still owed to providers: {0}', formatPaise(owedPaise))}</Body>
      {overduePaise > 0 && (
        <Words tone="danger">{trf('Past its due day: {0}', formatPaise(overduePaise))}</Words>
      )}
    </View>
    {months.length === 0 && <Hint>{tr('No provider bill noted yet.')}</Hint>}
    {months.map(({ month, billedPaise, paidPaise, owedPaise: owed, bills }) => (
      <Card key={month} gap={8} label={month}>
        <Body strong>{month}</Body>
        <Words>
          {trf(
            'Billed {0} · paid {1} · owed {2}',
            formatPaise(billedPaise),
            formatPaise(paidPaise),
            formatPaise(owed),
          )}
        </Words>
        {bills.map((bill) => (
          <Bill key={bill.id} bill={bill} {...rest} />
        ))}
      </Card>
    ))}
  </>
)

/**
 * The amounts decide which buttons a bill has. One of 120000 with 50000 paid and 70000 owed can
 * take a payment but cannot be removed, since removal is offered only while nothing has been paid.
 * Once it is paid in full, neither button is left.
 */
function Bill({ bill, onPay, onChanged }: Omit<SummaryProps, 'summary'> & { bill: UpstreamBill }) {
  const { id, provider, amountPaise, dueOn, overdue, paidPaise, owedPaise } = bill
  return (
    <>
      <Body strong>{dotted([provider, formatPaise(amountPaise)])}</Body>
      <Words tone={overdue ? 'danger' : 'quiet'}>
        {dotted([
          dueOn && trf('Due {0}', fmtDay(dueOn)),
          overdue && tr('Overdue'),
          trf('paid {0}', formatPaise(paidPaise)),
          owedPaise > 0 ? trf('owed {0}', formatPaise(owedPaise)) : tr('Paid in full'),
        ])}
      </Words>
      <BtnRow>
        {owedPaise > 0 && (
          <Btn flex={1} kind="ghost" label={tr('Note a payment')} onPress={() => onPay(bill)} />
        )}
        {paidPaise === 0 && (
          <DeedButton
            label={tr('Remove')}
            sends={`DELETE /member-desk/cable/upstream/${id}`}
            doing={tr('change provider bills')}
            tell={() => provider}
            send={(keyed) => removeUpstreamBill(id, keyed)}
            onSaved={(summary) => onChanged(summary)}
          />
        )}
      </BtnRow>
    </>
  )
}

/**
 * Sits on the tab itself and not in a sheet, so there is nothing to close after a save and only
 * the summary is passed on.
 */
function BillForm({ onChanged }: Changes) {
  // The month starts as the current one, cut from today's ISO date: '2026-11-05' gives '2026-11',
  // the same shape as the example in the box.
  const form = useDeskForm({
    sends: 'POST /member-desk/cable/upstream',
    record: 'new',
    fields: PROVIDER_BILL,
    start: { month: todayIso().slice(0, 7) },
    isEntry: true,
    keeps: ['month'],
    doing: tr('change provider bills'),
    // The answer is the whole summary and not the new bill, which is why `tell` below reads from
    // `months` and allows for an empty list.
    send: (bill, keyed) => addUpstreamBill(bill, keyed),
    tell: ({ months }) => months[0]?.month ?? '',
    onSaved: (summary) => onChanged(summary),
  })
  return (
    <Card gap={4}>
      <TextBox {...form.of('month')} example="2026-11" />
      <Boxes of={form} names={['provider', 'amountPaise', 'dueOn']} />
      <FormFoot form={form} label={tr('Save bill')} />
    </Card>
  )
}

function PaymentForm({
  bill: { id, provider, owedPaise },
  onChanged,
}: Changes & { bill: UpstreamBill }) {
  const form = useDeskForm({
    sends: `POST /member-desk/cable/upstream/${id}/pay`,
    fields: PROVIDER_PAYMENT,
    doing: tr('change provider bills'),
    // Stops a payment above what the bill still owes: with 70000 owed, 80000 is refused and
    // exactly 70000 passes. An empty amount counts as 0 and is not caught by this check.
    check: ({ amountPaise }) =>
      (amountPaise ?? 0) > owedPaise
        ? trf('Only {0} is still owed on this bill.', formatPaise(owedPaise))
        : null,
    // Only the bill's id and the amount are given; the third argument is deliberately left
    // undefined so that `keyed` lands in the fourth place.
    send: ({ amountPaise }, keyed) => payUpstreamBill(id, amountPaise, undefined, keyed),
    tell: () => provider,
    onSaved: (summary, close) => {
      // The new summary is put in place before the sheet goes, so the list behind it already shows
      // the payment.
      onChanged(summary)
      close()
    },
  })
  return (
    <>
      <TextBox {...form.of('amountPaise')} placeholder={trf('Amount paid to {0} (₹)', provider)} />
      <FormFoot form={form} label={tr('Save payment')} />
    </>
  )
}
