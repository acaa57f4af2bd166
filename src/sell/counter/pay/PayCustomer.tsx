/*
 * Shows whom a sale is for and lets the cashier change it by searching, by choosing Walk-in or by
 * adding somebody new. All three end in pick, which tells the caller an id, or null for a walk-in.
 * Only the search text and the open form are kept here; the customer shown comes back through the
 * props. Once the bill is made out to somebody, the search row is gone.
 */
import { useContext, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { partyName } from '#/masters/parties/rules/partyName'
import { PartyForm } from '#/masters/parties/parts/PartyForm'
import { canDo } from '#/settings/team/rules/canDo'
import type { Customer } from '#/store/records/Customer'
import { useArriving } from '#/store/useArriving'
import { useReadAgain } from '#/store/useReadAgain'
import { useMyBoxes } from '#/trade/useMyBoxes'
import { Btn } from '#/ui/compact/Btn'
import { Here } from '#/ui/page/leaving'
import { TextField } from '#/ui/signin/TextField'
import { fonts, ripple, useTheme } from '#/ui/theme/theme'
import { customerLine } from '#/sell/till/rules/customerMatches'
import { Pick } from './Pick'
import { useCustomerMatches } from '#/sell/till/parts/useCustomer'
import { Words } from '#/sell/till/parts/Words'

interface PayCustomerProps {
  customer: Customer | null
  /** The bill is made out to them already. */
  fixed: boolean
  /** Somebody has said for whom it is, be it for nobody. */
  chosen: boolean
  /**
   * Null is an answer as well: it says walk-in, which differs from nobody having been asked yet.
   */
  onPick: (customerId: string | null) => void
}

const MOST = 5

/** Whom the sale is for. */
export function PayCustomer({ customer, fixed, chosen, onPick }: PayCustomerProps) {
  const t = useTheme()
  const [search, setSearch] = useState('')
  const [adding, setAdding] = useState(false)
  // Back to list hands the closing of the form to leave, so the list returns when leave runs that
  // callback.
  const sheet = useContext(Here)
  // Without the right the customer would stay on this phone, and their bill with them.
  const mayAdd = canDo(useMyBoxes(), 'contacts.write')
  const matches = useCustomerMatches(search, MOST)
  // The list may be absent while there is no answer to the search. Only an answer that is empty,
  // to a search that is not blank, counts as unknown; otherwise the words about no match would
  // flash up during typing.
  const isUnknown = search.trim() !== '' && matches?.length === 0
  // While contacts are still arriving, an empty list proves nothing. The words then say so, and
  // reading again is not asked for.
  const isArriving = useArriving('contacts')
  useReadAgain(isUnknown && !isArriving)
  // Clearing the search and closing the form here brings every way of choosing back to the same
  // plain view, also after a new customer is saved.
  const pick = (customerId: string | null) => {
    onPick(customerId)
    setSearch('')
    setAdding(false)
  }
  // The hooks stay above this return, as React needs the same ones in the same order on each
  // render. The search text outlives the form: it fills in the new name, and Back to list finds
  // the same search again.
  if (adding) {
    return (
      <View style={styles.block}>
        <PartyForm showExtras={false} initialName={search.trim()} onSaved={({ id }) => pick(id)} />
        <Btn
          kind="ghost"
          label={tr('Back to list')}
          onPress={() => sheet.leave(() => setAdding(false))}
        />
      </View>
    )
  }
  return (
    <View style={styles.block}>
      <Text style={[styles.who, { color: t.textPrimary }]}>
        {customer ? trf('Customer: {0}', partyName(customer)) : tr('Customer: Walk-in')}
      </Text>
      {/* The bill, which says so too, is hidden behind this sheet. */}
      {customer?.priceListId ? (
        <Words tone="danger">
          {tr('Has prices of their own. The counter sells at the usual ones.')}
        </Words>
      ) : null}
      {!fixed && (
        <View style={styles.row}>
          <View style={styles.field}>
            <TextField
              t={t}
              placeholder={tr('Name or phone')}
              aria-label={tr('Find a customer by name or phone')}
              value={search}
              onChangeText={setSearch}
              autoCorrect={false}
            />
          </View>
          <View style={styles.walkIn}>
            <Pick label={tr('Walk-in')} suggested={!chosen} onPress={() => pick(null)} />
          </View>
        </View>
      )}
      {matches?.map((party) => (
        <Pressable
          key={party.id}
          role="button"
          onPress={() => pick(party.id)}
          android_ripple={ripple(t.textPrimary)}
          style={[styles.match, { borderBottomColor: t.divider }]}
        >
          <Text style={[styles.name, { color: t.textPrimary }]}>{customerLine(party)}</Text>
        </Pressable>
      ))}
      {isUnknown && (
        <>
          <Words>
            {isArriving
              ? tr('Getting your customers…')
              : tr('No customer matches. Check the spelling, or add a new one.')}
          </Words>
          {mayAdd && (
            <Btn kind="ghost" label={`+ ${tr('Add new')}`} onPress={() => setAdding(true)} />
          )}
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  block: { gap: 8 },
  who: { fontFamily: fonts.semibold, fontSize: 15 },
  row: { flexDirection: 'row', gap: 8 },
  // The kit's field keeps room below itself.
  field: { flex: 1, marginBottom: -13 },
  walkIn: { minWidth: 96 },
  match: { minHeight: 48, justifyContent: 'center', borderBottomWidth: StyleSheet.hairlineWidth },
  name: { fontFamily: fonts.medium, fontSize: 15 },
})
