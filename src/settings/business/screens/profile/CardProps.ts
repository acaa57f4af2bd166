import type { BusinessProfile } from '#/settings/business/rules/businessProfile'

/** What a card needs that changes its own facts of the business. */
export interface CardProps {
  profile: BusinessProfile
  /** The signed-in member may change the business. */
  canManage: boolean
  online: boolean
  /** Settles when the screen shows the record as the server now has it. */
  onSaved: () => Promise<void>
}
