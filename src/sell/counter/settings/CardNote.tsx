import type { ComponentProps } from 'react'
import { View } from 'react-native'
import { Note } from '#/ui/page/Note'

/** A remark inside a card, apart from the words above it. */
export const CardNote = (props: ComponentProps<typeof Note>) => (
  <View style={{ marginTop: 10 }}>
    <Note {...props} />
  </View>
)
