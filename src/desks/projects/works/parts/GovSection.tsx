/*
 * Gathers the government side of one project into a row of tabs. SectionTabs gets the project once
 * and hands it to the body of the chosen tab, so a body must accept GovSectionProps. A new tab is
 * one more entry in the table.
 */
import { tr, trk } from '#/i18n/tr'
import { Section } from '#/ui/doc/Section'
import { type SectionTab, SectionTabs } from '../../parts/SectionTabs'
import type { ContractProject } from '../../types/project'
import { Deductions } from './Deductions'
import { Deposits } from './Deposits'
import { Handover } from './Handover'
import { Photos } from './Photos'
import { Wastage } from './Wastage'

interface GovSectionProps {
  project: ContractProject
}

/**
 * Deposits takes an id and not a project, so this wrapper fits it to the props that the tabs
 * share.
 */
const ProjectDeposits = ({ project }: GovSectionProps) => <Deposits projectId={project.id} />

/**
 * The paths in writes repeat what the forms inside send, with {id} for the project's id; when a
 * form's path changes, its entry here has to follow.
 */
const TABS: readonly SectionTab<GovSectionProps>[] = [
  {
    key: 'waste',
    label: trk('Wastage of material'),
    Body: Wastage,
    writes: ['POST /contract-projects/{id}/wastage'],
  },
  {
    key: 'deduct',
    label: trk('Deductions by the client'),
    Body: Deductions,
    writes: ['PUT /contract-projects/{id}/deductions'],
  },
  {
    key: 'hand',
    label: trk('Handover and defect liability'),
    Body: Handover,
    writes: ['PUT /contract-projects/{id}/completion'],
  },
  { key: 'photo', label: trk('Site photos'), Body: Photos },
  {
    key: 'dep',
    label: trk('Deposits and guarantees'),
    Body: ProjectDeposits,
    writes: ['POST /contract-projects/gov/securities'],
  },
]

/** What a government client wants to see of a project, and keeps of it. */
export const GovSection = ({ project }: GovSectionProps) => (
  <>
    <Section>{tr('Wastage, deductions and handover')}</Section>
    <SectionTabs name="gov" tabs={TABS} of={{ project }} />
  </>
)
