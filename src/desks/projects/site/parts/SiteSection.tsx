/*
 * Puts the site work of a project under one heading, with a tab for each part. TABS says what each
 * tab is called, which component it shows and, where given, which routes it writes to; SectionTabs
 * gets that list together with the project.
 */
import { tr, trk } from '#/i18n/tr'
import { Section } from '#/ui/doc/Section'
import { type SectionTab, SectionTabs } from '../../parts/SectionTabs'
import type { ContractProject } from '../../types/project'
import { EscalationCard } from './EscalationCard'
import { Labour } from './Labour'
import { MeasurementBook } from './MeasurementBook'
import { ProjectReports } from './ProjectReports'
import { Variations } from './Variations'

interface SiteSectionProps {
  project: ContractProject
}

/**
 * Built once, when the module loads, so the labels are wrapped in trk and not in tr, which the
 * heading calls on each render. The routes carry a literal {id}, not the id of a project.
 */
const TABS: readonly SectionTab<SiteSectionProps>[] = [
  {
    key: 'book',
    label: trk('Measurement book'),
    Body: MeasurementBook,
    writes: ['POST /contract-projects/{id}/measurements'],
  },
  {
    key: 'variations',
    label: trk('Variation orders'),
    Body: Variations,
    writes: ['POST /contract-projects/{id}/variations'],
  },
  {
    key: 'escalation',
    label: trk('Price escalation'),
    Body: EscalationCard,
    writes: ['PUT /contract-projects/{id}/escalation'],
  },
  { key: 'reports', label: trk('Profit and materials'), Body: ProjectReports },
  { key: 'labour', label: trk('Labour'), Body: Labour },
]

/** What happens on the site of a project: who measured what, what changed, and who worked. */
export const SiteSection = ({ project }: SiteSectionProps) => (
  <>
    <Section>{tr('Site work')}</Section>
    <SectionTabs name="site" tabs={TABS} of={{ project }} />
  </>
)
