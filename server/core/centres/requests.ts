/*
 * Keeps the privacy requests of a shop and the steps they may take. A request is raised as open,
 * may go to in-review, and ends as resolved, from where it cannot move on. Whatever is not
 * resolved counts as waiting, and that same list decides whether a newly raised request is a
 * repeat.
 */
import type { ComplianceRequest } from '#/settings/team/centres/client'
import type { RequestType } from '#/settings/team/centres/rules/requestTypes'
import type { Records, Saved } from '../../frame/records'
import { refuse } from '../../frame/refusal'
import type { Role, Shop } from '../../frame/shop'

export type RequestStatus = 'open' | 'in-review' | 'resolved'

export interface PrivacyRequest extends Pick<
  ComplianceRequest,
  'subject' | 'resolvedAt' | 'comment'
> {
  type: RequestType
  status: RequestStatus
  requestedByRole: Role
}

export const privacyRequests = (shop: Shop): Records<PrivacyRequest> =>
  shop.records<PrivacyRequest>('privacyRequest', 'Request')

export const waitingRequests = (shop: Shop): Saved<PrivacyRequest>[] =>
  privacyRequests(shop)
    .list()
    .filter(({ status }) => status !== 'resolved')

/** What is asked again before it is answered, such as after a lost answer, is the same request. */
export function raiseRequest(
  shop: Shop,
  asked: Pick<PrivacyRequest, 'type' | 'subject' | 'requestedByRole'>,
): void {
  // The role of who asks is not compared. Once a request is resolved, the same type and subject
  // can be raised afresh.
  const isKnown = waitingRequests(shop).some(
    ({ type, subject }) => type === asked.type && subject === asked.subject,
  )
  if (!isKnown) privacyRequests(shop).add({ ...asked, status: 'open' })
}

export function moveRequest(
  shop: Shop,
  id: string,
  status: Exclude<RequestStatus, 'open'>,
  comment: string | undefined,
): Saved<PrivacyRequest> {
  const request = privacyRequests(shop).get(id)
  // This comes before the refusal, so that resolving twice gives back the stored request instead
  // of an error. A comment sent with the repeat is not saved.
  if (request.status === status) return request
  if (request.status === 'resolved') {
    refuse(409, 'REQUEST_RESOLVED', 'This request is resolved already.')
  }
  return privacyRequests(shop).change(id, {
    status,
    comment,
    ...(status === 'resolved' && { resolvedAt: new Date(shop.db.now()).toISOString() }),
  })
}
