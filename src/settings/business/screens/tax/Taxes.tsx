/*
 * Holds the tax screen together: it loads rates and groups, keeps which form stands open, and
 * hands data and callbacks down to the lists and forms. The children report a change and do not
 * touch the loaded data; the reload here then brings it to all of them at once. An account that
 * may not read the rates gets a note in place of the whole screen.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Btn } from '#/ui/compact/Btn'
import { Note } from '#/ui/compact/Note'
import { isForbidden } from '#/ui/page/failures'
import { useLoad } from '#/ui/page/useLoad'
import { fonts } from '#/ui/theme/theme'
import { listTaxGroups, listTaxRates } from '#/settings/business/client'
import { ownRates } from '#/settings/business/ownRates'
import { GroupForm } from './GroupForm'
import { GroupList } from './GroupList'
import { RateForm } from './RateForm'
import { RateList } from './RateList'

/** The rates that the shop's forms offer, and groups of them that are charged together. */
export function Taxes() {
  const rates = useLoad(listTaxRates)
  const groups = useLoad(listTaxGroups)
  // One value serves both forms, so they can never be open together; undefined means that both are
  // closed.
  const [form, setForm] = useState<'rate' | 'group'>()
  // This early return has to stay below the hooks above, because React needs them called in the
  // same order on every render. Other errors pass through and reach RateList, which offers a
  // retry.
  if (isForbidden(rates.error)) {
    return (
      <Note>{tr("Your account may not see the shop's tax rates. Ask the owner for access.")}</Note>
    )
  }
  // Rates and groups are fetched together because they depend on each other: a rate's row tells
  // how many groups use it, so a new group changes the rates too. ownRates is refreshed along with
  // them although this screen does not draw from it.
  const reload = () => Promise.all([rates.reload(), groups.reload(), ownRates.refresh()])
  // Closing comes first and does not wait for the reload, so the form is gone at once, along with
  // the text typed into it.
  const added = () => {
    setForm(undefined)
    void reload()
  }
  // Tapping the button of the open form closes it, and tapping the other one swaps the forms. With
  // 'rate' open, "+ New group" sets 'group', while "+ Add rate" sets undefined.
  const opener = (which: 'rate' | 'group', label: string) => (
    <Btn
      label={label}
      kind={form === which ? 'primary' : 'ghost'}
      onPress={() => setForm(form === which ? undefined : which)}
      style={styles.button}
    />
  )
  // The group form is offered active rates only, and an empty list while the rates are still
  // loading. The empty state of RateList opens the rate form through the same state as the button
  // above.
  return (
    <>
      {rates.data && (
        <Note>
          <Text style={styles.strong}>{tr('These are defaults, not the law.')}</Text>{' '}
          {tr(rates.data.authority)}
        </Note>
      )}
      <View style={styles.buttons}>
        {opener('rate', tr('+ Add rate'))}
        {opener('group', tr('+ New group'))}
      </View>
      {form === 'rate' && <RateForm onAdded={added} />}
      {form === 'group' && (
        <GroupForm
          rates={(rates.data?.taxRates ?? []).filter((rate) => rate.isActive)}
          onAdded={added}
        />
      )}
      <RateList rates={rates} onChanged={reload} onAdd={() => setForm('rate')} />
      <GroupList groups={groups} />
    </>
  )
}

const styles = StyleSheet.create({
  strong: { fontFamily: fonts.semibold },
  buttons: { flexDirection: 'row', gap: 10, marginBottom: 14 },
  button: { flex: 1 },
})
