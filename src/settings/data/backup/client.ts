/*
 * Wraps the server's calls for snapshots, restores, Drive copies and the backup schedule, and
 * types their answers. A restore takes two steps: `previewRestore` gives the plan with a job id
 * and a token, and `applyRestore` sends those two back with the password. The `post` and `del`
 * calls hand on a `Keyed` from the caller, while the `get`, `ask` and `put` calls go without one.
 */
import { api } from '#/net/client'
import type { Keyed } from '#/net/requestHeaders'
import type { BillSums } from './rules/restoreWords'
import type { scheduleBody, ScheduleTimes } from './rules/schedule'

export interface BackupSnapshot {
  id: string
  createdAt: string
  /** "pre_restore" for the one that a restore takes before it adds anything. */
  kind: string
  /**
   * Counts by entity name: `{ products: 40, contacts: 12 }` reads "40 products · 12 contacts" in
   * `backupCountsLine`, which takes null or a missing field as no counts.
   */
  entityCounts?: Readonly<Record<string, number>> | null
  expiresAt: string
}

interface NotRestored {
  /**
   * Looked up by `restoreLabel`; a name it does not know is shown with spaces for underscores.
   */
  entity: string
  rows: number
  reason: string
}

export interface RestorePreview {
  restoreJobId: string
  confirmationToken: string
  expiresAt: string
  plan: {
    totalToCreate: number
    entities: { entity: string; toCreate: number; alreadyPresent: number }[]
    notRestorable: NotRestored[]
    /**
     * Null and a `count` of 0 mean the same to `hasBillsToBringBack`: no old bills to offer.
     */
    bills: BillSums | null
  }
}

export interface RestoreResult {
  created: Readonly<Record<string, number>>
  /**
   * May be absent at either level; `restoredText` then says nothing about what stayed out.
   */
  plan?: { notRestorable?: NotRestored[] | null } | null
  bills?: { created: number; totalPaise: number; stillOwedPaise: number } | null
}

export interface DriveStatus {
  /** Whether the server offers it at all. */
  configured: boolean
  connected: boolean
  email?: string | null
  lastBackupAt?: string | null
  folderName: string
  lastError?: string | null
}

export interface DriveFile {
  id: string
  createdAt: string
  name: string
}

export interface BackupSchedule extends ScheduleTimes {
  canEdit: boolean
  /** "EMAIL", else the backup is kept on this phone. */
  delivery: string
  emailTo?: string | null
  /** A backup waits to be kept on this phone. */
  devicePending: boolean
  nextRunAt?: string | null
  lastRunAt?: string | null
  /**
   * The schedule card tells `EMAILED`, `READY_FOR_DEVICE` and `FAILED` apart.
   */
  lastStatus?: string | null
  lastError?: string | null
}

export const takeBackup = (keyed: Keyed): Promise<unknown> => api.post('/backups', {}, keyed)

/**
 * Asks for one page of 20 and no further ones, so a longer list of snapshots is not fetched whole.
 */
export const listBackups = (): Promise<{ data: BackupSnapshot[] }> =>
  api.get('/backups?pageSize=20')

export const previewRestore = (id: string): Promise<RestorePreview> =>
  api.ask(`/backups/${id}/restore/preview`, {})

export const applyRestore = (
  id: string,
  confirmed: Pick<RestorePreview, 'restoreJobId' | 'confirmationToken'> & { password: string },
  keyed: Keyed,
): Promise<RestoreResult> => api.post(`/backups/${id}/restore`, confirmed, keyed)

export const getDrive = (): Promise<DriveStatus> => api.get('/drive-backup')

/** Gives the address of the page on which Google asks the owner. */
export const connectDrive = (): Promise<{ url: string }> => api.ask('/drive-backup/connect', {})

export const driveBackupNow = (keyed: Keyed): Promise<unknown> =>
  api.post('/drive-backup/backup-now', {}, keyed)

export const listDriveFiles = (): Promise<{ files: DriveFile[] }> => api.get('/drive-backup/files')

/** Gives the snapshot that was made from the file. */
export const importDriveFile = (id: string, keyed: Keyed): Promise<{ id: string }> =>
  api.post(`/drive-backup/files/${id}/import`, {}, keyed)

export const disconnectDrive = (keyed: Keyed): Promise<unknown> => api.del('/drive-backup', keyed)

export const getBackupSchedule = (): Promise<BackupSchedule> => api.get('/backup-schedule')

/**
 * The body comes from `scheduleBody`, so a weekly schedule sends `dayOfWeek` without `dayOfMonth`,
 * and a daily one sends neither.
 */
export const saveBackupSchedule = (
  body: ReturnType<typeof scheduleBody>,
): Promise<BackupSchedule> => api.put('/backup-schedule', body)

/**
 * Answers with the schedule as it now stands, which lets a screen replace its own and drop the
 * notice of a waiting backup.
 */
export const backupDeviceSaved = (): Promise<BackupSchedule> =>
  api.ask('/backup-schedule/device-saved', {})
