import type { ContractProject } from '../../types/project'

export const MeasurementBook = (_props: { project: ContractProject }) => null
