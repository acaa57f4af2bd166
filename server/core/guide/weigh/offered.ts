import { screensForShop } from '#/assistant/rules/shopScreens'
import { TRADE_TASK_KEYS, TRADE_TASKS } from '#/assistant/rules/tradeTasks'
import { profileFor } from '#/trade/rules/profileFor'
import { effectiveTemplate, listedRows, templateFor } from '#/trade/rules/templateFor'
import type { Shop } from '#server/frame/shop'
import { businessOf } from '../../business/business'
import { subscriptions } from '../../delivery/subscriptions'
import { hiddenScreens } from '../../settings/modules'

/** What brings masons their commission is a report, and no screen. */
const MASONS = 'masonCommission'

/** A gas agency has the daily round in its menu, and rarely a household on it. */
const ROUND = 'deliveryRound'

/** What is told of a desk's own records alone, by the screens of which one has to be there. */
const DESKS: Readonly<Record<string, string>> = {
  tables: 'freeTables busyTables dishes',
  [ROUND]: 'milkToCarry milkTaken milkCustomers',
  'jobOrders laundry': 'jobsOpen jobsLate jobsReady jobsDue jobOf jobsByWorker',
  garage: 'vehiclePast',
  'salon dental physio vet': 'appointments',
  salon: 'freeTimes',
  [`salon garments autoCommission ${MASONS} memberships`]: 'commission',
  memberships: 'plansEnding planEnd members notRenewed onPlan',
  lab: 'samples',
  rooms: 'freeRooms guests guestsArriving guestsLeaving',
  rentals: 'rentalFree rentalsOut rentalsBack rentalsGoing rentalsLate rentals',
  lorryReceipts: 'truckWhere truckPapers truckProfit undelivered unbilled',
  courier: 'parcelWhere parcelsOf parcelsSent',
  mandi: 'arrivals unsoldLots ownCommission pattisDue',
  warehouse: 'storeFree storeOldest stored',
  projects: 'projects projectSpent projectProfit retention',
  realty: 'unsoldUnits instalments',
  metalRates: 'goldRate',
  factory: 'material makingCost',
  'factory jobwork': 'withWorkers',
}

const SCREENS = new Map(
  Object.entries(DESKS).flatMap(([screens, keys]) =>
    keys.split(' ').map((key) => [key, screens.split(' ')] as const),
  ),
)

export const WAY = 'way:'

/** The screens without which an answer is none; any one of them will do. */
function screensOf(key: string): readonly string[] {
  if (key.startsWith(WAY)) return [key.slice(WAY.length)]
  const task = TRADE_TASK_KEYS.find((one) => one === key)
  return task ? [TRADE_TASKS[task].screen] : (SCREENS.get(key) ?? [])
}

export type HasScreen = (id: string) => boolean

/** Whether a shop can be given an answer at all: nobody checks in to a grocer's. */
export function isOffered(key: string, hasScreen: HasScreen): boolean {
  const screens = screensOf(key)
  return screens.length === 0 || screens.some(hasScreen)
}

/** The screens that the shop has: the same rule shows them in its menu. */
export function screensIn(shop: Shop): HasScreen {
  const business = businessOf(shop)
  const { industryType, tradeSections } = business
  const { key, rows, hiddenModules } = effectiveTemplate(
    templateFor(industryType, tradeSections),
    hiddenScreens(business),
  )
  const world = {
    trade: industryType,
    templateKey: key,
    hiddenModules,
    rows,
    manageRows: listedRows,
  }
  const { reports } = profileFor(industryType, tradeSections)
  const isShown = (id: string) =>
    screensForShop([{ id, route: null, title: '', about: '' }], world).length > 0
  return (id) => {
    if (id === MASONS) return reports.includes(MASONS)
    if (id !== ROUND) return isShown(id)
    return isShown('delivery') && (!isShown('empties') || subscriptions(shop).count() > 0)
  }
}
