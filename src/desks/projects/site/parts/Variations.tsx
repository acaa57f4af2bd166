import type { ContractProject } from '../../types/project'

export const Variations = (_props: { project: ContractProject }) => null
