/*
 * Shows the fees of the shop that are still open, from a single load: drafts to be issued and
 * bills to be paid. An area and a class, both kept by useVisitState, narrow the two lists in the
 * same way. Drafts then go to DraftsCard, while unpaid bills pass through withPeriod to DueRows
 * for reminders and for opening. A press on a bill hands its id and status to openBill.
 */
import { useFirst } from '#/books/reports/parts/useFirst'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Line } from '#/desks/kit/Line'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { feesDue } from '../../client'
import { feeText, withPeriod } from '../../parts/memberTexts'
import { RemindAll } from '../../parts/RemindAll'
import { WhatsAppBtn } from '../../parts/WhatsAppBtn'
import type { BillRef } from '../../rules/enrolment'
import { areaOf, areasOf, byPayer, classOf, tradeFacts } from '../../rules/feeRows'
import type { FeeDueRow, FeesDue } from '../../rules/fees'
import { DraftsCard } from './DraftsCard'
import { Hint } from '../../parts/Hint'

interface FeesTabProps {
  shop: string
  openBill: (bill: BillRef) => void
}

/** The fee bills that wait to be issued, and those that wait to be paid. */
export function FeesTab(props: FeesTabProps) {
  const load = useLoad(feesDue)
  return <Answer load={load}>{(due) => <Due {...props} due={due} />}</Answer>
}

function Due({ due, shop, openBill }: FeesTabProps & { due: FeesDue }) {
  // An answer without byClass counts as an empty list, which hides the whole class card. The sums
  // in that card are shown as they came: they do not follow the area or class that is chosen.
  const { items, drafts, byClass = [] } = due
  // The empty text means no filter, here and for the class below; it is also the value of the "All
  // areas" chip.
  const [area, setArea] = useVisitState<string>('fees of area', () => '')
  const [classBatch, setClass] = useVisitState<string>('fees of class', () => '')
  // Taken from the full lists before any filter, so choosing one area does not make the chips of
  // the others vanish. With areas North and South, a remembered "East" is in neither list: isShown
  // then lets every area through and the chips fall back to "All areas".
  const areas = areasOf([...drafts, ...items])
  // Groups without a class keep their line in the card as "No class" but get no chip. If all
  // groups are like that, the list is empty and the card is not drawn.
  const classes = byClass.flatMap((one) => one.classBatch ?? [])
  // One whose last bill was paid is not there any more.
  const isShown = (row: Pick<FeeDueRow, 'tradeFields'>) =>
    (!areas.includes(area) || areaOf(row) === area) &&
    (!classes.includes(classBatch) || classOf(row) === classBatch)
  return (
    <>
      {areas.length > 0 && (
        <Chips
          options={[['', tr('All areas')], ...areas.map((one) => [one, one] as const)]}
          value={areas.includes(area) ? area : ''}
          onChange={setArea}
        />
      )}
      {classes.length > 0 && (
        <Card gap={4}>
          <Body strong>{tr('Fees due by class / batch')}</Body>
          {byClass.map(({ classBatch: name, count, balanceDuePaise }, at) => (
            <Line
              key={name}
              first={at === 0}
              title={name ?? tr('No class')}
              sub={count === 1 ? trf('{0} bill', count) : trf('{0} bills', count)}
              right={formatPaise(balanceDuePaise)}
            />
          ))}
          <Chips
            options={[['', tr('All classes')], ...classes.map((one) => [one, one] as const)]}
            value={classes.includes(classBatch) ? classBatch : ''}
            onChange={setClass}
          />
        </Card>
      )}
      <DraftsCard drafts={drafts.filter(isShown)} openBill={openBill} />
      <DueRows items={items.filter(isShown).map(withPeriod)} shop={shop} openBill={openBill} />
    </>
  )
}

/**
 * The number set for reminders goes before the customer's own; only null or undefined falls
 * through to the second.
 */
const phoneOf = ({ reminderPhone, customerPhone }: FeeDueRow) => reminderPhone ?? customerPhone

function DueRows({ items, shop, openBill }: FeesTabProps & { items: readonly FeeDueRow[] }) {
  const { first, more } = useFirst(items)
  // Reminders go by the rows of byPayer, and the count in the button is theirs, while the list
  // further down shows the bills one by one.
  const payers = byPayer(items)
  // This return has to stay below useFirst: a filter can empty the list between two renders, and
  // hooks must run in the same order each time.
  if (items.length === 0) return <Hint>{tr('No fee is due.')}</Hint>
  return (
    <>
      <RemindAll
        label={trf('Remind all ({0})', payers.length)}
        title={tr('Remind all')}
        items={payers.map((row) => ({
          key: row.invoiceId,
          name: row.customerName || '—',
          phone: phoneOf(row),
          text: feeText(row, shop),
        }))}
      />
      {first.map((row) => (
        <DocRow
          key={row.invoiceId}
          title={row.customerName || '—'}
          amount={formatPaise(row.balanceDuePaise)}
          sub={dotted([
            row.invoiceNumber,
            row.invoiceDate && fmtDay(row.invoiceDate),
            tradeFacts(row) || row.planName,
          ])}
          onPress={() => openBill({ id: row.invoiceId, status: row.status })}
          buttons={<WhatsAppBtn phone={phoneOf(row)} text={feeText(row, shop)} />}
        />
      ))}
      {more}
    </>
  )
}
