/*
 * Builds a one-page HTML card for a member, with a photo or initial on one side and the known
 * facts beside it. memberCardHtml trims its texts through textOf, so that a missing value and a
 * blank one are treated alike, and escapes them as they enter the markup. The photo takes another
 * way: cardPhoto accepts it only as an embedded PNG or JPEG, and anything else falls back to the
 * initial.
 */
import { escapeHtml } from '#/sell/issued/render/escapeHtml'

/** Texts as they are to be printed; what is empty has no row. */
export interface MemberCard {
  shop: string
  name: string
  memberNo?: string | null | undefined
  planName?: string | null | undefined
  validTill?: string | null | undefined
  trainer?: string | null | undefined
  locker?: string | null | undefined
  accessCard?: string | null | undefined
  phone?: string | null | undefined
  photo?: string | null | undefined
  /** Whoever else is on the plan. */
  others?: readonly string[]
}

export const MEMBER_CARD_WORDS = {
  member: 'Member',
  memberNo: 'Member no.',
  plan: 'Plan',
  validTill: 'Valid till',
  trainer: 'Trainer',
  locker: 'Locker',
  accessCard: 'Access card',
  alsoOnPlan: 'Also on this plan',
  phone: 'Phone',
}

export type MemberCardWords = typeof MEMBER_CARD_WORDS

/** A picture that can stand in the page itself: nothing is fetched while it prints. */
export const cardPhoto = (value: unknown): string =>
  typeof value === 'string' && /^data:image\/(png|jpeg);base64,[A-Za-z0-9+/=]+$/.test(value)
    ? value
    : ''

const textOf = (value: unknown): string => (typeof value === 'string' ? value.trim() : '')

/** The card that a member carries, at the size of a bank card. */
export function memberCardHtml(card: MemberCard, words: MemberCardWords = MEMBER_CARD_WORDS) {
  const name = textOf(card.name)
  // Takes the first character of the trimmed name: " asha " gives "a", printed as "A". An empty
  // name has none and shows a question mark.
  const [initial = '?'] = name
  // Goes into the src attribute without escaping, which relies on the pattern in cardPhoto
  // admitting no quotes or angle brackets. Loosening that pattern means escaping it below.
  const photo = cardPhoto(card.photo)
  // Their order here is their order on the card. The others on the plan are trimmed and blank
  // names dropped before joining, so no stray commas appear.
  const rows = [
    [words.memberNo, card.memberNo],
    [words.plan, card.planName],
    [words.validTill, card.validTill],
    [words.trainer, card.trainer],
    [words.locker, card.locker],
    [words.accessCard, card.accessCard],
    [words.phone, card.phone],
    [words.alsoOnPlan, (card.others ?? []).map(textOf).filter(Boolean).join(', ')],
  ].flatMap(([label, value]) => {
    const text = textOf(value)
    return text ? `<tr><th>${escapeHtml(label ?? '')}</th><td>${escapeHtml(text)}</td></tr>` : []
  })
  // The page has the same size as the card and no margin. Whatever does not fit in the 54mm of
  // height is cut off, so each further row takes room from the last ones.
  return `<!doctype html>
<html><head><meta charset="utf-8"><title>${escapeHtml(`${words.member} - ${name}`)}</title>
<style>
@page { size: 86mm 54mm; margin: 0 }
* { box-sizing: border-box }
body { margin: 0; font: 10pt system-ui, sans-serif; color: #111 }
.card { width: 86mm; height: 54mm; padding: 4mm; border: 1px solid #999; overflow: hidden }
.shop { font-size: 9pt; font-weight: 700; text-transform: uppercase; border-bottom: 1px solid #999; padding-bottom: 1mm; margin-bottom: 2mm; overflow-wrap: anywhere }
.both { display: flex; gap: 3mm }
.photo { flex: none; width: 20mm; height: 24mm; border: 1px solid #999; display: flex; align-items: center; justify-content: center; font-size: 20pt; font-weight: 700; color: #888; overflow: hidden }
.photo img { width: 100%; height: 100%; object-fit: cover }
.facts { min-width: 0 }
.name { font-size: 11pt; font-weight: 700; overflow-wrap: anywhere }
table { border-collapse: collapse; font-size: 7.5pt }
th { font-weight: 400; color: #666; text-align: left; white-space: nowrap; padding: 0 2mm 0 0; vertical-align: top }
td { font-weight: 600; padding: 0; overflow-wrap: anywhere }
</style></head><body><div class="card">
<div class="shop">${escapeHtml(textOf(card.shop))}</div>
<div class="both"><div class="photo">${photo ? `<img src="${photo}" alt="">` : escapeHtml(initial.toUpperCase())}</div>
<div class="facts"><div class="name">${escapeHtml(name)}</div><table>${rows.join('')}</table></div></div>
</div></body></html>`
}
