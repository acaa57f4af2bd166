/*
 * Puts a freshly made certificate through the shop's settings, from refusal to removal, and then
 * checks a signed PDF byte by byte. The requests go through the test shop's API, while signing
 * calls the signer directly on the same shop.
 */
import { createHash, generateKeyPairSync } from 'node:crypto'
import forge from 'node-forge'
import { expect, test } from 'vitest'
import { latin1Bytes } from '#/devices/pdf/latin1Bytes'
import { invoicesPdf } from '#/sell/issued/render/localInvoicePdf'
import { testShop } from '../../demo/testShop'
import { signerOf } from './certificate'
import { sampleBill } from './sample'

const PASSWORD = 'Diwali 2026'

/** A certificate of a made-up person, as a file that a shop would choose. */
function certificateFile(validTo: string): string {
  const { privateKey, publicKey } = generateKeyPairSync('rsa', {
    modulusLength: 2048,
    publicKeyEncoding: { type: 'spki', format: 'pem' },
    privateKeyEncoding: { type: 'pkcs8', format: 'pem' },
  })
  const key = forge.pki.privateKeyFromPem(privateKey)
  const certificate = forge.pki.createCertificate()
  certificate.publicKey = forge.pki.publicKeyFromPem(publicKey)
  certificate.serialNumber = '01'
  certificate.validity.notBefore = new Date('2020-01-01')
  certificate.validity.notAfter = new Date(validTo)
  const name = [{ name: 'commonName', value: 'Asha Mehta' }]
  certificate.setSubject(name)
  // Issuer and subject are the same, as the certificate is signed with its own key.
  certificate.setIssuer(name)
  certificate.sign(key, forge.md.sha256.create())
  const file = forge.pkcs12.toPkcs12Asn1(key, [certificate], PASSWORD, { algorithm: '3des' })
  // Forge gives bytes as a string with one character each; read as UTF-8, those above 127 would
  // become two bytes.
  return Buffer.from(forge.asn1.toDer(file).getBytes(), 'binary').toString('base64')
}

test('PDFs are signed by the shop’s certificate, which nobody can read out of its file', async () => {
  const { send, shop, database } = testShop()
  const add = async (p12Base64: string, password: string) => {
    const path = 'POST /businesses/print-settings/dsc'
    const { status, details } = await send(path, { p12Base64, password })
    // A refusal yields its code, a success the status number.
    return details?.code ?? status
  }
  const file = certificateFile('2030-01-01')
  expect(await add(file, 'Diwali 2025')).toBe('DSC_NOT_OPENED')
  expect(await add(Buffer.from('no certificate').toString('base64'), '')).toBe('DSC_NOT_OPENED')
  // The password is right here, so the file opens and only its end date refuses it.
  expect(await add(certificateFile('2021-01-01'), PASSWORD)).toBe('DSC_EXPIRED')
  expect(await add(file, PASSWORD)).toBe(200)
  expect((await send('GET /businesses/print-settings')).data).toMatchObject({
    dsc: { subject: 'Asha Mehta', validTo: '2030-01-01T00:00:00.000Z' },
  })
  // Reads the raw rows, past the code that unseals them. 60 characters of Base64 stand for the
  // file's first 45 bytes.
  const kept = JSON.stringify(database.rows('SELECT * FROM records'))
  expect(kept).not.toContain(PASSWORD)
  expect(kept).not.toContain(file.slice(0, 60))

  const pdf = latin1Bytes(invoicesPdf([sampleBill(shop)], []))
  const signed = Buffer.from((await signerOf(shop)?.(pdf)) ?? [])
  // The match itself becomes NaN and is skipped. The signature covers the bytes from 0 to "from",
  // and "rest" bytes beginning at "to".
  const [, from, to, rest] = /\/ByteRange \[0 (\d+) (\d+) (\d+)\]/
    .exec(signed.toString('latin1'))!
    .map(Number) as [number, number, number, number]
  // The second range must end with the file, or bytes could follow that nobody signed.
  expect(to + rest).toBe(signed.length)
  const digest = createHash('sha256')
    .update(signed.subarray(0, from))
    .update(signed.subarray(to))
    .digest('hex')
  // Between the two ranges stands the signature in hex within angle brackets, which the +1 and -1
  // cut off. It carries the SHA-256 digest of all the bytes outside it.
  expect(signed.subarray(from + 1, to - 1).toString()).toContain(digest)

  await send('DELETE /businesses/print-settings/dsc')
  expect(signerOf(shop)).toBeNull()
})
