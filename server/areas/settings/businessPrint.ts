/*
 * Answers the requests about what prints on a shop's papers: the settings, the pictures, the
 * signing certificate and each member's own signature. The handlers check the input against a
 * schema and leave the storing to the core modules, so the rules for a picture or a certificate
 * are not found here. What holds for the whole shop is changed by owner or admin only, while every
 * member may read the settings and look after their own signature.
 */
import { z } from 'zod'
import {
  certificateInput,
  certificateOf,
  removeCertificate,
  saveCertificate,
} from '../../core/papers/certificate'
import {
  IMAGE_KINDS,
  ownSignatureInput,
  ownSignatureOf,
  pictureInput,
  printImageOf,
  removeOwnSignature,
  removePrintImage,
  saveOwnSignature,
  savePrintImage,
} from '../../core/settings/printImages'
import {
  printSettingsInput,
  printSettingsOf,
  savePrintSettings,
} from '../../core/settings/printSettings'
import { area } from '../../frame/area'
import { readInput } from '../../frame/input'
import { everyMember, only } from '../../frame/rights'
import type { Shop } from '../../frame/shop'

/**
 * Checks the kind in the body of an upload and in the path of a removal, so both accept the same
 * names.
 */
const imageKind = z.enum(IMAGE_KINDS)

/**
 * Gathers the settings, two pictures and the certificate into one answer, the same for reading and
 * for saving.
 */
const recordOf = (shop: Shop) => ({
  ...printSettingsOf(shop),
  stampImageUrl: printImageOf(shop, 'stamp'),
  signatureImageUrl: printImageOf(shop, 'signature'),
  dsc: certificateOf(shop),
})

export const answers = area({
  answers: {
    // The till reads its UPI id here, whoever stands at it.
    'GET /businesses/print-settings': everyMember(({ shop }) => recordOf(shop)),
    'PATCH /businesses/print-settings': only(['owner', 'admin'], ({ shop, body }) => {
      savePrintSettings(shop, body(printSettingsInput))
      // Read again after saving, so the answer holds the full settings even when only one field
      // was sent.
      return recordOf(shop)
    }),

    'POST /businesses/print-settings/image': only(['owner', 'admin'], ({ shop, body }) => {
      const { kind, imageDataUrl } = body(z.object({ kind: imageKind, imageDataUrl: pictureInput }))
      savePrintImage(shop, kind, imageDataUrl)
    }),
    'DELETE /businesses/print-settings/image/{kind}': only(['owner', 'admin'], ({ shop, params }) =>
      removePrintImage(shop, readInput(imageKind, params.kind)),
    ),

    'POST /businesses/print-settings/dsc': only(['owner', 'admin'], ({ shop, body }) =>
      saveCertificate(shop, body(certificateInput)),
    ),
    'DELETE /businesses/print-settings/dsc': only(['owner', 'admin'], ({ shop }) =>
      removeCertificate(shop),
    ),

    'GET /businesses/print-settings/my-signature': everyMember(({ shop, user }) => {
      // The id is that of the member who asks, never one from the request, so nobody reaches
      // another's signature. Without a saved one the name is empty and the rest is null.
      const own = ownSignatureOf(shop, user.id)
      return {
        signerName: own?.signerName ?? '',
        designation: own?.designation ?? null,
        signatureImageUrl: own?.url ?? null,
      }
    }),
    'PUT /businesses/print-settings/my-signature': everyMember(({ shop, user, body }) => {
      saveOwnSignature(shop, user.id, body(ownSignatureInput))
    }),
    'DELETE /businesses/print-settings/my-signature': everyMember(({ shop, user }) => {
      removeOwnSignature(shop, user.id)
    }),
  },

  deeds: {
    'changed what prints on bills': [
      'PATCH /businesses/print-settings',
      'POST /businesses/print-settings/image',
      'DELETE /businesses/print-settings/image/{kind}',
    ],
    'changed the digital signature': [
      'POST /businesses/print-settings/dsc',
      'DELETE /businesses/print-settings/dsc',
    ],
  },

  seed: (shop) => {
    // One field is enough, as saving takes a part of the settings.
    savePrintSettings(shop, { bankUpiId: 'mehta.store@upi' })
  },
})
