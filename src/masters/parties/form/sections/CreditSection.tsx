/*
 * Takes the credit limit, the days to pay within, and the opening balance with its day. They go
 * into the draft as text; `faultsOf` checks them anew on each render, and amounts become paise for
 * the record only when `inputOf` runs at saving. The party's type decides the wording and whether
 * a limit is asked for.
 */
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import type { PartyFormState } from '../usePartyForm'
import { Fault } from './Fault'

/** How much the party may owe, and what was owed before the shop billed here. */
export function CreditSection({ form }: { form: PartyFormState }) {
  const { draft, change, faults, rules, mayBeAhead } = form
  // BOTH counts as a customer here, so a plain amount means that they owe the shop, the same
  // reading that `withType` goes by.
  const isSupplier = draft.type === 'VENDOR'
  // This words the placeholder only. `partyRuleProblem` holds up the save, and it lets a walk-in
  // party go without a limit.
  const isLimitAsked = rules.creditLimitRequired && !isSupplier
  // The limit's fault hides that of the days until the limit is right. The day can be edited once
  // an amount is typed, as without one `inputOf` stores no day. For a customer the minus hint is
  // shown only to those who may enter money paid ahead; `faultsOf` refuses a newly typed -500 from
  // others.
  return (
    <>
      <Section>{tr('CREDIT')}</Section>
      <View style={styles.row}>
        <Input
          placeholder={isLimitAsked ? tr('Credit limit (₹) — required') : tr('Credit limit (₹)')}
          name={tr('Credit limit (₹)')}
          keyboardType="decimal-pad"
          value={draft.creditLimit}
          onChangeText={(creditLimit) => change({ creditLimit })}
          style={styles.half}
        />
        <Input
          placeholder={tr('Pay within (days)')}
          keyboardType="number-pad"
          maxLength={4}
          value={draft.days}
          onChangeText={(text) => change({ days: text.replace(/\D/g, '') })}
          style={styles.half}
        />
      </View>
      <Fault>{faults.creditLimit ?? faults.days}</Fault>
      <Section>{tr('OPENING BALANCE')}</Section>
      <View style={styles.row}>
        <Input
          placeholder={isSupplier ? tr('You already owe them (₹)') : tr('They already owe you (₹)')}
          keyboardType="numbers-and-punctuation"
          value={draft.opening}
          onChangeText={(opening) => change({ opening })}
          style={styles.half}
        />
        <Input
          isDay
          placeholder={tr('As of YYYY-MM-DD')}
          keyboardType="numbers-and-punctuation"
          maxLength={10}
          editable={draft.opening.trim() !== ''}
          value={draft.openingDate}
          onChangeText={(openingDate) => change({ openingDate })}
          style={styles.half}
        />
      </View>
      {faults.opening ? (
        <Fault>{faults.opening}</Fault>
      ) : (
        <>
          <Words tone="quiet">
            {tr(
              'Leave blank if nothing is outstanding. It goes into their ledger, so check it against your book.',
            )}
          </Words>
          {(isSupplier || mayBeAhead) && (
            <Words tone="quiet">
              {isSupplier
                ? tr('Have you paid them ahead? Type it with a minus, like -500.')
                : tr('Have they paid ahead? Type it with a minus, like -500.')}
            </Words>
          )}
        </>
      )}
    </>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 8 }, half: { flex: 1 } })
