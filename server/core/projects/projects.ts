import type { EscalationFormula } from '#/desks/projects/rules/escalation'
import { addMonthsDay, type RetentionStage } from '#/desks/projects/rules/retention'
import { type ProjectStep, projectStepProblem } from '#/desks/projects/rules/steps'
import type { ContractSettings, RetentionBase } from '#/desks/projects/types/project'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { tellPaidBefore } from '../purchases/paidBefore'

/** One site under one contract. Its bill of quantities lies beside it, under the same id. */
export interface Project {
  code: string
  name: string
  contactId: string
  status: ProjectStep
  /** Why it is on hold, or open again. */
  statusNote: string | null
  /** As signed. */
  contractValuePaise: number
  /** What approved variation orders have added since. */
  variationPaise: number
  startOn: string
  siteAddress: string | null
  siteStateCode: string | null
  workOrderNo: string | null
  workOrderDate: string | null
  retentionBps: number
  retentionBase: RetentionBase
  retentionSlabs: readonly RetentionStage[]
  expectedEndOn: string | null
  retentionDueOn: string | null
  emdPaise: number
  securityDepositPaise: number
  bankGuaranteePaise: number
  bankGuaranteeNo: string | null
  bankGuaranteeValidTill: string | null
  notes: string | null
  /** The quotation that it was made from. */
  quotationId: string | null
  escalationFormula: EscalationFormula | null
  labourCessBps: number
  gstTdsBps: number
  completedOn: string | null
  completionNote: string | null
  defectLiabilityMonths: number | null
}

export type SavedProject = Saved<Project>

export const projects = (shop: Shop): Records<Project> =>
  shop.records<Project>('contractProject', 'Project')

/** The project as it can still be written on: everything about a closed one stays as it is. */
export function openProject(shop: Shop, id: string): SavedProject {
  const project = projects(shop).get(id)
  if (project.status === 'CLOSED') {
    refuse(409, 'PROJECT_CLOSED', 'This project is closed and can no longer be changed')
  }
  return project
}

/** What is charged to a project that is not there would be a cost of none. */
export function checkCharged({ whole }: Shop, projectId: string | null | undefined): void {
  if (projectId) projects(whole).get(projectId)
}

/** Until when the client may complain. */
export const liabilityEnd = ({
  completedOn,
  defectLiabilityMonths: months,
}: Pick<Project, 'completedOn' | 'defectLiabilityMonths'>): string | null =>
  completedOn && months ? addMonthsDay(completedOn, months) : null

export function moveProject(shop: Shop, id: string, to: ProjectStep, note: string | null) {
  const { status, contactId } = projects(shop).get(id)
  const problem = projectStepProblem(status, to)
  if (problem) refuse(409, 'PROJECT_STEP', problem)
  tellPaidBefore(shop, contactId)
  return projects(shop).change(id, {
    status: to,
    statusNote: note,
    // Work that goes on was not handed over: its end, and the client's time to complain, are still to come.
    ...(to === 'ACTIVE' && { completedOn: null, completionNote: null }),
  })
}

/** A client keeps back only what the owner named: else the bills of whoever agreed on none ask for too little. */
const START: ContractSettings = { retentionBps: 0, overrunBps: 0 }

const kept = (shop: Shop) => shop.records<ContractSettings>('contractSettings')

export function contractSettingsOf(shop: Shop): ContractSettings {
  const { retentionBps, overrunBps } = kept(shop).find(shop.id) ?? START
  return { retentionBps, overrunBps }
}

export function saveContractSettings(shop: Shop, settings: ContractSettings): ContractSettings {
  kept(shop).put(shop.id, settings, START)
  return contractSettingsOf(shop)
}
