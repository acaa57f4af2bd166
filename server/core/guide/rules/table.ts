import { CHANGED_HANDS } from './changedHands'
import { DESKS_ASKED } from './desksAsked'
import { FOR_WHOM } from './forWhom'
import { GOODS_AND_LORRIES } from './goodsAndLorries'
import { MONEY_ASKED } from './moneyAsked'
import { NOT_HAPPENED } from './notHappened'
import { NOT_TO_BE_DONE } from './notToBeDone'
import { OWED_AND_SOLD } from './owedAndSold'
import { OWN_SCREENS } from './ownScreens'
import { PRICE_OR_COUNT } from './priceOrCount'
import { RECORDS } from './records'
import type { Rule } from './Rule'
import { SOLD } from './sold'
import { TAXES_AND_COSTS } from './taxesAndCosts'
import { TWO_MEANINGS } from './twoMeanings'
import { WORK_ASKED } from './workAsked'

/** The order counts: each rule is told what those before it have made of the question. */
export const RULES: readonly Rule[] = [
  ...NOT_HAPPENED,
  ...MONEY_ASKED,
  ...WORK_ASKED,
  ...OWED_AND_SOLD,
  ...DESKS_ASKED,
  ...GOODS_AND_LORRIES,
  ...NOT_TO_BE_DONE,
  ...TAXES_AND_COSTS,
  ...OWN_SCREENS,
  ...CHANGED_HANDS,
  ...RECORDS,
  ...FOR_WHOM,
  ...SOLD,
  ...PRICE_OR_COUNT,
  ...TWO_MEANINGS,
]
