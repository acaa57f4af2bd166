/*
 * Lists the agreed facts of a project as label and value pairs, with the retention stages and the
 * notes as sentences below. The stage texts follow the order of the slabs as given, and the
 * project's own `retentionBps` closes them as the rate after the last stage. The rates are in
 * hundredths of a percent: one slab of 500 up to 5000 and a final 100 read as 5%, 50% and 1%.
 */
import { tr, trf } from '#/i18n/tr'
import { stateName } from '#/masters/parties/rules/states'
import { Card } from '#/ui/doc/Card'
import { fmtDay } from '#/ui/doc/fmtDay'
import { KV } from '#/ui/doc/KV'
import { Section } from '#/ui/doc/Section'
import { Words } from '#/ui/Words'
import { bpsText } from '../../rules/retention'
import type { ContractProject } from '../../types/project'

/** "5% until 50% of the contract value is measured · then 1%" */
const stagesText = ({ retentionSlabs, retentionBps }: ContractProject): string =>
  [
    ...retentionSlabs.map((stage) =>
      trf(
        '{0}% until {1}% of the contract value is measured',
        bpsText(stage.retentionBps),
        bpsText(stage.uptoBps),
      ),
    ),
    trf('then {0}%', bpsText(retentionBps)),
  ].join(' · ')

/** What was agreed, beside money. */
export function ProjectFacts({ project }: { project: ContractProject }) {
  // Without slabs the stage line is left out, as its closing "then" part would have nothing before
  // it. An empty client, order number or address shows a dash, and an unset state says who decides
  // instead.
  const { retentionSlabs, siteStateCode, notes } = project
  return (
    <>
      <Section>{tr('Project details')}</Section>
      <Card gap={5}>
        <KV label={tr('Client')} value={project.clientName || '—'} />
        <KV label={tr('Starts on')} value={fmtDay(project.startOn)} />
        <KV label={tr('Expected to finish')} value={fmtDay(project.expectedEndOn)} />
        <KV label={tr('Work order no.')} value={project.workOrderNo || '—'} />
        <KV label={tr('Work order date')} value={fmtDay(project.workOrderDate)} />
        <KV
          label={tr('Site state')}
          value={
            siteStateCode ? stateName(siteStateCode) : tr("Not set — the client's state decides")
          }
        />
        <KV label={tr('Site address')} value={project.siteAddress || '—'} />
        <KV label={tr('Retention falls due on')} value={fmtDay(project.retentionDueOn)} />
        {retentionSlabs.length > 0 && (
          <Words>{`${tr('Retention by stage')}: ${stagesText(project)}`}</Words>
        )}
        {notes ? <Words>{`${tr('Notes')}: ${notes}`}</Words> : null}
      </Card>
    </>
  )
}
