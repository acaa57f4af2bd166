/*
 * Lists customers by whether they are active, have gone quiet or never bought, and lets the shop
 * write to those who may come back. The picked number of days goes to the server and decides who
 * counts as inactive. The picked status only filters the rows already loaded, so changing it asks
 * nothing new. A reminder opens a WhatsApp link with the text filled in.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { waLink, withPoweredBy } from '#/money/messages'
import { openLink } from '#/platform/links'
import { useBusiness } from '#/settings/business/useBusiness'
import { shortDate } from '#/ui/dates'
import { Body } from '#/ui/page/Body'
import { Card } from '#/ui/page/Card'
import { useLoad } from '#/ui/page/useLoad'
import {
  type CustomerActivity,
  type CustomerStatus,
  getCustomerActivity,
} from '#/books/reports/client'
import { ChoiceChips } from '#/books/reports/parts/ChoiceChips'
import { Line } from '#/books/reports/parts/Line'
import { Loaded } from '#/books/reports/parts/Loaded'
import { ShareButtons } from '#/books/reports/parts/ShareButtons'
import { useFirst } from '#/books/reports/parts/useFirst'
import { winBackText } from '#/books/reports/rules/insightWords'
import { RemindButton } from './RemindButton'

/**
 * The literal tuple also gives the type of the picked days, so the state can hold only one of
 * these four.
 */
const DAYS = [30, 60, 90, 180] as const

type Customer = CustomerActivity['rows'][number]

/**
 * A customer without a bill has no date to show. If only the day count is missing, it reads as 0
 * days ago.
 */
const lastBill = ({ lastBillOn, daysSince }: Customer): string =>
  lastBillOn
    ? trf('Last bill {0} · {1} days ago', shortDate(lastBillOn), daysSince ?? 0)
    : tr('No bill yet')

interface GroupProps {
  rows: readonly Customer[]
  onRemind: (customer: Customer) => void
}

/**
 * useFirst runs before the return for an empty group, because hooks must be called in the same
 * order on each render. The remind button needs a phone number and a status other than active, so
 * those who never bought can get one too.
 */
function Group({ rows, onRemind }: GroupProps) {
  const { first, more } = useFirst(rows)
  if (rows.length === 0) return <Body>{tr('Nobody in this group.')}</Body>
  return (
    <>
      {first.map((customer) => (
        <Line
          key={customer.id}
          title={customer.name}
          note={lastBill(customer)}
          right={formatPaise(customer.lifetimePaise)}
          rightNote={tr('All-time sales')}
          action={
            customer.status !== 'active' && customer.phone ? (
              <RemindButton onPress={() => onRemind(customer)} />
            ) : undefined
          }
        />
      ))}
      {more}
    </>
  )
}

/** Who still buys, and who has gone quiet and may be asked back. */
export function Customers() {
  const business = useBusiness()
  const [days, setDays] = useState<(typeof DAYS)[number]>(90)
  const [status, setStatus] = useState<CustomerStatus>('inactive')
  const load = useLoad(() => getCustomerActivity(days), [days])
  // With || a name that is empty or only spaces falls through to the next: a trade name of "  "
  // gives the legal name, and without either the message says "our shop".
  const shop = business?.tradeName?.trim() || business?.legalName?.trim() || 'our shop'
  const remind = ({ name, phone }: Customer) =>
    void openLink(waLink(phone, withPoweredBy(winBackText(name, shop))))
  // The note takes its days from the answer, so it fits the rows on screen. The key of Group
  // changes with status and days, which mounts it anew and drops whatever useFirst had unfolded
  // for the former list. The share buttons get the same two choices.
  return (
    <>
      <ChoiceChips
        options={DAYS.map((count) => [count, trf('{0} days', count)] as const)}
        value={days}
        onChange={setDays}
      />
      <Loaded load={load}>
        {({ rows, ...counts }) => (
          <Card>
            <Body dim>{trf('No bill in {0} days = inactive', counts.days)}</Body>
            <ChoiceChips
              options={[
                ['inactive', trf('Gone quiet ({0})', counts.inactiveCount)],
                ['active', trf('Active ({0})', counts.activeCount)],
                ['never', trf('Never bought ({0})', counts.neverCount)],
              ]}
              value={status}
              onChange={setStatus}
            />
            <Group
              key={`${status} ${days}`}
              rows={rows.filter((row) => row.status === status)}
              onRemind={remind}
            />
            <ShareButtons params={{ report: 'customers', days, status }} />
          </Card>
        )}
      </Loaded>
    </>
  )
}
