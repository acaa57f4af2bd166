import { useState } from 'react'
import { View } from 'react-native'
import { Btn } from '#/ui/doc/Btn'
import { type RemindItem, RemindQueue } from './RemindQueue'

interface RemindAllProps {
  label: string
  /** Of the queue. */
  title: string
  items: readonly RemindItem[]
}

/** Opens the reminders of a list, one after the other. The list may be read again while somebody is in WhatsApp. */
export function RemindAll({ label, title, items }: RemindAllProps) {
  const [queue, setQueue] = useState<readonly RemindItem[] | null>(null)
  if (queue) return <RemindQueue title={title} items={queue} onClose={() => setQueue(null)} />
  return items.length === 0 ? null : (
    <View style={{ marginVertical: 10 }}>
      <Btn kind="ghost" label={label} onPress={() => setQueue(items)} />
    </View>
  )
}
