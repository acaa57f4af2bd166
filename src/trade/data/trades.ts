/*
 * Gathers the trades into one table, from which the screen templates and the words are built by
 * walking its entries.
 */
import type { TradeKey } from '../rules/tradeKeys'
import type { Trade } from './trade'
import { automobile } from './trades/automobile'
import { clinic } from './trades/clinic'
import { contractor } from './trades/contractor'
import { garments } from './trades/garments'
import { jewellery } from './trades/jewellery'
import { kirana } from './trades/kirana'
import { mandi } from './trades/mandi'
import { manufacturing } from './trades/manufacturing'
import { other } from './trades/other'
import { pharmacy } from './trades/pharmacy'
import { realty } from './trades/realty'
import { restaurant } from './trades/restaurant'
import { retail } from './trades/retail'
import { services } from './trades/services'
import { transport } from './trades/transport'

/**
 * `Record<TradeKey, Trade>` makes a missing or misspelt trade a type error. The order here is the
 * order in which `TEMPLATES` and `TRADE_WORDS` list their trades.
 */
export const TRADES: Readonly<Record<TradeKey, Trade>> = {
  kirana,
  retail,
  pharmacy,
  restaurant,
  garments,
  automobile,
  services,
  transport,
  jewellery,
  contractor,
  mandi,
  manufacturing,
  clinic,
  realty,
  other,
}
