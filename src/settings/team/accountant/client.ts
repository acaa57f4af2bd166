/*
 * Holds the requests about an accountant's access to the books: invitations and grants, the chat,
 * and the suggestions to approve or reject. Lists go through `listIn`, so callers get a plain
 * array whatever wraps it. Most requests that change something take a `keyed` from the caller and
 * hand it on; marking a thread as read does without.
 */
import { api, withQuery } from '#/net/client'
import { isRecord } from '#/net/isRecord'
import type { Keyed } from '#/net/requestHeaders'
import type { CaLevel, GrantAction } from '../rules/grants'
import type { CredentialFields, FoundProfessional } from '../rules/professionals'
import type { CaProposal } from '../rules/suggestions'

/** A professional's access to the shop's books, from the invitation or the request on. */
export interface CaGrant {
  id: string
  status: string
  accessLevel: string
  professionalType?: string | null
  caName?: string | null
  icaiMembershipNo?: string | null
  membershipNo?: string | null
  requestedAt: string
  /** Without it the access has no end. */
  expiryAt?: string | null
  note?: string | null
  /** Who else at the firm can open the books. */
  staff?: readonly { name: string; seatRole: string }[] | null
}

export interface CaLookup extends FoundProfessional {
  found?: boolean
  name?: string
}

/**
 * Turn `unread` into a number before testing or adding it: the text "0" counts as true, and "2" +
 * 1 gives "21".
 */
export interface CaChatThread {
  grantId: string
  /** Older servers send it as text. */
  unread: number | string
}

export interface CaChatMessage {
  id: string
  createdAt: string
  body: string
  mine: boolean
  senderName?: string | null
  senderSide?: string | null
  /** "request" asks the shop to do something. */
  kind?: string | null
  resolvedAt?: string | null
}

/**
 * `expiryAt` has to be given here, with null for access without an end, while a grant that comes
 * back may lack it altogether.
 */
export type CaInvitation = CredentialFields & {
  accessLevel: string
  note?: string
  expiryAt: string | null
}

/** A list, however the server wraps it. */
function listIn<Item>(answer: unknown, ...names: string[]): Item[] {
  // A bare array is taken as it is. Otherwise the names are tried in order and the first that
  // holds an array wins: for { items: [...] } with "threads" and "items", the first finds nothing
  // and the second is used.
  const found = Array.isArray(answer)
    ? answer
    : names.map((name) => isRecord(answer) && answer[name]).find(Array.isArray)
  // An answer of any other shape becomes an empty list, not an error. The cast checks nothing, so
  // the items are only as complete as the server sent them.
  return (found ?? []) as Item[]
}

const PORTAL = '/ca-portal/requests'
const THREADS = '/ca-chat/threads'
const PROPOSALS = '/gst-review/proposals'

export const listCaGrants = async () => listIn<CaGrant>(await api.get(PORTAL), 'items')
export const listCaLevels = async () =>
  listIn<CaLevel>(await api.get('/ca-portal/levels'), 'catalogue')
export const lookupCa = (credential: CredentialFields) =>
  api.get<CaLookup>(withQuery('/ca-portal/lookup', { ...credential }))
export const inviteCa = (invitation: CaInvitation, keyed: Keyed) =>
  api.post<CaGrant>(PORTAL, invitation, keyed)
/**
 * The action becomes the last part of the path. An empty reason or 0 months is left out of the
 * body, not sent as a blank.
 */
export const manageCaGrant = (
  id: string,
  action: GrantAction,
  { reason, months }: { reason?: string | undefined; months?: number | undefined },
  keyed: Keyed,
) =>
  api.post<CaGrant>(
    `${PORTAL}/${id}/${action}`,
    { ...(reason && { reason }), ...(months && { months }) },
    keyed,
  )

export const caChatThreads = async () =>
  listIn<CaChatThread>(await api.get(THREADS), 'threads', 'items')
export const caChatMessages = async (grantId: string) =>
  listIn<CaChatMessage>(await api.get(`${THREADS}/${grantId}/messages`), 'items')
export const caChatSend = (grantId: string, body: string, keyed: Keyed) =>
  api.post<CaChatMessage>(`${THREADS}/${grantId}/messages`, { body }, keyed)
export const caChatRead = (grantId: string) => api.ask(`${THREADS}/${grantId}/read`, {})
export const caChatResolve = (messageId: string, keyed: Keyed) =>
  api.post(`/ca-chat/messages/${messageId}/resolve`, {}, keyed)

export const listCaProposals = async () => listIn<CaProposal>(await api.get(PROPOSALS), 'items')
/**
 * An empty note counts as none and sends an empty body; rejecting works the same way.
 */
export const approveCaSuggestion = (id: string, note: string | undefined, keyed: Keyed) =>
  api.post(`${PROPOSALS}/${id}/approve`, note ? { note } : {}, keyed)
export const rejectCaSuggestion = (id: string, note: string | undefined, keyed: Keyed) =>
  api.post(`${PROPOSALS}/${id}/reject`, note ? { note } : {}, keyed)
