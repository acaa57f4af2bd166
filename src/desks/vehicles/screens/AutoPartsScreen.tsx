/*
 * Shows one of five views of the auto parts desk, chosen by the tab name that the caller passes.
 * The name is checked against the keys of TITLES, which also give the page its heading, so a name
 * that passes the check has both a heading and a body. A body is mounted just while its tab is
 * shown, so local state such as typed text is lost on a change of tab.
 */
import { tr, trk } from '#/i18n/tr'
import { runBackGuards } from '#/shell/backGuards'
import { Page } from '#/ui/page/Page'
import { Commission } from '../commission/parts/Commission'
import type { AutoTab } from '../rules/autoRowTab'
import { Claims } from './claims/Claims'
import { Exchange } from './exchange/Exchange'
import { Fitment } from './fitment/Fitment'
import { PartNumbers } from './numbers/PartNumbers'

const TITLES: Readonly<Record<AutoTab, string>> = {
  fitment: trk('Find part by vehicle'),
  partNumbers: trk('Part numbers'),
  commission: trk('Mechanics & commission'),
  claims: trk('Warranty & claims'),
  exchange: trk('Old battery & tyre exchange'),
}

/**
 * Object.hasOwn ignores inherited names: 'claims' passes, while 'toString' does not, though every
 * object has it.
 */
const isTab = (tab: string | undefined): tab is AutoTab =>
  tab !== undefined && Object.hasOwn(TITLES, tab)

interface AutoPartsScreenProps {
  tab?: string | undefined
  onBack: () => void
  /** Opens the import of items, which has columns for their numbers. */
  onImport: (() => void) | undefined
}

/** The desk of a shop that sells spare parts. */
export function AutoPartsScreen({ tab, onBack, onImport }: AutoPartsScreenProps) {
  // A missing or unknown name opens 'fitment' and gives no error.
  const shown = isTab(tab) ? tab : 'fitment'
  return (
    <Page
      title={tr(TITLES[shown])}
      sub={tr('Auto Parts')}
      onBack={() => {
        // The guards run first, and a true answer from them keeps the user here: onBack is not
        // called.
        if (!runBackGuards()) onBack()
      }}
    >
      {shown === 'fitment' && <Fitment />}
      {shown === 'partNumbers' && <PartNumbers onImport={onImport} />}
      {shown === 'commission' && <Commission />}
      {shown === 'claims' && <Claims />}
      {shown === 'exchange' && <Exchange />}
    </Page>
  )
}
