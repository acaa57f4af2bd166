/*
 * Puts one party's record, ledger and panels on a single screen. The party is first looked up on
 * the phone; what that finds decides the server id, and without an id no ledger is asked for.
 * Rights, connection and the walk-in check then switch single parts on or off, while editing
 * replaces the whole screen. One ledger feeds the balance, the payment button and the history
 * alike.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { PartyTradePanel } from '#/desks/retail/parts/PartyTradePanel'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { canDo } from '#/settings/team/rules/canDo'
import { useBackGuard } from '#/shell/backGuards'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { PartyGstPanel } from '#/tax/compliance/party/PartyGstPanel'
import type { FirstValues } from '#/shell/areaRoutes'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'
import { Screen } from '#/ui/compact/Screen'
import { PartyActions } from '#/masters/parties/form/parts/PartyActions'
import { PartyEditView } from '#/masters/parties/form/parts/PartyEditView'
import { useLocalParty } from '#/masters/parties/form/useLocalParty'
import { useGroupsOf } from '#/masters/parties/groups/useGroupsOf'
import { isWalkInParty } from '#/masters/parties/rules/isWalkInParty'
import { isNameOnly } from '#/masters/parties/rules/isNameOnly'
import { owedNow } from '#/masters/parties/rules/owedNow'
import { partyName } from '#/masters/parties/rules/partyName'
import type { PartyRow } from '#/masters/parties/PartyRow'
import { BalanceCard } from '../parts/BalanceCard'
import { BalanceLine } from '../parts/BalanceLine'
import { StoreCreditCard } from '#/masters/parties/credit/parts/StoreCreditCard'
import { BoughtCard } from '../parts/BoughtCard'
import { CustomerConsent } from '../parts/CustomerConsent'
import { HistoryCard } from '../parts/HistoryCard'
import { HistoryChips } from '../parts/HistoryChips'
import { KhataSheet } from '../parts/KhataSheet'
import { LoyaltyCard } from '../parts/LoyaltyCard'
import { PartyCard } from '../parts/PartyCard'
import { WrittenOnParty } from '../parts/WrittenOnParty'
import type { HistoryChip } from '../rules/historyKind'
import { useLedger } from '../useLedger'
import { useOwedHere } from '../useOwedHere'

interface CustomerDetailProps {
  /**
   * The row as the list had it: name, phone and GSTIN come from it until the phone's own record is
   * found, and for good if there is none.
   */
  row: PartyRow
  online: boolean
  onBack: () => void
  /** Missing where no payment can be taken. */
  onReceivePayment?: ((prefill: FirstValues) => void) | undefined
  /** The party was changed or deleted; the message says so. */
  onDone: (message: string) => void
}

