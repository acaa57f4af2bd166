import { trk } from '#/i18n/tr'
import type { PrintImageKind } from './printSettings'

/** "mine" is the signed-in member's own signature. */
export type PictureKind = PrintImageKind | 'mine'

interface PictureWords {
  /** Shown by `tr`, like the other. */
  title: string
  /** While there is no picture. */
  none: string
}

export const IMAGE_LABELS: Readonly<Record<PictureKind, PictureWords>> = {
  logo: {
    title: trk('Business logo'),
    none: trk('None yet — bills show your initials'),
  },
  stamp: {
    title: trk('Company stamp'),
    none: trk('Optional — printed beside the signature'),
  },
  signature: {
    title: trk('Shop signature'),
    none: trk('Printed above "Authorised Signatory" on every bill'),
  },
  mine: {
    title: trk('Your own signature'),
    none: trk('Bills YOU print carry this instead of the shop signature'),
  },
}

export const isSigned = (kind: PictureKind): boolean => kind === 'signature' || kind === 'mine'
