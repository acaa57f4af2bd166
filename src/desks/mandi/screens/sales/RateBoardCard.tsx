import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { errText } from '#/ui/doc/errText'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import type { LoadState } from '#/ui/page/useLoad'
import { Line } from '#/desks/mandi/parts/Line'
import { qtyShown } from '#/desks/mandi/rules/quantities'
import type { MandiRateBoard } from '#/desks/mandi/types/sales'

interface RateBoardCardProps {
  day: string
  board: LoadState<MandiRateBoard>
}

/** What each produce fetched on a day; without one the server chooses it. */
export function RateBoardCard({ day, board }: RateBoardCardProps) {
  const { data, error, reload } = board
  return (
    <>
      <Section>{day ? trf('Rate board - {0}', fmtDay(day)) : tr('Rate board')}</Section>
      {!data && Boolean(error) && (
        <ErrorState body={errText(error)} onRetry={() => void reload()} />
      )}
      {!data && !error && <LoadingRows rows={2} />}
      {data?.items.length === 0 && (
        <Note>{tr('No sales on this day yet, so no rates to show.')}</Note>
      )}
      {data?.items.map((item) => (
        <Line
          key={`${item.productId} ${item.unit}`}
          title={item.produce}
          right={formatPaise(item.avgRatePaise)}
          sub={dotted([
            trf('{0} sales', item.sales),
            `${qtyShown(item.qty)} ${item.unit}`,
            trf('Lowest {0}', formatPaise(item.lowRatePaise)),
            trf('Highest {0}', formatPaise(item.highRatePaise)),
            trf('Last {0}', formatPaise(item.lastRatePaise)),
            trf('per {0}', item.unit),
          ])}
        />
      ))}
    </>
  )
}
