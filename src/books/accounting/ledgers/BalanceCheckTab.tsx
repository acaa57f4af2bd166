/*
 * Shows whether total debits equal total credits, then the balance of each account. The trial
 * balance is loaded by the parent; Check draws the verdict and the totals, and the rows below are
 * reduced to one amount and side each by sideOf. Nothing is added up here, so verdict, totals and
 * difference are all the server's.
 */
import { StyleSheet, Text } from 'react-native'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'
import { istDate } from '#/ui/dates'
import { Row } from '#/ui/form/Row'
import type { LoadState } from '#/ui/page/useLoad'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { TrialBalance } from '../client'
import { BooksLoaded } from '../parts/BooksLoaded'
import { BooksNote } from '../parts/BooksNote'
import { sideOf } from '../rules/side'
import { ReadinessCard } from '../years/ReadinessCard'
import { nothingBooked } from './nothingBooked'

/** Whether every debit has its credit. */
export function BalanceCheckTab({ load }: { load: LoadState<TrialBalance> }) {
  // Emptiness is judged by the number of vouchers and not by the rows, so books with no voucher
  // get the "nothing booked" text rather than a verdict that they balance.
  return (
    <BooksLoaded
      load={load}
      isEmpty={({ voucherCount }) => voucherCount === 0}
      empty={nothingBooked()}
    >
      {(trial) => (
        <>
          <Check trial={trial} />
          <Label>{tr('BY ACCOUNT')}</Label>
          <Card>
            {trial.rows.map((row) => {
              // A row has both a debit and a credit field, but the list has room for one value, so
              // the pair becomes a single amount followed by its side.
              const { paise, side } = sideOf(row)
              return (
                <Row
                  key={row.accountId}
                  label={tr(row.name)}
                  value={`${formatPaise(paise)} ${side}`}
                />
              )
            })}
          </Card>
          <BooksNote />
          <ReadinessCard />
        </>
      )}
    </BooksLoaded>
  )
}

/**
 * Headline, colours and explanation all hang on `balanced`, so they cannot contradict one another.
 * The difference row is drawn in either case and only turns to the danger tone when the books are
 * out.
 */
function Check({ trial }: { trial: TrialBalance }) {
  const t = useTheme()
  const { balanced, asOf, debitTotalPaise, creditTotalPaise, imbalancePaise } = trial
  // Put in capitals here because the translated label around it is in capitals, and the day is
  // inserted into it as it stands.
  const day = istDate(asOf, { day: 'numeric', month: 'long', year: 'numeric' }).toUpperCase()
  return (
    <Card style={[styles.check, !balanced && { borderColor: t.danger }]}>
      <Label>{trf('AS AT {0}', day)}</Label>
      <Text style={[styles.headline, { color: balanced ? t.success : t.danger }]}>
        {balanced ? tr('Your books balance') : tr('Your books do not balance')}
      </Text>
      <Row label={tr('Debits')} value={formatPaise(debitTotalPaise)} />
      <Row label={tr('Credits')} value={formatPaise(creditTotalPaise)} />
      <Row
        label={tr('Difference')}
        value={formatPaise(imbalancePaise)}
        tone={balanced ? undefined : 'danger'}
      />
      <Text style={[styles.why, { color: t.textSecondary }]}>
        {balanced
          ? trf(
              'Every one of {0} vouchers was posted with both sides equal, so the two totals match.',
              trial.voucherCount,
            )
          : tr(
              'Show this to your accountant. Every voucher is posted with both sides equal, so a difference here means something needs looking at rather than ignoring.',
            )}
      </Text>
    </Card>
  )
}

const styles = StyleSheet.create({
  check: { marginBottom: 16 },
  headline: { fontFamily: fonts.heading, fontSize: 17, marginBottom: 8 },
  why: { fontFamily: fonts.medium, fontSize: textSize.small, lineHeight: 18, marginTop: 8 },
})
