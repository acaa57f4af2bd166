import { listPosStaff } from '#/sell/till/client'
import { POS_ROLES, type PosRole } from '#/sell/till/rules/roleCan'
import { type ServerRead, useServer } from './useServer'

/** A person of the counter as its owner sees them. */
export interface StaffSummary {
  id: string
  name: string
  /** Null for a person without a role that the counter knows. */
  posRole: PosRole | null
  /** Works at the counter. */
  isActive: boolean
  hasPin: boolean
}

export const loadStaff = async (): Promise<StaffSummary[]> =>
  (await listPosStaff()).map(({ id, name, posRole, isActive, pin }) => ({
    id,
    name,
    posRole: POS_ROLES.find((role) => role === posRole) ?? null,
    isActive,
    hasPin: Boolean(pin),
  }))

const STAFF = [{ id: '', name: '', posRole: null, isActive: true, hasPin: true }] as const

export const useStaffRead = (
  shop: string | null,
): [read: ServerRead<StaffSummary[]>, again: () => void] =>
  useServer(loadStaff, { key: shop && `ql.pos.kept.staff.${shop}`, example: STAFF })

/** Whether somebody in this role may approve what others may not do alone. */
export const approver = (role: PosRole | null | undefined): boolean =>
  role === 'manager' || role === 'admin'

/** Approvers have longer PINs: whoever becomes one needs a new PIN. */
export const needsNewPin = (
  person: Pick<StaffSummary, 'hasPin' | 'posRole'>,
  role: PosRole,
  pin: string,
): boolean => !pin && person.hasPin && approver(role) && !approver(person.posRole)
