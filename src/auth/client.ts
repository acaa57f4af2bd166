import { api } from '../net/client'
import { type Keyed, newPress } from '../net/requestHeaders'
import type { SessionRow } from './rules/signedInDevice'

export interface TwoStepStatus {
  enabled: boolean
  recoveryCodesLeft: number
  /** The shop makes its owners and admins use it. */
  requiredByBusiness: boolean
}

export interface TwoStepEnrolment {
  /** The authenticator's key, for typing by hand. */
  secret: string
  /** The link that an authenticator application opens. */
  otpauthUri: string
  /** That link as the picture of a QR code. */
  qrDataUrl: string
}

/** What the whole shop must do before a finished bill changes. */
export interface TrustSettings {
  requireOwnerTwoStep: boolean
  requireEditReason: boolean
  requireCancelReason: boolean
  requirePinToEdit: boolean
  pinAlsoForOwner: boolean
  alertOwnerOnChange: boolean
}

export interface FieldChange {
  field: string
  from: unknown
  to: unknown
}

export interface DocumentVersion {
  version: number
  /** "original", "edit", "cancel", "delete", "void", "allocate", "refund", or another. */
  action: string
  at: string
  userName?: string | null
  deviceLabel?: string | null
  reason?: string | null
  changes: FieldChange[]
}

interface UndoneRecord {
  name: string
  /** "used" when it stands on a bill, anything else when it was changed since the import. */
  reason: string
}

export interface ImportUndoPlan {
  removable: UndoneRecord[]
  kept: UndoneRecord[]
}

type RecoveryCodes = { recoveryCodes: string[] }

export const twoStepStatus = () => api.get<TwoStepStatus>('/auth/two-step')
export const twoStepSetup = () => api.ask<TwoStepEnrolment>('/auth/two-step/setup', {})
export const twoStepEnable = (code: string) =>
  api.ask<RecoveryCodes>('/auth/two-step/enable', { code: code.trim() })
export const twoStepDisable = (proof: { password: string } | { code: string }) =>
  api.ask('/auth/two-step/disable', proof)
export const twoStepNewCodes = (code: string) =>
  api.ask<RecoveryCodes>('/auth/two-step/recovery-codes', { code: code.trim() })

/** The token lets one guarded change through. */
export const stepUpWithPin = (pin: string) =>
  api.ask<{ stepUpToken: string }>('/auth/step-up/pin', { pin })

export const listSessions = () => api.get<{ sessions: SessionRow[] }>('/auth/sessions')
export const endSession = async (id: string) =>
  api.del(`/auth/sessions/${encodeURIComponent(id)}`, await newPress())
export const endOtherSessions = () => api.ask('/auth/sessions/log-out-others', {})

export const getMyEmail = () =>
  api.get<{ email?: string | null; emailVerified: boolean }>('/auth/me')
export const sendEmailCode = () => api.ask('/auth/email/verify/send')
export const verifyEmailCode = (code: string) =>
  api.ask('/auth/email/verify', { code: code.trim() })

/** The code is the one that `sendEmailCode` sends. */
export const changePassword = (
  proof: { currentPassword: string } | { code: string },
  newPassword: string,
) => api.ask('/auth/change-password', { ...proof, newPassword })

export const getTrustSettings = () => api.get<TrustSettings>('/trust/settings')
export const putTrustSettings = (changes: Partial<TrustSettings>) =>
  api.put<TrustSettings>('/trust/settings', changes)

export const documentHistory = (kind: string, id: string) =>
  api.get<{ versions: DocumentVersion[] }>(`/trust/history/${kind}/${encodeURIComponent(id)}`)

const undoPath = (importId: string) => `/data/imports/${encodeURIComponent(importId)}/undo`
export const importUndoPlan = (importId: string) => api.get<ImportUndoPlan>(undoPath(importId))
export const undoImport = (importId: string, keyed: Keyed) =>
  api.post<{ removed: number }>(undoPath(importId), {}, keyed)
