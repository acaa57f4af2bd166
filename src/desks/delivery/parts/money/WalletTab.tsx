/*
 * Takes money that households pay in advance, shows what is held, and pays it back. WalletTab
 * keeps one open household; both a finished top-up and a press on a list row set it, and Detail
 * then loads that household's wallet. Detail offers PayBack while money remains in the wallet. All
 * of it needs a connection, so offline a single note replaces the tab.
 */
import { useState } from 'react'
import { formatPaise } from '#/billing/units'
import { Answer } from '#/desks/kit/Answer'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { Lines } from '#/desks/kit/Lines'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { CustomerField } from '#/documents/parts/CustomerField'
import { tr, trf } from '#/i18n/tr'
import { serverSentence } from '#/net/serverSentence'
import { Btn } from '#/ui/doc/Btn'
import { Card } from '#/ui/doc/Card'
import { Note } from '#/ui/doc/Note'
import { Body } from '#/ui/page/Body'
import { useLoad } from '#/ui/page/useLoad'
import { Words } from '#/ui/Words'
import {
  deliveryWallet,
  deliveryWallets,
  payDeliveryWalletBack,
  topUpDeliveryWallet,
} from '../../client'
import { PAY_BACK, TOP_UP } from '../../rules/fields'
import type { DeliveryWallet } from '../../types/money'

/**
 * Carries the name along with the id, so Detail can head its card without looking the customer up
 * again.
 */
interface Household {
  contactId: string
  name: string
}

/** Money that households pay before there is a bill. */
export function WalletTab({ online }: { online: boolean }) {
  // Offline the loader is null and nothing is requested; the dependency on online loads the list
  // once the connection is back.
  const load = useLoad(online ? deliveryWallets : null, [online])
  // Null until a household is chosen. Detail is keyed by contactId, so choosing another one mounts
  // it anew, and a half-filled pay-back form can't end up against the wrong household.
  const [open, setOpen] = useState<Household | null>(null)
  if (!online) {
    return <Note>{tr('You are offline. Taking money in advance needs the internet.')}</Note>
  }
  return (
    <>
      <Note>
        {tr(
          "A household pays in advance. The money is kept apart from what they owe, and when the month's bill is issued it is put against the bill by itself.",
        )}
      </Note>
      <TopUp onTaken={setOpen} />
      {open && <Detail key={open.contactId} household={open} />}
      <Answer load={load} rows={3}>
        {({ totalPaise, items }) => (
          <Lines
            title={trf('Held in advance: {0}', formatPaise(totalPaise))}
            items={items}
            none={tr('Nobody has paid in advance.')}
            lineOf={({ contactId, customerName, walletPaise }) => ({
              title: customerName ?? '—',
              right: formatPaise(walletPaise),
              onPress: () => setOpen({ contactId, name: customerName ?? '—' }),
            })}
          />
        )}
      </Answer>
    </>
  )
}

function TopUp({ onTaken }: { onTaken: (household: Household) => void }) {
  const form = useDeskForm({
    sends: 'POST /delivery/wallets/top-up',
    record: 'new',
    fields: TOP_UP,
    keeps: ['customer', 'source'],
    doing: tr('take money in advance'),
    // Returns its own object in place of the server's reply, because `tell` needs the name and
    // amount and onSaved hands the household on to be opened. The customer's serverId goes out as
    // contactId.
    send: async ({ customer, ...money }, keyed) => {
      const { serverId: contactId, name } = customer
      await topUpDeliveryWallet({ ...money, contactId }, keyed)
      return { contactId, name, amountPaise: money.amountPaise }
    },
    tell: ({ name, amountPaise }) => `${name}, ${formatPaise(amountPaise)}`,
    onSaved: onTaken,
  })
  // The customer is a picked record and not a plain box, so its field and its problem are shown by
  // hand while Boxes handles the amount and source.
  const customer = form.of('customer')
  return (
    <Card gap={4}>
      <CustomerField value={customer.value} onChange={customer.onChange} disabled={form.busy} />
      {customer.problem && <Words tone="danger">{customer.problem}</Words>}
      <Boxes of={form} names={['amountPaise', 'source']} />
      <FormFoot form={form} label={tr('Take the advance')} />
    </Card>
  )
}

function Detail({ household: { contactId, name } }: { household: Household }) {
  // Reloads when contactId changes. This answer holds the month's figures as well, which the
  // list's rows do not show.
  const load = useLoad(() => deliveryWallet(contactId), [contactId])
  return (
    <Answer load={load} rows={1}>
      {(wallet) => (
        <Card gap={4} label={name}>
          <Body strong>{name}</Body>
          <Words>{trf('Paid in advance: {0}', formatPaise(wallet.walletPaise))}</Words>
          {(wallet.lastMonthPaise ?? 0) > 0 && (
            <Words>
              {trf('Last month, not issued yet: {0}', formatPaise(wallet.lastMonthPaise ?? 0))}
            </Words>
          )}
          <Words>{soFarText(wallet)}</Words>
          <Left wallet={wallet} />
          {wallet.walletPaise > 0 && <PayBack contactId={contactId} />}
        </Card>
      )}
    </Answer>
  )
}

/** A household that stops, or moves away, gets back what its last bill leaves. */
function PayBack({ contactId }: { contactId: string }) {
  // Closed at first, so paying back takes two steps: one press opens the boxes, another sends. A
  // successful save closes it again.
  const [isOpen, setOpen] = useState(false)
  const form = useDeskForm({
    sends: `POST /delivery/wallets/${contactId}/pay-back`,
    fields: PAY_BACK,
    doing: tr('pay an advance back'),
    send: (money, keyed) => payDeliveryWalletBack(contactId, money, keyed),
    onSaved: () => setOpen(false),
  })
  // Sits below the form hook on purpose; returning earlier would change the number of hooks
  // between the closed and open state.
  if (!isOpen) return <Btn kind="ghost" label={tr('Pay it back')} onPress={() => setOpen(true)} />
  return (
    <>
      <Boxes of={form} names={['amountPaise', 'source']} />
      <FormFoot form={form} label={tr('Pay it back')} />
    </>
  )
}

/**
 * Compares with null because zero is a real result: a month priced at 0 shows as an amount.
 * Without a price, the server's note explains why if there is one, and otherwise a general
 * sentence does.
 */
function soFarText({ monthSoFarPaise, monthSoFarNote }: DeliveryWallet): string {
  if (monthSoFarPaise !== null) {
    return trf('This month so far (priced like the bill): {0}', formatPaise(monthSoFarPaise))
  }
  return monthSoFarNote
    ? serverSentence(monthSoFarNote, tr, trf)
    : tr('This month could not be priced yet.')
}

/**
 * Shows one of two figures, and nothing unless both are known. A shortfall wins: with shortPaise
 * at 5000 the red line names that sum and leftPaise is not shown. At exactly 0 short, the amount
 * left appears, even if that is 0 too.
 */
function Left({ wallet: { leftPaise, shortPaise } }: { wallet: DeliveryWallet }) {
  if (leftPaise === null || shortPaise === null) return null
  return shortPaise > 0 ? (
    <Words tone="danger">{trf('The wallet is short by {0}', formatPaise(shortPaise))}</Words>
  ) : (
    <Words>{trf('Left in the wallet: {0}', formatPaise(leftPaise))}</Words>
  )
}
