/*
 * Lets the shop list, add and open its own boxes, for items or for parties, one kind at a time.
 * The chosen entity decides which definitions useFieldDefs reads, and edited decides whether the
 * FieldEditor or the add button stands above the list. A press on a row or on the button fills
 * edited, and the editor hands control back through close. Nothing is written here: the list
 * changes when the query behind defs does.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { tr } from '#/i18n/tr'
import type { CustomFieldDef } from '#/store/records/CustomFieldDef'
import { useArriving } from '#/store/useArriving'
import { useConnection } from '#/store/useConnection'
import { Btn } from '#/ui/compact/Btn'
import { Card } from '#/ui/compact/Card'
import { Chips } from '#/ui/compact/Chips'
import { Note } from '#/ui/compact/Note'
import { k } from '#/ui/compact/k'
import { Screen } from '#/ui/compact/Screen'
import { ScreenState } from '#/ui/compact/ScreenState'
import { fonts, textSize, useTheme } from '#/ui/theme/theme'
import type { FieldEntity } from '../client'
import { fieldKind } from '../rules/fieldTypes'
import { useFieldDefs } from '../useFieldDefs'
import { FieldEditor } from './FieldEditor'
import { WhatFieldsAre } from './WhatFieldsAre'

/**
 * Counted per entity, so 10 boxes for items still leave 10 for parties. The texts below and in
 * WhatFieldsAre spell out the 10 themselves and have to change with it.
 */
const MOST = 10

export function CustomFieldsScreen({ onBack }: { onBack: () => void }) {
  const { online } = useConnection()
  const [entity, setEntity] = useState<FieldEntity>('ITEM')
  // Null shows the add button, 'new' an empty editor, a definition the editor filled from it.
  // FieldEditor seeds its inputs only on mounting, so its key follows the box: going straight from
  // one row to another starts afresh.
  const [edited, setEdited] = useState<CustomFieldDef | 'new' | null>(null)
  // While definitions are still arriving, an empty list counts as loading, so nobody is told too
  // early that there are no boxes. Rows that are already there show at once.
  const isArriving = useArriving('customFields')
  const defs = useFieldDefs(entity)
  // Undefined defs count as 0 here, so the add button checks !defs as well and stays disabled
  // until the count is known.
  const isFull = (defs?.length ?? 0) >= MOST
  const close = () => setEdited(null)
  return (
    <Screen
      title={tr('Extra details')}
      sub={tr('Your own boxes on the item and party forms')}
      onBack={onBack}
      online={online}
    >
      <Chips
        items={[
          { key: 'ITEM', label: tr('Items') },
          { key: 'PARTY', label: tr('Parties') },
        ]}
        value={entity}
        onChange={(next) => {
          // The editor closes with the switch; otherwise an item's box would stay open in an
          // editor that already speaks of parties.
          setEntity(next)
          close()
        }}
      />
      {!online && (
        <Note>
          {tr(
            'Adding or changing these boxes needs a connection. Filling them in on a form works offline.',
          )}
        </Note>
      )}
      <WhatFieldsAre />
      {edited ? (
        <FieldEditor
          key={edited === 'new' ? 'new' : edited.id}
          entity={entity}
          field={edited === 'new' ? null : edited}
          online={online}
          onClose={close}
        />
      ) : (
        <Btn
          label={isFull ? tr('10 is the most') : tr('+ Add a box')}
          disabled={!online || !defs || isFull}
          onPress={() => setEdited('new')}
          style={{ marginBottom: 14 }}
        />
      )}
      <ScreenState
        loading={!defs || (isArriving && defs.length === 0)}
        isEmpty={defs?.length === 0}
        empty={{
          title: tr('No extra boxes yet'),
          body:
            entity === 'ITEM'
              ? tr('Add up to 10 — like Brand or Shelf — and every item form gets them.')
              : tr('Add up to 10 — like Birthday or Area — and every party form gets them.'),
        }}
      >
        <Card flush>
          {defs?.map((def, at) => (
            <FieldRow key={def.id} def={def} isFirst={at === 0} onPress={() => setEdited(def)} />
          ))}
        </Card>
      </ScreenState>
    </Screen>
  )
}

interface FieldRowProps {
  def: CustomFieldDef
  isFirst: boolean
  onPress: () => void
}

function FieldRow({ def, isFirst, onPress }: FieldRowProps) {
  const t = useTheme()
  const type = tr(fieldKind(def.fieldType).name)
  return (
    <Pressable
      role="button"
      onPress={onPress}
      style={[
        k.row,
        !isFirst && { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: t.divider },
      ]}
    >
      <Text style={[styles.label, { color: t.textPrimary }]}>{def.label}</Text>
      <Text style={[styles.type, { color: t.textSecondary }]}>
        {def.printOnBill ? `${type}${tr(' · on bill')}` : type}
      </Text>
      <Text style={[styles.type, { color: t.textTertiary }]}>›</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  label: { flex: 1, fontFamily: fonts.semibold, fontSize: textSize.body },
  type: { fontFamily: fonts.medium, fontSize: textSize.label },
})
