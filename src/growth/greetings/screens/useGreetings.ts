/*
 * Runs one visit to the greetings page: it loads templates, audience and coming occasions, then
 * lets the user greet people one by one through WhatsApp or the share sheet, or many at once
 * through the server. The `sent` set ties these paths together: audience sends add a bare contact
 * id, which takes that person out of `recipients`, while occasion wishes add a longer key and
 * leave them in. Offer codes are made per occasion row, kept in `codes`, and joined to the wish
 * text only while the offer is on. WhatsApp, coupon and batch presses go through `begin` first, so
 * an old message does not outlive a new press.
 */
import { useState } from 'react'
import { getLang, tr, trf } from '#/i18n/tr'
import { fillTemplate, waLink } from '#/money/messages'
import { ApiError } from '#/net/errors'
import { type Keyed, partOfPress } from '#/net/requestHeaders'
import { alert } from '#/platform/alert'
import { openLink } from '#/platform/links'
import { shareText } from '#/platform/share'
import { useBooking } from '#/ui/page/useBooking'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { messagingChannels, sendCampaignBatch } from '../../client'
import { batchSummary, type CampaignBatchResult, inAll } from '../../rules/integrationWords'
import { parseRegistration } from '../../rules/registration'
import { slicesOf } from '../../store/rules/catalogueChanges'
import {
  type AudienceMember,
  type CampaignTemplate,
  listCampaignAudience,
  listCampaignOccasions,
  listCampaignTemplates,
  logCampaignSend,
  makeOccasionCoupon,
  type OccasionCoupon,
  type OccasionRow,
} from '../client'
import { offerLine, offerPercent } from '../rules/offerLine'

interface OfferCode {
  code: string
  validTo: string
  percent: number
}

/**
 * Only the exact word 'granted' counts. Any other value keeps a person out of `agreed`, and so out
 * of the batch, and makes an occasion row not ready.
 */
export const hasAgreed = ({ consent }: { consent: string }): boolean => consent === 'granted'

/**
 * Contact c7 with occasion birthday gives "c7:birthday", so the same person can be wished once for
 * a birthday and again for an anniversary. `sent`, `codes` and the coupon step all use this key
 * and must keep the same form.
 */
const occasionKey = ({ contactId, occasion }: OccasionRow): string => `${contactId}:${occasion}`

/**
 * A failure of the templates or the audience fails the whole load. A failure of the occasions
 * gives null instead, which a screen can tell apart from an empty list.
 */
async function readGreetings() {
  const [templates, audience, occasions] = await Promise.all([
    listCampaignTemplates(),
    listCampaignAudience(),
    // Messages can be sent without knowing whose birthday comes.
    listCampaignOccasions().then(
      ({ items }) => items,
      () => null,
    ),
  ])
  return { templates, audience, occasions }
}

/** In the language of the application, where the message has it. */
function wordingOf({ body, bodyHi, bodyGu }: CampaignTemplate): string {
  // An empty translation counts as missing because of `||`: with the language at gu and an empty
  // bodyGu, the plain body is used.
  const own = { en: body, hi: bodyHi, gu: bodyGu }[getLang()]
  return own || body
}

/**
 * A function, so that the words are translated when the notice is shown and not once when the
 * module loads.
 */
const NO_WHATSAPP = () => tr('WhatsApp is not installed on this phone. Use Share instead.')

