/*
 * Reads the challans whose goods are still out and lists them as cards, a batch at a time.
 * `readChallansOut` asks by status and then narrows the answer. The component does not call it but
 * is handed the state of a load, so the caller decides what is read.
 */
import { tr } from '#/i18n/tr'
import { type DeliveryChallan, listChallans } from '#/documents/sales/client'
import { Btn } from '#/ui/compact/Btn'
import { Foot } from '#/ui/compact/Foot'
import { ScreenState } from '#/ui/compact/ScreenState'
import type { LoadState } from '#/ui/page/useLoad'
import { useGrowing } from '#/ui/useGrowing'
import { ChallanCard } from './ChallanCard'

/** A challan stays dispatched when its goods are billed or home again. */
export async function readChallansOut(): Promise<readonly DeliveryChallan[]> {
  // The status alone is too wide. Of three dispatched challans, one with an invoice and one with
  // `receivedBackAt` set, a single one is left.
  const { items } = await listChallans('DISPATCHED')
  return items.filter(({ invoice, receivedBackAt }) => !invoice && !receivedBackAt)
}

const FIRST_CARDS = 30

export function ChallansOut({ challans }: { challans: LoadState<readonly DeliveryChallan[]> }) {
  const { data, error, reload } = challans
  const [most, showMore] = useGrowing('out', FIRST_CARDS)
  // While there is data, an error is held back and the cards stay. With `most` at 30, 45 challans
  // give 30 cards and the button; exactly 30 give no button.
  return (
    <ScreenState
      loading={!data && !error}
      error={data ? undefined : error}
      isEmpty={data?.length === 0}
      empty={{
        of: 'lorry',
        title: tr('Nothing out on challan'),
        body: tr(
          'A delivery challan sends goods to a customer without billing them yet — job work, or goods on approval. Ones you have sent and not yet billed would be listed here.',
        ),
      }}
      onRetry={() => void reload()}
      skeletonRows={2}
    >
      <>
        {data?.slice(0, most).map((challan) => (
          <ChallanCard key={challan.id} challan={challan} />
        ))}
        {data && data.length > most && (
          <Btn kind="ghost" label={tr('Show more')} onPress={showMore} />
        )}
        <Foot>
          {tr(
            'Challan goods have already left your stock. Make their bill from the challan itself — billing them separately would take the same goods off your shelf twice.',
          )}
        </Foot>
      </>
    </ScreenState>
  )
}
