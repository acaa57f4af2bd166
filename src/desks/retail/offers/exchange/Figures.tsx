import { formatPaise } from '#/billing/units'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Body } from '#/ui/page/Body'
import { exchangeOutcome } from '../../rules/exchange'

interface FiguresProps {
  backPaise: number
  outPaise: number
  /** Still to pay on the old bill, and what of it lies on account. */
  unpaidPaise: number
  onAccountPaise: number
  hasGst: boolean
  /** Which goods out have no GST rate: without it nobody can tell what they cost. */
  rateWords: string | null
}

/** About what the exchange comes to, while it is typed. */
export const Figures = ({
  backPaise,
  outPaise,
  unpaidPaise,
  onAccountPaise,
  hasGst,
  rateWords,
}: FiguresProps) => (
  <Card>
    <KV label={tr('Coming back (about)')} value={`− ${formatPaise(backPaise)}`} />
    {rateWords !== null && <Words tone="danger">{rateWords}</Words>}
    <KV
      label={tr('Going out (estimate)')}
      value={rateWords === null ? formatPaise(outPaise) : '—'}
    />
    {rateWords === null && (
      <>
        <OffOldBill paise={Math.min(backPaise, unpaidPaise)} />
        <Outcome {...exchangeOutcome(outPaise, backPaise, unpaidPaise, onAccountPaise)} />
      </>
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

/** Goods back that nobody had paid for pay nothing else: without this line, the sums would not seem to come out. */
const OffOldBill = ({ paise }: { paise: number }) =>
  paise > 0 ? (
    <KV label={tr('Not paid yet: comes off the old bill')} value={formatPaise(paise)} />
  ) : null

function Outcome({ movedPaise, payNowPaise, giveBackPaise }: ReturnType<typeof exchangeOutcome>) {
  const last =
    giveBackPaise > 0
      ? { label: tr('Give back (about)'), paise: giveBackPaise }
      : payNowPaise > 0
        ? { label: tr('Customer pays (about)'), paise: payNowPaise }
        : { label: tr('Even exchange — nothing to pay'), paise: 0 }
  return (
    <>
      {movedPaise > 0 && (
        <KV label={tr('Already paid, moved to the new bill')} value={formatPaise(movedPaise)} />
      )}
      <KV strong label={last.label} value={formatPaise(last.paise)} />
    </>
  )
}
