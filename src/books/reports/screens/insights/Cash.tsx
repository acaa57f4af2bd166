/*
 * Reports the money that came in and went out over a period, first by payment mode and then by
 * account. PeriodReport gets the request, the totals and the rows as props, and calls back with
 * the answer. Both lists go through lineOf, so a mode and an account read alike.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { getCashByMode, type InAndOut } from '#/books/reports/client'
import { Line } from '#/books/reports/parts/Line'
import { modeLabel } from '#/books/reports/rules/modeLabels'
import { PeriodReport } from './PeriodReport'

/**
 * The net is on the right with its two sides below, and is marked as danger only below zero: 500
 * in and 700 out gives -200.
 */
const lineOf = (key: string, title: string, { inPaise, outPaise, netPaise }: InAndOut) => (
  <Line
    key={key}
    title={title}
    right={formatPaise(netPaise)}
    rightNote={trf('in {0} · out {1}', formatPaise(inPaise), formatPaise(outPaise))}
    danger={netPaise < 0}
  />
)

/**
 * Without modes the rows are an empty list, headings included. The "mode" and "account" prefixes
 * keep the keys of the two groups apart in that one list.
 */
export const Cash = () => (
  <PeriodReport
    params={{ report: 'cash' }}
    ask={getCashByMode}
    note={tr(
      'Money received and paid out, by how it moved and which account it used. Transfers between your own accounts are left out.',
    )}
    stats={({ totals }) => [
      { label: tr('Money in'), value: formatPaise(totals.inPaise) },
      { label: tr('Money out'), value: formatPaise(totals.outPaise) },
      {
        label: tr('Net'),
        value: formatPaise(totals.netPaise),
        tone: totals.netPaise < 0 ? 'bad' : 'good',
      },
    ]}
    empty={tr('No money moved in these dates.')}
    rows={({ byMode, byAccount }) =>
      byMode.length === 0
        ? []
        : [
            <Body key="modes" strong>
              {tr('Payment mode')}
            </Body>,
            ...byMode.map((row) => lineOf(`mode ${row.mode}`, modeLabel(row.mode), row)),
            <Body key="accounts" strong style={{ marginTop: 14 }}>
              {tr('Account')}
            </Body>,
            ...byAccount.map((row) =>
              lineOf(`account ${row.accountId}`, row.name || tr('No account chosen'), row),
            ),
          ]
    }
  />
)
