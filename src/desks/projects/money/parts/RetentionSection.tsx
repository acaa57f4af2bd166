import type { ContractProject } from '../../types/project'

export const RetentionSection = (_props: { project: ContractProject }) => null
