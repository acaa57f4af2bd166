/*
 * Tells the user where a bill or its payments stand between this phone and the server. A refused
 * bill shows the server's reason with the remedies that fit it; otherwise a plain note covers a
 * bill or payment that still waits, with a sync button when online. A synced bill with nothing
 * waiting renders nothing.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { SYNC_ERROR, SYNC_PENDING } from '#/store/schema'
import { isAboutExpiry } from '#/store/sync/refusalWords'
import { retrySync } from '#/store/sync/retrySync'
import { syncNow } from '#/store/sync/syncNow'
import { Btn } from '#/ui/compact/Btn'
import { Note } from '#/ui/compact/Note'
import { useWay } from '#/ui/page/ways'
import { fixLabel, useRecordFix } from '../fix/useRecordFix'
import { refusalFix } from '../fix/rules/refusalFix'
import type { IssuedBill } from './useIssuedBill'

interface SyncNoticeProps {
  issued: IssuedBill
  online: boolean
}

/** Why the server does not have a bill yet, and what can be done about it. */
export function SyncNotice({ issued, online }: SyncNoticeProps) {
  // The hooks run before any return, so their order is the same in every state of the bill. The
  // sheet has to be rendered below for a fix to show it.
  const { fixNow, sheet } = useRecordFix()
  const toStock = useWay({ name: 'stockPro', tab: 'inout' })
  const { bill, lines, customer, waiting } = issued
  const { syncState, syncError } = bill
  // A refusal goes first: while it lasts, payments that wait are not mentioned.
  if (syncState === SYNC_ERROR) {
    const fix = refusalFix(syncError)
    const refs = { partyId: bill.customerId, itemIds: lines.map(({ productId }) => productId) }
    // Serves the retry button and is also handed to fixNow along with the records the refusal may
    // concern.
    const again = () => void retrySync(bill)
    return (
      <>
        <Note tone="danger">{syncError || tr('The server would not accept this.')}</Note>
        <View style={styles.buttons}>
          {fix && (
            <Btn
              label={fixLabel(fix, customer)}
              onPress={() => void fixNow(syncError ?? '', refs, again)}
            />
          )}
          {toStock && isAboutExpiry(syncError ?? '') && (
            <Btn kind="ghost" label={tr('Stock tools')} onPress={toStock} />
          )}
          <Btn kind="ghost" label={tr('Retry sync')} onPress={again} />
        </View>
        {sheet}
      </>
    )
  }
  // Either one is enough for a note: a synced bill still gets it while a payment waits.
  if (syncState !== SYNC_PENDING && waiting.length === 0) return null
  return (
    <>
      <Note>
        {syncState === SYNC_PENDING
          ? tr('Saved on this phone. The server gets it with the next sync.')
          : tr('A payment is saved on this phone. Your books get it with the next sync.')}
      </Note>
      {online && (
        <View style={styles.buttons}>
          <Btn kind="ghost" label={tr('Sync now')} onPress={() => void syncNow()} />
        </View>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: 8, marginBottom: 14 },
})
