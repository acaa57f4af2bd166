/*
 * Edits a godown, or makes a new one when none is given. The fields work on a draft of plain
 * strings and flags, and `godownBody` reduces it on saving to what differs from the godown. Both
 * paths end in a full `Godown` for `onSaved`. The first draft is kept beside the current one to
 * tell whether leaving would lose anything.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Words } from '#/ui/Words'
import { useConnection } from '#/store/useConnection'
import { useTradeView } from '#/trade/useTradeView'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Chips } from '#/ui/compact/Chips'
import { Field } from '#/ui/compact/Field'
import { FieldLabel } from '#/ui/compact/FieldLabel'
import { Screen } from '#/ui/compact/Screen'
import { SwitchRow } from '#/ui/compact/SwitchRow'
import { useAskedBack } from '#/ui/page/useAskedBack'
import type { Godown } from '#/masters/stock/client'
import { CannotSave } from '#/settings/team/parts/CannotSave'
import { useBooking } from '#/ui/page/useBooking'
import { createGodown, updateGodown } from '../client'
import { type GodownDraft, godownBody, godownDraft, isGodownCode } from '../rules/godownDraft'

interface GodownFormProps {
  /** Absent for a new one. */
  godown?: Godown | undefined
  onBack: () => void
  /**
   * Called only after the server has answered, with the merged godown for an edit and the created
   * one otherwise.
   */
  onSaved: (godown: Godown) => void
}

/** A place where goods are kept. */
export function GodownForm({ godown, onBack, onSaved }: GodownFormProps) {
  const { online } = useConnection()
  const { profile } = useTradeView()
  // Made once, on the first render, and never set again: it is the mark that `isTyped` measures
  // against.
  const [start] = useState(() => godownDraft(godown))
  const [draft, setDraft] = useState(start)
  const { busy, problem, book } = useBooking<Godown>({
    form: `godown ${godown?.id ?? 'new'}`,
    doing: godown ? tr('change godowns') : tr('add godowns'),
  })
  // Builds on the newest draft, not the rendered one, so two changes in a row do not undo each
  // other.
  const change = (changes: Partial<GodownDraft>) => setDraft((now) => ({ ...now, ...changes }))
  // Comparing text works because overwriting a key by spreading keeps its position, so the key
  // order stays the same. Typing a letter and deleting it again counts as unchanged.
  const isTyped = JSON.stringify(draft) !== JSON.stringify(start)
  const back = useAskedBack(isTyped, onBack)
  // An empty code passes, as does WH-1; a space in the middle does not, and blocks saving.
  const isCode = isGodownCode(draft.code)
  const save = async () => {
    // An emptied code goes out as an empty string, while a name with only a trailing space added
    // is trimmed and left out. For a new godown the comparison is with the blank draft, so an
    // untouched kind is not sent.
    const body = godownBody(draft, godown)
    // An edit lays the possibly partial answer over the old godown. A new one names `name`
    // outright, because the body's fields are all optional and creating requires it; the disabled
    // button has already ruled out a blank one.
    const saved = await book(
      async (keyed) =>
        godown
          ? { ...godown, ...(await updateGodown(godown.id, body, keyed)) }
          : createGodown({ ...body, name: draft.name.trim() }, keyed),
      { replaces: godown !== undefined },
    )
    if (saved) onSaved(saved)
  }
  // The kind can be chosen only if the trade's profile reports stock by place. Otherwise the draft
  // keeps the kind it started with: the godown's own, or GODOWN for a new one.
  return (
    <Screen title={godown ? tr('Edit godown') : tr('New godown')} onBack={back} online={online}>
      <CannotSave form="POST /godowns" />
      <Card>
        <Field
          label={tr('Name')}
          placeholder={tr('Back room')}
          autoCapitalize="words"
          maxLength={140}
          value={draft.name}
          onChangeText={(name) => change({ name })}
        />
        {profile.reports.includes('stockByPlace') && (
          <>
            <FieldLabel>{tr('This place is a')}</FieldLabel>
            <Chips
              label={tr('This place is a')}
              items={[
                { key: 'GODOWN', label: tr('Godown') },
                { key: 'SHOWROOM', label: tr('Showroom') },
              ]}
              value={draft.kind}
              onChange={(kind) => change({ kind })}
            />
          </>
        )}
        <Field
          label={tr('Short code (optional)')}
          placeholder={tr('WH-1')}
          autoCapitalize="characters"
          maxLength={20}
          value={draft.code}
          onChangeText={(code) => change({ code })}
        />
        {!isCode && (
          <Words tone="danger">{tr('Letters, numbers and hyphens only, up to 20.')}</Words>
        )}
        <Field
          label={tr('Address (optional)')}
          multiline
          autoCapitalize="sentences"
          maxLength={500}
          value={draft.address}
          onChangeText={(address) => change({ address })}
        />
      </Card>
      <Card flush style={styles.main}>
        <SwitchRow
          first
          label={tr('Main godown — where stock lands when nobody says otherwise')}
          value={draft.isDefault}
          onChange={(isDefault) => change({ isDefault })}
        />
      </Card>
      <View style={styles.foot}>
        {problem !== '' && (
          <Words tone="danger" alert>
            {problem}
          </Words>
        )}
        <Btn
          label={godown ? tr('Save') : tr('Add godown')}
          disabled={!online || !draft.name.trim() || !isCode}
          busy={busy}
          onPress={() => void save()}
        />
        {!online && <Words>{tr('Saving needs a connection.')}</Words>}
      </View>
    </Screen>
  )
}

const styles = StyleSheet.create({
  main: { marginTop: 10 },
  foot: { gap: 8, marginTop: 14 },
})
