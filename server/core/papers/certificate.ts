import { P12Signer } from '@signpdf/signer-p12'
import { SignPdf } from '@signpdf/signpdf'
import forge from 'node-forge'
import { z } from 'zod'
import { MAX_DSC_BYTES } from '#/settings/business/rules/printSettings'
import { refuse } from '../../frame/refusal'
import type { Shop } from '../../frame/shop'
import { seal, unseal } from '../../frame/sealed'
import { withSignaturePlace } from './signaturePlace'

export const certificateInput = z.object({
  p12Base64: z.base64().max(Math.ceil(MAX_DSC_BYTES / 3) * 4),
  password: z.string().max(128),
})

interface Certificate {
  subject: string
  validTo: string
  /** The file and what opens it. */
  sealedFile: string
  sealedPassword: string
}

const certificates = (shop: Shop) => shop.records<Certificate>('dsc')

const opened = (file: Buffer, password: string) => {
  const content = forge.asn1.fromDer(file.toString('binary'))
  return forge.pkcs12.pkcs12FromAsn1(content, password)
}

/** Who is named in it, and until when it holds; refused when the password does not open it. */
function factsOf(file: Buffer, password: string) {
  const { certBag: certificate = '', pkcs8ShroudedKeyBag: key = '' } = forge.pki.oids
  try {
    const store = opened(file, password)
    const [bag] = store.getBags({ bagType: certificate })[certificate] ?? []
    const hasKey = (store.getBags({ bagType: key })[key] ?? []).length > 0
    if (bag?.cert && hasKey) return bag.cert
  } catch {
    // Said below, in words.
  }
  return refuse(
    422,
    'DSC_NOT_OPENED',
    'That password does not open the certificate. Check both and try again.',
  )
}

export function saveCertificate(shop: Shop, sent: z.output<typeof certificateInput>): void {
  const file = Buffer.from(sent.p12Base64, 'base64')
  const { subject, validity } = factsOf(file, sent.password)
  if (validity.notAfter.getTime() <= shop.db.now()) {
    refuse(422, 'DSC_EXPIRED', 'This certificate has expired. Use the new one.')
  }
  const name: unknown = subject.getField('CN')?.value
  const certificate: Certificate = {
    subject: typeof name === 'string' ? name : 'DSC',
    validTo: validity.notAfter.toISOString(),
    sealedFile: seal(file),
    sealedPassword: seal(Buffer.from(sent.password)),
  }
  certificates(shop).put(shop.id, certificate, certificate)
}

export const removeCertificate = (shop: Shop): void => certificates(shop).remove(shop.id)

interface Opened extends Pick<Certificate, 'subject' | 'validTo'> {
  file: Buffer
  password: string
}

/**
 * The certificate that signs today. One that has expired signs nothing, nor does one that was sealed by a
 * server whose secret is gone: the shop is asked for it anew.
 */
function certificateInUse(shop: Shop): Opened | null {
  const kept = certificates(shop).find(shop.id)
  if (!kept || Date.parse(kept.validTo) <= shop.db.now()) return null
  try {
    const { subject, validTo, sealedFile, sealedPassword } = kept
    const password = unseal(sealedPassword).toString()
    return { subject, validTo, file: unseal(sealedFile), password }
  } catch {
    return null
  }
}

export function certificateOf(shop: Shop): Pick<Certificate, 'subject' | 'validTo'> | null {
  const inUse = certificateInUse(shop)
  return inUse && { subject: inUse.subject, validTo: inUse.validTo }
}

export type Sign = (pdf: Uint8Array) => Promise<Uint8Array>

/** Signs the shop's PDFs; null without a certificate. */
export function signerOf(shop: Shop): Sign | null {
  const inUse = certificateInUse(shop)
  if (!inUse) return null
  const signer = new P12Signer(inUse.file, { passphrase: inUse.password })
  const time = new Date(shop.db.now())
  return (pdf) => new SignPdf().sign(withSignaturePlace(pdf, time), signer, time)
}
