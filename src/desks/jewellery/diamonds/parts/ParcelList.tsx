/*
 * Lists diamond parcels by stock status and search text, under a card of stock and monthly totals.
 * The chosen status and the typed text are kept as visit state; a change in either, once the
 * typing has paused, loads the list again. The totals load apart from the list, so they do not
 * follow the filter. Pressing a row hands its id to the caller.
 */
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { useAside } from '#/desks/kit/useAside'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr, trf } from '#/i18n/tr'
import { caratText } from '#/trade/rules/typedUnits'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Input } from '#/ui/doc/Input'
import { KV } from '#/ui/doc/KV'
import { dotted } from '#/ui/dotted'
import { useLoad } from '#/ui/page/useLoad'
import { usePaused } from '#/ui/page/usePaused'
import {
  type DiamondParcel,
  getDiamondSummary,
  listDiamondParcels,
  type ParcelFilter,
} from '../client'
import { ct, kindWord } from './words'

/**
 * Builds the second line of a row from size, clarity with colour, and the certificate. Clarity VS1
 * without a colour gives "VS1", with no stray space, because empty parts are filtered out before
 * joining. A lab name alone is not shown, since the certificate number decides whether that part
 * appears. Where nothing at all is known, the day of receipt fills the line.
 */
const factsOf = (parcel: DiamondParcel): string =>
  dotted([
    parcel.sizeLabel,
    [parcel.clarity, parcel.colour].filter(Boolean).join(' '),
    parcel.certificateNo && [parcel.labName, parcel.certificateNo].filter(Boolean).join(' '),
  ]) || fmtDay(parcel.receivedOn)

/** What lies in the safe. */
export function ParcelList({ onOpen }: { onOpen: (id: string) => void }) {
  // A first visit starts with the parcels in stock, not with all of them.
  const [status, setStatus] = useVisitState<ParcelFilter>('parcels', () => 'instock')
  const [search, setSearch] = useVisitState('search', () => '')
  // The request uses this paused and trimmed text, while the input keeps showing the raw one.
  // Typing " 12 " therefore asks for "12" without changing what stands in the box.
  const asked = usePaused(search).trim()
  // Both values must stay in the dependency list, or a new status or search would leave the old
  // rows standing.
  const load = useLoad(() => listDiamondParcels(status, asked), [status, asked])
  const searchWords = tr('Search number, certificate, size, supplier')
  return (
    <>
      <Summary />
      <Chips<ParcelFilter>
        options={[
          ['instock', tr('In stock')],
          ['sold', tr('Sold out')],
          ['all', tr('All')],
        ]}
        value={status}
        onChange={setStatus}
      />
      <Input
        placeholder={searchWords}
        aria-label={searchWords}
        autoCapitalize="none"
        value={search}
        onChangeText={setSearch}
        style={{ marginBottom: 8 }}
      />
      <Answer load={load}>
        {({ items }) => (
          <>
            {items.length === 0 && (
              <EmptyState
                title={tr('No parcels here')}
                body={tr('Add a parcel when stones come in.')}
              />
            )}
            {items.map((parcel) => (
              <DocRow
                key={parcel.id}
                title={dotted([parcel.number, kindWord(parcel.kind)])}
                sub={factsOf(parcel)}
                amount={`${caratText(parcel.leftPoints)} / ${ct(parcel.points)}`}
                tag={
                  parcel.leftPoints > 0
                    ? { label: tr('In stock'), tone: 'wait' }
                    : { label: tr('Sold out'), tone: 'done' }
                }
                onPress={() => onOpen(parcel.id)}
              />
            ))}
          </>
        )}
      </Answer>
    </>
  )
}

/**
 * Has one line for each kind in stock, and the month's sales and job work below. A kind whose
 * costPaise is null shows its weight without a sum, which keeps an unknown cost apart from a cost
 * of zero.
 */
function Summary() {
  // Until there is data the card is left out altogether, and the list below works without it.
  const data = useAside(() => getDiamondSummary())
  if (!data) return null
  return (
    <Card gap={4}>
      {data.stock.map(({ kind, leftPoints, costPaise }) => (
        <KV
          key={kind}
          label={trf('{0} in stock', kindWord(kind))}
          value={dotted([ct(leftPoints), costPaise !== null && formatPaise(costPaise)])}
        />
      ))}
      <KV label={tr('Sold this month')} value={formatPaise(data.sales.amountPaise)} />
      <KV label={tr('Job work this month')} value={formatPaise(data.jobs.amountPaise)} />
    </Card>
  )
}
