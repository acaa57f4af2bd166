import { useFirst } from '#/books/reports/parts/useFirst'
import { formatPaise } from '#/billing/units'
import { trf } from '#/i18n/tr'
import { DocRow } from '#/ui/doc/DocRow'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { billStateTag } from '../../parts/memberTexts'
import { WhatsAppBtn } from '../../parts/WhatsAppBtn'
import { tradeFacts } from '../../rules/feeRows'
import type { CollectionArea, CollectionRow } from '../../rules/fees'

interface CollectionAreasProps {
  areas: readonly CollectionArea[]
  nameOf: (area: string | null) => string
  onOpen: (enrolmentId: string) => void
  reminderOf: (row: CollectionRow) => string
}

/** The subscribers, area by area. */
export const CollectionAreas = ({ areas, nameOf, ...rest }: CollectionAreasProps) =>
  areas.map(({ area, unpaid, dueTotalPaise, rows }) => (
    <AreaRows
      key={area}
      heading={dotted([
        nameOf(area),
        trf('{0} unpaid', unpaid),
        dueTotalPaise !== undefined && trf('{0} to collect', formatPaise(dueTotalPaise)),
      ])}
      rows={rows}
      {...rest}
    />
  ))

interface AreaRowsProps extends Pick<CollectionAreasProps, 'onOpen' | 'reminderOf'> {
  heading: string
  rows: readonly CollectionRow[]
}

function AreaRows({ heading, rows, onOpen, reminderOf }: AreaRowsProps) {
  const { first, more } = useFirst(rows)
  return (
    <>
      <Section>{heading}</Section>
      {first.map((row) => (
        <DocRow
          key={row.id}
          title={row.customerName || '—'}
          tag={billStateTag(row.billState)}
          sub={dotted([
            tradeFacts(row),
            row.planName,
            row.billState === 'due' && formatPaise(row.balanceDuePaise),
          ])}
          onPress={() => onOpen(row.id)}
          buttons={
            row.billState !== 'paid' && (
              <WhatsAppBtn phone={row.reminderPhone ?? row.customerPhone} text={reminderOf(row)} />
            )
          }
        />
      ))}
      {more}
    </>
  )
}
