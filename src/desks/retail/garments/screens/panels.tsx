import type { Panel } from '#/desks/kit/Panels'
import { JobWorkCard } from '#/desks/jobs/parts/JobWorkCard'
import { trk } from '#/i18n/tr'
import { AgentsTab } from '../agents/AgentsTab'
import { ByAttribute } from '../attributes/ByAttribute'
import { BalesTab } from '../bales/BalesTab'
import { GarmentsCommission } from '../commission/GarmentsCommission'
import { PacksTab } from '../packs/PacksTab'
import { Rates } from '../rates/Rates'
import { RollsTab } from '../rolls/RollsTab'
import { TextileTermsTab } from '../terms/TextileTermsTab'

/** What every clothes shop has, in the order of the chips. */
export const PANELS: readonly Panel[] = [
  { key: 'commission', label: trk('Commission'), Body: GarmentsCommission },
  { key: 'rates', label: trk('Commission rates'), Body: Rates },
  { key: 'attributes', label: trk('By brand'), Body: ByAttribute },
  { key: 'packs', label: trk('Packs and sets'), Body: PacksTab },
  { key: 'rolls', label: trk('Cloth rolls'), Body: RollsTab },
  { key: 'agents', label: trk('Agents (dalal)'), Body: AgentsTab },
  { key: 'bales', label: trk('Bales and LR book'), Body: BalesTab },
  { key: 'jobwork', label: trk('Job work'), Body: () => <JobWorkCard kind="JOB_WORK" /> },
]

/** For those who sell cloth on credit. */
export const TERMS: Panel = {
  key: 'terms',
  label: trk('Payment terms'),
  Body: TextileTermsTab,
}
