/*
 * Lists vehicles whose service is due, so that the shop can remind their owners. The time window
 * is part of the question to the server, and changing it reads again. The reminder filter works
 * only on rows already loaded, so switching it costs no request. Both choices are kept as visit
 * state, and each row that passes goes to a DueCard.
 */
import { tr, trf } from '#/i18n/tr'
import { useBusiness } from '#/settings/business/useBusiness'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Chips } from '#/ui/doc/Chips'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { getServiceDue, type ServiceDueRow } from '../client'
import { Answer } from '#/desks/kit/Answer'
import { useVisitState } from '#/desks/kit/useVisitState'
import { offlineWords } from './offlineWords'
import { DueCard } from './DueCard'

/**
 * The chip's key is what the state holds, and the number is what getServiceDue is asked for: '30'
 * asks with 30, and 'overdue' asks with 0. A new window needs an entry here and a chip below.
 */
const WINDOWS = { overdue: 0, '7': 7, '30': 30, '60': 60 } as const
type Window = keyof typeof WINDOWS
type Filter = 'all' | 'todo' | 'reminded' | 'booked'

/**
 * A row without a mark counts as not yet reminded. Under "reminded" and "booked" the optional
 * chaining turns a missing mark into undefined, which equals neither status, so such a row drops
 * out.
 */
function isShown({ mark }: ServiceDueRow, filter: Filter): boolean {
  if (filter === 'all') return true
  if (filter === 'todo') return mark === null
  return mark?.status === (filter === 'booked' ? 'BOOKED' : 'REMINDED')
}

/** The vehicles whose next service is near or past, to bring them back. */
export function ServiceDue() {
  const business = useBusiness()
  const [window, setWindow] = useVisitState<Window>('window', () => '7')
  const [filter, setFilter] = useVisitState<Filter>('filter', () => 'all')
  // Only the window is listed as a dependency, because the filter plays no part in the request.
  const due = useLoad(() => getServiceDue(WINDOWS[window]), [window])
  const isOverdue = window === 'overdue'
  return (
    <>
      <Chips<Window>
        options={[
          ['overdue', tr('Overdue')],
          ['7', tr('Next 7 days')],
          ['30', tr('Next 30 days')],
          ['60', tr('Next 60 days')],
        ]}
        value={window}
        onChange={setWindow}
      />
      <Chips<Filter>
        options={[
          ['all', tr('All')],
          ['todo', tr('Not reminded yet')],
          ['reminded', tr('Reminded')],
          ['booked', tr('Booked in')],
        ]}
        value={filter}
        onChange={setFilter}
      />
      <Answer load={due} offline={offlineWords()}>
        {({ items, hiddenInJob }) => {
          // Asking with 0 is not relied on alone: in the overdue view a row must also carry its
          // own overdue flag. Both tests must pass, so "Overdue" with "Booked in" leaves the
          // overdue rows marked BOOKED. The hiddenInJob count further down comes straight from the
          // answer and ignores this filter.
          const rows = items.filter((row) => (!isOverdue || row.overdue) && isShown(row, filter))
          return (
            <>
              {rows.length === 0 && <EmptyState of="car" {...nothingDue(isOverdue)} />}
              {rows.map((row) => (
                <DueCard
                  key={`${row.regNo} ${row.invoiceId}`}
                  row={row}
                  shop={business?.tradeName || business?.legalName || ''}
                />
              ))}
              {hiddenInJob > 0 && (
                <Body dim>
                  {trf(
                    'Not listed because the vehicle is already in for a job: {0}',
                    String(hiddenInJob),
                  )}
                </Body>
              )}
              {rows.length > 0 && (
                <Body dim>{tr('WhatsApp opens with the message written — you press Send.')}</Body>
              )}
            </>
          )
        }}
      </Answer>
    </>
  )
}

/**
 * A function and not a constant, so that tr runs while the screen renders and not once when the
 * module loads.
 */
const nothingDue = (isOverdue: boolean) =>
  isOverdue
    ? {
        title: tr('No vehicle is overdue'),
        body: tr('Every vehicle with a next service date is on time.'),
      }
    : {
        title: tr('No service due'),
        body: tr(
          'Put the next service date on a workshop bill and the vehicle shows here when it is due.',
        ),
      }
