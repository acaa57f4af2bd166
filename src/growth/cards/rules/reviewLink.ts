import { trk } from '#/i18n/tr'

export const REVIEW_LINK_MAX = 300

type Refusing = 'empty' | 'not_https' | 'too_long' | 'not_google'

export const REVIEW_LINK_WORDS: Readonly<Record<Refusing, string>> = {
  empty: trk('Type or paste your Google review link.'),
  not_https: trk('The link must start with https:// and have no spaces.'),
  too_long: trk('That link is too long (300 letters at most).'),
  not_google: trk('This does not look like a Google link. Check it, or save it if you are sure.'),
}

export interface ReviewLinkCheck {
  code: 'ok' | Refusing
  /** As it was typed, without spaces around it. */
  url: string
}

/** Google's own domain in any country, and those of its short links. */
const GOOGLE = /(?:^|\.)(?:google\.[a-z.]+|g\.page|goo\.gl|g\.co)$/

function codeOf(url: string): ReviewLinkCheck['code'] {
  if (!url) return 'empty'
  if (!/^https:\/\/[^\s/]\S*$/i.test(url)) return 'not_https'
  if (url.length > REVIEW_LINK_MAX) return 'too_long'
  const host = url.slice('https://'.length).split(/[/?#]/)[0] ?? ''
  return GOOGLE.test(host.toLowerCase()) ? 'ok' : 'not_google'
}

/** "not_google" is a warning: the owner may know better. */
export function checkReviewLink(text: string | null | undefined): ReviewLinkCheck {
  const url = (text ?? '').trim()
  return { code: codeOf(url), url }
}
