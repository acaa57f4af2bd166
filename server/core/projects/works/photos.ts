/*
 * Keeps site photos in two stores: what is known of a photo in one, its image in the other under
 * the same id. A photo is written first, because the image is filed under the id that it gets.
 * Cancelling only writes a reason, and that reason being null or not is what the list, the status
 * and a second cancel all go by.
 */
import { z } from 'zod'
import type { SitePhoto } from '#/desks/projects/types/works'
import { text } from '#server/frame/input'
import type { Records, Saved } from '#server/frame/records'
import { refuse } from '#server/frame/refusal'
import type { Shop } from '#server/frame/shop'
import { words } from '#server/frame/typedInput'
import { openProject, projects } from '../projects'
import { sheetOf } from '../sheets'

interface Photo {
  projectId: string
  number: string
  caption: string | null
  takenAt: string
  /**
   * Null when the photo belongs to no measurement sheet. When set, the sheet is of the same
   * project, which is checked on adding.
   */
  measurementId: string | null
  latitude: number | null
  longitude: number | null
  accuracyM: number | null
  placeText: string | null
  cancelReason: string | null
}

/** Apart from what is said of it, which every list reads. */
interface Picture {
  image: string
}

const photos = (shop: Shop): Records<Photo> => shop.records<Photo>('sitePhoto', 'Photo')
const pictures = (shop: Shop): Records<Picture> => shop.records<Picture>('sitePicture', 'Photo')

/**
 * The limit holds both ways: 90 takes -90 to 90. What is left out becomes null, which the check on
 * pairs below relies on.
 */
const degrees = (most: number) => z.number().min(-most).max(most).nullable().default(null)
/**
 * Counts characters of the whole data URL, not bytes. Base64 needs four characters for three
 * bytes, so the picture itself can be about 6 MB.
 */
const MOST_LETTERS = 8_000_000

export const photoInput = z
  .object({
    image: z
      .string()
      .max(MOST_LETTERS, 'That picture is too large.')
      .regex(/^data:image\/(jpeg|png|webp);base64,[A-Za-z0-9+/]+=*$/, 'That is no picture.'),
    takenAt: z.iso.datetime({ offset: true }),
    caption: words(200).default(null),
    measurementId: text(100).nullable().default(null),
    latitude: degrees(90),
    longitude: degrees(180),
    accuracyM: z.int().min(0).nullable().default(null),
    placeText: words(120).default(null),
  })
  .refine(({ latitude, longitude }) => (latitude === null) === (longitude === null), {
    error: 'A place has a latitude and a longitude.',
  })

/**
 * The reason is not sent, only the status that follows from it. An empty caption or sheet is left
 * out altogether, while an unknown place goes out as null.
 */
const sent = ({ cancelReason, caption, measurementId, ...photo }: Saved<Photo>): SitePhoto => ({
  ...photo,
  ...(caption && { caption }),
  ...(measurementId && { measurementId }),
  status: cancelReason === null ? 'TAKEN' : 'CANCELLED',
})

/** One that was taken back stays on record, and is not shown. */
export function photoList(shop: Shop, projectId: string, measurementId: string | undefined) {
  projects(shop).get(projectId)
  const where = { projectId, cancelReason: null, measurementId }
  return { items: photos(shop).list({ where, newestFirst: true }).map(sent) }
}

export function addPhoto(
  shop: Shop,
  projectId: string,
  { image, takenAt, ...photo }: z.output<typeof photoInput>,
): SitePhoto {
  const { code } = openProject(shop, projectId)
  const { measurementId } = photo
  if (measurementId && sheetOf(shop, measurementId).projectId !== projectId) {
    refuse(422, 'OTHER_SITE', 'That measurement sheet is of another project.')
  }
  // A phone's clock may be wrong: nothing is photographed tomorrow.
  const at = Math.min(Date.parse(takenAt), shop.db.now())
  // Cancelled photos are counted too, as they stay on record. After three photos of which one is
  // cancelled, the next is PH-4, so a number is not given again.
  const no = photos(shop).count({ projectId }) + 1
  const saved = photos(shop).add({
    ...photo,
    projectId,
    number: `${code}/PH-${no}`,
    takenAt: new Date(at).toISOString(),
    cancelReason: null,
  })
  // Filed under the photo's own id: pictureOf has no other way from the one to the other.
  pictures(shop).add({ image }, saved.id)
  return sent(saved)
}

/**
 * The project is fetched as well and its result dropped, so a photo can be reached only where its
 * project can.
 */
const photoOf = (shop: Shop, id: string): Saved<Photo> => {
  const photo = photos(shop).get(id)
  projects(shop).get(photo.projectId)
  return photo
}

export function pictureOf(shop: Shop, id: string): Picture {
  // The photo is looked up first, so the project check has run before any image is read.
  const { image } = pictures(shop).get(photoOf(shop, id).id)
  return { image }
}

export function cancelPhoto(shop: Shop, id: string, cancelReason: string): SitePhoto {
  // A second cancel would write over the first reason, so it is refused.
  if (photoOf(shop, id).cancelReason !== null) {
    refuse(409, 'CANCELLED', 'This photo is cancelled already.')
  }
  return sent(photos(shop).change(id, { cancelReason }))
}
