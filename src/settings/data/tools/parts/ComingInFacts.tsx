/*
 * Shows what comingInText has worked out about a file: examples, a total, an odd remark and what
 * would be left out. The last three are dropped when they are empty strings, while the heading and
 * the closing hint are there every time.
 */
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { tr } from '#/i18n/tr'
import { Body } from '#/ui/page/Body'
import { useTheme } from '#/ui/theme/theme'
import { type ComingIn, comingInText } from '../rules/comingIn'

/** What a file would put into the books, to be compared with it before anything is saved. */
export function ComingInFacts({ coming, children }: { coming: ComingIn; children?: ReactNode }) {
  const t = useTheme()
  // Items and parties both come out in this one shape, so no case for either is needed here; for
  // items, odd is ''.
  const { examples, total, odd, missing } = comingInText(coming)
  return (
    <>
      <Body strong>{tr('Compare this with your list:')}</Body>
      {examples.map(({ name, about }) => (
        <View key={name} style={{ marginTop: 6 }}>
          <Body strong>{name}</Body>
          <Body>{about}</Body>
        </View>
      ))}
      {total !== '' && (
        <Body strong style={{ marginTop: 10 }}>
          {total}
        </Body>
      )}
      {odd !== '' && <Body style={{ marginTop: 10 }}>{odd}</Body>}
      {missing !== '' && (
        <Body strong style={{ marginTop: 10, color: t.danger }}>
          {missing}
        </Body>
      )}
      {children}
      <Body style={{ marginTop: 10 }}>
        {tr('If anything is wrong or missing, set its column above. Nothing is saved yet.')}
      </Body>
    </>
  )
}
