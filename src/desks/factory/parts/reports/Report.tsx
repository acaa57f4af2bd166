/*
 * Shows what was made over a chosen number of days and how the material used compares with the
 * recipes, followed by the work order report. The chips set the days, and a change of days loads
 * the factory report again. The figures come worked out by the server; the code here puts them
 * into words. The work order report has its own span and does not follow the chips.
 */
import { useState } from 'react'
import { Answer } from '#/desks/kit/Answer'
import { tr, trc, trf } from '#/i18n/tr'
import { EmptyState } from '#/ui/compact/EmptyState'
import { Card } from '#/ui/doc/Card'
import { Chips } from '#/ui/doc/Chips'
import { Section } from '#/ui/doc/Section'
import { dotted } from '#/ui/dotted'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { factoryReport, type FactoryReport, type MadeItem, type MaterialUse } from '../../client'
import { lastDays } from '../../rules/lastDays'
import { withUnit } from '#/desks/kit/rules/withUnit'
import { WorkOrderReport } from './WorkOrderReport'

/**
 * Kept as text because these are the values of the chips; Number turns them into a count for
 * lastDays.
 */
type Days = '7' | '30' | '90'

/** What was made and of what, beside what the recipes ask for; then what the orders cost. */
export function Report() {
  const [days, setDays] = useState<Days>('30')
  // The days are the dependency: without them, pressing another chip would leave the old figures
  // standing.
  const load = useLoad(() => factoryReport(lastDays(Number(days))), [days])
  return (
    <>
      <Chips<Days>
        options={[
          ['7', tr('Last 7 days')],
          ['30', tr('Last 30 days')],
          ['90', tr('Last 90 days')],
        ]}
        value={days}
        onChange={setDays}
      />
      <Answer load={load} rows={3}>
        {(report) => <Made report={report} />}
      </Answer>
      <WorkOrderReport />
    </>
  )
}

/**
 * Joins names and amounts into one line, for the total wastage and for the scrap of an item alike.
 */
const listed = (all: FactoryReport['wastage']): string =>
  all.map(({ name, quantity, unit }) => `${name} ${withUnit(quantity, unit)}`).join(', ')

function Made({ report: { items, wastage } }: { report: FactoryReport }) {
  // With no items the wastage line is skipped too, and just the empty state is shown.
  if (items.length === 0) {
    return <EmptyState title={tr('No production in these dates.')} />
  }
  return (
    <>
      {items.map((item) => (
        <OneItem key={item.productId} item={item} />
      ))}
      {wastage.length > 0 && <Words>{`${tr('Total wastage')}: ${listed(wastage)}`}</Words>}
    </>
  )
}

/**
 * One entry has a sentence of its own, so that each translation can set singular and plural as its
 * language needs.
 */
const madeWords = ({ runs, made, unit }: MadeItem): string => {
  const quantity = withUnit(made, unit)
  return runs === 1
    ? trf('1 entry, {0} made', quantity)
    : trf('{0} entries, {1} made', runs, quantity)
}

const OneItem = ({ item }: { item: MadeItem }) => (
  <>
    <Section>{dotted([item.name, madeWords(item)])}</Section>
    <Card gap={8}>
      {item.materials.map((material) => (
        <Material key={material.productId} material={material} />
      ))}
      {item.scrap.length > 0 && <Words>{`${tr('Scrap:')} ${listed(item.scrap)}`}</Words>}
    </Card>
  </>
)

function Material({ material }: { material: MaterialUse }) {
  const { name, unit, used, standard, varianceQty, varianceBps, lost } = material
  // The percent loses its sign because it stands in brackets behind the difference in quantity. A
  // variance of -250 gives " (2.5%)", and null gives no brackets.
  const percent = varianceBps === null ? '' : ` (${Math.abs(varianceBps) / 100}%)`
  // A material for which the recipe has no amount shows a dash there. The difference is left out
  // when it is null, and its percent goes with it, whereas used and wasted are shown for every
  // material.
  return (
    <>
      <Body strong>{name}</Body>
      <Words>
        {dotted([
          `${tr('Used')} ${withUnit(used, unit)}`,
          `${tr('Recipe says')} ${standard ? withUnit(standard, unit) : '—'}`,
          varianceQty !== null && `${tr('Difference')} ${varianceQty}${percent}`,
          `${trc('goods', 'Wastage')} ${withUnit(lost, unit)}`,
        ])}
      </Words>
    </>
  )
}
