/*
 * Loads a supplier's record and shows it in two sections, the general facts and how they are paid.
 * While there is no record to show, whyNot gives the reason in place of both. isEditing chooses
 * between Payout, which shows the payment details, and PayoutForm, which changes them. What the
 * form saves is merged into the loaded record, so both sections show it without loading again.
 */
import { type ReactNode, useState } from 'react'
import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Label } from '#/ui/compact/Label'
import { useLoadOnline } from '#/ui/page/useLoadOnline'
import { getSupplier, type SupplierRecord } from '../client'
import { hasPayout } from '../rules/payoutDraft'
import { AccountNumber } from './AccountNumber'
import { PayoutForm } from './PayoutForm'
import { ShareableFact } from './ShareableFact'
import { SupplierFacts } from './SupplierFacts'

interface SupplierPayCardProps {
  /** None while the supplier has not reached the server. */
  serverId: string | null
  online: boolean
  /**
   * Only handed on to AccountNumber, and false when left out.
   */
  owner?: boolean
  /** Whether something typed would be lost with the card. */
  onTyped: (isTyped: boolean) => void
}

/** Where the supplier's money goes. */
export function SupplierPayCard(props: SupplierPayCardProps) {
  const { serverId, online, owner = false, onTyped } = props
  // Without a server id there is null in place of a loader, so getSupplier is never asked for a
  // supplier that has none.
  const { data, error, setData } = useLoadOnline(serverId ? () => getSupplier(serverId) : null, [
    serverId,
  ])
  // Kept here and not further down, because the check below needs it to leave an open form
  // standing when the phone goes offline.
  const [isEditing, setEditing] = useState(false)
  // What is being typed stays when the connection drops.
  if (!serverId || !data || (!online && !isEditing)) {
    return (
      <Section title={tr('HOW TO PAY THEM')}>
        <Card>
          <Words>{whyNot(serverId, online, error)}</Words>
        </Card>
      </Section>
    )
  }
  // Runs after a full save and on Cancel. The form only ever reports true, so without
  // onTyped(false) the caller would go on believing that something typed could be lost.
  const close = () => {
    setEditing(false)
    onTyped(false)
  }
  // onSaved can come twice in one save, first with the fields and then with the account. Merging
  // into `now` keeps the result of the first, and spreading `fields` last lets the newest value
  // win.
  return (
    <>
      <Section title={tr('SUPPLIER DETAILS')}>
        <SupplierFacts record={data} />
      </Section>
      <Section title={tr('HOW TO PAY THEM')}>
        <Card style={{ gap: 10 }}>
          {isEditing ? (
            <PayoutForm
              serverId={serverId}
              record={data}
              online={online}
              onTyped={onTyped}
              onSaved={(fields) => setData((now) => ({ ...data, ...now, ...fields }))}
              onClose={close}
            />
          ) : (
            <Payout
              record={data}
              serverId={serverId}
              owner={owner}
              onEdit={() => setEditing(true)}
            />
          )}
        </Card>
      </Section>
    </>
  )
}

/**
 * The reasons go from the one that hides the others to the mildest. A supplier without a server id
 * has nothing to load even when online, and offline explains more than a failed load would. With
 * an id, a connection and no error, the record is still on its way.
 */
function whyNot(serverId: string | null, online: boolean, error: unknown): string {
  if (!serverId) return tr('Available once this supplier has synced.')
  if (!online) return tr('Payment details need a connection.')
  return error ? tr('Payment details did not load.') : tr('Reading…')
}

interface PayoutProps {
  record: SupplierRecord
  serverId: string
  owner: boolean
  onEdit: () => void
}

/**
 * Each fact hides itself when it is empty, so isKnown changes only the opening sentence and the
 * words on the button. The UPI ID and the IFSC can be shared; the bank and the holder can only be
 * selected. Of the account number just the last four digits are handed on, with the server id
 * beside them.
 */
function Payout({ record, serverId, owner, onEdit }: PayoutProps) {
  const isKnown = hasPayout(record)
  const { payoutAccountLast4 } = record
  return (
    <>
      {!isKnown && <Words>{tr('No UPI ID or bank account saved yet.')}</Words>}
      <ShareableFact label={tr('UPI ID')} value={record.payoutUpiId} canShare />
      <ShareableFact label={tr('Bank')} value={record.payoutBankName} />
      <ShareableFact label={tr('Account holder')} value={record.payoutAccountName} />
      {payoutAccountLast4 ? (
        <AccountNumber serverId={serverId} last4={payoutAccountLast4} owner={owner} />
      ) : null}
      <ShareableFact label="IFSC" value={record.payoutIfsc} canShare />
      <Btn
        kind="ghost"
        label={isKnown ? tr('Edit payment details') : tr('Add payment details')}
        onPress={onEdit}
      />
    </>
  )
}

function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={{ marginTop: 20 }}>
      <Label>{title}</Label>
      {children}
    </View>
  )
}
