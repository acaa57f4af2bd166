import { tr } from '#/i18n/tr'
import { waLink } from '#/money/messages'
import { alert } from '#/platform/alert'
import { openLink } from '#/platform/links'

/** Opens WhatsApp with the message written; the user presses send there. Tells whether it opened. */
export async function openChat(phone: string | null | undefined, text: string): Promise<boolean> {
  try {
    await openLink(waLink(phone, text))
    return true
  } catch {
    alert(tr('WhatsApp did not open'), tr('Is WhatsApp installed on this phone?'))
    return false
  }
}
