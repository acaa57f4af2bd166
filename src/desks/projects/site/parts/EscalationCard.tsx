import type { ContractProject } from '../../types/project'

export const EscalationCard = (_props: { project: ContractProject }) => null
