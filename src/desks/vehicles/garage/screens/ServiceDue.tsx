import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { useBusiness } from '#/settings/business/useBusiness'
import { useConnection } from '#/store/useConnection'
import { ScreenState } from '#/ui/compact/ScreenState'
import { Chips } from '#/ui/doc/Chips'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { getServiceDue, type ServiceDueRow } from '../client'
import { DueCard } from './DueCard'

const WINDOWS = { overdue: 0, '7': 7, '30': 30, '60': 60 } as const
type Window = keyof typeof WINDOWS
type Filter = 'all' | 'todo' | 'reminded' | 'booked'

function isShown({ mark }: ServiceDueRow, filter: Filter): boolean {
  if (filter === 'all') return true
  if (filter === 'todo') return mark === null
  return mark?.status === (filter === 'booked' ? 'BOOKED' : 'REMINDED')
}

/** The vehicles whose next service is near or past, to bring them back. */
export function ServiceDue({ onOpenInvoice }: { onOpenInvoice: (id: string) => void }) {
  const { online } = useConnection()
  const business = useBusiness()
  const [window, setWindow] = useState<Window>('7')
  const [filter, setFilter] = useState<Filter>('all')
  const due = useLoad(() => getServiceDue(WINDOWS[window]), [window])
  const { data, error, loading, reload } = due
  const isOverdue = window === 'overdue'
  const rows = (data?.items ?? []).filter(
    (row) => (!isOverdue || row.overdue) && isShown(row, filter),
  )
  // The note above says why nothing is there.
  if (!online && !data) return null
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
      <ScreenState
        loading={loading && !data}
        error={data ? undefined : error}
        onRetry={() => void reload()}
        skeletonRows={4}
        isEmpty={rows.length === 0}
        empty={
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
        }
      >
        {rows.map((row) => (
          <DueCard
            key={`${row.regNo} ${row.invoiceId}`}
            row={row}
            shop={business?.tradeName || business?.legalName || ''}
            onMarked={() => void reload()}
            onOpenInvoice={onOpenInvoice}
          />
        ))}
        {data && data.hiddenInJob > 0 && (
          <Body dim>
            {trf(
              'Not listed because the vehicle is already in for a job: {0}',
              String(data.hiddenInJob),
            )}
          </Body>
        )}
        <Body dim>{tr('WhatsApp opens with the message written — you press Send.')}</Body>
      </ScreenState>
    </>
  )
}
