import type { ContractProject } from '../../types/project'

export const Photos = (_props: { project: ContractProject }) => null
