import type { ContractProject } from '../../types/project'

export const ProjectForm = (_props: { onSaved?: (project: ContractProject) => void }) => null
