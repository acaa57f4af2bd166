import type { ContractProject } from '../../types/project'

export const AdvanceSection = (_props: { project: ContractProject }) => null
