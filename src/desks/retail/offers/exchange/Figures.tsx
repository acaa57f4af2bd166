/*
 * Shows what the typed goods come to: the value coming back, the value going out, and how the
 * difference is settled. `exchangeOn` sets both sums against the old bill, and `Outcome` lays its
 * parts out in rows. When outgoing goods have no GST rate, a dash stands for their value and the
 * outcome is left out, as it would rest on a wrong sum.
 */
import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Body } from '#/ui/page/Body'
import { exchangeOn } from '../../rules/exchange'
import type { ServerBill } from './client'

interface FiguresProps {
  bill: ServerBill
  backPaise: number
  outPaise: number
  hasGst: boolean
  /** Which goods out have no GST rate: without it nobody can tell what they cost. */
  rateWords: string | null
}

/** About what the exchange comes to, while it is typed. */
export const Figures = ({ bill, backPaise, outPaise, hasGst, rateWords }: FiguresProps) => (
  <Card>
    <KV label={tr('Coming back (about)')} value={`− ${formatPaise(backPaise)}`} />
    {rateWords !== null && <Words tone="danger">{rateWords}</Words>}
    <KV
      label={tr('Going out (estimate)')}
      value={rateWords === null ? formatPaise(outPaise) : '—'}
    />
    {rateWords === null && (
      <Outcome backPaise={backPaise} outcome={exchangeOn(bill, outPaise, backPaise)} />
    )}
    <Body dim>
      {hasGst
        ? tr(
            'The exact figures come from the GST engine when you press Exchange. Money already paid on the old bill counts.',
          )
        : tr(
            'The exact figures come when you press Exchange. Money already paid on the old bill counts.',
          )}
    </Body>
  </Card>
)

interface OutcomeProps {
  backPaise: number
  outcome: ReturnType<typeof exchangeOn>
}

function Outcome({ backPaise, outcome }: OutcomeProps) {
  const { offOldPaise, movedPaise, payNowPaise, giveBackPaise } = outcome
  // What remains of the returned value after the three named parts: of 1,000 back, with 300 off
  // the old bill, 500 moved and nothing given back, 200 is on account. Done works the other way
  // round, where this part is given and the one off the old bill is the remainder.
  const freedPaise = backPaise - offOldPaise - movedPaise - giveBackPaise
  // Giving back is looked at first, then paying; when both are zero the row for an even exchange
  // shows 0. So there is one closing row in every case.
  const last =
    giveBackPaise > 0
      ? { label: tr('Give back (about)'), paise: giveBackPaise }
      : payNowPaise > 0
        ? { label: tr('Customer pays (about)'), paise: payNowPaise }
        : { label: tr('Even exchange — nothing to pay'), paise: 0 }
  return (
    <>
      {/* Goods back that nobody had paid for pay nothing else: without it, the sums would not seem to come out. */}
      {offOldPaise > 0 && (
        <KV label={tr('Not paid yet: comes off the old bill')} value={formatPaise(offOldPaise)} />
      )}
      {freedPaise > 0 && <KV label={tr('Paid on account')} value={formatPaise(freedPaise)} />}
      {movedPaise > 0 && (
        <KV label={tr('Already paid, moved to the new bill')} value={formatPaise(movedPaise)} />
      )}
      <KV strong label={last.label} value={formatPaise(last.paise)} />
    </>
  )
}
