/** Pages open beside the till; calls, messages and payments are handed to the computer. */
export async function openLink(url: string): Promise<void> {
  if (!/^https?:/i.test(url)) {
    window.location.assign(url)
    return
  }
  window.open(url, '_blank', 'noopener')
}

/** A page cannot open the browser's settings. */
export async function openAppSettings(): Promise<void> {}

export const startLink = async (): Promise<string | null> => window.location.href

/** A page that is open gets no further links: each one opens a page of its own. */
export const onLink =
  (_listener: (url: string) => void): (() => void) =>
  () => {}
