import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { usePartyPick } from '#/documents/parts/usePartyPick'
import { tr, trc } from '#/i18n/tr'
import { PartyForm } from '#/masters/parties/parts/PartyForm'
import { matchesName } from '#/store/catalogue'
import type { Customer } from '#/store/records/Customer'
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Chip } from '#/ui/page/Chip'
import { Chips } from '#/ui/page/Chips'
import { Field } from '#/ui/page/Field'
import { Sheet } from '#/ui/surfaces/Sheet'
import { SheetScroll } from '#/ui/surfaces/SheetScroll'
import type { PaymentForm } from '../rules/paymentForm'
import type { Payers } from './usePayers'

const MOST = 4

interface PayerFieldProps {
  form: Pick<PaymentForm, 'payer' | 'contactId'>
  payers: Payers
  change: (changes: Pick<PaymentForm, 'payer' | 'contactId'>) => void
  /** The money comes off what the bill's customer owes, whoever is named here. */
  isForBill: boolean
}

/** Who paid: one of the shop's customers, whose khata it then comes off, or just a name. */
export function PayerField({
  form,
  payers: { all, chosen: named },
  change,
  isForBill,
}: PayerFieldProps) {
  const { payer, contactId } = form
  const typed = payer.trim()
  const found =
    typed === '' ? [] : all.filter(({ name, aliases }) => matchesName(typed, name, aliases))
  const chosen = contactId || named?.serverId
  // Money that was paid ahead by somebody who is in no list would belong to nobody.
  const mayAdd = canDo(useMyBoxes(), 'contacts.write')
  const [isAdding, setAdding] = useState(false)
  const { pick } = usePartyPick(true, ({ name, serverId }) =>
    change({ payer: name, contactId: serverId }),
  )
  const take = (party: Customer) => {
    setAdding(false)
    change({ payer: party.name, contactId: '' })
    // Should they not reach the server now, they are among the names above once they have.
    void pick(party)
  }
  const shown = chosen ? all.filter(({ serverId }) => serverId === chosen) : found.slice(0, MOST)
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
        <>
          <Body dim style={styles.under}>
            {tr('Choose the customer, so that it comes off what they owe.')}
          </Body>
          {mayAdd && <Btn small ghost label={tr('New customer')} onPress={() => setAdding(true)} />}
        </>
      )}
      <Sheet visible={isAdding} title={tr('New customer')} onClose={() => setAdding(false)}>
        <SheetScroll>
          <PartyForm initialName={typed} onSaved={take} />
        </SheetScroll>
      </Sheet>
    </>
  )
}

const styles = StyleSheet.create({ under: { marginVertical: 6 } })
