/*
 * Lists the draft bills and lets them be issued together after a confirmation. `useIssueAll` runs
 * the issuing and gives back the number done so far and the result, which stands in a note above
 * the card. A pressed line hands that one draft to `openBill` instead.
 */
import { said } from '#/net/said'
import { useFirst } from '#/books/reports/parts/useFirst'
import { formatPaise } from '#/billing/units'
import { Line } from '#/desks/kit/Line'
import { useMayPress } from '#/desks/kit/useMayPress'
import { useMayDo } from '#/desks/kit/useMaySend'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { confirm } from '#/ui/doc/confirm'
import { Note } from '#/ui/doc/Note'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { Words } from '#/ui/Words'
import type { BillRef } from '../../rules/enrolment'
import type { FeeDraft } from '../../rules/fees'
import { type IssuedAll, useIssueAll } from './useIssueAll'

interface DraftsCardProps {
  drafts: readonly FeeDraft[]
  openBill: (bill: BillRef) => void
}

/** The bills that made themselves: to be looked at one by one, or issued together. */
export function DraftsCard({ drafts, openBill }: DraftsCardProps) {
  const { done, result, issueAll } = useIssueAll()
  const { mayPress } = useMayPress('POST /enrolments/issue-drafts')
  // The right to issue, apart from `mayPress`, which tells whether it can be done now: with the
  // right but no connection, the button stays, disabled, with a line that says why.
  const mayIssue = useMayDo('POST /enrolments/issue-drafts')
  const { first, more } = useFirst(drafts, 10)
  const count = drafts.length
  // `done` is null when nothing runs, so 0 already counts as busy. The card stays while busy even
  // if the list of drafts has become empty.
  const isBusy = done !== null
  const made = count === 1 ? trf('{0} bill to issue', count) : trf('{0} bills to issue', count)
  // Covers the whole list, also the drafts past the first ten: with 25 drafts, 25 ids go to
  // `issueAll` in the order of the list.
  const ask = () =>
    confirm(
      trf('Issue all {0}', count),
      trf(
        'This issues {0} bills now. Each gets its number in order and is locked, so open a few and check them first if you are not sure.',
        count,
      ),
      trf('Yes, issue {0} bills', count),
      () => void issueAll(drafts.map(({ invoiceId }) => invoiceId)),
    )
  return (
    <>
      {result && (
        <Note whole>
          <Result result={result} drafts={drafts} />
        </Note>
      )}
      {(count > 0 || isBusy) && (
        <Card gap={8} label={made}>
          <Body strong>{made}</Body>
          {mayIssue && (
            <>
              <Words>{tr('made for you; open each to check and issue it.')}</Words>
              <Btn
                label={isBusy ? trf('{0} done so far.', done) : trf('Issue all {0}', count)}
                disabled={isBusy || !mayPress}
                onPress={ask}
              />
            </>
          )}
          {mayIssue && !mayPress && (
            <Words tone="quiet">{tr('Issuing bills needs the internet.')}</Words>
          )}
          {first.map(({ invoiceId, customerName, planName, totalPaise, tradeFields }, at) => (
            <Line
              key={invoiceId}
              first={at === 0}
              title={customerName || '—'}
              sub={dotted([planName, tradeFields?.['studentName']])}
              right={formatPaise(totalPaise)}
              onPress={() => openBill({ id: invoiceId, status: 'DRAFT' })}
            />
          ))}
          {more}
        </Card>
      )}
    </>
  )
}

/** Whatever could not be issued is still among the drafts. */
function Result({
  result: { issued, failed },
  drafts,
}: Pick<DraftsCardProps, 'drafts'> & { result: IssuedAll }) {
  // An id that is not among the drafts, or a customer without a name, gives a dash.
  const nameOf = (id: string) =>
    drafts.find(({ invoiceId }) => invoiceId === id)?.customerName || '—'
  // A failure without an id cannot be tied to one bill, so its reason stands alone.
  const reasons = failed.map(({ invoiceId, reason }) =>
    invoiceId ? `${nameOf(invoiceId)} — ${said(reason)}` : said(reason),
  )
  // Two issued and one failed reads '2 bills issued. 1 could not be issued:' and then name and
  // reason; without failures the first sentence is all.
  return [
    issued === 1 ? trf('{0} bill issued.', issued) : trf('{0} bills issued.', issued),
    ...(failed.length > 0
      ? [trf('{0} could not be issued:', failed.length), reasons.join('; ')]
      : []),
  ].join(' ')
}
