import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { messageOf } from './messageOf'
import type { SignInReply } from './replies'

/**
 * Enters a business that was just made or joined. That is done and cannot be done again, and its
 * screen goes away with the switch: when the phone does not get in, only the entering is tried again.
 */
export async function enterBusiness(
  adopt: (reply: SignInReply) => Promise<void>,
  reply: SignInReply,
): Promise<void> {
  try {
    await adopt(reply)
  } catch (error) {
    alert(tr('Shop not switched yet'), messageOf(error), [
      { text: tr('Cancel'), style: 'cancel' },
      { text: tr('Try again'), onPress: () => void enterBusiness(adopt, reply) },
    ])
  }
}
