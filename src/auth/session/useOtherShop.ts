import { tr } from '#/i18n/tr'
import { alert } from '#/platform/alert'
import { useCall } from '../parts/useCall'
import { useAuth } from '../useAuth'
import { enterBusiness } from './enterBusiness'
import { mayDropStartedBills } from './mayDropStartedBills'
import { refusedText } from './refusedText'
import { showRefusedWork } from './refusedWork'
import type { SignInReply } from './replies'

/** Takes the phone to another shop, unless something on it would be lost. */
export function useOtherShop(tell: (error: unknown) => [title: string, message: string]) {
  const { prepareSwitch, adoptBusinessSession } = useAuth()
  const { busy, run } = useCall(tell)

  /** `find` makes, joins or picks the shop; `onFound` hears of it before the screens go away. */
  const go = async (find: () => Promise<SignInReply>, onFound?: () => void): Promise<void> => {
    let reply: SignInReply | null = null
    await run(async () => {
      // It asks first: Android closes a dialog when the next one opens.
      if (!(await mayDropStartedBills())) return
      const ready = await prepareSwitch()
      const title = tr('Shop not switched yet')
      if (ready.ok) reply = await find()
      else if (!(await showRefusedWork(title))) alert(title, refusedText(ready))
    })
    if (!reply) return
    onFound?.()
    await enterBusiness(adoptBusinessSession, reply)
  }
  return { busy, go }
}
