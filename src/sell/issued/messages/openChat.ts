import { tr } from '#/i18n/tr'
import { waLink } from '#/money/messages'
import { alert } from '#/platform/alert'
import { openLink } from '#/platform/links'

/** Opens WhatsApp with the message written; the user presses send there. */
export async function openChat(phone: string | null | undefined, text: string): Promise<void> {
  try {
    await openLink(waLink(phone, text))
  } catch {
    alert(tr('WhatsApp did not open'), tr('Is WhatsApp installed on this phone?'))
  }
}
