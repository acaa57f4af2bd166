import { trk } from '#/i18n/tr'

export const BUSINESS_DELETED_NOTICE = trk(
  'Your business has been deleted. Your books are safe in a private archive.',
)

let notice: string | null = null

/** What the next sign-in screen says once; it passes the text to `tr`. */
export function setSignInNotice(text: string): void {
  notice = text
}

export function takeSignInNotice(): string | null {
  const taken = notice
  notice = null
  return taken
}

export async function leaveAfterBusinessDelete(end: () => Promise<void>): Promise<void> {
  setSignInNotice(BUSINESS_DELETED_NOTICE)
  await end()
}
