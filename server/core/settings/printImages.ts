import { z } from 'zod'
import { PICTURE_TOO_LARGE, type PrintImageKind } from '#/settings/business/rules/printSettings'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { isTooLargeToDraw } from '../scan/pixelsOf'
import { savePrintSettings } from './printSettings'

/** How a file of each kind begins, whatever its name says. */
const STARTS: Readonly<Record<string, readonly number[]>> = {
  png: [137, 80, 78, 71],
  jpeg: [255, 216, 255],
  webp: [82, 73, 70, 70],
}
const DATA_URL = /^data:image\/(png|jpeg|webp);base64,([A-Za-z0-9+/]+=*)$/

/** A picture as a data address. It is printed, so that nothing else may pass for one. */
export const pictureUpTo = (bytesAtMost: number, tooLarge: string) =>
  z.string().superRefine((text, context) => {
    const [, kind = '', content = ''] = DATA_URL.exec(text) ?? []
    const bytes = Buffer.from(content, 'base64')
    if (!STARTS[kind]?.every((byte, at) => bytes[at] === byte)) {
      context.addIssue('That is not a picture. Choose a PNG or JPEG.')
    } else if (bytes.length > bytesAtMost || isTooLargeToDraw(bytes)) {
      refuse(413, 'PICTURE_TOO_LARGE', tooLarge)
    }
  })

/** Every bill carries it. */
export const pictureInput = pictureUpTo(1_000_000, PICTURE_TOO_LARGE)

interface Picture {
  url: string
}

const pictures = (shop: Shop) => shop.records<Picture>('printImage')

export const IMAGE_KINDS = ['logo', 'stamp', 'signature'] as const satisfies PrintImageKind[]

export const printImageOf = (shop: Shop, kind: PrintImageKind): string | null =>
  pictures(shop).find(`${shop.id} ${kind}`)?.url ?? null

export function savePrintImage(shop: Shop, kind: PrintImageKind, url: string): void {
  pictures(shop).put(`${shop.id} ${kind}`, { url }, { url })
}

export function removePrintImage(shop: Shop, kind: PrintImageKind): void {
  pictures(shop).remove(`${shop.id} ${kind}`)
  // What is gone has no time of its own, and the phones have to hear of it.
  savePrintSettings(shop, {})
}

export const ownSignatureInput = z.object({
  signerName: z.string().trim().min(1).max(140),
  designation: z.string().trim().max(100).optional(),
  imageDataUrl: pictureInput,
})

export interface OwnSignature {
  signerName: string
  designation: string | null
  url: string
}

const ownSignatures = (shop: Shop) => shop.records<OwnSignature>('ownSignature')

/** A member's own, which stands on what they print in the place of the shop's. */
export const ownSignatureOf = (shop: Shop, userId: string): OwnSignature | null =>
  ownSignatures(shop).find(`${shop.id} ${userId}`)

export function saveOwnSignature(
  shop: Shop,
  userId: string,
  { signerName, designation = '', imageDataUrl }: z.output<typeof ownSignatureInput>,
): void {
  const signature = { signerName, designation: designation || null, url: imageDataUrl }
  ownSignatures(shop).put(`${shop.id} ${userId}`, signature, signature)
}

export const removeOwnSignature = (shop: Shop, userId: string): void =>
  ownSignatures(shop).remove(`${shop.id} ${userId}`)
