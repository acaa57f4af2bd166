/*
 * Draws one work line either folded, as a single pressable row, or open, as a card of fields.
 * Edits go up as partial changes under the row's key and come back as a new `row`; the card's own
 * state is just whether it is open. Two locks shape the open card: a billed line keeps its rate,
 * unit, service and site state, an ordered line keeps its quantity, rate and unit, and neither can
 * be removed. The description can be edited in both cases.
 */
import { memo, useState } from 'react'
import { View } from 'react-native'
import type { ServiceItem } from '#/billing/serviceItem'
import { formatPaise, rupeesToPaise } from '#/billing/units'
import { Line } from '#/desks/kit/Line'
import { TextBox } from '#/desks/kit/TextBox'
import { tr, trf } from '#/i18n/tr'
import { stateName } from '#/masters/parties/rules/states'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { KV } from '#/ui/doc/KV'
import { FormLabel } from '#/ui/form/FormLabel'
import { StatePick } from '#/ui/form/StatePick'
import { useTheme } from '#/ui/theme/theme'
import { Words } from '#/ui/Words'
import type { BoqRow } from '../../rules/boqForm'
import { BOQ_TEXT_MAX } from '../../rules/boqRows'
import { BOQ_UNITS, type BoqUnit } from '../../rules/measures'
import { rateText, unitText } from '../../rules/rateText'

interface BoqLineCardProps {
  /** Its place, from 1. */
  no: number
  /**
   * Compared by identity in `memo`: a changed row has to arrive as a new object, or the card would
   * go on showing the old text.
   */
  row: BoqRow
  /** What was billed of it; null for a line that can still be changed. */
  billedQty: string | null
  /** A variation order brought it: only another one changes what was ordered. */
  isOrdered: boolean
  /**
   * Read once, as the first value of the open state; a later change of this prop neither opens nor
   * folds a card.
   */
  startsOpen: boolean
  services: readonly ServiceItem[] | null
  onType: (key: string, changes: Partial<BoqRow>) => void
  onRemove: (key: string) => void
}

/** One line of work. */
export const BoqLineCard = memo(function BoqLineCard({ startsOpen, ...props }: BoqLineCardProps) {
  const t = useTheme()
  // Opening is one way: nothing here sets this back to false, so a card does not fold under the
  // person typing.
  const [isOpen, setOpen] = useState(startsOpen)
  const { no, row } = props
  if (isOpen) return <OpenLine {...props} />
  // A rate that cannot be read as rupees gives null, and the folded line then shows the typed text
  // as it stands.
  const ratePaise = rupeesToPaise(row.rate)
  const rate = ratePaise === null ? row.rate : formatPaise(ratePaise)
  return (
    // A card for each of hundreds would cost a slow phone more than the key that is typed.
    <View style={{ backgroundColor: t.surface, paddingHorizontal: 14 }}>
      <Line
        title={`${no}. ${row.description}`}
        sub={`${row.qty} ${rateText(row.unit, rate)}`}
        onPress={() => setOpen(true)}
      />
    </View>
  )
})

type OpenLineProps = Omit<BoqLineCardProps, 'startsOpen'>

const WORK = { kind: 'words', most: BOQ_TEXT_MAX } as const
const DECIMAL = { kind: 'decimal' } as const

function OpenLine(props: OpenLineProps) {
  const { no, row, billedQty, isOrdered, onType, onRemove } = props
  const type = (changes: Partial<BoqRow>) => onType(row.key, changes)
  // Either reason fixes the unit and the rate and takes the remove button away. The quantity looks
  // at `isOrdered` alone: a line with 40 billed and no order still takes a new quantity, but an
  // ordered one does not, billed or not.
  const isLocked = billedQty !== null || isOrdered
  // The rate box warns on exactly 0 paise: a typed "0" brings the message, while text that cannot
  // be read gives null and no message from this check.
  const rateLabel = trf('Rate on line {0}', no)
  const qtyLabel = trf('Contract quantity on line {0}', no)
  return (
    <Card gap={4}>
      <TextBox
        label={trf('Work on line {0}', no)}
        example={tr('e.g. Brick masonry 230 mm')}
        field={WORK}
        value={row.description}
        onChange={(description) => type({ description })}
      />
      {isOrdered && (
        <Words tone="quiet">
          {tr(
            'A variation order brought this line: its quantity, rate and unit change only by another one.',
          )}
        </Words>
      )}
      {billedQty !== null && (
        <Words tone="quiet">
          {trf('Billed so far: {0} — the rate and unit cannot change', billedQty)}
        </Words>
      )}
      {isLocked ? (
        <KV label={trf('Unit on line {0}', no)} value={unitText(row.unit)} />
      ) : (
        <>
          <FormLabel>{trf('Unit on line {0}', no)}</FormLabel>
          <Chips<BoqUnit>
            options={BOQ_UNITS.map((unit) => [unit, unitText(unit)] as const)}
            value={row.unit}
            onChange={(unit) => type({ unit })}
          />
        </>
      )}
      {isOrdered ? (
        <KV label={qtyLabel} value={row.qty} />
      ) : (
        <TextBox
          label={qtyLabel}
          example=""
          field={DECIMAL}
          value={row.qty}
          onChange={(qty) => type({ qty })}
        />
      )}
      {isLocked ? (
        <KV label={rateLabel} value={formatPaise(rupeesToPaise(row.rate) ?? 0)} />
      ) : (
        <TextBox
          label={rateLabel}
          example=""
          field={DECIMAL}
          value={row.rate}
          onChange={(rate) => type({ rate })}
          problem={rupeesToPaise(row.rate) === 0 ? tr('The rate must be more than ₹0') : undefined}
        />
      )}
      <BilledOn {...props} />
      {billedQty !== null && <Words tone="quiet">{tr('This line is billed: it stays.')}</Words>}
      {!isLocked && (
        <BtnRow>
          <Btn
            flex={1}
            kind="ghost"
            label={trf('Remove line {0}', no)}
            onPress={() => onRemove(row.key)}
          />
        </BtnRow>
      )}
    </Card>
  )
}

/** What the line is billed as, and where its work lies: both decide its GST. */
function BilledOn({ no, row, billedQty, services, onType }: OpenLineProps) {
  const works = tr('Works contract (made for you)')
  const project = tr("The project's state")
  const { serviceItemId, siteStateCode } = row
  // Only billing fixes these two. An ordered line that is not yet billed still gets the pickers
  // below, as its order fixes quantity, rate and unit alone.
  if (billedQty !== null) {
    const service = services?.find(({ id }) => id === serviceItemId)
    return (
      <>
        <KV label={trf('Service on line {0}', no)} value={service?.name ?? works} />
        <KV label={tr('Site state')} value={siteStateCode ? stateName(siteStateCode) : project} />
      </>
    )
  }
  // Until the services are there, the chips hold the works contract alone. A service with a SAC
  // code shows it beside its name; one without shows just the name.
  return (
    <>
      <FormLabel>{tr('Billed on (GST by its SAC)')}</FormLabel>
      <Chips
        options={[
          ['', works] as const,
          ...(services ?? []).map(
            ({ id, name, sacCode }) => [id, sacCode ? `${name} · SAC ${sacCode}` : name] as const,
          ),
        ]}
        value={serviceItemId}
        onChange={(picked) => onType(row.key, { serviceItemId: picked })}
      />
      <FormLabel>{trf('Site state on line {0}', no)}</FormLabel>
      <StatePick
        name=""
        clearable
        label={tr('Site state')}
        hint={project}
        value={siteStateCode}
        onChange={(picked) => onType(row.key, { siteStateCode: picked })}
      />
    </>
  )
}
