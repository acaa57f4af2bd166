/*
 * Ties the type of an entry in the shop's log to three things in a fixed order: how grave it is,
 * which of four kinds it belongs to, and the sentence that names it. The texts go through trk
 * here, and LogRow passes an entry's kind and summary through tr when it draws them. The table is
 * keyed by plain strings, so a type without a row gives undefined, although the declared type does
 * not say so.
 */
import { trk } from '#/i18n/tr'

const SIGN_IN = trk('sign-in')
const PEOPLE = trk('people and rights')
const COPY = trk('copy of the data')
const SAFETY = trk('safety settings')

/**
 * The rows below hold these same constants in their second place, so comparing a kind with
 * SECURITY_KINDS.COPY finds DATA_EXPORTED and its like without spelling the text again.
 */
export const SECURITY_KINDS = { SIGN_IN, PEOPLE, COPY, SAFETY } as const

/**
 * LogRow hands the code itself to tr, so "warn" and "critical" are read by people too. A new level
 * also needs a word below and a colour in LogRow's DOT.
 */
export type Severity = 'info' | 'warn' | 'critical'

/** Above "info", as the phone shows it. */
export const SEVERITY_WORDS = { warn: trk('warn'), critical: trk('critical') } as const

/** What of the shop's log is about its safety, by its type, and what it is called there. */
export const SECURITY_EVENTS: Readonly<
  Record<string, readonly [severity: Severity, kind: string, summary: string]>
> = {
  LOGIN: ['info', SIGN_IN, trk('Signed in')],
  LOGIN_REFUSED: ['warn', SIGN_IN, trk('Wrong password or code')],
  LOGIN_SHUT: ['critical', SIGN_IN, trk('Locked out after many wrong tries')],
  PASSWORD_CHANGED: ['info', SIGN_IN, trk('Password changed')],
  TWO_STEP_OFF: ['warn', SIGN_IN, trk('Two-step login switched off')],
  TEAM_INVITATION_CREATED: ['info', PEOPLE, trk('Invited to the shop')],
  TEAM_INVITATION_CANCELLED: ['info', PEOPLE, trk('Invitation cancelled')],
  INVITATION_ACCEPTED: ['info', PEOPLE, trk('Joined the shop')],
  MEMBER_ROLE_CHANGED: ['warn', PEOPLE, trk('Role changed')],
  MEMBER_ACCESS_CHANGED: ['warn', PEOPLE, trk('Rights changed')],
  MEMBER_REMOVED: ['warn', PEOPLE, trk('Removed from the shop')],
  ACCOUNTANT_INVITED: ['warn', PEOPLE, trk('Accountant invited')],
  ACCOUNTANT_CHANGED: ['warn', PEOPLE, trk('Accountant’s access changed')],
  DATA_EXPORTED: ['warn', COPY, trk('Took a copy of the shop’s data')],
  ACTIVITY_EXPORTED: ['info', COPY, trk('Exported the log')],
  EVIDENCE_EXPORTED: ['info', COPY, trk('Exported the evidence')],
  'backup.created': ['info', COPY, trk('Took a backup')],
  BACKUP_NOW_CREATED: ['info', COPY, trk('Took a backup')],
  BOOKS_DOWNLOADED: ['info', COPY, trk('Accountant downloaded a file of the books')],
  'backup.restore_applied': ['warn', COPY, trk('Restored a backup')],
  SAFETY_SETTINGS_CHANGED: ['warn', SAFETY, trk('Security settings changed')],
  DEVICE_SIGNED_OUT: ['info', SAFETY, trk('Device signed out')],
  DEVICE_REMOVED: ['info', SAFETY, trk('Device removed')],
  PIN_UPDATED: ['info', SAFETY, trk('Counter PIN changed')],
  PIN_DELETED: ['warn', SAFETY, trk('Counter PIN removed')],
  WORK_DISCARDED: ['critical', SAFETY, trk('Unsent bills removed from a phone')],
}
