/*
 * Lists the memberships that end soon or ended a short while ago, with a reminder for each. The
 * chosen window is both the value of the chips and the dependency of the load, so another chip
 * asks the server again. What arrives goes through Answer to Rows, which offers one queue of
 * reminders for everybody and a row with its own WhatsApp button for each person on show.
 */
import { useFirst } from '#/books/reports/parts/useFirst'
import { Answer } from '#/desks/kit/Answer'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr, trf } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Chips } from '#/ui/doc/Chips'
import { useLoad } from '#/ui/page/useLoad'
import { enrolmentsDue } from '../../client'
import { EnrolRow } from '../../members/parts/EnrolRow'
import { remindText } from '../../parts/memberTexts'
import { RemindAll } from '../../parts/RemindAll'
import { WhatsAppBtn } from '../../parts/WhatsAppBtn'
import type { RenewalRow } from '../../rules/enrolment'
import { Hint } from '../../parts/Hint'

interface DueTabProps {
  shop: string
  onOpen: (enrolmentId: string) => void
}

const WINDOWS = ['7', '15', '30'] as const

/** Whose time ends soon, or ended a short while ago. */
export function DueTab({ shop, onOpen }: DueTabProps) {
  const [days, setDays] = useVisitState<string>('due in', () => WINDOWS[0])
  // The choice is kept as text because the chips work with strings; it becomes a number only here,
  // for the request.
  const load = useLoad(() => enrolmentsDue(Number(days)), [days])
  return (
    <>
      <Chips
        options={WINDOWS.map((one) => [one, trf('{0} days', one)] as const)}
        value={days}
        onChange={setDays}
      />
      <Hint>{trf('Ending within {0} days · and those ended in the last 60 days', days)}</Hint>
      <Answer load={load}>
        {({ items }) =>
          items.length === 0 ? (
            <EmptyState
              title={tr('Nothing ends in this time.')}
              body={tr('Try another word, or another filter above.')}
            />
          ) : (
            <Rows items={items} shop={shop} onOpen={onOpen} />
          )
        }
      </Answer>
    </>
  )
}

const phoneOf = ({ reminderPhone, customerPhone }: RenewalRow) => reminderPhone ?? customerPhone

function leftText(days: number | null): string | undefined {
  // No words for somebody without an end day or whose time is over: -3 and null give nothing, 0
  // gives "0 days left", 1 gives "1 day left".
  if (days === null || days < 0) return undefined
  return days === 1 ? trf('{0} day left', days) : trf('{0} days left', days)
}

function Rows({ items, shop, onOpen }: DueTabProps & { items: readonly RenewalRow[] }) {
  // Only the rows on screen are cut by useFirst; the reminders below take all items, so they reach
  // people whose row is not shown yet.
  const { first, more } = useFirst(items)
  return (
    <>
      <RemindAll
        label={tr('Remind all')}
        title={tr('Renewal reminders')}
        items={items.map((e) => ({
          key: e.id,
          name: e.customerName || '—',
          phone: phoneOf(e),
          text: remindText(e, shop),
        }))}
      />
      {first.map((e) => (
        <EnrolRow
          key={e.id}
          e={e}
          right={leftText(e.daysLeft)}
          onPress={() => onOpen(e.id)}
          buttons={<WhatsAppBtn phone={phoneOf(e)} text={remindText(e, shop)} />}
        />
      ))}
      {more}
    </>
  )
}
