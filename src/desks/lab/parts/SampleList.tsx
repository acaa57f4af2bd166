/*
 * Lists the samples of one filter with a search box. SearchList asks for pages through
 * `listLabOrders`, passing on the filter and the typed search, and a press on a row hands the
 * sample's id to `onOpen`.
 */
import { formatPaise } from '#/billing/units'
import { SearchList } from '#/desks/kit/SearchList'
import { tr, trf } from '#/i18n/tr'
import { DocRow } from '#/ui/doc/DocRow'
import { fmtDay } from '#/ui/doc/fmtDay'
import { dotted } from '#/ui/dotted'
import { listLabOrders } from '../client'
import type { SampleFilter } from '../rules/sample'
import { sampleTag } from './sampleTag'

interface SampleListProps {
  filter: SampleFilter
  onOpen: (id: string) => void
}

/**
 * The last part of the second line depends on how far the sample is: its report number once there
 * is one, before that the day the report is due, and nothing where no due day is known.
 */
export const SampleList = ({ filter, onOpen }: SampleListProps) => (
  <SearchList
    placeholder={tr('Sample no., patient, phone or doctor')}
    read={(search, page) => listLabOrders({ page, status: filter, search })}
    question={filter}
    empty={{
      title: tr('No samples here.'),
      body: tr(
        'Take a sample and pick its tests from your test list: the price comes from the list.',
      ),
    }}
    renderItem={(sample) => (
      <DocRow
        key={sample.id}
        title={dotted([sample.sampleNo, sample.patientName])}
        sub={dotted([
          fmtDay(sample.collectedOn),
          sample.tests.map(({ name }) => name).join(', '),
          sample.reportNo ?? (sample.reportDueOn && trf('Due {0}', fmtDay(sample.reportDueOn))),
        ])}
        amount={formatPaise(sample.subtotalPaise)}
        tag={sampleTag(sample)}
        onPress={() => onOpen(sample.id)}
      />
    )}
  />
)
