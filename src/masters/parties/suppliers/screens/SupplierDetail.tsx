/*
 * Shows one supplier in full and takes changes and payments. The row that was tapped is swapped
 * for the phone's own copy of the party as soon as there is one; its server id and the way its
 * bills were matched then decide whether a statement is read. That statement feeds the owed card,
 * the due calendar, the open bills and the list of payments, so these fill in together. A payment
 * or money given back calls one shared function, which reads the statement again and starts a
 * sync.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { syncNow } from '#/store/sync/syncNow'
import { useMember } from '#/settings/business/useMember'
import { useBackGuard } from '#/shell/backGuards'
import { PartyGstPanel } from '#/tax/compliance/party/PartyGstPanel'
import { useTrade } from '#/trade/useTrade'
import { Label } from '#/ui/compact/Label'
import { Screen } from '#/ui/compact/Screen'
import { PartyActions } from '#/masters/parties/form/parts/PartyActions'
import { PartyEditView } from '#/masters/parties/form/parts/PartyEditView'
import { useLocalParty } from '#/masters/parties/form/useLocalParty'
import { useAskedBack } from '#/ui/page/useAskedBack'
import type { PartyRow } from '#/masters/parties/PartyRow'
import { rowOf } from '#/masters/parties/partyRows'
import { CashBack } from '../parts/CashBack'
import { DueCalendar } from '../parts/DueCalendar'
import { LabourDue } from '../parts/LabourDue'
import { OpenBills } from '../parts/OpenBills'
import { OweCard } from '../parts/OweCard'
import { PaidList } from '../parts/PaidList'
import { SupplierCard } from '../parts/SupplierCard'
import { SupplierPayCard } from '../parts/SupplierPayCard'
import type { SupplierMoney } from '../useSupplierMoney'
import { useStatement } from '../useStatement'

/** Trades whose tailors and sub-contractors work on jobs. */
const WITH_WORKERS: readonly (string | null)[] = ['garments', 'contractor']

/**
 * `row` is the supplier as tapped in the list, and stands in only while the phone has no party
 * under its id.
 */
interface SupplierDetailProps {
  row: PartyRow
  online: boolean
  /**
   * Just the state of the payables and the lookup for one supplier; the sums over the whole shop
   * stay with the list.
   */
  money: Pick<SupplierMoney, 'payables' | 'owedTo'>
  onBack: () => void
  /** The supplier was changed or deleted; the message says so. */
  onDone: (message: string) => void
}

/** Who a supplier is, how they are paid, and what they are owed by when. */
export function SupplierDetail({ row, online, money, onBack, onDone }: SupplierDetailProps) {
  const party = useLocalParty(row.id)
  // Since it was tapped, it may have reached the server.
  const contact = party ? rowOf(party) : row
  // Taken from `contact` and not from `row`, because a supplier added on this phone may get its
  // server id while the screen is open.
  const { serverId, name } = contact
  const owed = money.owedTo(contact)
  // A statement is asked for only when the sum was matched by link. Otherwise null goes in, and
  // `useStatement` hands on no loader at all.
  const { statement, hasFailed, reload } = useStatement(owed.matchedBy === 'link' ? serverId : null)
  const { isOwner } = useMember()
  const trade = useTrade()
  const [isEditing, setEditing] = useState(false)
  // Set by the payment details card through `onTyped`, and given to `useAskedBack`, so that
  // leaving takes account of what is typed there.
  const [isTyped, setTyped] = useState(false)
  const back = useAskedBack(isTyped, onBack)
  // Zero until the statement is there, which keeps the give-back form hidden, since it needs a sum
  // above zero.
  const cashBackPaise = statement?.totals.cashBackPaise ?? 0
  // Neither read is awaited: the form that calls this goes on at once, and the new figures arrive
  // when they are ready.
  const readAgain = () => {
    void reload()
    // The list of suppliers reads its sums again after a sync.
    void syncNow()
  }
  // While the form is open, going back closes the form and not the supplier. The hook stands above
  // the early return, because hooks must run in the same order on each render.
  useBackGuard(isEditing, () => setEditing(false))

  // Both are needed: the form edits the phone's own record, so without one the details stay on
  // screen.
  if (isEditing && party) {
    return <PartyEditView party={party} onBack={() => setEditing(false)} onSaved={onDone} />
  }
  // Labour, money given back and open bills each need a server id; labour also needs a connection
  // and a trade from `WITH_WORKERS`.
  return (
    <Screen title={name} onBack={back} online={online}>
      <View style={styles.column}>
        <SupplierCard contact={contact} />
        <PartyActions party={party} onEdit={() => setEditing(true)} onDeleted={onDone} />
      </View>
      <SupplierPayCard serverId={serverId} online={online} owner={isOwner} onTyped={setTyped} />
      <View style={styles.section}>
        <Label>{tr('GST FILING & TCS')}</Label>
        <PartyGstPanel
          serverId={serverId}
          online={online}
          gstin={contact.gstin}
          tcsRateBps={party?.tcsRateBps ?? null}
          supplier
        />
      </View>
      <View style={styles.section}>
        <Label>{tr('YOU OWE THEM')}</Label>
        <OweCard
          state={money.payables}
          owed={owed}
          statement={statement}
          hasFailed={hasFailed}
          showsCredit={contact.paymentTermsDays === null}
        />
        {serverId && online && WITH_WORKERS.includes(trade) && <LabourDue contactId={serverId} />}
        {serverId && cashBackPaise > 0 && (
          <CashBack
            supplierId={serverId}
            owesPaise={cashBackPaise}
            online={online}
            onChanged={readAgain}
          />
        )}
      </View>
      {statement && (
        <>
          <DueCalendar name={name} statement={statement} />
          {serverId && (
            <OpenBills
              statement={statement}
              supplierId={serverId}
              online={online}
              onChanged={readAgain}
            />
          )}
          <PaidList lines={statement.lines} />
        </>
      )}
      <View style={styles.section}>
        <Words tone="quiet">
          {tr(
            'Pay a supplier from the bill itself: Purchases → the bill → Pay supplier. What is paid shows here the moment it is recorded.',
          )}
        </Words>
        {trade === 'mandi' && <Words tone="quiet">{tr('A farmer is paid on his patti.')}</Words>}
      </View>
    </Screen>
  )
}

const styles = StyleSheet.create({ column: { gap: 12 }, section: { marginTop: 20, gap: 10 } })
