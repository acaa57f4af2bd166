/*
 * Turns the milk of a period into payment cycles and follows each of them until it is paid or
 * cancelled. The upper part previews what each farmer would get and makes the cycles for the
 * chosen days. The lower part lists the cycles by status, with the deeds that each status allows.
 * The period belongs to the upper part alone: the list below shows cycles of any period.
 */
import { View } from 'react-native'
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { useFirst } from '#/books/reports/parts/useFirst'
import { Answer } from '#/desks/kit/Answer'
import { CancelWithReason } from '#/desks/kit/CancelWithReason'
import { DatePick } from '#/desks/kit/DatePick'
import { DeedButton } from '#/desks/kit/DeedButton'
import { useMayDo } from '#/desks/kit/useMaySend'
import { ShareSlip } from '#/desks/kit/ShareSlip'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr, trc, trf } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { usePages } from '#/ui/page/usePages'
import { Words } from '#/ui/Words'
import {
  cancelDairyCycle,
  dairyCyclePreview,
  dairySheetSource,
  dairyStatementSource,
  listDairyCycles,
  makeDairyCycles,
  payDairyCycle,
  unpayDairyCycle,
} from '../client'
import {
  type CyclePreviewRow,
  cycleBefore,
  type DairyCycle,
  litresOfMl,
  PAY_SOURCES,
  type PaySource,
} from '../rules/milk'

/** Every ten days the farmers are paid for their milk, less what they owe. */
export function Cycles() {
  // Without a connection neither the preview nor its button is drawn, as the amounts have to come
  // from the server.
  const { online } = useConnection()
  // Starts with the cycle before today's, since a cycle is paid once its days are over. A period
  // chosen by hand is kept in the visit state.
  const [period, setPeriod] = useVisitState('period', () => cycleBefore(todayIso()))
  const { from, to } = period
  // Days are compared as text, which works because year, month and day stand in that order. The
  // same day twice is fine and gives a period of one day. While there is a problem, neither the
  // preview nor the payment sheet is offered.
  const problem =
    from === '' || to === ''
      ? tr('Choose the first and the last day.')
      : from > to
        ? tr('The first day is after the last one.')
        : null
  // The preview asks for all milk up to the last day, so a change of the first day alone does not
  // load it again. The first day does go along when the cycles are made.
  const load = useLoad(online && !problem ? () => dairyCyclePreview(to) : null, [
    to,
    online,
    problem,
  ])
  return (
    <>
      <Section>{tr('Make the payment cycle')}</Section>
      <DatePick
        label={trc('period', 'From')}
        value={from}
        onChange={(next) => setPeriod({ ...period, from: next })}
      />
      <DatePick
        label={trc('period', 'To')}
        value={to}
        onChange={(next) => setPeriod({ ...period, to: next })}
      />
      {!online && (
        <Note>{tr('Making and paying a cycle needs the internet. Connect and try again.')}</Note>
      )}
      {problem && <Note whole>{problem}</Note>}
      {online && !problem && (
        <Answer load={load} rows={3}>
          {({ items }) =>
            items.length === 0 ? (
              <Note>{tr('No milk is waiting to be paid up to that day.')}</Note>
            ) : (
              <Preview rows={items} period={period} />
            )
          }
        </Answer>
      )}
      {!problem && (
        <>
          <Section>{tr('Payment sheet')}</Section>
          <ShareSlip
            name={`milk-payment-sheet-${from}-${to}`}
            source={() => dairySheetSource(from, to)}
          />
        </>
      )}
      <Made />
    </>
  )
}

/**
 * Shared by the preview and the made cycles, which both have these four sums. Feed and other dues
 * are shown as one: 300 and 200 rupees read as 500 recovered. With nothing recovered the last part
 * is false in place of a text.
 */
const milkWords = ({
  litresMl,
  milkPaise,
  feedPaise,
  otherPaise,
}: Pick<CyclePreviewRow, 'litresMl' | 'milkPaise' | 'feedPaise' | 'otherPaise'>) => [
  `${litresOfMl(litresMl)} ${tr('Litres')}`,
  `${tr('Milk value')} ${formatPaise(milkPaise)}`,
  feedPaise + otherPaise > 0 && `${tr('Recovered')} ${formatPaise(feedPaise + otherPaise)}`,
]

interface PreviewProps {
  /**
   * The rows of all farmers, also those that are not drawn at first.
   */
  rows: readonly CyclePreviewRow[]
  period: { from: string; to: string }
}

