import { allPages, type ListPage } from '#/net/allPages'
import { api } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'

/** A named set of customers, kept by the server for every counter. */
export interface ContactGroup {
  id: string
  name: string
  description: string | null
  memberCount: number
}

export interface GroupMember {
  /** The customer's id on the server. */
  id: string
  displayName: string
  phone: string | null
  /** False for a customer who was deleted. */
  isActive: boolean
}

export interface GroupText {
  name: string
  description: string | null
}

const all = async <Row>(path: string): Promise<{ items: readonly Row[] }> =>
  allPages((page) => api.get<ListPage<Row>>(`${path}limit=100&page=${page}`))

export const listGroups = (): Promise<{ items: readonly ContactGroup[] }> =>
  all('/contact-groups?isActive=true&')

export const createGroup = (text: GroupText, keyed: Keyed): Promise<ContactGroup> =>
  api.post('/contact-groups', text, keyed)

export const updateGroup = (id: string, text: GroupText, keyed: Keyed): Promise<ContactGroup> =>
  api.patch(`/contact-groups/${id}`, text, keyed)

export const deleteGroup = (id: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/contact-groups/${id}`, keyed)

export const groupMembers = (id: string): Promise<{ items: readonly GroupMember[] }> =>
  all(`/contact-groups/${id}/members?`)

export const addMembers = (
  id: string,
  contactIds: readonly string[],
  keyed: Keyed,
): Promise<unknown> => api.post(`/contact-groups/${id}/members`, { contactIds }, keyed)

export const removeMember = (id: string, contactId: string, keyed: Keyed): Promise<unknown> =>
  api.del(`/contact-groups/${id}/members/${contactId}`, keyed)

/** The groups of one customer. */
export const groupsOfContact = (contactId: string): Promise<readonly ContactGroup[]> =>
  api.get(`/contacts/${contactId}/groups`)

/** Percent off the MRP of medicines, for everybody in a group by now; 0 clears it. */
export const setGroupMrpDiscount = (
  id: string,
  pct: number,
  keyed: Keyed,
): Promise<{ customers: number }> => api.post(`/pharmacy/mrp-discount/group/${id}`, { pct }, keyed)
