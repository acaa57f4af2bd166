import { Image } from 'react-native'
import { cache } from '#/platform/files'
import { pickFile } from '#/platform/pickFile'
import { SCAN_TYPES } from './rules/scanTypes'

export type PaperSource = 'camera' | 'file'

const QUALITY = 0.7
/** Papers lie here while their corners are set. */
const SHOWN = 'scan'
let shown = 0

type Taken = Uint8Array<ArrayBuffer> | 'not-allowed' | null

/** A paper, photographed or chosen; null when nobody did. */
export async function takePaper(source: PaperSource): Promise<Taken> {
  if (source === 'file') {
    const picked = await pickFile(Object.keys(SCAN_TYPES))
    return picked && picked !== 'too-big' ? picked.bytes : null
  }
  // An older installation can get this code over the air without the picker's own part: it must start.
  const { askForPhotos, pickPhoto } = await import('#/platform/pickPhoto')
  if (!(await askForPhotos())) return 'not-allowed'
  const photo = await pickPhoto({ from: 'camera', quality: QUALITY, uncut: true })
  return photo?.base64
    ? Uint8Array.from(atob(photo.base64), (letter) => letter.charCodeAt(0))
    : null
}

export interface ShownPaper {
  uri: string
  width: number
  height: number
}

/** The photo as the screen can draw it; null for a file that is none after all. */
export async function showPaper(photo: Uint8Array<ArrayBuffer>): Promise<ShownPaper | null> {
  await forgetPaper()
  // A phone keeps what it has drawn by its address: under the same one it would draw the last photo again.
  shown += 1
  const path = `${SHOWN}/${shown}`
  await cache.write(path, photo)
  const uri = await cache.uri(path)
  const size = await new Promise<Omit<ShownPaper, 'uri'> | null>((resolve) => {
    Image.getSize(
      uri,
      (width, height) => resolve({ width, height }),
      () => resolve(null),
    )
  })
  return size && size.width > 0 && size.height > 0 ? { uri, ...size } : null
}

/** A supplier's prices do not stay on the phone once they are read. */
export const forgetPaper = (): Promise<void> => cache.remove(SHOWN)
