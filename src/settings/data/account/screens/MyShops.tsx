/*
 * Shows the person's shops and switches between them, or shows nothing when there is no other shop
 * to go to. Two lists load side by side, the server's and the one kept on the device.
 */
import { ShopRows } from '#/auth/parts/ShopRows'
import { useOtherShop } from '#/auth/session/useOtherShop'
import { tr } from '#/i18n/tr'
import { myBusinesses, switchBusiness } from '#/auth/session/myBusinesses'
import { signedInShop } from '#/net/session'
import { keptMyShops } from '#/store/sync/myShops'
import { problemText } from '#/ui/page/failures'
import { Note } from '#/ui/page/Note'
import { Section } from '#/ui/page/Section'
import { useLoad } from '#/ui/page/useLoad'

const allOfThem = () => myBusinesses()

/** The way from one of the person's shops to the other. */
export function MyShops() {
  const { data: told, error } = useLoad(allOfThem)
  const { data: kept, loading } = useLoad(keptMyShops)
  // The server's list wins once it arrives; until then, or if it fails, the kept one serves.
  const shops = told ?? kept
  // The server cannot always be asked which one is open.
  const { data: openId } = useLoad(signedInShop)
  const { busy, go } = useOtherShop((problem) => [
    tr('Shop not switched yet'),
    problemText(problem),
  ])
  // Nothing is drawn until there is a list or both sources have finished without one, so the error
  // does not flash up before the kept list is read.
  if (!shops && (loading || error === undefined)) return null
  if (shops && shops.length < 2) return null
  return (
    <>
      <Section>{tr('Your shops')}</Section>
      {shops ? (
        <ShopRows
          shops={shops}
          openId={openId ?? null}
          disabled={busy}
          onPick={(id) => void go(() => switchBusiness(id))}
        />
      ) : (
        <Note>{problemText(error)}</Note>
      )}
    </>
  )
}
