/*
 * Draws one row for each store, with a button to close or reopen it, and a form for a further
 * store. Every change goes through the run function of the parent, which books it, reads the list
 * again and tells whether it worked. The rows follow the stores passed in, so a change shows once
 * the parent has new ones.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import type { Keyed } from '#/net/requestHeaders'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { Row } from '#/ui/page/Row'
import { createPosStore, patchPosStore, type PosStore } from '#/sell/till/client'

/**
 * The same limit that the refusal text for a store code names: 1 to 4 letters or digits.
 */
const LONGEST_CODE = 4

/** Tells whether it was done. Each change has a key of its own. */
export type RunStep = (step: string, send: (keyed: Keyed) => Promise<unknown>) => Promise<boolean>

/**
 * The main store gets no close button, whatever the viewer's rights: the server refuses that
 * change with a code of its own.
 */
interface StoreRowsProps {
  stores: readonly PosStore[]
  mayChange: boolean
  /**
   * Shared by all rows and the form, so one change under way holds back the others.
   */
  busy: boolean
  run: RunStep
}

/** The shop's locations, and room for another. */
export function StoreRows({ stores, mayChange, busy, run }: StoreRowsProps) {
  return (
    <>
      {stores.map(({ id, name, code, isDefault, isActive }, at) => (
        <Row key={id} first={at === 0}>
          <Body strong style={styles.wide}>
            {[name, code, isDefault && tr('Main store'), !isActive && tr('Closed')]
              .filter(Boolean)
              .join(' · ')}
          </Body>
          {mayChange && !isDefault && (
            <Btn
              small
              ghost
              label={isActive ? tr('Close store') : tr('Reopen store')}
              disabled={busy}
              onPress={() =>
                void run(`open ${id}`, (keyed) => patchPosStore(id, { isActive: !isActive }, keyed))
              }
            />
          )}
        </Row>
      ))}
      {mayChange && <NewStore busy={busy} run={run} />}
    </>
  )
}

/**
 * Holds the two texts until the store is made. Name and code are trimmed both for sending and for
 * enabling the button, so blanks alone can't be sent.
 */
function NewStore({ busy, run }: Pick<StoreRowsProps, 'busy' | 'run'>) {
  const [name, setName] = useState('')
  const [code, setCode] = useState('')
  const add = async () => {
    const store = { name: name.trim(), code: code.trim() }
    // After a refusal the fields keep their text, so that a code already taken can be corrected
    // without typing the name again.
    if (!(await run('add', (keyed) => createPosStore(store, keyed)))) return
    setName('')
    setCode('')
  }
  return (
    <View style={styles.form}>
      <Field label={tr('New store name')} value={name} onChangeText={setName} />
      <Field
        label={tr('Short code')}
        value={code}
        onChangeText={(text) => setCode(text.toUpperCase())}
        autoCapitalize="characters"
        maxLength={LONGEST_CODE}
      />
      <View style={styles.button}>
        <Btn
          label={tr('Add store')}
          onPress={() => void add()}
          busy={busy}
          disabled={!name.trim() || !code.trim()}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  wide: { flex: 1 },
  form: { marginBottom: 16 },
  button: { marginTop: 12 },
})
