/*
 * Holds the three tabs for messages to customers and mounts only the chosen one. Sending and
 * Wording report through setTyped whether they hold unsaved changes, and the tab hook that
 * receives this also supplies the handlers for switching tabs and going back. The log has nothing
 * to edit, so it reports nothing.
 */
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Page } from '#/ui/page/Page'
import { Segment } from '#/ui/page/Segment'
import { useTabs } from '#/money/parts/useTabs'
import { Log } from './Log'
import { Sending } from './Sending'
import { Wording } from './Wording'

interface MessagesScreenProps {
  onBack: () => void
  /** Left out while that screen is not there. */
  onIntegrations: (() => void) | undefined
  /**
   * Passed down to the wording tab, which leaves out its button when this is undefined.
   */
  onPrintSettings: (() => void) | undefined
}

/** The messages that the server sends to the shop's customers. */
export function MessagesScreen({ onBack, onIntegrations, onPrintSettings }: MessagesScreenProps) {
  const { online } = useConnection()
  // An unmounted tab loses its local state, so both choose and back must come from this hook: it
  // can then ask before typed text is dropped.
  const { tab, choose, back, setTyped } = useTabs<'auto' | 'wording' | 'log'>('auto', onBack)
  return (
    <Page
      title={tr('Messages to customers')}
      sub={tr('What goes out on its own, and what it says')}
      onBack={back}
      online={online}
    >
      <Segment
        items={[
          ['auto', tr('Sending')],
          ['wording', tr('Wording')],
          ['log', tr('Sent log')],
        ]}
        value={tab}
        onChange={choose}
      />
      {tab === 'auto' && <Sending onIntegrations={onIntegrations} onTyped={setTyped} />}
      {tab === 'wording' && <Wording onPrintSettings={onPrintSettings} onTyped={setTyped} />}
      {tab === 'log' && <Log />}
    </Page>
  )
}
