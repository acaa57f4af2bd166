/*
 * Loads one project and lays out its page from that one answer, except for the costs card, which
 * gets the id and loads for itself. The ways to other screens come in as callbacks, so nothing
 * here knows the routes. The head decides from the project's status and its abstract which steps
 * are open, and explains in words two of the cases in which a new RA bill is not possible.
 */
import { Answer } from '#/desks/kit/Answer'
import { tr, trc, trf } from '#/i18n/tr'
import { Btn } from '#/ui/doc/Btn'
import { BtnRow } from '#/ui/doc/BtnRow'
import { Card } from '#/ui/doc/Card'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import { getProject } from '../../client'
import { AdvanceSection } from '../../money/parts/AdvanceSection'
import { RetentionSection } from '../../money/parts/RetentionSection'
import { Titled } from '../../parts/Titled'
import { raBillAllowed } from '../../rules/steps'
import { PROJECT_STATUS_WORDS } from '../../rules/words'
import { SiteSection } from '../../site/parts/SiteSection'
import type { ContractProject } from '../../types/project'
import { GovSection } from '../../works/parts/GovSection'
import { AbstractSection } from './AbstractSection'
import { DepositsHeld } from './DepositsHeld'
import { ProjectCostsCard } from './ProjectCostsCard'
import { ProjectFacts } from './ProjectFacts'
import { ProjectMoney } from './ProjectMoney'
import { ProjectSteps } from './ProjectSteps'
import { RaBillsSection } from './RaBillsSection'

interface ProjectDetailProps {
  id: string
  onEdit: () => void
  onBoq: () => void
  onNewRa: () => void
  onOpenRa: (raId: string) => void
}

/** The page of one site. */
export function ProjectDetail({ id, ...ways }: ProjectDetailProps) {
  // `id` is listed so that a page handed another project loads that one.
  const load = useLoad(() => getProject(id), [id])
  return (
    <Answer load={load} rows={6}>
      {(project) => (
        <>
          <Head project={project} {...ways} />
          <ProjectFacts project={project} />
          <DepositsHeld project={project} />
          <ProjectMoney project={project} />
          <RetentionSection project={project} />
          <AdvanceSection project={project} />
          <ProjectCostsCard id={id} />
          <SiteSection project={project} />
          <GovSection project={project} />
          <AbstractSection project={project} />
          <RaBillsSection project={project} onOpen={ways.onOpenRa} />
          <ProjectSteps project={project} />
        </>
      )}
    </Answer>
  )
}

/**
 * `onOpenRa` is left out because the bills section uses it, not the head.
 */
type HeadProps = Omit<ProjectDetailProps, 'id' | 'onOpenRa'> & { project: ContractProject }

function Head({ project, onEdit, onBoq, onNewRa }: HeadProps) {
  const { name, code, clientName, workOrderNo, siteAddress, status, statusNote, abstract } = project
  const { label, tone } = PROJECT_STATUS_WORDS[status]
  // Empty parts are dropped before joining, so no stray dots appear. The work order is tested
  // first because its text would otherwise never be empty: code "P-7", no client, no order and the
  // address "Pune" give "P-7 · Pune".
  const about = [code, clientName, workOrderNo && trf('Work order {0}', workOrderNo), siteAddress]
  // Closed turns off both buttons in the last row. `BoqEdit` and `ProjectEdit` test the status
  // again on their own load, as it may have changed since this page was read.
  const isClosed = status === 'CLOSED'
  // A new RA bill needs both a status that allows it and at least one abstract line. The request
  // for a bill of quantities shows only when the status allows a bill, so that the missing lines
  // are the sole obstacle it names.
  return (
    <>
      <Card>
        <Titled
          title={name}
          sub={about.filter(Boolean).join(' · ')}
          tag={{ label: trc('project', label), tone }}
        />
      </Card>
      <GuideAnchor id="projects.newRa">
        <Btn
          label={tr('+ New RA bill')}
          disabled={!raBillAllowed(status) || abstract.length === 0}
          onPress={onNewRa}
        />
      </GuideAnchor>
      {status === 'ON_HOLD' && (
        <Words>{tr('Take the project off hold to measure a new RA bill.')}</Words>
      )}
      {raBillAllowed(status) && abstract.length === 0 && (
        <Words>
          {tr(
            'Add the bill of quantities first: the work, its unit, the contract quantity and the rate.',
          )}
        </Words>
      )}
      {status !== 'ACTIVE' && statusNote && <Words>{trf('Note: {0}', statusNote)}</Words>}
      <BtnRow>
        <GuideAnchor id="projects.boqOpen" style={{ flex: 1 }}>
          <Btn kind="ghost" label={tr('Bill of quantities')} disabled={isClosed} onPress={onBoq} />
        </GuideAnchor>
        <Btn flex={1} kind="ghost" label={tr('Edit')} disabled={isClosed} onPress={onEdit} />
      </BtnRow>
    </>
  )
}
