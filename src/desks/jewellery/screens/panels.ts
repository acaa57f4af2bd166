import type { ComponentType } from 'react'
import type { Panel } from '#/desks/kit/Panels'
import { trk } from '#/i18n/tr'
import { notBuilt } from '#/shell/areaRoutes'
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

type Drawn = ComponentType | typeof notBuilt

const TABS: readonly (readonly [key: string, label: string, Body: Drawn])[] = [
  ['board', trk("Today's rates"), Board],
  ['history', trk('Rate history'), History],
  ['stock', trk('Stock by metal'), Stock],
  ['tags', trk('Tags'), OrnamentTagsPanel],
  ['old', trk('Old gold register'), OldGold],
  ['card', trk('Rate card'), RateCardPanel],
  ['locks', trk('Held rates'), RateLocksPanel],
  ['karigar', trk('Karigar jobs'), KarigarPanel],
  ['ledger', trk('Karigar ledger'), KarigarLedgerPanel],
  ['hallmark', trk('Hallmarking'), HallmarkPanel],
  ['repairs', trk('Repairs'), RepairsPanel],
  ['schemes', trk('Savings schemes'), SchemesPanel],
  ['girvi', trk('Girvi'), GirviPanel],
  ['memos', trk('On approval'), MemoPanel],
  ['stones', trk('Diamonds & stones'), StonesPanel],
  ['stocktake', trk('Stock taking'), StockTakePanel],
]

/** The registers of a jeweller. One that is still to be built is not offered. */
export const JEWELLER_PANELS: readonly Panel[] = TABS.flatMap(([key, label, Body]) =>
  Body === notBuilt ? [] : { key, label, Body },
)
