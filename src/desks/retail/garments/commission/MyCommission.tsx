/*
 * Shows one member their own commission for a period: the sums, then the bills it came from, then
 * the payouts made to them. It is rendered without props, so it runs its own period and its own
 * request instead of the sheet that was refused. The three parts come in one answer and are shown
 * independently: bills and payouts disappear when empty, while the card stays and carries the
 * note.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Line } from '#/desks/kit/Line'
import { Lines } from '#/desks/kit/Lines'
import { usePeriod } from '#/desks/kit/usePeriod'
import { tr, trc } from '#/i18n/tr'
import { shortDate } from '#/ui/dates'
import { Card } from '#/ui/doc/Card'
import { Body } from '#/ui/page/Body'
import { Section } from '#/ui/page/Section'
import { useLoad } from '#/ui/page/useLoad'
import { getMyCommission, type MyCommission as Mine } from './client'
import { billWords, noSales, soldWords } from './words'

/** For a member who sees nobody else's. */
export function MyCommission() {
  const { range, key, picker } = usePeriod()
  // The request waits for a range: with null, useLoad gets no loader.
  const mine = useLoad(range && (() => getMyCommission(range)), [key])
  return (
    <>
      {picker}
      <Section>{tr('My commission')}</Section>
      <Answer load={mine}>
        {({ me, bills, payouts, note }) => (
          <>
            <Card>
              {me ? <Sums me={me} /> : <Body dim>{noSales()}</Body>}
              <Body dim>{tr(note)}</Body>
            </Card>
            {bills.length > 0 && (
              <Lines
                items={bills}
                none=""
                lineOf={(bill) => ({
                  title: bill.invoiceNumber ?? '—',
                  sub: billWords(bill),
                  right: formatPaise(bill.commissionPaise),
                })}
              />
            )}
            {payouts.length > 0 && (
              <Lines
                items={payouts}
                none=""
                lineOf={({ settledAt, amountPaise }) => ({
                  title: tr('Commission paid'),
                  sub: shortDate(settledAt),
                  right: formatPaise(amountPaise),
                })}
              />
            )}
          </>
        )}
      </Answer>
    </>
  )
}

/**
 * Takes me without null, so the caller has to test it first and show the words for no sales
 * instead. The context 'own' lets a translation of Still due differ here from the one in
 * earnedWords, which has the context 'commission'.
 */
const Sums = ({ me }: { me: NonNullable<Mine['me']> }) => (
  <>
    <Line
      first
      title={tr('Commission')}
      sub={soldWords(me)}
      right={formatPaise(me.commissionPaise)}
    />
    <Line title={trc('commission', 'Paid so far')} right={formatPaise(me.settledPaise)} />
    <Line title={trc('own', 'Still due')} right={formatPaise(me.duePaise)} />
  </>
)
