import type { ReactNode } from 'react'
import { Frame, type FrameBody } from '../Frame'
import { Header } from './Header'
import { OfflineBar } from './OfflineBar'

interface ScreenProps extends FrameBody {
  title: string
  sub?: string | undefined
  onBack?: (() => void) | undefined
  right?: ReactNode
  online: boolean
}

/** A whole compact screen: header and offline bar stay, the body scrolls under them. */
export function Screen({ online, side, children, ...header }: ScreenProps) {
  const top = (
    <>
      <Header {...header} />
      <OfflineBar online={online} />
    </>
  )
  return (
    <Frame top={top} side={side}>
      {children}
    </Frame>
  )
}
