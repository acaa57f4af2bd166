/*
 * Shows refused entries and refused money in a sheet when the phone is about to leave its shop.
 * The sheet has no opener of its own: while mounted it lends its title setter to the session code,
 * which opens it by passing a title. Refused reads both kinds of work again as they change and
 * words its opening text to match.
 */
import { useEffect, useState } from 'react'
import { ScrollView } from 'react-native'
import { tr } from '#/i18n/tr'
import { isWaitingForBill } from '#/store/sync/paymentWords'
import { refusedMoney } from '#/store/sync/refusedMoney'
import { useQuery } from '#/store/useQuery'
import { KeptRefusals } from '#/trade/parts/KeptRefusals'
import { RefusedMoney } from '#/trade/parts/RefusedMoney'
import { useKeptWaiting } from '#/trade/parts/useKeptWaiting'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Sheet } from '#/ui/surfaces/Sheet'
import { setShowRefusedWork } from '../session/refusedWork'

/** What has to be settled before the phone leaves the shop. */
export function RefusedWorkSheet() {
  // The title doubles as the switch: null means closed, and a text means open under that heading.
  const [title, setTitle] = useState<string | null>(null)
  useEffect(() => {
    // Taken back on unmount, so that nobody calls the setter of a sheet that is gone.
    setShowRefusedWork(setTitle)
    return () => setShowRefusedWork(null)
  }, [])
  const close = () => setTitle(null)
  return (
    <Sheet visible={title !== null} title={title ?? ''} onClose={close}>
      <ScrollView style={{ flexShrink: 1 }}>
        <Refused onOpen={close} />
      </ScrollView>
      <Btn ghost label={tr('Close')} onPress={close} />
    </Sheet>
  )
}

function Refused({ onOpen }: { onOpen: () => void }) {
  const { kept } = useKeptWaiting()
  const isEntered = kept?.refused.length === 0
  const money = useQuery(refusedMoney, [], ['sync_status'])
  // Money that has not loaded yet counts as present, so the sheet doesn't say too early that
  // nothing is left. A payment that merely waits for its bill doesn't count.
  const hasMoney = !money || money.some(({ syncError }) => !isWaitingForBill(syncError))
  // With entries left, the text tells what to do with them; with neither entries nor money, it
  // says that one can go on. With money alone it is left out.
  return (
    <>
      {!(isEntered && hasMoney) && (
        <Body style={{ marginBottom: 10 }}>
          {isEntered
            ? tr('Nothing of it is left on this phone. You can go on now.')
            : tr(
                'The server did not take this, and it stands nowhere but on this phone. Enter it again, or press OK if nobody needs it.',
              )}
        </Body>
      )}
      <KeptRefusals onOpen={onOpen} />
      <RefusedMoney />
    </>
  )
}
