/*
 * Gives dental, physio and vet the same CareScreen, told apart by section alone.
 */
import { deskOf } from '#/desks/kit/Desk'
import type { AreaRoutes, NoInputs } from '#/shell/areaRoutes'
import type { CareSection } from './rules/sections'
import { CareScreen } from './screens/CareScreen'

export interface CareInputs {
  dental: NoInputs
  physio: NoInputs
  vet: NoInputs
}

/**
 * Opening a plan is one request for all three desks, while the settings request carries the desk's
 * own section.
 */
const deskFor = (section: CareSection) =>
  deskOf<NoInputs>(['POST /care/plans', `PUT /care/settings/${section}`], () => (
    <CareScreen section={section} />
  ))

export const careRoutes: AreaRoutes<CareInputs> = {
  dental: deskFor('dental'),
  physio: deskFor('physio'),
  vet: deskFor('vet'),
}
