/*
 * Puts the three parts of payment reminders behind one page with tabs: remind all, the queue and
 * the rules. The connection state is read once here and passed to whichever tab is open. Rules
 * reports through setTyped whether it has unsaved changes, and the page's back button uses the
 * handler from useTabs rather than onBack directly.
 */
import { tr } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Page } from '#/ui/page/Page'
import { Segment } from '#/ui/page/Segment'
import { useTabs } from '#/money/parts/useTabs'
import { Queue } from './Queue'
import { RemindAll } from './RemindAll'
import { Rules } from './Rules'

interface RemindersScreenProps {
  onBack: () => void
  /** Where it is decided whom the shop may remind at all. */
  onAlertSettings: () => void
}

/** Following up the money that customers owe. */
export function RemindersScreen({ onBack, onAlertSettings }: RemindersScreenProps) {
  const { online } = useConnection()
  const { tab, choose, back, setTyped } = useTabs<'all' | 'queue' | 'rules'>('all', onBack)
  // Only the chosen tab is mounted. Leaving one drops the state it keeps itself, such as the
  // customers left out under "Remind all".
  return (
    <Page
      title={tr('Payment reminders')}
      sub={tr('Nudges to customers who owe you')}
      onBack={back}
      online={online}
    >
      <Segment
        items={[
          ['all', tr('Remind all')],
          ['queue', tr('Queue')],
          ['rules', tr('Rules')],
        ]}
        value={tab}
        onChange={choose}
      />
      {tab === 'all' && <RemindAll online={online} />}
      {tab === 'queue' && <Queue online={online} />}
      {tab === 'rules' && (
        <Rules online={online} onAlertSettings={onAlertSettings} onTyped={setTyped} />
      )}
    </Page>
  )
}
