import type { Panel } from '#/desks/kit/Panels'
import { trk } from '#/i18n/tr'
import { KarigarLedgerPanel } from '../karigar/parts/KarigarLedgerPanel'
import { KarigarPanel } from '../karigar/parts/KarigarPanel'
import { HallmarkPanel } from '../pieces/parts/HallmarkPanel'
import { MemoPanel } from '../pieces/parts/MemoPanel'
import { StockTakePanel } from '../pieces/parts/StockTakePanel'
import { StonesPanel } from '../pieces/parts/StonesPanel'
import { Board } from '../rates/parts/Board'
import { History } from '../rates/parts/History'
import { RateCardPanel } from '../rates/parts/RateCardPanel'
import { RateLocksPanel } from '../rates/parts/RateLocksPanel'
import { Stock } from '../rates/parts/Stock'
import { RepairsPanel } from '../repairs/parts/RepairsPanel'
import { GirviPanel } from '../savings/parts/GirviPanel'
import { SchemesPanel } from '../savings/parts/SchemesPanel'
import { OrnamentTagsPanel } from '../tags/parts/OrnamentTagsPanel'
import { OldGold } from './OldGold'

/** The registers of a jeweller. */
export const JEWELLER_PANELS: readonly Panel[] = [
  { key: 'board', label: trk("Today's rates"), Body: Board },
  { key: 'history', label: trk('Rate history'), Body: History },
  { key: 'stock', label: trk('Stock by metal'), Body: Stock },
  { key: 'tags', label: trk('Tags'), Body: OrnamentTagsPanel },
  { key: 'old', label: trk('Old gold register'), Body: OldGold },
  { key: 'card', label: trk('Rate card'), Body: RateCardPanel },
  { key: 'locks', label: trk('Held rates'), Body: RateLocksPanel },
  { key: 'karigar', label: trk('Karigar jobs'), Body: KarigarPanel },
  { key: 'ledger', label: trk('Karigar ledger'), Body: KarigarLedgerPanel },
  { key: 'hallmark', label: trk('Hallmarking'), Body: HallmarkPanel },
  { key: 'repairs', label: trk('Repairs'), Body: RepairsPanel },
  { key: 'schemes', label: trk('Savings schemes'), Body: SchemesPanel },
  { key: 'girvi', label: trk('Girvi'), Body: GirviPanel },
  { key: 'memos', label: trk('On approval'), Body: MemoPanel },
  { key: 'stones', label: trk('Diamonds & stones'), Body: StonesPanel },
  { key: 'stocktake', label: trk('Stock taking'), Body: StockTakePanel },
]
