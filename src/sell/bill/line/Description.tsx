/*
 * Lets a line carry a printed description: a link until there is one, then a text box that writes
 * each keystroke to the draft.
 */
import { StyleSheet } from 'react-native'
import { tr } from '#/i18n/tr'
import { Input } from '#/ui/doc/Input'
import { LINE_DESCRIPTION_MAX } from '#/documents/rules/docLine'
import { itemKeyOf } from '../draft/billRow'
import type { LineProps } from './LineProps'
import { Link } from '#/ui/Link'

export function Description({ row, description, change }: LineProps) {
  const describe = (text: string) => change({ do: 'describe', key: itemKeyOf(row), text })
  // Only undefined brings the link. The link sets an empty text, which opens the box, and clearing
  // the box does not by itself close it.
  if (description === undefined) {
    return <Link label={tr('+ Add description')} onPress={() => describe('')} />
  }
  return (
    <Input
      style={styles.box}
      placeholder={tr('Description printed under the item')}
      maxLength={LINE_DESCRIPTION_MAX}
      value={description}
      onChangeText={describe}
    />
  )
}

const styles = StyleSheet.create({ box: { marginVertical: 6 } })
