/*
 * Shows who owes the shop, from the server's report alone; nothing is worked out from the phone's
 * records. `body` chooses between loading, failure, nothing read, nothing owed and the list.
 * Search and the growing limit only narrow what is drawn from the report already loaded. One card
 * at a time is open, and the reminder state is held here and handed to that card.
 */
import { useCallback, useMemo, useState } from 'react'
import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { tradeWordsOf } from '#/trade/rules/tradeWordsFor'
import { useTrade } from '#/trade/useTrade'
import { EmptyState } from '#/ui/compact/EmptyState'
import { ErrorState } from '#/ui/compact/ErrorState'
import { LoadingRows } from '#/ui/compact/LoadingRows'
import { isNearEnd } from '#/ui/isNearEnd'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { isForbidden, problemText } from '#/ui/page/failures'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { useLoad } from '#/ui/page/useLoad'
import { useGrowing } from '#/ui/useGrowing'
import { getShopDues, type PartyDues } from '../client'
import { AdvancesHeldList } from '../parts/AdvancesHeldList'
import { duesFound } from '../rules/duesFound'
import { InsurersCard } from './InsurersCard'
import { PartyCard } from './PartyCard'
import { PendingCard } from './PendingCard'
import { useReminder } from './useReminder'

const FIRST_PARTIES = 40

interface CollectionScreenProps {
  onBack: () => void
  onRecordPayment?: ((party: PartyDues) => void) | undefined
  /**
   * Without it the button for payments received is left out of the header.
   */
  onOpenPayments?: (() => void) | undefined
  onOpenJob?: ((id: string) => void) | undefined
}

/** Who owes the shop money, and since when. */
export function CollectionScreen({
  onBack,
  onRecordPayment,
  onOpenPayments,
  onOpenJob,
}: CollectionScreenProps) {
  const { online } = useConnection()
  const title = tr(tradeWordsOf(useTrade()).collection)
  const dues = useLoad(getShopDues)
  const { askingId, problem, remind } = useReminder()
  // The `contactId` of the open card; undefined while all are closed.
  const [openParty, setOpenParty] = useState<string | null>()
  const [search, setSearch] = useState('')
  const [most, showMore] = useGrowing(search, FIRST_PARTIES)
  // Searches every customer in the report, not just the cards drawn so far, so somebody beyond the
  // first 40 is found too.
  const found = useMemo(() => duesFound(dues.data?.items ?? [], search), [dues.data, search])
  // Holding a single id means that opening one card closes the other, and pressing the open one
  // closes it. The update works from the current value, so the callback needs no dependencies and
  // stays the same function between renders.
  const toggle = useCallback(
    ({ contactId }: PartyDues) =>
      setOpenParty((now) => (now === contactId ? undefined : contactId)),
    [],
  )

  function body() {
    const { data, error, loading } = dues
    // Only a first read shows the loading rows; a reload with data at hand leaves the list in
    // place.
    if (online && loading && !data) return <LoadingRows />
    // While online an error replaces even a list that was read before. Offline this is passed
    // over, so the earlier list stays below the note.
    if (online && error) {
      const why = isForbidden(error) ? problemText(error, tr('what customers owe')) : undefined
      return <ErrorState error={error} body={why} onRetry={() => void dues.reload()} />
    }
    // Nothing was read: that is not the same as nothing owed.
    if (!data) return null
    // Either the card or false, so it can be drawn as it is and also tested below.
    const insurers = data.insurers.length > 0 && (
      <InsurersCard insurers={data.insurers} onOpenJob={onOpenJob} />
    )
    if (data.items.length === 0) {
      // Insurers may still owe when no customer does, and then the message that nobody owes
      // anything would be untrue.
      if (insurers) return insurers
      return (
        <EmptyState
          of="money"
          title={tr('Nobody owes you anything')}
          body={tr(
            'Every bill you have issued is paid up. This list fills in as soon as one is not.',
          )}
        />
      )
    }
    // The pending card gets the whole report, so its figures do not change with the search. Only
    // the open card is given `askingId`; the others get null whatever reminder is under way.
    return (
      <>
        <PendingCard dues={data} />
        {insurers}
        <AdvancesHeldList />
        <View style={{ marginBottom: 14 }}>
          <Field
            label={tr('Search customers')}
            placeholder={tr('Name or phone')}
            value={search}
            onChangeText={setSearch}
          />
        </View>
        {found.length === 0 && <Body dim>{tr('No customer found')}</Body>}
        {found.slice(0, most).map((party) => (
          <PartyCard
            key={party.contactId}
            party={party}
            isOpen={party.contactId === openParty}
            onToggle={toggle}
            reminding={party.contactId === openParty ? askingId : null}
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
        // Grows only while matches are left undrawn: with 30 found and a limit of 40, reaching the
        // end does nothing.
        if (isNearEnd(event) && found.length > most) showMore()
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
