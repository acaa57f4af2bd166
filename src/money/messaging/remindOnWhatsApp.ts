import { tr } from '#/i18n/tr'
import { ApiError, codeOf } from '#/net/errors'
import { alert } from '#/platform/alert'
import { openLink } from '#/platform/links'
import { remindLink } from './client'

/** With what is owed by now, or why nothing is to be asked for. Without an answer, what was known before will do. */
async function linkNow(contactId: string, known: string): Promise<{ link?: string; why?: string }> {
  try {
    return { link: (await remindLink(contactId)).waLink || known }
  } catch (error) {
    const isPaid = error instanceof ApiError && codeOf(error.details) === 'NOTHING_OVERDUE'
    return isPaid ? { why: error.message } : { link: known }
  }
}

/** Opens the user's own WhatsApp with the shop's reminder written. */
export async function remindOnWhatsApp(contactId: string, known: string): Promise<void> {
  const { link, why } = await linkNow(contactId, known)
  if (!link) return alert(why ?? tr('Nothing is overdue any more'))
  await openLink(link).catch(() =>
    alert(tr('WhatsApp did not open'), tr('Is WhatsApp installed on this phone?')),
  )
}
