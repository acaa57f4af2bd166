/*
 * Brings in the pictures that bills carry and stores or removes them on the server at once, apart
 * from the page's Save. A photo goes from `choose`, by way of a crop question for the logo, to
 * `take` and then `store`; a drawn signature enters at `store`. Storing and removing share one
 * `book`, whose step names the kind on its way, and the kind is reloaded after success. The kind
 * 'mine' has server calls of its own, and the others go to the shop's images.
 */
import { useState } from 'react'
import { captureProductImage, type PhotoSource } from '#/masters/items/captureProductImage'
import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { useTeamNames } from '#/settings/team/useTeamNames'
import { problemText } from '#/ui/page/failures'
import {
  removeMySignature,
  removePrintImage,
  saveMySignature,
  uploadPrintImage,
} from '#/settings/business/client'
import { IMAGE_LABELS, isSigned, type PictureKind } from '#/settings/business/rules/printImages'
import { type MySignature, PICTURE_TOO_LARGE } from '#/settings/business/rules/printSettings'
import { isOwner } from '#/settings/business/rules/roles'
import { useBusiness } from '#/settings/business/useBusiness'
import { useBooking } from '#/ui/page/useBooking'

/** A picture from a new phone's camera has ten times as much; none of that is seen on paper. */
const LARGEST_PHOTO = 600_000
const QUALITY = 0.8
const SQUARE: [number, number] = [1, 1]
const WIDE: [number, number] = [3, 1]

interface Signatory {
  name: string
  designation: string
}

interface PicturesOptions {
  mine: MySignature | null | undefined
  /** As typed on the page. */
  signatory: Signatory
  /**
   * Called after a store or removal that succeeded, to fetch the changed picture.
   */
  reloadFor: (kind: PictureKind) => Promise<unknown>
}

export type Pictures = ReturnType<typeof usePictures>

/** The pictures that bills bear. Each goes to the server at once. */
export function usePictures({ mine, signatory, reloadFor }: PicturesOptions) {
  const { running, book } = useBooking({
    why: (error) => {
      const words = problemText(error, tr('print settings'))
      // The too-large message is matched in its raw form, and only then translated.
      return words === PICTURE_TOO_LARGE ? tr(PICTURE_TOO_LARGE) : words
    },
  })
  const [signing, setSigning] = useState<PictureKind>()
  const business = useBusiness()
  const { me, team } = useTeamNames()

  /** What is typed on the page is the owner's name: nobody else signs under it. */
  const signerOf = (): { signerName: string; designation?: string } => {
    const usual = tr('Authorised signatory')
    const ownName = team.find(({ userId }) => userId === me)?.name
    // Others than the owner sign under the name kept with their signature, then their team name,
    // then the general words. The typed name and designation are not used for them.
    if (!isOwner(business)) return { signerName: mine?.signerName || ownName || usual }
    const designation = signatory.designation.trim()
    // `||` lets blank text fall through as well: a typed name of spaces trims to '' and the team
    // name is next. A blank designation is left out of the object.
    return {
      signerName: mine?.signerName || signatory.name.trim() || ownName || usual,
      ...(designation && { designation }),
    }
  }

  const store = async (kind: PictureKind, imageDataUrl: string) => {
    const isStored = await book(
      (keyed) =>
        kind === 'mine'
          ? saveMySignature({ ...signerOf(), imageDataUrl })
          : uploadPrintImage(kind, imageDataUrl, keyed),
      { step: kind, failed: tr('Could not save') },
    )
    // After a failure the pad stays open with nothing reloaded, so the user can try again.
    if (!isStored) return
    setSigning(undefined)
    await reloadFor(kind)
  }

  const take = async (kind: PictureKind, source: PhotoSource, aspect: [number, number]) => {
    // The size limit and quality apply to photos only; a drawing goes straight to `store`.
    const photo = await captureProductImage(source, {
      aspect,
      quality: QUALITY,
      maxBytes: LARGEST_PHOTO,
    })
    if (photo.ok) return store(kind, photo.dataUrl)
    // Two reasons get an alert. Any other ends quietly, with nothing stored.
    if (photo.reason === 'unavailable') {
      const words = photo.detail ?? tr('This app version cannot open the camera. Update the app.')
      alert(tr('Camera not available'), tr(words))
    } else if (photo.reason === 'too-big') {
      alert(tr('Could not save'), tr(PICTURE_TOO_LARGE))
    }
    return undefined
  }

  const askCrop = (source: PhotoSource) =>
    alert(
      tr('Crop the logo'),
      tr('Square suits a mark; wide suits a name written out.'),
      [
        { text: tr('Square'), onPress: () => void take('logo', source, SQUARE) },
        { text: tr('Wide'), onPress: () => void take('logo', source, WIDE) },
      ],
      { cancelable: true },
    )

  const choose = (kind: PictureKind) => {
    // Only the logo asks for its shape. Signed kinds are cropped 3 to 1, the rest square.
    const from = (source: PhotoSource) =>
      kind === 'logo' ? askCrop(source) : void take(kind, source, isSigned(kind) ? WIDE : SQUARE)
    const title = kind === 'mine' ? tr('Your signature') : tr(IMAGE_LABELS[kind].title)
    alert(title, tr('Take a photo or pick one you have.'), [
      { text: tr('Cancel'), style: 'cancel' },
      { text: tr('Gallery'), onPress: () => from('library') },
      { text: tr('Camera'), onPress: () => from('camera') },
    ])
  }

  const takeOff = async (kind: PictureKind) => {
    const isGone = await book(
      (keyed) => (kind === 'mine' ? removeMySignature(keyed) : removePrintImage(kind, keyed)),
      { step: kind, failed: tr('Could not remove') },
    )
    // A failed removal skips the reload, so the picture stays on the page.
    if (isGone) await reloadFor(kind)
  }
  const remove = (kind: PictureKind) =>
    alert(tr('Remove it?'), tr('New bills print without it.'), [
      { text: tr('Keep'), style: 'cancel' },
      { text: tr('Remove'), style: 'destructive', onPress: () => void takeOff(kind) },
    ])

  return {
    /** The kind that is on its way. */
    storing: running,
    signing,
    choose,
    remove,
    /** Opens the pad under one row; the other one's closes. */
    sign: setSigning,
    // Returns nothing, unlike the inner function, so callers follow progress by `storing`.
    store: (kind: PictureKind, dataUrl: string) => void store(kind, dataUrl),
  }
}
