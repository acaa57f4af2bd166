/** What a member of a business can be. */
export const MEMBERSHIP_ROLES = [
  'owner',
  'admin',
  'accountant',
  'sales',
  'staff',
  'viewer',
] as const

/** A captain is a restaurant's waiter. */
export type MemberRole = (typeof MEMBERSHIP_ROLES)[number] | 'captain'
