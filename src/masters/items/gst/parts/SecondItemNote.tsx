import { StyleSheet, View } from 'react-native'
import { tr, trf } from '#/i18n/tr'
import { Link } from '#/ui/Link'
import { Words } from '#/ui/Words'
import { useTheme } from '#/ui/theme/theme'
import type { ItemFormState } from '#/masters/items/form/useItemForm'

/** Of goods sold packed and loose: the first item is saved, and the form holds the second. */
export function SecondItemNote({ form }: { form: ItemFormState }) {
  const t = useTheme()
  const { first, draft, skipSecond } = form
  if (!first) return null
  return (
    <View style={[styles.box, { backgroundColor: t.successBg }]}>
      <Words>
        {trf('“{0}” is saved. Now “{1}” — type its own price and save.', first.name, draft.name)}
      </Words>
      <Link label={tr('Skip — done')} onPress={skipSecond} />
    </View>
  )
}

const styles = StyleSheet.create({ box: { borderRadius: 8, padding: 12, gap: 6 } })
