import type { ContractProject } from '../../types/project'

export const Handover = (_props: { project: ContractProject }) => null
