import type { ContractProject } from '../../types/project'

export const Labour = (_props: { project: ContractProject }) => null
