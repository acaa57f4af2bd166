import { useState } from 'react'
import { tr, trc } from '#/i18n/tr'
import { useConnection } from '#/store/useConnection'
import { Note } from '#/ui/page/Note'
import { Page } from '#/ui/page/Page'
import { Segment } from '#/ui/page/Segment'
import { useImport } from '../useImport'
import { BinTab } from './BinTab'
import { ImportActions } from './ImportActions'
import { ImportTab } from './ImportTab'
import { VerifyTab } from './VerifyTab'

type Tab = 'import' | 'verify' | 'bin'

/** Tools for the books on the server: bring lists in, look for faults, bring back what was deleted. */
export function DataToolsScreen({ onBack }: { onBack: () => void }) {
  const { online } = useConnection()
  const [tab, setTab] = useState<Tab>('import')
  const work = useImport()
  const { preview } = work
  return (
    <Page
      // What came in is told at the top, and the button for it stands at the end of a long list.
      key={work.importCount}
      title={tr('Data tools')}
      onBack={onBack}
      online={online}
      side={
        online && tab === 'import' && preview && <ImportActions work={work} preview={preview} />
      }
    >
      <Segment
        items={[
          ['import', trc('list', 'Import')],
          ['verify', tr('Check my data')],
          ['bin', tr('Recycle bin')],
        ]}
        value={tab}
        onChange={setTab}
      />
      {!online && (
        <Note tone="warning">
          {tr(
            'These tools work on the server copy of your books. Reconnect to use them — to bring in a CSV with no signal, use "Bring in my old shop" instead.',
          )}
        </Note>
      )}
      {online && tab === 'import' && <ImportTab work={work} />}
      {online && tab === 'verify' && <VerifyTab />}
      {online && tab === 'bin' && <BinTab />}
    </Page>
  )
}
