/*
 * Sends one document out by chat, SMS, e-mail, link or file. Ways that need no request key go
 * through run, which shows what they return or why they failed; WhatsApp and e-mail go through the
 * booking, which hands them one. E-mail takes two steps: share opens the address for editing, and
 * sendEmail checks and sends it.
 */
import { useState } from 'react'
import { tr, trf } from '#/i18n/tr'
import { waLink } from '#/money/messages'
import type { Keyed } from '#/net/requestHeaders'
import { alert } from '#/platform/alert'
import { openLink } from '#/platform/links'
import { shareText } from '#/platform/share'
import { errorText } from '#/ui/form/failures'
import { useBooking } from '#/ui/page/useBooking'
import { emailDocument } from '../delivery/client'
import { downloadAndShare } from '../files/shareFiles'
import { whatsappDocument } from '../messages/whatsappDocument'
import type { DocRef } from '../types'
import { docFile, fileName, hasFile, linkable, partyContact, WHATSAPP_SEND_KINDS } from './docRef'
import { linkOf, smsBody, textWithLink } from './shareTexts'

export type ShareWay = 'wa' | 'sms' | 'email' | 'link' | 'png' | 'pdf'

/** A sentence for the user, where there is something to say. */
type Told = string | void

/**
 * Where the link cannot be opened, the same text goes to the share sheet, so the message is not
 * lost.
 */
const openOrShare = (url: string, text: string) => openLink(url).catch(() => shareText(text))

async function whatsapp(doc: DocRef, keyed: Keyed): Promise<Told> {
  // The order decides: the document's own way comes first, then the server's sending for kinds
  // that have it and only with an id, and last a text that the user sends.
  if (doc.whatsapp) return doc.whatsapp()
  const { id, kind, number, totalPaise, contactId, phone } = doc
  if (id && WHATSAPP_SEND_KINDS.has(kind)) {
    const document = { type: kind, id, number, totalPaise: totalPaise ?? 0, contactId, phone }
    return whatsappDocument(document, keyed)
  }
  const text = await textWithLink(doc)
  return openOrShare(waLink((await partyContact(doc)).phone, text), text)
}

async function sms(doc: DocRef): Promise<Told> {
  const text = await smsBody(doc)
  const { phone } = await partyContact(doc)
  // Encoding keeps signs in the text from ending the body early: "5 & 6" becomes "5%20%26%206".
  // Without a phone the recipient stays empty.
  return openOrShare(`sms:${phone ?? ''}?body=${encodeURIComponent(text)}`, text)
}

async function link(doc: DocRef): Promise<Told> {
  if (linkable(doc)) await shareText(await linkOf(doc))
}

async function file(doc: DocRef, as: 'png' | 'pdf'): Promise<Told> {
  if (!hasFile(doc)) return undefined
  const { url, headers } = await docFile(doc, as)
  const type = as === 'png' ? 'image/png' : 'application/pdf'
  const result = await downloadAndShare(url, headers, fileName(doc, as), type)
  if (!result.ok) return result.detail || tr('This phone has nothing to share with.')
  // An image that was handed on ends without a word; a PDF is confirmed.
  return as === 'pdf'
    ? tr('Done — the file is wherever you picked: Files, Drive, WhatsApp…')
    : undefined
}

const WAYS: Readonly<Record<Exclude<ShareWay, 'email' | 'wa'>, (doc: DocRef) => Promise<Told>>> = {
  sms,
  link,
  png: (doc) => file(doc, 'png'),
  pdf: (doc) => file(doc, 'pdf'),
}

const ADDRESS = /^\S+@\S+\.\S+$/

/** The ways out of the shop for one document, one at a time. */
export function useSharing(doc: DocRef) {
  const [running, setRunning] = useState<ShareWay | null>(null)
  // The form names the document by kind and id, and both chat and send book on it.
  const sending = useBooking({
    form: `send ${doc.kind} ${doc.id}`,
    why: (error) => errorText(error, tr('Check your connection and try again.')),
    failed: tr('Not shared'),
  })
  /** The address as typed, while the e-mail is being written. */
  const [address, setAddress] = useState<string | null>(null)

  async function run(way: ShareWay, work: () => Promise<Told>): Promise<void> {
    setRunning(way)
    try {
      const told = await work()
      if (told) alert(tr('Share'), told)
    } catch (error) {
      const why = error instanceof Error && error.message
      alert(tr('Not shared'), why || tr('Check your connection and try again.'))
    } finally {
      setRunning(null)
    }
  }

  async function chat(): Promise<void> {
    const told = await sending.book((keyed) => whatsapp(doc, keyed), { step: 'wa' })
    if (typeof told === 'string') alert(tr('Share'), told)
  }

  async function send(typed: string): Promise<void> {
    const to = typed.trim()
    if (!ADDRESS.test(to)) {
      alert(tr('Share'), trf('Type an email address, like {0}.', 'name@example.com'))
      return
    }
    const isSent = await sending.book(async (keyed) => {
      // A document's own e-mail function goes before the general delivery, which needs a linkable
      // document.
      if (doc.emailTo) await doc.emailTo(to, keyed)
      else if (linkable(doc)) await emailDocument(doc.kind, doc.id, to, 'A4', keyed)
    })
    // Leaving here keeps the typed address, so the user need not enter it again.
    if (!isSent) return
    setAddress(null)
    alert(tr('Share'), tr('Sent by email with the PDF attached.'))
  }

  // A busy booking goes before the local state. Since send books without a step, anything but "wa"
  // there reads as "email".
  return {
    running: sending.busy ? (sending.running === 'wa' ? 'wa' : 'email') : running,
    address,
    setAddress,
    share: (way: ShareWay) =>
      way === 'wa'
        ? chat()
        : run(way, async () => {
            // Nothing is sent yet: this only fills the address, with empty text where none is
            // known, because null means that no e-mail is being written.
            if (way !== 'email') return WAYS[way](doc)
            setAddress((await partyContact(doc)).email ?? '')
          }),
    sendEmail: () => send(address ?? ''),
  }
}
