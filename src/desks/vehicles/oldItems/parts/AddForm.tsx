import { StyleSheet, View } from 'react-native'
import { formatPaise } from '#/billing/units'
import { ScanButton } from '#/devices/scan/ScanButton'
import { tr } from '#/i18n/tr'
import { scanValue } from '#/trade/rules/fieldScan'
import { Chips } from '#/ui/doc/Chips'
import { useBooking } from '#/ui/page/useBooking'
import { filled } from '#/ui/form/filled'
import { FormFoot } from '#/desks/vehicles/parts/register/FormFoot'
import type { FormEvents } from '#/desks/vehicles/parts/register/Register'
import { TextBox } from '#/desks/vehicles/parts/register/TextBox'
import { useTexts } from '#/desks/vehicles/parts/register/useTexts'
import { createOldItem, type NewOldItem, type OldItem } from '../client'
import type { OldItemKind } from '../rules/kinds'

const LONGEST_NUMBER = 40

const START = {
  purity: '22K',
  weight: '',
  deduction: '',
  testPurity: '',
  description: '',
  identifier: '',
  value: '',
  party: '',
}

function bodyOf(kind: OldItemKind, values: typeof START): NewOldItem {
  const common = {
    kind,
    valueRs: values.value.trim(),
    ...filled({ partyName: values.party }),
  }
  if (kind === 'ITEM') {
    const { description, identifier } = values
    return { ...common, description: description.trim(), ...filled({ identifier }) }
  }
  return {
    ...common,
    purity: values.purity.trim(),
    weightG: values.weight.trim(),
    ...filled({ deductionPct: values.deduction, testPurityPct: values.testPurity }),
  }
}

interface Typed extends Record<keyof typeof START, string> {
  kind: OldItemKind
}

/** Buys something old from whoever brings it, for cash. */
export function AddForm({ metalOnly, onTyped, onDone }: { metalOnly: boolean } & FormEvents) {
  const { values, put } = useTexts<Typed>({ ...START, kind: metalOnly ? 'GOLD' : 'ITEM' }, onTyped)
  const { busy, problem, book } = useBooking<OldItem>({
    doing: tr('buy old items'),
    tell: ({ voucherNumber, valuePaise }) => `${voucherNumber}, ${formatPaise(valuePaise)}`,
  })
  const { kind } = values
  const save = async () => {
    const bought = await book((keyed) => createOldItem(bodyOf(kind, values), keyed))
    if (bought) onDone()
  }
  return (
    <>
      <Chips
        options={[
          ['GOLD', tr('Gold')],
          ['SILVER', tr('Silver')],
          ['PLATINUM', tr('Platinum')],
          ...(metalOnly ? [] : [['ITEM', tr('Other item')] as const]),
        ]}
        value={kind}
        onChange={(next) => put({ kind: next })}
      />
      {kind === 'ITEM' ? (
        <>
          <TextBox
            label={tr('What is it')}
            max={120}
            value={values.description}
            onChange={(description) => put({ description })}
          />
          <View style={styles.row}>
            <View style={styles.grow}>
              <TextBox
                label={tr('IMEI / chassis / serial')}
                max={LONGEST_NUMBER}
                value={values.identifier}
                onChange={(identifier) => put({ identifier })}
              />
            </View>
            <ScanButton
              compact
              onCode={(code) => {
                const identifier = scanValue(code, { max: LONGEST_NUMBER })
                if (!identifier) return null
                put({ identifier })
                return identifier
              }}
            />
          </View>
        </>
      ) : (
        <>
          <TextBox
            kind="capitals"
            label={tr('Purity')}
            max={10}
            value={values.purity}
            onChange={(purity) => put({ purity })}
          />
          <TextBox
            kind="money"
            label={tr('Weight in (g)')}
            value={values.weight}
            onChange={(weight) => put({ weight })}
          />
          <TextBox
            kind="money"
            label={tr('Melting allowance (%)')}
            value={values.deduction}
            onChange={(deduction) => put({ deduction })}
          />
          <TextBox
            kind="money"
            label={tr('Purity test (%)')}
            value={values.testPurity}
            onChange={(testPurity) => put({ testPurity })}
          />
        </>
      )}
      <TextBox
        kind="money"
        label={tr('Paid for')}
        value={values.value}
        onChange={(value) => put({ value })}
      />
      <TextBox
        label={tr('Party')}
        max={191}
        value={values.party}
        onChange={(party) => put({ party })}
      />
      <FormFoot busy={busy} problem={problem} onSave={() => void save()} />
    </>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  grow: { flex: 1, minWidth: 0 },
})
