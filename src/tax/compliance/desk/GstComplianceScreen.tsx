/*
 * Works out from the shop's registration and trade which GST tabs to offer, and shows the chosen
 * one. The business record gives the present scheme and the earlier ones, and the trade profile
 * tells whether TCS applies; together they decide the chips. The chosen tab and the two flags that
 * some tabs need then go to Content, which mounts that tab alone. Without a connection a note
 * appears and the content is hidden but keeps its state.
 */
import { Activity, useState } from 'react'
import { tr } from '#/i18n/tr'
import { useBusiness } from '#/settings/business/useBusiness'
import { useConnection } from '#/store/useConnection'
import { profileFor } from '#/trade/rules/profileFor'
import { registrationHidden } from '#/trade/rules/templateFor'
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

/**
 * A new tab needs a name here, a row in the list of chips and a case in Content.
 */
export type ComplianceTab =
  | 'calendar'
  | 'late'
  | 'ims'
  | 'annual'
  | 'composition'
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
  // The prop sets the first tab alone; after that the chips decide, and a later change of the prop
  // has no effect.
  const [tab, setTab] = useState<ComplianceTab>(initialTab)
  // While there is no business record, the type is undefined and the list of earlier schemes is
  // empty.
  const { registrationType, registeredBefore: before = [] } = useBusiness() ?? {}
  const composition = registrationType === 'composition'
  // After a change the returns of both schemes are still to be filed.
  const files = !registrationHidden(registrationType, before).includes('gst')
  const collectsTcs = profileFor(useTrade(), useSections()).settings.includes('tcsPanel')
  // Key, label and whether it is offered, in the order of the chips. The composition tab stays for
  // a shop that has left that scheme, since its last returns may still be due.
  const all: [ComplianceTab, string, boolean][] = [
    ['calendar', tr('Due dates'), true],
    ['late', tr('Late fee'), true],
    ['ims', tr('Supplier bills (IMS)'), files],
    ['annual', 'GSTR-9', files],
    ['composition', 'CMP-08 & GSTR-4', composition || before.includes('composition')],
    ['rcm', tr('Reverse charge'), true],
    ['stock', tr('Stock credit'), true],
    ['file', tr('File GSTR-1'), files],
    ['tcs', 'TCS', collectsTcs],
  ]
  // Filters and reshapes in one pass: a row that is not offered gives an empty list, which flatMap
  // drops.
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

/**
 * Switching tabs unmounts the old one, so what was typed there is lost; a lost connection does not
 * do that.
 */
function Content({ tab, composition, collectsTcs }: ContentProps) {
  switch (tab) {
    case 'calendar':
      return <CalendarTab />
    case 'late':
      return <LateFeeTab composition={composition} />
    case 'ims':
      return <ImsTab />
    case 'annual':
      return <Gstr9Tab />
    case 'composition':
      return <CompositionTab />
    case 'rcm':
      return <RcmTab />
    case 'stock':
      return <StockCreditTab />
    case 'file':
      return <FileTab />
    case 'tcs':
      // Checked again here because initialTab can name this tab even when its chip is not offered.
      return collectsTcs && <TcsTab />
  }
}
