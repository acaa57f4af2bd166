/*
 * Draws the rows of a collection sheet under one heading per area, with the area's name, how many
 * are unpaid and, where the sheet gives it, the sum to collect. `CollectionAreas` hands its
 * callbacks down untouched to `AreaRows`, which decides by a row's bill state what can be pressed.
 * Nothing is loaded here: names, reminder texts and the taking of money come from the caller.
 */
import { useFirst } from '#/books/reports/parts/useFirst'
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { DocRow } from '#/ui/doc/DocRow'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { billStateTag } from '../../parts/memberTexts'
import { WhatsAppBtn } from '../../parts/WhatsAppBtn'
import { tradeFacts } from '../../rules/feeRows'
import type { CollectionArea, CollectionRow } from '../../rules/fees'

interface CollectionAreasProps {
  areas: readonly CollectionArea[]
  /**
   * Also called with null, for the group without an area.
   */
  nameOf: (area: string | null) => string
  onOpen: (enrolmentId: string) => void
  reminderOf: (row: CollectionRow) => string
  /** Not for whoever takes no payments. */
  onTake: ((row: CollectionRow) => void) | undefined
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

interface AreaRowsProps extends Pick<CollectionAreasProps, 'onOpen' | 'reminderOf' | 'onTake'> {
  heading: string
  rows: readonly CollectionRow[]
}

/**
 * A paid row has no buttons, a due one can offer both, and one in any other state only the
 * reminder, as `onTake` is held back from it.
 */
function AreaRows({ heading, rows, onOpen, reminderOf, onTake }: AreaRowsProps) {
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
              <RowButtons
                reminder={reminderOf(row)}
                row={row}
                onTake={row.billState === 'due' ? onTake : undefined}
              />
            )
          }
        />
      ))}
      {more}
    </>
  )
}

interface RowButtonsProps extends Pick<CollectionAreasProps, 'onTake'> {
  row: CollectionRow
  reminder: string
}

function RowButtons({ row, reminder, onTake }: RowButtonsProps) {
  // A phone kept for reminders goes before the customer's own.
  const remind = <WhatsAppBtn phone={row.reminderPhone ?? row.customerPhone} text={reminder} />
  // Undefined for two reasons: the user takes no payments, or the row is not due.
  if (!onTake) return remind
  return (
    <BtnRow>
      <Btn flex={1} label={tr('Take money')} onPress={() => onTake(row)} />
      {remind}
    </BtnRow>
  )
}
