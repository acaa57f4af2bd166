/*
 * Shows the account of one enrolment: a line for each ledger row, then the totals. The sums
 * billed, paid and due come with the answer and are not added up from the rows here. Two helpers
 * turn a row into its words and its signed amount. Students of the coaching section get another
 * heading and the button for a fee certificate.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { tr, trc } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { enrolmentLedger } from '../../client'
import type { Enrolment } from '../../rules/enrolment'
import { type LedgerRow, paySourceWord } from '../../rules/fees'
import { PrintCertificate } from './PrintCertificate'

interface LedgerCardProps {
  e: Enrolment
  shop: string
  address: string | undefined
}

/** What was billed to a member, and what was paid. */
export function LedgerCard({ e, shop, address }: LedgerCardProps) {
  // Tied to the id, so the card loads again when it is given another enrolment.
  const load = useLoad(() => enrolmentLedger(e.id), [e.id])
  const isStudent = e.section === 'coaching'
  return (
    <>
      <Section>{isStudent ? tr('Fee ledger') : trc('ledger', 'Account')}</Section>
      <Card gap={4}>
        <Answer load={load} rows={2}>
          {({ rows, billedPaise, paidPaise, duePaise, besidesPaise }) => (
            <>
              {rows.map((row) => (
                <KV key={row.id} label={labelOf(row)} value={valueOf(row)} />
              ))}
              <KV label={tr('Billed')} value={formatPaise(billedPaise)} />
              <KV label={tr('Paid')} value={formatPaise(paidPaise)} />
              <KV strong label={tr('Balance')} value={formatPaise(duePaise)} />
              {besidesPaise ? (
                <KV strong label={tr('Owed for other things')} value={formatPaise(besidesPaise)} />
              ) : null}
            </>
          )}
        </Answer>
        {isStudent && <PrintCertificate id={e.id} shop={shop} address={address} />}
      </Card>
    </>
  )
}

/**
 * Any kind other than BILL is worded as a payment, with the label read as the source of the money.
 * A draft bill shows its label and the draft word without the ref; other bills join ref and label,
 * and the filter drops an empty one so no stray space is left.
 */
function labelOf({ kind, date, draft, label, ref }: LedgerRow): string {
  if (kind !== 'BILL') return dotted([fmtDay(date), tr('Payment'), tr(paySourceWord(label))])
  return dotted([
    fmtDay(date),
    draft ? `${label} (${tr('Draft')})` : [ref, label].filter(Boolean).join(' '),
  ])
}

/** A sign stays on the line of its amount. */
const signed = (sign: string, paise: number): string => `${sign}\u2060${formatPaise(paise)}`

/**
 * The billed amount is looked at first: 50000 billed gives a plus, and a paid amount in that row
 * is not shown. With 0 billed and 20000 paid it gives a minus; with both 0, a dash.
 */
function valueOf({ billedPaise, paidPaise }: LedgerRow): string {
  if (billedPaise !== 0) return signed('+', billedPaise)
  return paidPaise === 0 ? '—' : signed('−', paidPaise)
}
