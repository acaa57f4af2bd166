/*
 * Works out which right a save needs, and whether a member has it. A save is a text such as "PATCH
 * /rentals/7": it is first looked up as it stands in SAVE_RIGHTS, then by its address alone in
 * RIGHTS, which is cut from the end until a row fits. The answer is then held against the member's
 * own rights. The till's question to a manager starts from the same lookup, so a changed row here
 * can change that too.
 */
import { isAt, withoutQuery } from '#/net/keep/paths'
import type { AccessBox } from '#/settings/team/rules/accessGrid'
import { SAVE_RIGHTS, type Saves, WHO_RUNS_IT } from '#/settings/team/rules/saveRights'

type Can = (box: AccessBox) => boolean
/**
 * One right, one of two markers that are no right, or a function where a single right cannot say
 * it. The function gets `can` when it is asked, so the table itself knows no member.
 */
type Who = AccessBox | typeof WHO_RUNS_IT | typeof EVERYBODY | ((can: Can) => boolean)

const EVERYBODY = 'everybody'

/**
 * Writing bills is not enough by itself: without "billing.read" the answer is no, whatever else
 * the member may do.
 */
const worksOnJobs = (can: Can) =>
  can('billing.read') && (can('billing.write') || can('inventory.write'))
const sellsOrCounts = (can: Can) => can('billing.write') || can('inventory.write')

/**
 * Who may save what the desks send there, and to all addresses below; the longest one counts. What stands nowhere is
 * for whoever writes bills. The server decides; its tests hold this against it.
 */
const RIGHTS: readonly (readonly [Who, ...paths: string[]])[] = [
  [EVERYBODY, '/fleet/my-trips'],
  [
    WHO_RUNS_IT,
    '/contract-projects/settings',
    '/delivery/assignments',
    '/jewellery/rate-locks',
    '/mandi/settings',
    '/manufacturing/jobwork/{id}/extend',
    '/member-desk/cable/upstream',
    '/metal-rates',
    '/offers',
    '/pharmacy/doctor-master',
    '/restaurant/aggregators',
  ],
  [worksOnJobs, '/job-orders/{id}/(labour|stage|status)'],
  [sellsOrCounts, '/pharmacy/fridge-log'],
  [(can) => can('inventory.write') || can('purchases.write'), '/pharmacy/near-expiry'],
  [(can) => can('billing.write') || can('catalog.write'), '/auto/vehicle-list'],
  ['billing.write', '/manufacturing/jobwork/{id}/entries/{id}/bill'],
  ['billing.adjust', '/exchanges'],
  ['billing.refund', '/advances', '/payments/{id}/refund'],
  [
    'payments.write',
    '/(contract-projects|job-orders|rentals|room-stays)/{id}/advance',
    '/(contract-ra-bills|job-orders|room-stays)/{id}/apply-advance',
    '/contract-projects/gov/securities',
    '/contract-projects/{id}/retention-release',
    '/courier/remittances',
    '/delivery/wallets',
    '/fleet/to-pay',
    '/jewellery/(girvi|schemes)',
    '/member-desk/cable/(books|collect|handover)',
    '/rentals/{id}/(deposit|apply-deposit|return-deposit)',
    '/restaurant/aggregator-payouts',
    '/salon/passes/(voucher|wallet)',
    '/salon/passes/{id}/give-back',
    '/vehicle-deals/{id}/disbursal',
  ],
  [
    'purchases.write',
    '/(auto|pharmacy)/credit-claims',
    '/auto/claims/{id}/debit-note',
    '/brand-schemes',
    '/dairy/(cycles|settings)',
    '/job-work',
    '/mandi/(farmers|pattis|payouts)',
    '/old-items',
    '/used-vehicles',
  ],
  [
    'finance.write',
    '/(auto|garments|staff)/commission',
    '/auto/mechanic-rates',
    '/contract-projects/wage-sheets/{id}/pay',
    '/diamonds/brokers',
    '/fleet/hire-bills',
    '/fleet/trips/{id}/(advances|settle)',
    '/garments/commission-rates',
    '/garments/wholesale/agents',
    '/jewellery/karigar-jobs/{id}/pay',
    '/mandi/market-fee',
    '/member-desk/trainers',
    '/staff',
  ],
  [
    'inventory.write',
    '/auto/(claims|scrap)',
    '/garments/wholesale/(rolls|settings)',
    '/manufacturing/(boms|jobwork|production)',
    '/manufacturing/mill/slips',
    '/pharmacy/batches',
    '/restaurant/(challans|wastage)',
  ],
  [
    'catalog.write',
    '/(care|courier|lab|laundry)/settings',
    '/contract-projects/gov/rate-books',
    '/delivery/rates',
    '/fee-plans',
    '/garments/wholesale/bundles',
    '/rentals/stock',
    '/restaurant/(areas|combos|floor|recipes|stations|tables)',
    '/rooms',
    '/salon/(services|tiers)',
    '/service-items',
  ],
  [
    'catalog.read',
    '/jewellery/(hallmark-batches|karigar-jobs|stock-takes|stones|tags)',
    '/restaurant/(reservations|sold-out|waiting)',
  ],
  ['contacts.edit', '/garments/textile/terms'],
]

/**
 * Gives the rule and not a yes or no. `askedAtTill` looks the result up among a few rights, so a
 * function or a marker finds nothing there.
 */
export function whoMay(sends: string): Who {
  if (sends in SAVE_RIGHTS) return SAVE_RIGHTS[sends as Saves]
  // The method goes here, so a row of RIGHTS holds for POST, PUT and PATCH alike. A rule for one
  // method alone has to come from SAVE_RIGHTS, which is asked before.
  const segments = withoutQuery(sends.replace(/^\S+ /, '')).split('/')
  // "/jewellery/karigar-jobs/7/pay" is tried whole first and ends at "finance.write";
  // "/jewellery/karigar-jobs/7" finds no row until it is cut to "/jewellery/karigar-jobs", which
  // gives "catalog.read". It stops before length 1, which is only the empty text ahead of the
  // first slash.
  for (let length = segments.length; length > 1; length--) {
    const start = segments.slice(0, length).join('/')
    // Between rows that fit the same length, the upper one wins.
    const row = RIGHTS.find(([, ...paths]) => paths.some((path) => isAt(path, start)))
    if (row) return row[0]
  }
  return 'billing.write'
}

interface Member {
  can: Can
  /** The owner or an admin. */
  runsIt: boolean
  /**
   * Outweighs `runsIt` and whatever `can` says; only what everybody may save still passes.
   */
  onlyLooks: boolean
}

/** Whether the server takes this from a member: `PATCH /rentals/7`. */
export function maySend(sends: string, { can, runsIt, onlyLooks }: Member): boolean {
  const who = whoMay(sends)
  // Has to come before `onlyLooks`, or such a member could no longer save under "/fleet/my-trips".
  if (who === EVERYBODY) return true
  if (onlyLooks) return false
  if (who === WHO_RUNS_IT) return runsIt
  return typeof who === 'function' ? who(can) : can(who)
}
