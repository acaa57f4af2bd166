/*
 * Holds the calls for a shop's members, invitations, role templates and activity, with the shapes
 * that they send and receive. The functions keep no state and catch nothing, so a failure reaches
 * whoever called. Posts and deletes pass on a Keyed from the caller; puts and patches, which state
 * the value that is wanted, go without. The answer types are a promise to the compiler, and
 * nothing here checks an answer against them.
 */
import { api } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { RecordScope } from './rules/recordScope'

/** What was chosen for a person: a ready-made option, the role that goes with it, and the boxes. */
export interface AccessChoice {
  preset: string
  role: string
  boxes: readonly string[]
}

/**
 * The fields of the record scope lie directly on the member, and each of them may be absent.
 */
export interface TeamMember extends Partial<RecordScope> {
  /** The membership, which every change of a member names. */
  id: string
  /**
   * Names the person and not the membership, so it does not belong in the paths below.
   */
  userId: string
  isActive: boolean
  role: string
  createdAt?: string
  /**
   * The person may be missing or null, and so may each way to name them; a screen needs something
   * to fall back on.
   */
  user?: { name?: string | null; email?: string | null; phone?: string | null } | null
  /** While nobody has chosen, the boxes are what the role gives. */
  access?: { chosen: boolean; preset: string | null; boxes: readonly string[] }
  canDeleteBusiness?: boolean
}

export interface InvitationLink {
  inviteUrl?: string | null
  /** Only "sent" means that the e-mail went out. */
  deliveryStatus: string
}

/**
 * A listed invitation carries the same link and delivery status as the answer to a new one, so
 * both can be read by the same code.
 */
export interface TeamInvitation extends InvitationLink {
  id: string
  invitedEmail: string
  status: string
  role: string
  accessPreset: string | null
  expiresAt: string
  resendCount: number
}

/**
 * Goes to the server as it stands. RoleTemplate is the same with the id and status that it has
 * once it exists.
 */
export interface NewRoleTemplate {
  name: string
  baseRole: string
  permissions: readonly string[]
  /** The permissions come on top of what the role may do; else they are all that it gives. */
  addsToRole?: boolean
  description?: string
}

export interface RoleTemplate extends NewRoleTemplate {
  id: string
  /** "approved", or it waits for the owner. */
  status: string
}

export interface PermissionGroup {
  group: string
  permissions: readonly { key: string; label: string; description: string }[]
}

/**
 * A role that is not in grants gives undefined, although the type promises a list.
 */
export interface PermissionMatrix {
  roles: readonly string[]
  grants: Readonly<Record<string, readonly string[]>>
}

/**
 * Only the id, source, type and time are sure to be there. The rest may be absent or null, so test
 * for both.
 */
export interface ActivityEntry {
  id: string
  source: string
  type: string
  detail?: string | null
  summary?: string | null
  actorUserId?: string | null
  occurredAt: string
  targetEmail?: string | null
  subject?: string | null
  /**
   * In paise, a hundred to the rupee: 12550 is 125.50 rupees.
   */
  amountPaise?: number | null
  resourceType?: string | null
  role?: string | null
  /** Why it was done, as it was typed. */
  reason?: string | null
}

export interface ActivityExport {
  id: string
  createdAt: string
  rowCount: number
  retentionUntil: string
}

const MEMBERS = '/businesses/team-members'
const INVITATIONS = '/businesses/team-invitations'
const TEMPLATES = '/businesses/team-role-templates'
const ACTIVITY = '/businesses/team-activity'

export const teamMembers = () => api.get<TeamMember[]>(MEMBERS)
export const setMemberRole = (id: string, role: string) =>
  api.patch(`${MEMBERS}/${id}/role`, { role })
export const deactivateMember = (id: string, keyed: Keyed) =>
  api.post(`${MEMBERS}/${id}/deactivate`, {}, keyed)
/**
 * A put states the whole list that is wanted, so pass every denied permission and not just the new
 * one. An empty list is sent as such.
 */
export const setDeniedPermissions = (id: string, deniedPermissions: readonly string[]) =>
  api.put(`${MEMBERS}/${id}/denied-permissions`, { deniedPermissions })
export const assignRoleTemplate = (id: string, templateId: string) =>
  api.patch(`${MEMBERS}/${id}/role-template`, { templateId })
/**
 * A delete has no body here, so the Keyed comes second and not third as in the posts.
 */
export const clearRoleTemplate = (id: string, keyed: Keyed) =>
  api.del(`${MEMBERS}/${id}/role-template`, keyed)
/**
 * Sends the choice under its own names, role included; inviteTeamMember has to rename two of them.
 */
export const setMemberAccess = (id: string, access: AccessChoice) =>
  api.put(`${MEMBERS}/${id}/access`, access)
export const setMemberRecordScope = (id: string, scope: RecordScope) =>
  api.put(`${MEMBERS}/${id}/record-scope`, scope)
export const setMemberCanDeleteBusiness = (id: string, allowed: boolean) =>
  api.put(`${MEMBERS}/${id}/can-delete-business`, { allowed })

export const teamInvitations = () => api.get<TeamInvitation[]>(INVITATIONS)
/**
 * In the body the preset becomes accessPreset and the boxes accessBoxes. The call can succeed
 * without an e-mail having gone out, so read deliveryStatus in the answer.
 */
export const inviteTeamMember = (
  email: string,
  { role, preset, boxes }: AccessChoice,
  language: string,
  keyed: Keyed,
) =>
  api.post<InvitationLink>(
    INVITATIONS,
    { email, role, accessPreset: preset, accessBoxes: boxes, language },
    keyed,
  )
/**
 * Answers with a link and a delivery status again, which have to be read anew.
 */
export const resendInvitation = (id: string, language: string, keyed: Keyed) =>
  api.post<InvitationLink>(`${INVITATIONS}/${id}/resend`, { language }, keyed)
export const cancelInvitation = (id: string, keyed: Keyed) =>
  api.post(`${INVITATIONS}/${id}/cancel`, {}, keyed)

export const roleTemplates = () => api.get<RoleTemplate[]>(TEMPLATES)
export const createRoleTemplate = (template: NewRoleTemplate, keyed: Keyed) =>
  api.post<{ id: string }>(TEMPLATES, template, keyed)
export const approveRoleTemplate = (id: string, keyed: Keyed) =>
  api.post(`${TEMPLATES}/${id}/approve`, {}, keyed)

/**
 * Takes the list out of its wrapper, so callers get the groups themselves.
 */
export const permissionKeys = async (): Promise<readonly PermissionGroup[]> =>
  (await api.get<{ groups: readonly PermissionGroup[] }>('/permissions/keys')).groups
export const permissionMatrix = () => api.get<PermissionMatrix>('/permissions/matrix')

export const teamActivity = () => api.get<ActivityEntry[]>(ACTIVITY)
export const activityExports = () => api.get<ActivityExport[]>(`${ACTIVITY}/exports`)
/**
 * Sends an empty body: neither the rows nor their number come from the caller.
 */
export const recordActivityExport = (keyed: Keyed) => api.post(`${ACTIVITY}/exports`, {}, keyed)
