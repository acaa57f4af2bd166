import { tr, trc } from '#/i18n/tr'
import { onlyNamed } from '#/masters/rules/onlyNamed'
import { matchesName } from '#/store/catalogue'
import { eq, sortBy } from '#/store/clauses'
import { customers } from '#/store/database'
import { useQuery } from '#/store/useQuery'
import { Body } from '#/ui/page/Body'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Field } from '#/ui/page/Field'
import type { PaymentForm } from '../rules/paymentForm'

const MOST = 4

const liveParties = () => customers.query(eq('deleted_at', null), sortBy('name'))

interface PayerFieldProps {
  form: Pick<PaymentForm, 'payer' | 'contactId'>
  change: (changes: Pick<PaymentForm, 'payer' | 'contactId'>) => void
  /** The money comes off what the bill's customer owes, whoever is named here. */
  isForBill: boolean
}

/** Who paid: one of the shop's customers, whose khata it then comes off, or just a name. */
export function PayerField({ form, change, isForBill }: PayerFieldProps) {
  const { payer, contactId } = form
  const parties = useQuery(liveParties, [], ['name', 'aliases', 'type', 'server_id'])
  const typed = payer.trim()
  const payers = parties?.filter(({ type, serverId }) => type !== 'VENDOR' && serverId) ?? []
  const found =
    typed === '' ? [] : payers.filter(({ name, aliases }) => matchesName(typed, name, aliases))
  const chosen = contactId || onlyNamed(payers, typed, ({ name }) => name)?.serverId
  const shown = chosen ? payers.filter(({ serverId }) => serverId === chosen) : found.slice(0, MOST)
  return (
    <>
      <Field
        label={trc('payer', 'From')}
        placeholder={tr('Customer name (optional)')}
        value={payer}
        maxLength={200}
        onChangeText={(text) => change({ payer: text, contactId: '' })}
        guide="recordPayment.party"
      />
      {shown.length > 0 && (
        <Chips>
          {shown.map(({ id, name, serverId }) => (
            <Chip
              key={id}
              label={name}
              active={serverId === chosen}
              onPress={() => change({ payer: name, contactId: serverId ?? '' })}
            />
          ))}
        </Chips>
      )}
      {typed !== '' && !chosen && !isForBill && (
        <Body dim>{tr('Choose the customer, so that it comes off what they owe.')}</Body>
      )}
    </>
  )
}
