import { Activity, useState } from 'react'
import { tr } from '#/i18n/tr'
import { useBusiness } from '#/settings/business/useBusiness'
import { useConnection } from '#/store/useConnection'
import { profileFor } from '#/trade/rules/profileFor'
import { useSections } from '#/trade/useSections'
import { useTrade } from '#/trade/useTrade'
import { Chips } from '#/ui/compact/Chips'
import { Note } from '#/ui/compact/Note'
import { Screen } from '#/ui/compact/Screen'
import { CalendarTab } from './CalendarTab'
import { CompositionTab } from './CompositionTab'
import { FileTab } from './FileTab'
import { Gstr9Tab } from './Gstr9Tab'
import { ImsTab } from './ImsTab'
import { LateFeeTab } from './LateFeeTab'
import { RcmTab } from './RcmTab'
import { StockCreditTab } from './StockCreditTab'
import { TcsTab } from './TcsTab'

export type ComplianceTab =
  | 'calendar'
  | 'late'
  | 'ims'
  | 'annual'
  | 'rcm'
  | 'stock'
  | 'file'
  | 'tcs'

interface GstComplianceScreenProps {
  initialTab?: ComplianceTab | undefined
  onBack: () => void
}

/** What the law asks of the shop, and by when. */
export function GstComplianceScreen({ initialTab = 'calendar', onBack }: GstComplianceScreenProps) {
  const { online } = useConnection()
  const [tab, setTab] = useState<ComplianceTab>(initialTab)
  const composition = useBusiness()?.registrationType === 'composition'
  const collectsTcs = profileFor(useTrade(), useSections()).settings.includes('tcsPanel')
  const all: [ComplianceTab, string, boolean][] = [
    ['calendar', tr('Due dates'), true],
    ['late', tr('Late fee'), true],
    ['ims', tr('Supplier bills (IMS)'), !composition],
    ['annual', composition ? 'CMP-08 & GSTR-4' : 'GSTR-9', true],
    ['rcm', tr('Reverse charge'), true],
    ['stock', tr('Stock credit'), true],
    ['file', tr('File GSTR-1'), !composition],
    ['tcs', 'TCS', collectsTcs],
  ]
  const offered = all.flatMap(([key, label, isOffered]) => (isOffered ? { key, label } : []))
  return (
    <Screen title={tr('GST compliance')} onBack={onBack} online={online}>
      <Chips label={tr('GST compliance')} items={offered} value={tab} onChange={setTab} />
      {!online && (
        <Note>
          {tr(
            'These figures come from the server, so this needs a connection. Your bills are safe on the phone.',
          )}
        </Note>
      )}
      {/* Hidden, not gone: a typed reason or code outlives a lost connection. */}
      <Activity mode={online ? 'visible' : 'hidden'}>
        <Content tab={tab} composition={composition} collectsTcs={collectsTcs} />
      </Activity>
    </Screen>
  )
}

interface ContentProps {
  tab: ComplianceTab
  composition: boolean
  collectsTcs: boolean
}

function Content({ tab, composition, collectsTcs }: ContentProps) {
  switch (tab) {
    case 'calendar':
      return <CalendarTab />
    case 'late':
      return <LateFeeTab composition={composition} />
    case 'ims':
      return <ImsTab />
    case 'annual':
      return composition ? <CompositionTab /> : <Gstr9Tab />
    case 'rcm':
      return <RcmTab />
    case 'stock':
      return <StockCreditTab />
    case 'file':
      return <FileTab />
    case 'tcs':
      return collectsTcs && <TcsTab />
  }
}
