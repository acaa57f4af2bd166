import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Tag } from '#/ui/doc/Tag'

/** The goods should be back by now. */
export const OverdueTag = () => (
  <View style={{ alignItems: 'flex-start', marginTop: 4 }}>
    <Tag label={tr('Overdue')} tone="bad" />
  </View>
)
