import { useCallback, useState } from 'react'
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { tradeWordsOf } from '#/trade/rules/tradeWordsFor'
import { useTrade } from '#/trade/useTrade'
import { EmptyState } from '#/ui/compact/EmptyState'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { isForbidden, problemText } from '#/ui/page/failures'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { useLoad } from '#/ui/page/useLoad'
import { useGrowing } from '#/ui/useGrowing'
import { getCustomerSummary, getDashboardReport } from '../client'
import { loadPartyDues } from '../loadPartyDues'
import { AdvancesHeldList } from '../parts/AdvancesHeldList'
import type { PartyDues } from '../rules/partyDues'
import { useOldDebts } from '../useOldDebts'
import { PartyCard } from './PartyCard'
import { type DuesFigures, PendingCard } from './PendingCard'
import { useReminder } from './useReminder'

const FIRST_PARTIES = 40

async function readFigures(): Promise<DuesFigures> {
  const [report, summary] = await Promise.all([getDashboardReport(), getCustomerSummary()])
  return { report, summary }
}

const isNearEnd = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>): boolean => {
  const { contentOffset, contentSize, layoutMeasurement } = nativeEvent
  return contentOffset.y + 2 * layoutMeasurement.height > contentSize.height
}

interface CollectionScreenProps {
  onBack: () => void
  onRecordPayment?: (() => void) | undefined
  onOpenPayments?: (() => void) | undefined
}

/** Who owes the shop money, and since when. */
export function CollectionScreen({
  onBack,
  onRecordPayment,
  onOpenPayments,
}: CollectionScreenProps) {
  const { online } = useConnection()
  const title = tr(tradeWordsOf(useTrade()).collection)
  const dues = useLoad(loadPartyDues)
  const figures = useLoad(readFigures)
  const hasOldDebts = useOldDebts()
  const { billId, problem, remind } = useReminder()
  const [openParty, setOpenParty] = useState<string | null>()
  const [most, showMore] = useGrowing('', FIRST_PARTIES)
  const toggle = useCallback(
    ({ contactId }: PartyDues) =>
      setOpenParty((now) => (now === contactId ? undefined : contactId)),
    [],
  )

  function body() {
    const { data, error, loading } = dues
    if (online && loading && !data) return <LoadingRows />
    if (online && error) {
      const why = isForbidden(error) ? problemText(error, tr('what customers owe')) : undefined
      return (
        <ErrorState
          body={why}
          onRetry={() => {
            void dues.reload()
            void figures.reload()
          }}
        />
      )
    }
    // Nothing was read: that is not the same as nothing owed.
    if (!data) return null
    if (data.length === 0) {
      return (
        <EmptyState
          title={hasOldDebts ? tr('No unpaid bills') : tr('Nobody owes you anything')}
          body={tr(
            'Every bill you have issued is paid up. This list fills in as soon as one is not.',
          )}
        />
      )
    }
    return (
      <>
        <PendingCard figures={figures.error ? undefined : figures.data} />
        <AdvancesHeldList />
        {data.slice(0, most).map((party) => (
          <PartyCard
            key={party.contactId}
            party={party}
            isOpen={party.contactId === openParty}
            onToggle={toggle}
            reminding={party.contactId === openParty ? billId : null}
            onRemind={remind}
            onPaid={onRecordPayment}
          />
        ))}
        <Body dim>
          {tr(
            'Remind writes the message and opens WhatsApp — you read it, change it if you like, and send it yourself.',
          )}
        </Body>
      </>
    )
  }

  return (
    <Page
      title={title}
      onBack={onBack}
      online={online}
      onScroll={(event) => {
        if (isNearEnd(event) && dues.data && dues.data.length > most) showMore()
      }}
      right={
        onOpenPayments && (
          <Btn small ghost label={tr('Payments received')} onPress={onOpenPayments} />
        )
      }
    >
      {problem ? <Note whole>{problem}</Note> : null}
      {!online && (
        <Note>
          {tr(
            'What each customer owes is worked out from your books on the server. Reconnect to see it.',
          )}
        </Note>
      )}
      {body()}
    </Page>
  )
}
