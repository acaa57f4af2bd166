/*
 * Finds the backups in the phone's folder that belong to the signed-in shop, and returns them with
 * their text in falling order of file name. Each file is read in full, because its contents help
 * to decide whose it is.
 */
import { signedInShop } from '#/net/session'
import { documents } from '#/platform/files'
import { getBusiness } from '#/store/sync/business'
import { markIn, readBackup, shopMark } from '../rules/backup'

const FOLDER = 'kelmora-backups'

export interface KeptBackup {
  name: string
  text: string
}

/** The backups of this shop that were kept on this phone; another shop's stay where they are. */
export async function keptBackups(): Promise<KeptBackup[]> {
  // If the business cannot be read, unmarked files are left out; marked ones still go by the
  // shop's id.
  const legalName = (await getBusiness().catch(() => null))?.legalName ?? null
  const shopId = await signedInShop()
  const files = await documents.list(FOLDER)
  const read = await Promise.all(
    files
      .filter(({ isFolder }) => !isFolder)
      .map(async ({ name }) => ({
        name,
        text: (await documents.readText(`${FOLDER}/${name}`)) ?? '',
      })),
  )
  return read
    .filter(({ name, text }) => {
      const backup = readBackup(text)
      const mark = markIn(name)
      // A mark in the file name settles it: if it is another shop's, or nobody is signed in, an
      // equal legal name does not help.
      if (mark !== null) return backup.ok && shopId !== null && mark === shopMark(shopId)
      return backup.ok && legalName !== null && backup.legalName === legalName
    })
    .sort((a, b) => (a.name < b.name ? 1 : -1))
}
