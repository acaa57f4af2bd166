import { View } from 'react-native'
import { trf } from '#/i18n/tr'
import { timeText } from '#/ui/dates'
import { Words } from '#/ui/Words'

interface KeptNoteProps {
  /** When the shown list was read; null for one that is fresh. */
  at: number | null
  online: boolean
}

/** Says that a list is this phone's own copy; online a fresh one is on its way. */
export const KeptNote = ({ at, online }: KeptNoteProps) =>
  at !== null && (
    <View style={{ marginBottom: 10 }}>
      <Words tone="quiet">
        {trf('List saved on this phone — as of {0}', timeText(at)) + (online ? ' · …' : '')}
      </Words>
    </View>
  )
