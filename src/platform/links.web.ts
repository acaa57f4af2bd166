/** Pages open beside the till; calls, messages and payments are handed to the computer. */
export async function openLink(url: string): Promise<void> {
  // The business's own server may be where this page came from: its addresses are short then.
  const { protocol, href } = new URL(url, window.location.href)
  if (/^https?:$/.test(protocol)) window.open(href, '_blank', 'noopener')
  else window.location.assign(url)
}

export const startLink = async (): Promise<string | null> => window.location.href

/** A page that is open gets no further links: each one opens a page of its own. */
export const onLink =
  (_listener: (url: string) => void): (() => void) =>
  () => {}
