/*
 * Settles a sign-in that is held until a shop is picked. The held reply serves as it is when its
 * token already belongs to that shop; otherwise `inShop` gets another.
 */
import { ownerOf } from '#/store/ownerOf'
import { acceptChosen } from './accept'
import { endUnused, inShop } from './inShop'
import type { SessionStore } from './SessionStore'

export const shopChoiceMethods = (session: SessionStore) => ({
  chooseShop: async (businessId: string): Promise<void> => {
    const { shopChoice } = session.now()
    if (!shopChoice) return
    const { result } = shopChoice
    const isThere = ownerOf(result.accessToken).businessId === businessId
    const reply = isThere ? result : await inShop(result, businessId)
    // Cleared only after `inShop` has answered, so its failure leaves the choice open.
    session.set({ shopChoice: null })
    await acceptChosen(session, reply)
  },

  /** Nobody is let in who has chosen no shop. */
  cancelShopChoice: async (): Promise<void> => {
    const { shopChoice } = session.now()
    session.set({ shopChoice: null })
    if (shopChoice) await endUnused(shopChoice.result)
  },
})
