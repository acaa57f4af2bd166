/*
 * Takes in several rolls of one cloth with a single save. The cloth, the supplier and the kind are
 * asked once, while each row holds the number, length, shade and dye lot of its own roll. The
 * parts all work on the one form from `useDeskForm`, which starts with one empty row.
 */
import { View } from 'react-native'
import { Boxes } from '#/desks/kit/Boxes'
import { FormFoot } from '#/desks/kit/FormFoot'
import { FormSheet } from '#/desks/kit/FormSheet'
import { Rows } from '#/desks/kit/Rows'
import { useDeskForm } from '#/desks/kit/useDeskForm'
import { tr } from '#/i18n/tr'
import { receiveRolls } from '../client'
import { RECEIPT } from './boxes'
import { FabricPick } from './FabricPick'

/** Rolls of one cloth, as they came together. */
export const ReceiveSheet = ({ onClose }: { onClose: () => void }) => (
  <FormSheet title={tr('Receive rolls')} onClose={onClose}>
    <ReceiveForm />
  </FormSheet>
)

function ReceiveForm() {
  const form = useDeskForm({
    sends: 'POST /garments/wholesale/rolls',
    record: 'new',
    fields: RECEIPT,
    start: { rolls: [{}] },
    doing: tr('receive rolls'),
    check: ({ rolls }) => (rolls.length === 0 ? tr('Enter at least one roll') : null),
    // The kind is asked once but sent on each roll: TAKA with two rows becomes two rolls that both
    // carry `unitKind: 'TAKA'`, and the body around them has none.
    send: ({ unitKind, rolls, ...whose }, keyed) =>
      receiveRolls({ ...whose, rolls: rolls.map((roll) => ({ ...roll, unitKind })) }, keyed),
    tell: () => tr('Cloth rolls'),
  })
  const rolls = form.of('rolls')
  // Undefined when there are no rows, and the shade and lot of `blank` then fall back to empty
  // text. After a row with shade "Navy" and lot "7", the next one begins with both.
  const last = rolls.value.at(-1)
  return (
    <>
      <FabricPick {...form.of('productId')} />
      <Boxes of={form} names={['supplierName', 'unitKind']} />
      <Rows
        {...rolls}
        addLabel={tr('+ Add another roll')}
        blank={{
          ...rolls.field.blank,
          shade: last?.['shade'] ?? '',
          dyeLot: last?.['dyeLot'] ?? '',
        }}
      >
        {(row) => (
          <>
            <Pair>
              <Boxes of={row} names={['rollNo']} />
              <Boxes of={row} names={['length']} />
            </Pair>
            <Pair>
              <Boxes of={row} names={['shade']} />
              <Boxes of={row} names={['dyeLot']} />
            </Pair>
          </>
        )}
      </Rows>
      <FormFoot form={form} label={tr('Save rolls')} />
    </>
  )
}

/**
 * Takes exactly two children, as its tuple type demands, and gives them equal widths.
 */
const Pair = ({ children: [left, right] }: { children: [React.ReactNode, React.ReactNode] }) => (
  <View style={{ flexDirection: 'row', gap: 8 }}>
    <View style={{ flex: 1, minWidth: 0 }}>{left}</View>
    <View style={{ flex: 1, minWidth: 0 }}>{right}</View>
  </View>
)
