/**
 * The whole host is taken, up to the path, and may hold nothing but a name: a user before an "@" or a
 * backslash would let the browser go to another host than the one that was compared.
 */
const ADDRESS = /^https:\/\/([a-z0-9.-]+)(?::\d+)?(?:[/?#]|$)/i

/** Whether a package from there may be offered: only the maker's own domain, and what is below it. */
export function isTrustedDownload(
  url: string | null | undefined,
  domain: string | undefined,
): url is string {
  const host = ADDRESS.exec(url ?? '')?.[1]?.toLowerCase()
  const trusted = domain?.toLowerCase()
  if (!host || !trusted) return false
  return host === trusted || host.endsWith(`.${trusted}`)
}
