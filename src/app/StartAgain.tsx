import { Component, type ReactNode } from 'react'
import { tr } from '../i18n/tr'
import { uncaughtHandler } from '../platform/uncaughtErrors'
import { Btn } from '../ui/compact/Btn'
import { FullScreenText } from './FullScreenText'

interface StartAgainProps {
  children: ReactNode
}

/**
 * One odd answer in one screen would leave the whole application blank until it is ended by hand.
 * What the till has in its cart lies outside the screens, and is there when they come back.
 */
export class StartAgain extends Component<StartAgainProps, { hasFailed: boolean }> {
  override state = { hasFailed: false }

  static getDerivedStateFromError = () => ({ hasFailed: true })

  override componentDidCatch(error: unknown): void {
    uncaughtHandler()?.(error, false)
  }

  override render(): ReactNode {
    if (!this.state.hasFailed) return this.props.children
    return (
      <FullScreenText text={tr('Something went wrong on our side. Your data is safe.')}>
        <Btn label={tr('Start again')} onPress={() => this.setState({ hasFailed: false })} />
      </FullScreenText>
    )
  }
}
