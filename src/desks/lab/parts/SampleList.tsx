import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { useVisitState } from '#/desks/kit/useVisitState'
import { tr, trf } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Btn } from '#/ui/doc/Btn'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { Input } from '#/ui/doc/Input'
import { dotted } from '#/ui/dotted'
import { usePages } from '#/ui/page/usePages'
import { usePaused } from '#/ui/page/usePaused'
import { listLabOrders } from '../client'
import type { SampleFilter } from '../rules/sample'
import { sampleTag } from './sampleTag'

interface SampleListProps {
  filter: SampleFilter
  onOpen: (id: string) => void
}

export function SampleList({ filter, onOpen }: SampleListProps) {
  const [search, setSearch] = useVisitState('search', () => '')
  const asked = usePaused(search)
  const load = usePages(
    (page) => listLabOrders({ page, status: filter, search: asked }),
    `${filter} ${asked}`,
  )
  return (
    <>
      <Input
        placeholder={tr('Sample no., patient, phone or doctor')}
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
                title={tr('No samples here.')}
                body={tr(
                  'Take a sample and pick its tests from your test list: the price comes from the list.',
                )}
              />
            )}
            {items.map((sample) => (
              <DocRow
                key={sample.id}
                title={dotted([sample.sampleNo, sample.patientName])}
                sub={dotted([
                  fmtDay(sample.collectedOn),
                  sample.tests.map(({ name }) => name).join(', '),
                  sample.reportNo ??
                    (sample.reportDueOn && trf('Due {0}', fmtDay(sample.reportDueOn))),
                ])}
                amount={formatPaise(sample.subtotalPaise)}
                tag={sampleTag(sample)}
                onPress={() => onOpen(sample.id)}
              />
            ))}
            {load.hasMore && (
              <Btn kind="ghost" label={tr('Show more')} onPress={() => void load.more()} />
            )}
          </>
        )}
      </Answer>
    </>
  )
}
