import type { ContractProject } from '../../types/project'

export const Wastage = (_props: { project: ContractProject }) => null