/** The greetings of one visit: to whom, in which words, and what went out. */
export function useGreetings(shop: string) {
  const { data, error, loading, reload, online } = useLoadOnline(readGreetings, [])
  const { data: channels } = useLoadOnline(messagingChannels, [])
  const [chosen, setChosen] = useState<string | null>(null)
  // Holds two kinds of key, bare contact ids and occasion keys. It lives in this hook's state
  // alone, so it starts empty with each new mount.
  const [sent, setSent] = useState<ReadonlySet<string>>(new Set())
  const [notice, setNotice] = useState('')
  const [offer, setOffer] = useState({ isOn: false, percent: '10' })
  const [codes, setCodes] = useState<ReadonlyMap<string, OfferCode>>(new Map())
  const batch = useBooking<CampaignBatchResult>({
    form: 'POST /campaigns/send-batch',
    doing: tr('send greetings'),
    tell: batchSummary,
  })
  const coupon = useBooking<OccasionCoupon>({
    form: 'POST /offers/coupons/occasion',
    doing: tr('make offer codes'),
  })

  const templates = data?.templates ?? []
  // The first template stands in until one is chosen, and also when the chosen key is absent after
  // a reload. With no templates this is undefined, which is why the senders below check it.
  const template = templates.find(({ key }) => key === chosen) ?? templates[0]
  const agreed = data?.audience.filter(hasAgreed) ?? []
  const recipients = agreed.filter(({ contactId }) => !sent.has(contactId))
  const textFor = (of: CampaignTemplate, name: string) =>
    fillTemplate(wordingOf(of), { name, shop })
  /** What was said of the last press says nothing of this one. */
  const begin = () => {
    setNotice('')
    batch.clear()
    coupon.clear()
  }

  // The server is told the contact id, whereas `key` is what gets marked here. `wish` passes the
  // occasion key, so "c7:birthday" is marked and c7 stays among the recipients of the batch.
  async function record(
    templateKey: string,
    contactId: string,
    channel: 'whatsapp' | 'share',
    key = contactId,
  ): Promise<void> {
    try {
      // Logged first and marked second: if the log fails, the row stays unmarked and the reason
      // appears as a notice.
      await logCampaignSend({ templateKey, contactId, channel })
      setSent((now) => new Set(now).add(key))
    } catch (failure) {
      // This is false for other kinds of failure and '' for an ApiError without words; both fall
      // through to the general sentence.
      const why = failure instanceof ApiError && failure.message
      setNotice(why || tr('Could not record that message.'))
    }
  }

  // True means only that the link opened. Whether the user then pressed send in WhatsApp is not
  // known here.
  async function opensWhatsApp(phone: string, text: string): Promise<boolean> {
    begin()
    try {
      await openLink(waLink(phone, text))
      return true
    } catch {
      setNotice(NO_WHATSAPP())
      return false
    }
  }

  const wishOf = ({ occasion }: OccasionRow): CampaignTemplate | undefined =>
    templates.find(({ key, custom }) => !custom && key === `builtin:${occasion}`)
  /** A code that is not on the screen any more does not go out either. */
  const codeOf = (row: OccasionRow): OfferCode | undefined =>
    offer.isOn ? codes.get(occasionKey(row)) : undefined

  async function wish(row: OccasionRow): Promise<void> {
    const words = wishOf(row)
    // No built-in template for this occasion means nothing to say. `isReady` applies the same
    // test, so a screen can hold the button back.
    if (!words) return
    const code = codeOf(row)
    const line = code && offerLine(code.code, code.percent, code.validTo, getLang())
    // Without a code `line` is undefined, and the filter drops it, so the wish does not end in a
    // stray space.
    const text = [textFor(words, row.name), line].filter(Boolean).join(' ')
    if (await opensWhatsApp(row.phone, text)) {
      await record(words.key, row.contactId, 'whatsapp', occasionKey(row))
    }
  }

  async function makeCode(row: OccasionRow): Promise<void> {
    const percent = offerPercent(offer.percent)
    // Checked before `begin`, so an unusable percentage leaves the present notice alone.
    // `mayMakeCode` uses the same rule.
    if (percent === null) return
    const { contactId, occasion } = row
    begin()
    const made = await coupon.book(
      (keyed) => makeOccasionCoupon({ contactId, occasion, percent }, keyed),
      { step: occasionKey(row), replaces: true },
    )
    if (!made) return
    const { code, validTo, valueBps } = made
    // Basis points are hundredths of a percent: a valueBps of 1250 gives 12.5. When it is zero or
    // absent, the percentage that was asked for is kept.
    const kept = { code, validTo, percent: valueBps ? valueBps / 100 : percent }
    // Copied into a new Map because React compares references. A second code for the same row
    // takes the place of the first.
    setCodes((now) => new Map(now).set(occasionKey(row), kept))
  }

  async function openWhatsApp({ contactId, name, phone }: AudienceMember): Promise<void> {
    if (!template) return
    if (await opensWhatsApp(phone, textFor(template, name))) {
      await record(template.key, contactId, 'whatsapp')
    }
  }

  async function shareSheet({ contactId, name }: AudienceMember): Promise<void> {
    if (!template) return
    await shareText(textFor(template, name)).catch(() => undefined)
    await record(template.key, contactId, 'share')
  }

  /** A shop has more customers than the server takes at once. */
  async function sendSlices(templateKey: string, keyed: Keyed): Promise<CampaignBatchResult> {
    const ids = recipients.map(({ contactId }) => contactId)
    const results: CampaignBatchResult[] = []
    const greeted: string[] = []
    try {
      for (const slice of slicesOf(ids)) {
        // Its first customer names it: what is left after a refusal is cut in the same places.
        const part = partOfPress(keyed, slice[0] ?? '')
        // Slices go one after another, and a slice counts as greeted only after its call has
        // succeeded. If the second of three fails, the first is marked as sent and the other two
        // stay in `recipients`.
        results.push(await sendCampaignBatch(templateKey, slice, getLang(), part))
        greeted.push(...slice)
      }
    } catch (failure) {
      // Whoever sends again greets the others.
      setSent((now) => new Set([...now, ...greeted]))
      // Thrown on so that the booking learns of the failure and a partial result is not summed up
      // as a whole one.
      throw failure
    }
    return inAll(results)
  }

  async function sendNow({ key }: CampaignTemplate): Promise<void> {
    begin()
    const result = await batch.book((keyed) => sendSlices(key, keyed))
    if (!result) return
    setNotice(batchSummary(result))
    await reload()
  }

  // Asks before anything goes out. The number shown is that of `recipients`, so people already
  // greeted singly in this visit are not counted.
  function sendAll(): void {
    if (!template) return
    alert(
      trf('Send to {0} customers?', recipients.length),
      tr(
        'From your WhatsApp Business number, to customers who agreed to messages. Each gets their own name.',
      ),
      [
        { text: tr('Not now'), style: 'cancel' },
        { text: tr('Send'), onPress: () => void sendNow(template) },
      ],
    )
  }

  return {
    online,
    data,
    error,
    loading,
    reload: () => void reload(),
    notice: notice || batch.problem || coupon.problem,
    templates,
    template,
    choose: setChosen,
    preview: template && textFor(template, agreed[0]?.name ?? tr('Customer')),
    agreed,
    recipients,
    isOwnNumber: channels?.whatsapp === true,
    waitsForRegistration:
      channels !== undefined && !parseRegistration(channels.registration).whatsapp,
    isSending: batch.busy,
    sendAll,
    offer,
    // Merges the change into what is there, so switching the offer on or off keeps the typed
    // percentage.
    setOffer: (changes: Partial<typeof offer>) => setOffer((now) => ({ ...now, ...changes })),
    mayMakeCode: offerPercent(offer.percent) !== null && !coupon.busy,
    isReady: (row: OccasionRow) => hasAgreed(row) && wishOf(row) !== undefined,
    // Looks for the occasion key, while `wasSent` looks for the bare contact id; a wish therefore
    // does not make the audience row look sent.
    wasWished: (row: OccasionRow) => sent.has(occasionKey(row)),
    wasSent: ({ contactId }: AudienceMember) => sent.has(contactId),
    codeOf,
    wish: (row: OccasionRow) => void wish(row),
    makeCode: (row: OccasionRow) => void makeCode(row),
    openWhatsApp: (member: AudienceMember) => void openWhatsApp(member),
    shareSheet: (member: AudienceMember) => void shareSheet(member),
  }
}

export type GreetingsOfVisit = ReturnType<typeof useGreetings>
