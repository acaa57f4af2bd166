const PARAMETER = /[?&#](?:token|invite)=([^&#\s]*)/
const WEB_PATH = /^https?:\/\/[^/?#]*([^?#]*)/i
const DEEP_LINK = /^orvanta:\/\/invite(?:[/?#]|$)/i
const SHORTEST = 20

function decoded(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

/** The invitation's token in what somebody pasted: a link, or the bare code. */
export function inviteTokenFrom(text: string): string | null {
  const typed = text.trim()
  const path = WEB_PATH.exec(typed)?.[1]
  const lastSegment = path?.replace(/\/+$/, '').split('/').at(-1)
  const token = decoded(PARAMETER.exec(typed)?.[1] ?? lastSegment ?? typed)
  return token.length >= SHORTEST && !/\s/.test(token) ? token : null
}

/** Any page can open a deep link, so its token is held to the letters that the server uses. */
export function deepLinkInvite(url: string): string | null {
  const token = DEEP_LINK.test(url) ? inviteTokenFrom(url) : null
  return token && /^[\w-]{20,64}$/.test(token) ? token : null
}
