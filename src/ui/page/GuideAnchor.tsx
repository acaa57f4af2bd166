import { type ReactNode, useEffect, useRef } from 'react'
import { type HostInstance, type StyleProp, View, type ViewStyle } from 'react-native'
import { registerAnchor } from './guide'

interface GuideAnchorProps {
  id: string
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Marks its content for the guide. */
export function GuideAnchor({ id, style, children }: GuideAnchorProps) {
  const view = useRef<HostInstance>(null)
  useEffect(() => (view.current ? registerAnchor(id, view.current) : undefined), [id])
  return (
    // Android leaves out views that draw nothing, and those cannot be measured.
    <View ref={view} testID={id} collapsable={false} style={style}>
      {children}
    </View>
  )
}

/** The content itself, marked when it has a name. */
export const Guided = ({ guide, children }: { guide?: string | undefined; children: ReactNode }) =>
  guide ? <GuideAnchor id={guide}>{children}</GuideAnchor> : children