function Preview({ rows, period }: PreviewProps) {
  // Only the number of cards is limited here. The button below counts all rows and makes cycles
  // for the whole period, not just for the farmers in view. Its key holds both days, so another
  // period gets a fresh button and nothing begun for the earlier one stays with it.
  const { first, more } = useFirst(rows)
  return (
    <>
      <View style={{ height: 10 }} />
      {first.map((row) => (
        <Card key={row.farmerContactId} gap={4}>
          <KV strong label={row.farmerName} value={formatPaise(row.netPaise)} />
          <Words tone="quiet">
            {dotted([
              ...milkWords(row),
              row.dueLeftPaise !== 0 && `${tr('Dues left')} ${formatPaise(row.dueLeftPaise)}`,
            ])}
          </Words>
        </Card>
      ))}
      {more}
      <BtnRow>
        <DeedButton
          key={`${period.from} ${period.to}`}
          kind="primary"
          label={tr('Make the cycles')}
          title={trf('Make {0} payment cycles for milk up to {1}?', rows.length, fmtDay(period.to))}
          asks=""
          sends="POST /dairy/cycles"
          record={period.to}
          doing={tr('make payment cycles')}
          send={(keyed) => makeDairyCycles(period, keyed)}
          onSaved={() => undefined}
        />
      </BtnRow>
    </>
  )
}

type Status = DairyCycle['status']

function Made() {
  // The list opens with the cycles that wait to be paid.
  const [status, setStatus] = useVisitState<Status>('status', () => 'MADE')
  // Where the money comes from is chosen once for the whole list and not on each card, so several
  // farmers can be paid in a row from the same source.
  const [source, setSource] = useVisitState<PaySource>('source', () => 'CASH')
  // The status goes along as the key of the list, so that pages of one status are not continued
  // with those of another.
  const load = usePages((page) => listDairyCycles(status, page), status)
  // Without the right to make cycles, the choice of source is hidden.
  const mayPay = useMayDo('POST /dairy/cycles')
  return (
    <>
      <Section>{tr('Payment cycles')}</Section>
      <Chips<Status>
        options={[
          ['MADE', trc('farmer', 'To pay')],
          ['PAID', tr('Paid')],
          ['CANCELLED', tr('Cancelled')],
        ]}
        value={status}
        onChange={setStatus}
      />
      {status === 'MADE' && mayPay && (
        <Chips<PaySource>
          options={PAY_SOURCES.map(([code, word]) => [code, tr(word)])}
          value={source}
          onChange={setSource}
        />
      )}
      <Answer load={load} rows={3}>
        {({ items }) => (
          <>
            {items.length === 0 && <Note>{tr('No cycles here.')}</Note>}
            {items.map((cycle) => (
              <Cycle key={cycle.id} cycle={cycle} source={source} />
            ))}
            {load.hasMore && (
              <Btn kind="ghost" label={tr('Show more')} onPress={() => void load.more()} />
            )}
          </>
        )}
      </Answer>
    </>
  )
}

/**
 * One cycle with the deeds for its status. A made one can be paid or cancelled, and a paid one
 * only undone, so cancelling a paid cycle takes two steps: undo the payment, then cancel. A
 * cancelled one keeps just its statement, which is there for every status.
 */
function Cycle({ cycle, source }: { cycle: DairyCycle; source: PaySource }) {
  // The time of the last change goes along as the version when paying and undoing, which ties the
  // deed to the state of the cycle that this card shows.
  const { id, updatedAt, number, farmerName, status, netPaise } = cycle
  return (
    <Card gap={6}>
      <KV strong label={dotted([number, farmerName])} value={formatPaise(netPaise)} />
      <Words tone="quiet">
        {dotted([`${fmtDay(cycle.periodFrom)} – ${fmtDay(cycle.periodTo)}`, ...milkWords(cycle)])}
      </Words>
      {status === 'MADE' && (
        <>
          <BtnRow>
            <DeedButton
              kind="primary"
              label={tr('Mark paid')}
              title={trf('Pay {0} to {1}?', formatPaise(netPaise), farmerName)}
              asks=""
              sends={`POST /dairy/cycles/${id}/pay`}
              doing={tr('pay farmers')}
              version={updatedAt}
              send={(keyed) => payDairyCycle(id, { source }, keyed)}
            />
          </BtnRow>
          <CancelWithReason
            label={tr('Cancel this cycle')}
            least={3}
            most={120}
            sends={`POST /dairy/cycles/${id}/cancel`}
            doing={tr('make payment cycles')}
            send={(reason, keyed) => cancelDairyCycle(id, reason, keyed)}
          />
        </>
      )}
      {status === 'PAID' && (
        <BtnRow>
          <DeedButton
            label={tr('Undo payment')}
            title={tr('Undo this payment?')}
            asks={trf('{0} will wait to be paid to {1} again.', formatPaise(netPaise), farmerName)}
            sends={`POST /dairy/cycles/${id}/unpay`}
            doing={tr('pay farmers')}
            version={updatedAt}
            send={(keyed) => unpayDairyCycle(id, keyed)}
          />
        </BtnRow>
      )}
      <ShareSlip name={number} source={() => dairyStatementSource(id)} />
    </Card>
  )
}
