import type { ContractProject } from '../../types/project'

export const ProjectReports = (_props: { project: ContractProject }) => null
