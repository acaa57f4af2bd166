/*
 * Registers the memberships area as one desk. The inputs of the route become props of
 * MembershipsScreen, with `id` handed over as `openId`.
 */
import { deskOf } from '#/desks/kit/Desk'
import type { AreaRoutes } from '#/shell/areaRoutes'
import type { EnrolStart } from './rules/enrolStart'
import { MembershipsScreen } from './screens/MembershipsScreen'

export interface MembershipsInputs {
  /** `start` opens the form with what is known of somebody new, `id` one enrolment. */
  memberships: { start?: EnrolStart; id?: string; tab?: string }
}

/**
 * A new input has to be added in MembershipsInputs and also passed on in the render function at
 * the end, or the screen does not get it.
 */
export const membershipsRoutes: AreaRoutes<MembershipsInputs> = {
  memberships: deskOf<MembershipsInputs['memberships']>(
    [
      'POST /enrolments',
      'PATCH /enrolments/{id}',
      'POST /enrolments/{id}/renew',
      'POST /enrolments/{id}/pause',
      'POST /enrolments/{id}/resume',
      'POST /enrolments/{id}/cancel',
      'POST /enrolments/{id}/sessions',
      'POST /member-desk/cable/collect',
      'POST /member-desk/cable/handover',
      'POST /member-desk/cable/complaints',
    ],
    ({ start, id, tab }) => <MembershipsScreen start={start} openId={id} tab={tab} />,
  ),
}
