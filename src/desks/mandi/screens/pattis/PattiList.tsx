import { useState } from 'react'
import { useFirst } from '#/books/reports/parts/useFirst'
import { formatPaise } from '#/billing/units'
import { tr, trc } from '#/i18n/tr'
import { ScreenState } from '#/ui/compact/ScreenState'
import { Chips } from '#/ui/doc/Chips'
import { CustomerField } from '#/documents/parts/CustomerField'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Note } from '#/ui/doc/Note'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { useLoad } from '#/ui/page/useLoad'
import { listMandiPattis } from '#/desks/mandi/client'
import type { PattiRow } from '#/desks/mandi/types/pattis'
import { Line } from '#/desks/mandi/parts/Line'
import { pattiTag } from '#/desks/mandi/rules/pattiTag'
import { PayoutCard } from '../bills/PayoutCard'
import { useReloadOnceSent } from '#/desks/retail/parts/useReloadOnceSent'

interface PattiListProps {
  onOpen: (id: string) => void
  /** Makes a patti for him. */
  onFarmer: (farmerId: string) => void
}

type Status = 'all' | 'due' | 'paid' | 'cancelled'

function subOf({ pattiDate, farmerVillage, grossPaise, duePaise, status }: PattiRow): string {
  return dotted([
    fmtDay(pattiDate),
    farmerVillage,
    `${tr('Sale value')} ${formatPaise(grossPaise)}`,
    status !== 'CANCELLED' && `${tr('Still to pay')} ${formatPaise(duePaise)}`,
  ])
}

export function PattiList({ onOpen, onFarmer }: PattiListProps) {
  const [status, setStatus] = useState<Status>('all')
  const { data, error, loading, reload } = useLoad(
    () => listMandiPattis(status === 'all' ? {} : { status }),
    [status],
  )
  useReloadOnceSent(reload)
  const items = data?.items ?? []
  const { first, more } = useFirst(items, 100)
  return (
    <>
      <Note>
        {tr(
          "The farmer's sale account: what his lots sold for, your commission, hamali and market fee, the advance recovered, and what you pay him.",
        )}
      </Note>
      <GuideAnchor id="mandi.newPatti" style={{ marginBottom: 16 }}>
        <Section>{tr('+ Make a patti')}</Section>
        <CustomerField
          side="VENDOR"
          farmer
          value={null}
          onChange={({ serverId }) => onFarmer(serverId)}
        />
      </GuideAnchor>
      <PayoutCard />
      <Chips
        options={[
          ['all', tr('All')],
          ['due', trc('patti', 'To pay')],
          ['paid', tr('Paid')],
          ['cancelled', tr('Cancelled')],
        ]}
        value={status}
        onChange={setStatus}
      />
      <ScreenState
        loading={loading && !data}
        error={data ? undefined : error}
        onRetry={() => void reload()}
        skeletonRows={4}
        isEmpty={items.length === 0}
        empty={{
          title: tr('No pattis here'),
          body: tr(
            "Once a farmer's lots are sold, make his patti: it says what he gets and is paid from here.",
          ),
        }}
      >
        {first.map((patti) => (
          <Line
            key={patti.id}
            title={`${patti.number} · ${patti.farmerName || '—'}`}
            sub={subOf(patti)}
            right={formatPaise(patti.netPaise)}
            tag={pattiTag(patti)}
            onPress={() => onOpen(patti.id)}
          />
        ))}
        {more}
      </ScreenState>
    </>
  )
}
