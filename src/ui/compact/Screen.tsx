import type { ReactNode } from 'react'
import { Frame } from '../Frame'
import { Header } from './Header'
import { OfflineBar } from './OfflineBar'

interface ScreenProps {
  title: string
  sub?: string | undefined
  onBack?: (() => void) | undefined
  right?: ReactNode
  online: boolean
  children: ReactNode
}

/** A whole compact screen: header and offline bar stay, the body scrolls under them. */
export function Screen({ online, children, ...header }: ScreenProps) {
  const top = (
    <>
      <Header {...header} />
      <OfflineBar online={online} />
    </>
  )
  return <Frame top={top}>{children}</Frame>
}
