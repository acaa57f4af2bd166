/*
 * Shows the recharge desk's working page from one loaded answer: the wallet with its form, the
 * form for a new job, the jobs, and the figures for counting the till. Nothing is added up here;
 * the figures arrive ready, and the rows and forms are handed their parts of the answer. The
 * answer carries its own day, which may not be today, and several texts depend on that.
 */
import { todayIso } from '#/billing/calendarDay'
import { formatPaise } from '#/billing/units'
import { useFirst } from '#/books/reports/parts/useFirst'
import { Answer } from '#/desks/kit/Answer'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { getRechargeDay } from '../client'
import type { RechargeDay as Day } from '../rules/job'
import { CashOut } from './CashOut'
import { JobRow } from './JobRow'
import { NewJob } from './NewJob'
import { WalletForm } from './WalletForm'

/** The wallet, the jobs of today and the count of the till. */
export function RechargeDay() {
  const load = useLoad(() => getRechargeDay(), [])
  return <Answer load={load}>{(day) => <Shown day={day} />}</Answer>
}

function Shown({ day: { day, walletPaise, figures, entries, close } }: { day: Day }) {
  // A kept copy may lack the opening cash. It then counts as 0, which hides its line and is also
  // what CashOut gets.
  const { openingCashPaise = 0 } = figures
  // An answer of another day gets its date in the heading and a note above the figures. Its close
  // is held back as null, so that an old count is not taken for today's, because what is counted
  // now is saved for today.
  const isToday = day === todayIso()
  // Only the rows are cut to a first part; the number of jobs in the heading comes from the
  // figures, and so it doesn't depend on how many rows are drawn.
  const { first, more } = useFirst(entries, 20)
  return (
    <>
      <Note>
        {tr(
          "The recharge amount is the provider's money, not your sale. Your income is the commission and your fee. Keep the wallet filled and count the cash at day end.",
        )}
      </Note>
      <Card gap={8}>
        <KV strong label={tr('Wallet')} value={formatPaise(walletPaise)} />
        <WalletForm />
      </Card>
      <Section>{tr('New job')}</Section>
      <NewJob />
      <Section>
        {isToday
          ? trf('Today: {0} jobs', figures.jobs)
          : trf('{0}: {1} jobs', fmtDay(day), figures.jobs)}
      </Section>
      {entries.length === 0 && <Note>{tr('No jobs today.')}</Note>}
      {first.map((job) => (
        <JobRow key={job.id} job={job} />
      ))}
      {more}
      <Section>{tr('Day end cash-out')}</Section>
      <Card gap={8}>
        {!isToday && (
          <Note>
            {trf('These figures are of {0}. What you count now is saved for today.', fmtDay(day))}
          </Note>
        )}
        <Note>
          {trf(
            'Cash jobs {0} · wallet top-ups from cash {1} · cash taken back {2}',
            formatPaise(figures.cashJobsPaise),
            formatPaise(figures.cashTopupsPaise),
            formatPaise(figures.cashWithdrawnPaise),
          )}
        </Note>
        {openingCashPaise > 0 && (
          <KV label={tr('Cash in the till this morning')} value={formatPaise(openingCashPaise)} />
        )}
        <KV
          strong
          label={tr('The till should hold')}
          value={formatPaise(figures.expectedCashPaise)}
        />
        <Words tone="quiet">
          {tr("From recharges alone. Cash from your bills isn't in it: count that apart.")}
        </Words>
        <KV label={tr('Commission')} value={formatPaise(figures.commissionPaise)} />
        <KV label={tr('Fees')} value={formatPaise(figures.feePaise)} />
        <CashOut close={isToday ? close : null} openingCashPaise={openingCashPaise} />
      </Card>
    </>
  )
}
