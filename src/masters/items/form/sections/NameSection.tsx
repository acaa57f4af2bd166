/*
 * Asks for what the item is called, in one of two layouts chosen by variantOf. Without it the name
 * is typed, and an edited item that has a parent gets the size and colour boxes below. With it the
 * main item's name is shown as plain text and only size and colour are typed. Both layouts write
 * to the same draft through form.change.
 */
import { StyleSheet, Text, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { useLang } from '#/i18n/useLang'
import { axisWords } from '#/sell/bill/rules/itemWords'
import { Words } from '#/ui/Words'
import { Input } from '#/ui/doc/Input'
import { Section } from '#/ui/doc/Section'
import { GuideAnchor } from '#/ui/page/GuideAnchor'
import { fonts, useTheme } from '#/ui/theme/theme'
import { draftName } from '../rules/itemDraft'
import type { ItemFormState } from '../useItemForm'

/** What the item is called; of a size or colour, what tells it from its main item. */
export function NameSection({ form }: { form: ItemFormState }) {
  const t = useTheme()
  const { draft, variantOf, editing, change } = form
  const { title } = axisWords(form.plan, useLang())
  if (!variantOf) {
    return (
      <>
        <GuideAnchor id="newItem.name">
          <Input
            placeholder={tr('Item name *')}
            autoCapitalize="words"
            value={draft.name}
            onChangeText={(name) => change({ name })}
          />
        </GuideAnchor>
        {editing?.parentProductId && <AxisFields form={form} />}
      </>
    )
  }
  // The two are joined before trimming, so size " " with colour "" counts as blank, while size ""
  // with colour "Red" is enough. It only chooses the hint below; nothing here holds back a save.
  const isTold = `${draft.size}${draft.colour}`.trim() !== ''
  return (
    <>
      <Section>{tr(title).toUpperCase()}</Section>
      <Text style={[styles.main, { color: t.textPrimary }]}>{variantOf.name}</Text>
      <AxisFields form={form} />
      <Words tone="quiet">
        {isTold
          ? trf('Saves as "{0}", and keeps its own stock and price.', draftName(draft, variantOf))
          : tr('Fill in at least one — it is what tells this apart from the main item on a bill.')}
      </Words>
    </>
  )
}

/**
 * The draft's keys stay size and colour whatever the trade calls them; axisWords supplies only the
 * labels. A null second word means one axis: the other box is left out, and a colour already in
 * the draft is not cleared by that.
 */
function AxisFields({ form }: { form: ItemFormState }) {
  const { draft, change } = form
  const { first, second } = axisWords(form.plan, useLang())
  return (
    <View style={styles.row}>
      <Input
        placeholder={tr(first)}
        autoCapitalize="characters"
        maxLength={32}
        value={draft.size}
        onChangeText={(size) => change({ size })}
        style={styles.half}
      />
      {second !== null && (
        <Input
          placeholder={tr(second)}
          autoCapitalize="words"
          maxLength={32}
          value={draft.colour}
          onChangeText={(colour) => change({ colour })}
          style={styles.half}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  main: { fontFamily: fonts.semibold, fontSize: 15 },
  row: { flexDirection: 'row', gap: 8 },
  half: { flex: 1 },
})
