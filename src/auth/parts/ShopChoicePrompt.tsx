/*
 * Opens a sheet whenever the auth state holds a choice of shops, and hands the picked id back to
 * it. The sheet closes when that state becomes null, not by the press itself.
 */
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import { useAuth } from '../useAuth'
import { ShopRows } from './ShopRows'
import { signInFailed } from './signInFailed'
import { useCall } from './useCall'

/** Asks somebody with several shops which one this phone is to open. */
export function ShopChoicePrompt() {
  const { shopChoice, chooseShop, cancelShopChoice } = useAuth()
  // While one choice is under way, busy locks the rows against a second pick.
  const { busy, run } = useCall(signInFailed)
  return (
    <Sheet
      visible={shopChoice !== null}
      title={tr('Which shop?')}
      onClose={() => void cancelShopChoice()}
    >
      <SheetScroll>
        <Body dim style={{ marginBottom: 10 }}>
          {tr('Bills made on this phone belong to the shop that you open.')}
        </Body>
        <ShopRows
          shops={shopChoice?.shops ?? []}
          disabled={busy}
          onPick={(id) => void run(() => chooseShop(id))}
        />
      </SheetScroll>
    </Sheet>
  )
}