/** All that the shop knows of a customer, what they owe before anything else. */
export function CustomerDetail({
  row,
  online,
  onBack,
  onReceivePayment,
  onDone,
}: CustomerDetailProps) {
  const party = useLocalParty(row.id)
  const boxes = useMyBoxes()
  // Either right is enough to read sums; taking a payment is asked for separately, as
  // payments.write. Without both, BalanceCard is told "denied" even while the party is still being
  // looked up, and gets no sum owed here.
  const seesMoney = canDo(boxes, 'payments.read') || canDo(boxes, 'accounting.read')
  // undefined means the lookup is still running, null that the phone has no such party. While it
  // runs, serverId below is null, so useLedger asks for nothing before it is known whether this is
  // a walk-in party.
  const isLooking = party === undefined
  // The row of a party that this phone does not have names it by the server's id.
  const serverId = party === null && !row.local ? row.id : (party?.serverId ?? null)
  // Stays false for a party that the phone does not have, since the check needs the local record.
  const isWalkIn = Boolean(party) && isWalkInParty(party)
  // Offline or without a server id the state is "na" and ledger is undefined, which leaves out the
  // payment button and the history.
  const { state, ledger } = useLedger(serverId, online, isWalkIn)
  const groups = useGroupsOf(serverId, online)
  // Everybody who buys without a name has tens of thousands of bills, and owes nothing.
  const owedHerePaise = useOwedHere(party && !isWalkIn ? party : null)
  // HistoryCard gets this as its key, too: another chip mounts a fresh card, and state inside the
  // old one is gone.
  const [kind, setKind] = useState<HistoryChip>('all')
  const [isEditing, setEditing] = useState(false)
  // While the form is open, going back closes the form and keeps the customer on the screen.
  useBackGuard(isEditing, () => setEditing(false))

  // This return has to stay below the hooks, as React needs the same ones in the same order at
  // each render. The form works on the phone's record, so without party the details are shown
  // instead.
  if (isEditing && party) {
    return <PartyEditView party={party} onBack={() => setEditing(false)} onSaved={onDone} />
  }
  const { phone, gstin } = party ?? row
  const name = partyName(party ?? row)
  return (
    <Screen title={name} onBack={onBack} online={online}>
      <View style={styles.column}>
        <PartyCard name={name} phone={phone} gstin={gstin} party={party} groups={groups} />
        {serverId !== null && online && !isWalkIn && (
          <WrittenOnParty serverId={serverId} name={name} />
        )}
        <BalanceCard
          state={!seesMoney ? 'denied' : isLooking ? 'loading' : state}
          ledger={ledger}
          hasSynced={serverId !== null}
          owedHerePaise={seesMoney && !isNameOnly(party ?? null) ? owedHerePaise : null}
        />
        {onReceivePayment && ledger && !isWalkIn && canDo(boxes, 'payments.write') && (
          <Btn
            label={tr('Receive payment')}
            onPress={() => {
              // Not what an insurer pays for them.
              const { askedPaise: amountPaise = owedNow(ledger).owedPaise } = ledger
              // The default steps in only where the ledger has no askedPaise: an askedPaise of 0
              // is kept and fills in 0, even with 80000 paise still to come from an insurer.
              // serverId is not null here, since without it there is no ledger.
              onReceivePayment({ contactId: serverId, party: name, amountPaise })
            }}
          />
        )}
        <PartyActions party={party} onEdit={() => setEditing(true)} onDeleted={onDone} />
      </View>
      {ledger && (
        <View style={styles.section}>
          <Label>{tr('HISTORY')}</Label>
          <BalanceLine ledger={ledger} />
          <KhataSheet ledger={ledger} name={name} gstin={gstin} />
          <HistoryChips value={kind} onChange={setKind} />
          <HistoryCard key={kind} ledger={ledger} kind={kind} />
        </View>
      )}
      <LoyaltyCard serverId={serverId} online={online} />
      {seesMoney && !isLooking && !isWalkIn && (
        <View style={styles.section}>
          <PartyTradePanel customer={{ serverId, name, phone: phone ?? null }} />
        </View>
      )}
      {seesMoney && <StoreCreditCard serverId={serverId} online={online} />}
      {party && !isWalkIn && <BoughtCard party={party} />}
      {!isLooking && !isWalkIn && (
        <View style={styles.section}>
          <Label>{tr('GST FILING & TCS')}</Label>
          <PartyGstPanel
            serverId={serverId}
            gstin={gstin}
            online={online}
            tcsRateBps={party?.tcsRateBps ?? null}
          />
        </View>
      )}
      {!isLooking && !isWalkIn && (
        <View style={styles.section}>
          <Label>{tr('PAYMENT REMINDERS')}</Label>
          {serverId !== null && online ? (
            <CustomerConsent contactId={serverId} name={name} />
          ) : (
            <Card>
              <Words>
                {serverId === null
                  ? tr('Available once this customer has synced.')
                  : tr('Consent is recorded on the server — it needs a connection.')}
              </Words>
            </Card>
          )}
        </View>
      )}
    </Screen>
  )
}

const styles = StyleSheet.create({
  column: { gap: 12 },
  section: { marginTop: 20 },
})
