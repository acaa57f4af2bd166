import type { ContractProject } from '../../types/project'

export const Deductions = (_props: { project: ContractProject }) => null
