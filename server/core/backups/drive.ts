import { indiaClock, indiaDay } from '#/billing/indiaDay'
import { backupFilename } from '#/settings/data/rules/backup'
import { businessOf } from '../business/business'
import { folders } from './folders'
import { emailVerified, userWithEmail, userWithId } from '../signIn/users'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { keepNewest } from './keepNewest'
import { keepSnapshot, packed, type Snapshot, unpacked, wholeShop } from './snapshots'
import { tellScheduled } from './tellScheduled'

const FOLDER = 'Kelmora backups'

/** Google's place is taken by a folder beside this server's data, one for each account. */
const accountFolder = (email: string): string => `drive/${email.toLowerCase()}/${FOLDER}`

/** Of all shops of an account each has its own: their owners need not be the same people. */
const folderOf = (shop: Shop, { email }: Drive): string => `${accountFolder(email)}/${shop.id}`

interface Drive {
  email: string
  lastBackupAt: string | null
  lastError: string | null
}

const drives = (shop: Shop) => shop.records<Drive>('driveBackup')

export function toldDrive(shop: Shop) {
  const drive = drives(shop).find(shop.id)
  return {
    configured: true,
    connected: drive !== null,
    folderName: FOLDER,
    email: drive?.email ?? null,
    lastBackupAt: drive?.lastBackupAt ?? null,
    lastError: drive?.lastError ?? null,
  }
}

export function connectDrive(shop: Shop, email: string): void {
  const drive = { email, lastBackupAt: null, lastError: null }
  drives(shop).put(shop.id, drive, drive)
}

export const disconnectDrive = (shop: Shop): void => drives(shop).remove(shop.id)

const connected = (shop: Shop): Drive =>
  drives(shop).find(shop.id) ??
  refuse(409, 'DRIVE_NOT_CONNECTED', 'Google Drive is not connected to this shop.')

const NO_OWNERS = 'This Google Drive is of somebody who no longer owns the shop. Connect another.'

/** All customers are in a copy: whoever has left the shop gets none any more. */
function isOfOwner(shop: Shop, { email }: Drive): boolean {
  const holder = userWithEmail(shop.db, email)
  return (
    // An owner may have another address by now.
    !holder ||
    shop.row(
      `SELECT 1 FROM members WHERE business_id = :business AND user_id = :id AND role = 'owner'`,
      { id: holder.id },
    ) !== undefined
  )
}

/** The minute is in the name, so that a second one of the day leaves the first where it is. */
function write(shop: Shop, drive: Drive): void {
  const now = shop.db.now()
  const minute = indiaClock(now).replace(':', '')
  const name = backupFilename(businessOf(shop).legalName, now, `${minute}.json.gz`, shop.id)
  const folder = folderOf(shop, drive)
  folders().write(folder, name, packed(wholeShop(shop)), now)
  keepNewest(folder)
  drives(shop).change(shop.id, { lastBackupAt: new Date(now).toISOString(), lastError: null })
}

export function backUpToDrive(shop: Shop): void {
  const drive = connected(shop)
  if (!isOfOwner(shop, drive)) refuse(409, 'DRIVE_OF_NO_OWNER', NO_OWNERS)
  write(shop, drive)
}

/** This shop's files, and below them whatever else lies in the account, for the person whose account it is. */
function filesFor(shop: Shop, userId: string) {
  const drive = connected(shop)
  const [own, all] = [folderOf(shop, drive), accountFolder(drive.email)]
  const filesIn = (folder: string) =>
    folders()
      .list(folder)
      .map((file) => ({ ...file, folder }))
  const user = userWithId(shop.db, userId)
  const isTheirs =
    user.email?.toLowerCase() === drive.email.toLowerCase() && emailVerified(shop.db, user)
  if (!isTheirs) return filesIn(own)
  const others = [all, ...folders().within(all)].filter((folder) => folder !== own)
  return [
    ...filesIn(own),
    // A lost shop is brought back in a new one.
    ...others.flatMap(filesIn).toSorted((a, b) => (a.createdAt < b.createdAt ? 1 : -1)),
  ]
}

export const driveFiles = (shop: Shop, userId: string) =>
  // Their names are plain letters, so that they can stand in an address.
  filesFor(shop, userId).map(({ name, createdAt }) => ({ id: name, name, createdAt }))

/** Makes a snapshot of a file, which is then looked at and restored like any other. */
export function importDriveFile(shop: Shop, userId: string, id: string): Snapshot {
  const file = filesFor(shop, userId).find(({ name }) => name === id)
  const bytes = file && folders().read(file.folder, id)
  if (!bytes) return refuse(404, 'NOT_FOUND', 'Backup file not found')
  let records
  try {
    records = unpacked(bytes)
  } catch {
    return refuse(422, 'BAD_BACKUP', 'That file is damaged or is no backup.')
  }
  return keepSnapshot(shop, 'drive', records)
}

export function backUpDaily(shop: Shop): void {
  const drive = drives(shop).find(shop.id)
  if (!drive || (drive.lastBackupAt && indiaDay(drive.lastBackupAt) === indiaDay(shop.db.now()))) {
    return
  }
  const tell = (lastError: string) => {
    if (drive.lastError !== lastError) drives(shop).change(shop.id, { lastError })
  }
  if (!isOfOwner(shop, drive)) return tell(NO_OWNERS)
  try {
    write(shop, drive)
    tellScheduled(shop)
  } catch (failure) {
    console.error(`The Drive backup of shop ${shop.id} failed`, failure)
    tell('Google Drive did not take the last backup.')
  }
}
