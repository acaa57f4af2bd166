import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { nameText } from '#/billing/searchText'
import { tr, trc } from '#/i18n/tr'
import { PartyForm } from '#/masters/parties/parts/PartyForm'
import { hasPhone } from '#/masters/parties/rules/hasPhone'
import { foundInTowns, townOf } from '#/masters/parties/rules/inTown'
import { matchesName } from '#/store/catalogue'
import type { Customer } from '#/store/records/Customer'
import { canDo } from '#/settings/team/rules/canDo'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { dotted } from '#/ui/dotted'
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

const isAlike = (one: Customer, other: Customer): boolean =>
  nameText(one.name) === nameText(other.name)

/** The first few, and whoever is called as one of them. */
const firstOf = (found: readonly Customer[]): Customer[] => {
  const first = found.slice(0, MOST)
  return [...first, ...found.slice(MOST).filter((one) => first.some((of) => isAlike(one, of)))]
}

/** All who are called as one of these: of thousands, each key looks through the whole list only once. */
function calledAs(these: readonly Customer[], all: readonly Customer[]): readonly Customer[] {
  const names = new Set(these.map(({ name }) => nameText(name)))
  return names.size > 0 ? all.filter(({ name }) => names.has(nameText(name))) : []
}

/** In a village four are called Ramesh Patel: by the name alone, nobody could tell who has paid. */
function nameAmong(called: readonly Customer[], one: Customer): string {
  const namesakes = called.filter((other) => other.id !== one.id && isAlike(one, other))
  if (namesakes.length === 0) return one.name
  const town = townOf(one)
  const isTold = town !== null && namesakes.every((other) => townOf(other) !== town)
  return dotted([one.name, town, !isTold && one.phone])
}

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
  payers: { all, chosen: only, addNew, isAdding: isSending },
  change,
  isForBill,
}: PayerFieldProps) {
  const { payer, contactId } = form
  const typed = payer.trim()
  const named =
    typed === ''
      ? []
      : all.filter(
          ({ name, aliases, phone }) => matchesName(typed, name, aliases) || hasPhone(phone, typed),
        )
  const found = typed === '' || named.length > 0 ? named : foundInTowns(all, typed)
  const chosen = contactId || only?.serverId
  // Money that was paid ahead by somebody who is in no list would belong to nobody.
  const mayAdd = canDo(useMyBoxes(), 'contacts.write')
  const [isAdding, setAdding] = useState(false)
  const take = (party: Customer) => {
    setAdding(false)
    addNew(party)
  }
  const shown = chosen ? all.filter(({ serverId }) => serverId === chosen) : firstOf(found)
  const called = calledAs(shown, all)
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
          {shown.map((one) => (
            <Chip
              key={one.id}
              label={nameAmong(called, one)}
              active={one.serverId === chosen}
              onPress={() => change({ payer: one.name, contactId: one.serverId ?? '' })}
            />
          ))}
        </Chips>
      )}
      {isSending && <Body dim>{tr('Sending to the server…')}</Body>}
      {typed !== '' && !chosen && !isForBill && !isSending && (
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
