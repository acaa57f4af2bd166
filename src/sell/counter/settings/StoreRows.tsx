import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { Btn } from '#/ui/page/Btn'
import { Field } from '#/ui/page/Field'
import { Row } from '#/ui/page/Row'
import { createPosStore, patchPosStore, type PosStore } from '#/sell/till/client'

const LONGEST_CODE = 4

interface StoreRowsProps {
  stores: readonly PosStore[]
  mayChange: boolean
  busy: boolean
  run: (change: () => Promise<unknown>) => void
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
              onPress={() => run(() => patchPosStore(id, { isActive: !isActive }))}
            />
          )}
        </Row>
      ))}
      {mayChange && <NewStore busy={busy} run={run} />}
    </>
  )
}

function NewStore({ busy, run }: Pick<StoreRowsProps, 'busy' | 'run'>) {
  const [name, setName] = useState('')
  const [code, setCode] = useState('')
  const add = () =>
    run(async () => {
      await createPosStore({ name: name.trim(), code: code.trim() })
      setName('')
      setCode('')
    })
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
          onPress={add}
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
