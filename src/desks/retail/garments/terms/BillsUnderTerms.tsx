/*
 * Lists the bills that still have money to come, each with its due day, state and early discount,
 * and the totals below. One load brings the bills, the totals and whether there are any plans;
 * `aboutOf` and `TAGS` turn a bill into its second line and its tag. The amounts and days come
 * ready from the server and are only put into words here.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Lines } from '#/desks/kit/Lines'
import { useOpenBill } from '#/desks/kit/useOpenBill'
import { tr, trf, trk } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import type { DocTag } from '#/ui/doc/Tag'
import { dotted } from '#/ui/dotted'
import { Section } from '#/ui/page/Section'
import { useLoad } from '#/ui/page/useLoad'
import { type BillUnderTerms, getTermsDues } from './client'

/**
 * The `Record` type demands a tag for each state, so a state added to `BillUnderTerms` does not
 * compile until it has one. The labels are still keys here and are translated when a row is drawn.
 */
const TAGS: Readonly<Record<BillUnderTerms['state'], DocTag>> = {
  EARLY: { label: trk('Discount open'), tone: 'done' },
  OPEN: { label: trk('bill|Not due yet'), tone: 'wait' },
  OVERDUE: { label: trk('Overdue'), tone: 'bad' },
}

/**
 * A part that does not apply is handed to `dotted` as a falsy value in place of text. With
 * `discountPaise` 20000 and `payByEarlyPaise` 980000, the last part tells of 200 rupees off and
 * 9,800 to pay.
 */
const aboutOf = (bill: BillUnderTerms): string =>
  dotted([
    bill.planName,
    `${tr('Due on')} ${fmtDay(bill.dueOn)}`,
    bill.earlyUntil && trf('till {0}', fmtDay(bill.earlyUntil)),
    bill.state === 'OVERDUE' && trf('{0} days', bill.daysOverdue),
    bill.discountPaise > 0 &&
      `${tr('Discount if paid early')} ${formatPaise(bill.discountPaise)} → ${formatPaise(bill.payByEarlyPaise)}`,
  ])

/** What is still to come, each bill with the day and the discount of its plan. */
export function BillsUnderTerms() {
  // Without plans the empty message is shown whatever `items` holds, as a due day has no meaning
  // without terms.
  const dues = useLoad(getTermsDues)
  const openBill = useOpenBill()
  return (
    <>
      <Section>{tr('Bills under their terms')}</Section>
      <Answer load={dues} rows={3}>
        {({ hasPlans, items, totalDuePaise, totalEarlyDiscountPaise }) =>
          !hasPlans || items.length === 0 ? (
            <EmptyState
              title={tr('No bill has money still to come.')}
              body={tr('Add a payment-terms plan to see when each bill is due.')}
            />
          ) : (
            <>
              <Lines
                items={items}
                none=""
                lineOf={(bill) => ({
                  title: dotted([bill.invoiceNumber ?? tr('Bill'), bill.customerName]),
                  sub: aboutOf(bill),
                  right: formatPaise(bill.balanceDuePaise),
                  tag: { ...TAGS[bill.state], label: tr(TAGS[bill.state].label) },
                  // Opened by `invoiceId`, since `invoiceNumber` can be missing, and the title
                  // then says just "Bill".
                  onPress: () => openBill(bill.invoiceId),
                })}
              />
              <Note>
                {trf(
                  'Still to come {0} · discounts open {1}',
                  formatPaise(totalDuePaise),
                  formatPaise(totalEarlyDiscountPaise),
                )}
              </Note>
              <Note whole>
                {tr(
                  'The bill is not changed. When a customer pays early and you give the discount, raise a credit note for it from Refunds (credit note) so the GST is corrected too.',
                )}
              </Note>
            </>
          )
        }
      </Answer>
    </>
  )
}
