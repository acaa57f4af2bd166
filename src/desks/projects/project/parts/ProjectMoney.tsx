/*
 * Shows a project's money in three groups inside one card: the contract value, what was billed and
 * what was paid. The sums arrive ready in `figures`; this code chooses which of them to show and
 * how to label them. Zero and null are kept apart: zero hides lines that would say nothing, such
 * as a variation or an overrun, while null in either of the two main payment figures hides the
 * whole last group.
 */
import { formatPaise } from '#/billing/units'
import { tr, trf } from '#/i18n/tr'
import { Card } from '#/ui/doc/Card'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { Words } from '#/ui/Words'
import { bpsText } from '../../rules/retention'
import type { ContractProject, ProjectFigures } from '../../types/project'

/** Where the project stands, as the server reckons it. */
export const ProjectMoney = ({ project }: { project: ContractProject }) => (
  <>
    <Section>{tr('Where the project stands')}</Section>
    <GuideAnchor id="projects.figures">
      <Card gap={5}>
        <Contract figures={project.figures} />
        <Billed project={project} />
        <Paid figures={project.figures} />
      </Card>
    </GuideAnchor>
  </>
)

/**
 * The sign is written apart from the amount, which is formatted without one: -5000 gives a minus
 * sign and then the text for 5000. Zero would get a plus, but the caller leaves a zero variation
 * out.
 */
const signed = (paise: number): string =>
  `${paise < 0 ? '\u2212' : '+'}${formatPaise(Math.abs(paise))}`

function Contract({ figures }: { figures: ProjectFigures }) {
  // A variation can lower the value as well as raise it, so it is tested for not being zero,
  // unlike the overruns, which show above zero alone. Either way the label changes to the value
  // "now", and the signed value stands below it.
  const { variationPaise, boqTotalPaise, boqOverContractPaise, workOverContractPaise } = figures
  return (
    <>
      <KV
        strong
        label={variationPaise === 0 ? tr('Contract value') : tr('Contract value now')}
        value={formatPaise(figures.contractValuePaise)}
      />
      {variationPaise !== 0 && (
        <>
          <KV label={tr('as signed')} value={formatPaise(figures.originalContractValuePaise)} />
          <KV label={tr('Variation orders')} value={signed(variationPaise)} />
        </>
      )}
      {boqTotalPaise > 0 && (
        <KV label={tr('Bill of quantities total')} value={formatPaise(boqTotalPaise)} />
      )}
      {boqOverContractPaise > 0 && (
        <Words tone="warning">
          {trf(
            'The bill of quantities is {0} more than the contract value. Check the rates and quantities, or the contract value.',
            formatPaise(boqOverContractPaise),
          )}
        </Words>
      )}
      {workOverContractPaise > 0 && (
        <Words tone="warning">
          {trf(
            'The work billed is {0} more than the contract value. A variation order or a wrong measurement?',
            formatPaise(workOverContractPaise),
          )}
        </Words>
      )}
    </>
  )
}

function Billed({ project }: { project: ContractProject }) {
  // With stages the rate depends on how far the work has come, so no single percentage would be
  // true in the label; without them the project's one rate is named.
  const { figures, retentionSlabs, retentionBps } = project
  return (
    <>
      <KV
        label={tr('Work billed to date (before GST)')}
        value={formatPaise(figures.workBilledPaise)}
      />
      <KV label={tr('Work left to bill')} value={formatPaise(figures.workLeftPaise)} />
      <KV label={tr('Billed with GST')} value={formatPaise(figures.grossBilledPaise)} />
      <KV
        label={
          retentionSlabs.length > 0
            ? tr('Retention held by the client')
            : trf('Retention held by the client ({0})', `${bpsText(retentionBps)}%`)
        }
        value={formatPaise(figures.retentionHeldPaise)}
      />
    </>
  )
}

/** Nothing of it for whoever sees no payments. */
function Paid({ figures }: { figures: ProjectFigures }) {
  // Null means there is no figure to show, and 0 is a real amount. With received 0 and payable 0
  // both lines stand; if either is null, nothing of the group is drawn.
  const { receivedOnBillsPaise, tdsKeptPaise, dueOnBillsPaise } = figures
  // The split needs something payable and both halves: payable 900 with overdue 600 and not yet
  // due 300 adds two lines, payable 0 adds none.
  const { overdueOnBillsPaise, notYetDueOnBillsPaise } = figures
  if (receivedOnBillsPaise === null || dueOnBillsPaise === null) return null
  return (
    <>
      <KV label={tr('Received on bills')} value={formatPaise(receivedOnBillsPaise)} />
      {tdsKeptPaise !== null && tdsKeptPaise > 0 && (
        <KV label={tr('of which TDS kept by the client')} value={formatPaise(tdsKeptPaise)} />
      )}
      <KV
        label={tr('Payable now on issued bills (retention held and advance recovered left out)')}
        value={formatPaise(dueOnBillsPaise)}
      />
      {dueOnBillsPaise > 0 && overdueOnBillsPaise !== null && notYetDueOnBillsPaise !== null && (
        <>
          <KV label={tr('of which overdue')} value={formatPaise(overdueOnBillsPaise)} />
          <KV label={tr('of which not yet due')} value={formatPaise(notYetDueOnBillsPaise)} />
        </>
      )}
    </>
  )
}
