/*
 * Shows three reports that can only be read: the profit of one project, the material charged to
 * it, and the profit of projects side by side. Each has its own load and its own Answer, so a slow
 * or failed one does not hold up the others. The components below get the loaded figures as props
 * and only put them into words: amounts are not added up here, and margins arrive in basis points.
 * Under gives the lines of one material or one project a common title.
 */
import type { ReactNode } from 'react'
import { paiseOrDash } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { useCostText } from '#/desks/kit/useCostText'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { projectMaterials, projectProfit, projectsProfit } from '../../client'
import { Titled } from '../../parts/Titled'
import { signedAmount } from '../../rules/signedAmount'
import type { ContractProject } from '../../types/project'
import type { ProjectMaterials, ProjectProfit, ProjectsProfit } from '../../types/site'

/** What this site earns, what was used on it, and how the others do. */
export function ProjectReports({ project: { id } }: { project: ContractProject }) {
  // This load and the next depend on the project, so its id is listed as what they hang on.
  const profit = useLoad(() => projectProfit(id), [id])
  const materials = useLoad(() => projectMaterials(id), [id])
  // Takes no id: the answer covers more than the project on screen.
  const all = useLoad(() => projectsProfit())
  return (
    <>
      <Section>{tr('Profit of this project')}</Section>
      <Answer costs load={profit} rows={3}>
        {(answer) => <Profit profit={answer} />}
      </Answer>
      <Section>{tr('Material received and issued')}</Section>
      <Answer load={materials} rows={3}>
        {({ items }) => <Materials items={items} />}
      </Answer>
      <Section>{tr('All open projects')}</Section>
      <Answer costs load={all} rows={3}>
        {(answer) => <AllProjects {...answer} />}
      </Answer>
    </>
  )
}

/**
 * Basis points are hundredths of a percent, shown with one decimal: 1250 / 100 gives "12.5%", and
 * -250 gives "-2.5%".
 */
const marginText = (bps: number): string => `${(bps / 100).toFixed(1)}%`

function Profit({ profit }: { profit: ProjectProfit }) {
  // The default turns a margin that is left out into null, so the strict null checks below cover
  // both cases. A margin of 0 is a real figure and is shown as "0.0%", not as a dash.
  const { workBilledPaise, marginBps = null, materialsWithoutCost, unbilledRaBills } = profit
  // Pairs of label and amount, in the order shown. The label is also the React key, so no two rows
  // may share one. The GST row is spread in only when its amount is not zero, and stands before
  // the total.
  const rows = [
    [tr('Contract value now'), profit.contractValuePaise],
    [tr('Work billed (before GST)'), workBilledPaise],
    [tr('Purchases'), profit.purchasesPaise],
    [tr('Other expenses'), profit.expensesPaise],
    [tr('Labour wages'), profit.labourPaise],
    [tr('Material issued from stock'), profit.materialsPaise],
    ...(profit.lostGstPaise
      ? [[tr('GST that does not come back'), profit.lostGstPaise] as const]
      : []),
    [tr('Total cost'), profit.totalCostPaise],
  ] as const
  // A dash for the margin is explained only when nothing is billed. If the margin is null although
  // work was billed, the dash stands alone, since that sentence would then be untrue.
  return (
    <Card gap={5}>
      {rows.map(([label, paise]) => (
        <KV key={label} label={label} value={paiseOrDash(paise)} />
      ))}
      <KV strong label={tr('Profit')} value={signedAmount(profit.profitPaise)} />
      <KV label={tr('Margin')} value={marginBps === null ? '—' : marginText(marginBps)} />
      {marginBps === null && workBilledPaise === 0 && (
        <Words>{tr('Nothing is billed yet, so there is no margin.')}</Words>
      )}
      {materialsWithoutCost > 0 && (
        <Words tone="warning">
          {materialsWithoutCost === 1
            ? trf('{0} material has no cost price, so its cost is left out.', materialsWithoutCost)
            : trf(
                '{0} materials have no cost price, so their cost is left out.',
                materialsWithoutCost,
              )}
        </Words>
      )}
      {unbilledRaBills > 0 && (
        <Words>
          {unbilledRaBills === 1
            ? trf(
                '{0} RA bill has no bill yet: its work is not in the billed figure.',
                unbilledRaBills,
              )
            : trf(
                '{0} RA bills have no bill yet: their work is not in the billed figure.',
                unbilledRaBills,
              )}
        </Words>
      )}
      <Words tone="quiet">
        {tr(
          'Costs are what is charged to this project: purchases, expenses (wages included) and material issued from stock, before GST.',
        )}
      </Words>
    </Card>
  )
}

function Materials({ items }: ProjectMaterials) {
  // Must run before the early return for an empty list: React needs the same hooks in the same
  // order on each render.
  const costText = useCostText()
  if (items.length === 0) {
    return <Words>{tr('No purchase or stock issue is charged to this project yet.')}</Words>
  }
  return (
    <Card gap={5}>
      {items.map((item) => {
        // Joins quantity, unit and cost: "12" and "bag" give "12 bag · " and then the cost.
        // Without a unit the filter drops it, so no stray space is left behind the quantity.
        const told = (qty: string, paise: number | null | undefined) =>
          `${[qty, item.unit].filter(Boolean).join(' ')} · ${costText(paise)}`
        // Quantities are text here, and the string '0' is truthy, so a plain truth test would
        // still draw a row for nothing bought or nothing issued. That is why they are compared
        // with '0'.
        return (
          <Under key={item.key} name={item.name}>
            {item.boughtQty !== '0' && (
              <KV
                label={tr('Bought for the site')}
                value={told(item.boughtQty, item.boughtPaise)}
              />
            )}
            {item.issuedQty !== '0' && (
              <KV label={tr('Issued from stock')} value={told(item.issuedQty, item.issuedPaise)} />
            )}
            <KV label={tr('Cost')} value={costText(item.totalPaise)} />
            {item.possibleDoubleCount && (
              <Words tone="warning">
                {tr('Bought for the site and issued from stock: count it once.')}
              </Words>
            )}
          </Under>
        )
      })}
    </Card>
  )
}

/**
 * A fragment adds no box of its own, so the title and its lines sit directly in the card around
 * them.
 */
const Under = ({ name, children }: { name: string; children: ReactNode }) => (
  <>
    <Titled title={name} />
    {children}
  </>
)

/**
 * Tests for a number, not for truth, so that a margin of 0 still shows as "0.0%". With 850 the
 * text ends in " · 8.5%"; with null or undefined only the amount is left.
 */
const withMargin = (paise: number | null | undefined, bps: number | null | undefined): string =>
  [signedAmount(paise), typeof bps === 'number' && marginText(bps)].filter(Boolean).join(' · ')

/**
 * The total line comes with the answer and is not summed from the items.
 */
const AllProjects = ({ items, totals }: ProjectsProfit) => (
  <Card gap={5}>
    {items.map((item) => (
      <Under key={item.projectId} name={`${item.name} · ${item.code}`}>
        <KV label={tr('Work billed')} value={paiseOrDash(item.workBilledPaise)} />
        <KV label={tr('Cost')} value={paiseOrDash(item.totalCostPaise)} />
        <KV label={tr('Profit')} value={withMargin(item.profitPaise, item.marginBps)} />
      </Under>
    ))}
    <KV strong label={tr('Total')} value={withMargin(totals.profitPaise, totals.marginBps)} />
  </Card>
)
